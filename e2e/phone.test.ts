import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBrowser, pressOnDemoPage } from './browser'
import { served } from './serve-client'

const open = openBrowser()

/** A pretended phone with the client as its app. */
async function takePhone() {
  const { page, complaints } = await open('desk')
  await page.goto(`${served.client}/demo/phone`)
  return { page, app: page.frameLocator('#app'), complaints }
}

const press = (page: Page, key: string) => page.getByRole('button', { name: key, exact: true }).click()
const setOffline = (page: Page, isOffline: boolean) =>
  page.getByRole('checkbox', { name: 'Offline' }).setChecked(isOffline)

/** Taps a link with the app's scheme, as mails have them. */
async function openLink(page: Page, url: string) {
  const field = page.getByLabel('Open this page in the app, from a mail')
  if (!(await field.isVisible())) await page.getByText('Links and files').click()
  await field.fill(url)
  await press(page, 'Open')
}

async function signIn(page: Page, server: string, firstName: string) {
  const app = page.frameLocator('#app')
  await app.getByLabel('Your organization’s address').fill(server)
  await app.getByRole('button', { name: 'Continue', exact: true }).click()
  await page.frameLocator('#page').getByRole('button', { name: firstName }).click()
}

const addressOf = (page: Page) => page.frame('app')?.url().split('#!')[1]

/** Waits until the app has started as somebody's, and answers the address of its first page. */
async function findHome(page: Page) {
  await expect.poll(() => addressOf(page)).toMatch(/^\/(?!login)\w/)
  return addressOf(page)
}

async function expectSignedIn(page: Page, firstName: string) {
  await findHome(page)
  await page.frame('app')?.evaluate(() => (window.location.hash = '#!/dashboard'))
  await expectHeading(page, `Hello ${firstName}`)
}

/** The app may be led elsewhere then: what it still asked for would fail, and it would complain. */
async function expectHeading(page: Page, name: string) {
  await page.frameLocator('#app').getByRole('heading', { name }).waitFor()
  await page.frame('app')?.waitForLoadState('networkidle')
}

test('people at two organisations change places on a phone without a password', async () => {
  const { page, complaints } = await takePhone()
  await signIn(page, served.client, 'Maya')
  await expectSignedIn(page, 'Maya')

  // Nobody on this phone has signed in there yet.
  await openLink(page, `${served.neighbour}/console/#!/error/404?data=Books`)
  await signIn(page, served.neighbour, 'Odalys')
  await expectHeading(page, 'We can’t find “Books”')
  await press(page, 'Restart app')
  await expectSignedIn(page, 'Odalys')
  // As her organisation's links begin that people give to others.
  const ownDomain = served.neighbour.replace('127.0.0.1', 'books.localhost')
  await openLink(page, `${ownDomain}/console/#!/error/404?data=Paper`)
  await expectHeading(page, 'We can’t find “Paper”')

  await openLink(page, `${served.client}/console/#!/error/404?data=Maps`)
  await expectHeading(page, 'We can’t find “Maps”')
  await press(page, 'Restart app')
  await expectSignedIn(page, 'Maya')
  expect(complaints).toEqual([])
})

test('files go up where an organisation has a host for them', async () => {
  const { page, app, complaints } = await takePhone()
  await signIn(page, served.neighbour, 'Odalys')
  await findHome(page)
  await page.frame('app')?.evaluate(() => (window.location.hash = '#!/browse/places'))
  // A page takes along what was opened before it came.
  await app.getByRole('heading', { name: 'Places', level: 1 }).waitFor()
  await app.getByRole('button', { name: 'Odalys Ferrant, your account' }).click()
  await app.getByRole('button', { name: 'Settings' }).click()
  const chooser = page.waitForEvent('filechooser')
  await app.getByRole('button', { name: 'Add a picture' }).click()
  await (await chooser).setFiles('instance/files/canteen-photo.jpg')
  await app.getByRole('button', { name: 'Change picture' }).waitFor()
  expect(complaints).toEqual([])
})

test('a phone says that it is offline, leads back to the page, and from the first page closes the app', async () => {
  const { page, app } = await takePhone()
  await signIn(page, served.client, 'Maya')
  const home = await findHome(page)
  await openLink(page, `${served.client}/console/#!/error/404?data=Maps`)
  const maps = app.getByRole('heading', { name: 'We can’t find “Maps”' })
  await maps.waitFor()

  await page.frame('app')?.waitForLoadState('networkidle')
  await page.context().setOffline(true)
  await setOffline(page, true)
  await app.getByText('No Internet Connection').waitFor()
  await page.context().setOffline(false)
  await setOffline(page, false)
  await maps.waitFor()

  await press(page, 'Back')
  await expect.poll(() => addressOf(page)).toBe(home)
  await press(page, 'Back')
  await page.getByText('The app is closed.').waitFor()
})

test('a login removed while the phone is offline is gone from the server soon after', async () => {
  const { page, app } = await takePhone()
  await signIn(page, served.client, 'Maya')
  await findHome(page)
  await openLink(page, `${served.neighbour}/console/`)
  await app.getByRole('button', { name: 'Cancel' }).click()

  await setOffline(page, true)
  // A short loss doesn't count.
  await page.waitForTimeout(2500)
  await app.getByRole('button', { name: 'Remove a person' }).click()
  await app.getByRole('button', { name: 'Remove Maya Okafor' }).click()
  await app.getByLabel('Your organization’s address').waitFor()
  const forgotten = page.waitForResponse(
    (answer) => answer.request().method() === 'DELETE' && answer.url().includes('/userdevices/'),
  )
  await setOffline(page, false)
  expect((await forgotten).status()).toBe(204)
})

test('whose session ends while they are editing signs in over the page, and saves', async () => {
  const { page, app } = await takePhone()
  await signIn(page, served.client, 'Maya')
  await findHome(page)
  await page.frame('app')?.evaluate(() => (window.location.hash = '#!/users'))
  await app.getByRole('row', { name: 'Aylin Demir' }).click()
  await app.getByLabel('Job title').fill('Keeper of the broth')
  const scenes = await page.context().newPage()
  await scenes.goto(`${served.client}/demo`)
  await pressOnDemoPage(scenes, 'End the session of Maya')
  await scenes.close()

  // The client may have noticed by itself, and ask already.
  await app.getByRole('button', { name: 'Save' }).dispatchEvent('click')
  await app.getByRole('dialog').getByRole('button', { name: 'Sign in' }).click()
  await page.frameLocator('#page').getByRole('button', { name: 'Maya' }).click()
  await app.getByText('You’re signed in again.').waitFor()
  await app.getByRole('button', { name: 'Save' }).click()
  await app.getByRole('dialog').waitFor({ state: 'detached' })
})

test('files for new displays are saved on the phone, under their names', async () => {
  const { page, app, complaints } = await takePhone()
  await signIn(page, served.client, 'Maya')
  await findHome(page)
  await page.getByText('Links and files').click()
  for (const [mode, button, name] of [
    ['chromecdm', 'Create policy file', 'policy.json'],
    ['brightsign', 'Create package', 'autorun.zip'],
    ['ciscocre', 'Create macro', 'macro.js'],
  ] as const) {
    await page.frame('app')?.evaluate((mode) => (window.location.hash = `#!/devices/register?mode=${mode}`), mode)
    await app.getByRole('button', { name: button }).click()
    await page.getByText(name).first().waitFor()
  }
  expect(complaints).toEqual([])
})
