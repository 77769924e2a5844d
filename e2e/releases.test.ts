import { cp, mkdtemp, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest'
import { serveClient } from '~instance/serve'
import { openBrowser, signIn } from './browser'
import { organisation } from './organisation'
import { served } from './serve-client'

const open = openBrowser()

let folder: string
let server: Awaited<ReturnType<typeof serveClient>>
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'client-'))
  await cp('dist', folder, { recursive: true })
  server = await serveClient({ folder, port: 0, organisation })
  served.client = server.address
})
afterAll(async () => {
  await server.close()
  await rm(folder, { recursive: true })
})

/** Puts a new build in the place of the one that people have open. */
async function release(name: string): Promise<void> {
  const page = join(folder, 'console/index.html')
  const html = await readFile(page, 'utf8')
  const [, assets = ''] = /src="\.\.\/console\/([\w-]+)\//.exec(html) ?? []
  await rename(join(folder, 'console', assets), join(folder, 'console', name))
  await writeFile(page, html.replaceAll(`/console/${assets}/`, `/console/${name}/`))
}

/** The file of the build that has this text. */
async function findCode(text: string): Promise<string> {
  const assets = join(folder, 'console/assets')
  const scripts = (await readdir(assets)).filter((name) => name.endsWith('.js'))
  const texts = await Promise.all(scripts.map((name) => readFile(join(assets, name), 'utf8')))
  return scripts[texts.findIndex((code) => code.includes(text))] ?? `no file says “${text}”`
}

test('a page that stays open over a release goes on to screens that it has never shown', async () => {
  const { page, close } = await open('desk')
  onTestFinished(close)
  await signIn(page, 'Maya', '#!/audiences/?path=new')
  await page.getByRole('textbox', { name: 'Name' }).fill('Keepers of the keys')
  // The question about unsaved changes is at hand some time after the start.
  await page.waitForFunction(
    (file) => performance.getEntriesByType('resource').some(({ name }) => name.endsWith(file)),
    await findCode('They will be lost if you leave now.'),
  )

  await release('second')
  await page.evaluate(() => (window.location.hash = '#!/samplelayouts/kit?example=buttons'))
  await page.getByRole('button', { name: 'Leave' }).click()
  await page.getByRole('heading', { name: 'Buttons' }).waitFor()
  expect(await page.locator('script[type=module]:not([async])').getAttribute('src')).toContain('/second/')
})

test('a link to a screen that has gone with the release leads to the new one', async () => {
  const { page, close } = await open('phone')
  onTestFinished(close)
  await signIn(page, 'Maya', '#!/browse/people')
  await page.getByRole('link', { name: 'Aylin Demir' }).waitFor()
  await release('fourth')
  await page.getByRole('link', { name: 'Aylin Demir' }).tap()
  await page.getByRole('heading', { name: 'About Aylin' }).waitFor()
  expect(await page.locator('script[type=module]:not([async])').getAttribute('src')).toContain('/fourth/')
})

test('whoever was typing keeps it when a dialog can’t open any more, until they go elsewhere', async () => {
  const { page, close } = await open('desk')
  onTestFinished(close)
  await signIn(page, 'Maya', '#!/users')
  await page.getByText('Aylin Demir').waitFor()
  await page.getByRole('searchbox').fill('vogt')
  await page.getByText('Hannah Vogt').waitFor()

  await release('third')
  await page.getByRole('button', { name: 'Maya Okafor, your account' }).click()
  await page.getByText('There is a new version.').waitFor()
  expect(await page.getByRole('searchbox').inputValue()).toBe('vogt')
})

test.each([
  ['the client itself', '**/console/**/{console,libraries,start}-*.js'],
  ['any script', '**/console/**/*.js'],
])('when %s doesn’t come the page says so, and trying again opens it', async (_, scripts) => {
  const { page, complaints, close } = await open('phone')
  onTestFinished(close)
  // As organisations may want it.
  await page.route(/\/console\/(\?|$)/, async (route) => {
    const response = await route.fetch()
    const headers = { ...response.headers(), 'Content-Security-Policy': "script-src 'self'" }
    await route.fulfill({ response, headers })
  })
  await signIn(page, 'Jonas', '#!/browse/people')
  await page.getByRole('heading', { name: 'People' }).waitFor()
  expect(complaints).toEqual([])

  await page.route(scripts, (route) => route.abort())
  await page.reload()
  // Without any script it takes a while.
  await page.evaluate(() => document.getAnimations().forEach((one) => one.effect?.getTiming().delay && one.finish()))
  await page.getByRole('heading', { name: 'Your workplace didn’t answer' }).waitFor()
  await page.unroute(scripts)
  await page.getByRole('button', { name: 'Try again' }).click()
  await page.getByRole('heading', { name: 'People' }).waitFor()
})
