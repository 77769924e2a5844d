import { expect, test } from 'vitest'
import { appLink } from '~instance/app-links/app-link'
import { broadcast } from '~instance/broadcasts/broadcast'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { demoLink } from '~instance/hosts/demo-link'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { jonas, maya } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'
import { served } from './serve-client'

const choir = community({ name: 'House choir', memberIds: [maya.id, jonas.id] })
const rehearsal = post({
  title: 'First rehearsal',
  postType: 'Event',
  feedIds: [choir.id],
  authorIds: [maya.id],
  postSettings: { startAt: fromNow({ days: 3 }), endAt: fromNow({ days: 3, minutes: 60 }) },
})
const storm = broadcast({ title: 'Windows shut, please', message: '<p>A storm is on its way.</p>' })
const { AppSection } = AppLinksEnums.PromotionType
const menu = appLink({ name: 'Lunch menu', promotedTo: [AppSection], openLinkIn: AppLinksEnums.LaunchType.Inline })
const toStorm = `/browse/broadcast/crosslaunch?command=openbroadcast&broadcastid=${storm.id}`
const toChoir = `/browse/crosslaunch?command=openfeed&feedid=${choir.id}`
const told = {
  ...newRecord(),
  mediums: [],
  previews: [
    {
      title: 'The lift runs again',
      body: { payload: { titleUrl: '/console/#!/browse', blocks: [{ type: 'text', text: 'Thank **you**.' }] } },
    },
  ],
}
const open = openBrowser({
  notifications: [told],
  feeds: [choir],
  posts: [rehearsal],
  broadcasts: [storm],
  appLinks: [menu],
  demoLinks: [demoLink('A storm', toStorm), demoLink('The choir', toChoir)],
})

test.each<Size>(['phone', 'desk'])(
  'on a %s people find a colleague, an event and an app, and come back',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Jonas', '#!/browse/people')
    await page.getByRole('searchbox').fill('solb')
    await page.getByRole('link', { name: 'Ingrid Solberg' }).click()
    await page.getByRole('heading', { name: 'Ingrid Solberg', level: 1 }).waitFor()
    await expectUsable(page)
    await page.goBack()
    await expect.poll(() => page.getByRole('searchbox').inputValue()).toBe('solb')
    await expectUsable(page)

    await page.evaluate(() => (window.location.hash = '#!/browse/eventdirectory'))
    await page.getByRole('link', { name: 'First rehearsal' }).waitFor()
    await expectUsable(page)
    await page.getByRole('tab', { name: 'Past' }).click()
    await page.getByText('Nothing has happened yet').waitFor()

    await page.evaluate(() => (window.location.hash = '#!/browse/applinks'))
    await page.getByRole('button', { name: 'Lunch menu' }).waitFor()
    await expectUsable(page)
    await page.getByRole('button', { name: 'Lunch menu' }).click()
    await page.frameLocator('iframe[title="Lunch menu"]').getByText('stands in for an app').waitFor()
    await page.getByRole('button', { name: 'Open in a new tab' }).waitFor()
    await page.goBack()
    await page.getByRole('heading', { name: 'Apps', level: 1 }).waitFor()

    await page.evaluate(() => (window.location.hash = '#!/browse/notifications'))
    await page.getByRole('link', { name: 'The lift runs again' }).waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
  },
)

test('a link opens what it is about, and the way back doesn’t run it again', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Jonas', '#!/browse/people')
  await page.getByRole('searchbox').waitFor()
  await page.evaluate((route) => (window.location.hash = `#!${route}`), toStorm)
  const notice = page.getByRole('dialog', { name: 'Windows shut, please' })
  await notice.getByText('A storm is on its way.').waitFor()
  await expectUsable(page)
  await page.keyboard.press('Escape')
  await notice.waitFor({ state: 'detached' })

  await page.evaluate((route) => (window.location.hash = `#!${route}`), toChoir)
  await page.getByRole('heading', { name: 'House choir', level: 1 }).waitFor()
  await page.goBack()
  await expect.poll(() => page.url()).toMatch(/browse\/home$/)
  await page.goBack()
  await page.getByRole('searchbox').waitFor()
  expect(complaints).toEqual([])
})

test('a push message starts the app with what it is about', async () => {
  const { page } = await open('desk')
  const app = page.frameLocator('#app')
  await page.goto(`${served.client}/demo/phone`)
  await app.getByLabel('Your organization’s address').fill(served.client)
  await app.getByRole('button', { name: 'Continue', exact: true }).click()
  await page.frameLocator('#page').getByRole('button', { name: 'Jonas' }).click()
  await expect.poll(() => page.frame('app')?.url()).toMatch(/browse\/home/)

  await page.getByText('Links and files').click()
  await page.getByRole('button', { name: 'The choir' }).click()
  await app.getByRole('heading', { name: 'House choir', level: 1 }).waitFor()
  const back = page.getByRole('button', { name: 'Back', exact: true })
  await back.click()
  await expect.poll(() => page.frame('app')?.url()).toMatch(/browse\/home/)
  await back.click()
  await page.getByText('The app is closed.').waitFor()
  await page.getByRole('button', { name: 'A storm' }).click()
  await app.getByRole('dialog', { name: 'Windows shut, please' }).waitFor()
})
