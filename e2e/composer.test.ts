import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { account } from '~instance/accounts/account'
import { community } from '~instance/feeds/feed'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const bakery = account({ name: 'Bakery', features: { [PlatformEnums.Features.EmployeeAppSharebox.name]: true } })
const accountId = bakery.id
const oven = location({ name: 'Oven', type: 'Default', accountId })
const bakes = { homeNetworkId: oven.id, accountId }
const rye = person({ firstName: 'Runa', lastName: 'Rye', ...bakes })
const baker = { ...person({ firstName: 'Bruno', lastName: 'Bun', ...bakes }), offer: { as: 'Baker', does: 'Bakes.' } }
const early = community({ name: 'Early shift', accountId, memberIds: [baker.id, rye.id] })
const open = openBrowser({ accounts: [bakery], locations: [oven], people: [rye, baker], feeds: [early] })

const photo = { name: 'bun.png', mimeType: 'image/png', buffer: readFileSync('public/console/images/logo.png') }
const text = (page: Page) => page.getByRole('textbox', { name: 'What’s new?' })
const post = (page: Page) => page.getByRole('button', { name: 'Post', exact: true })

test.each<Size>(['phone', 'desk'])(
  'on a %s, somebody writes two lines, names a colleague, adds a photo and posts, although the page ends meanwhile',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Bruno', `#!/browse/community/${early.id}`)
    await page.getByRole('button', { name: 'What’s new?' }).click()
    await text(page).waitFor()
    await post(page).click()
    await page.getByText('Write your post').waitFor()
    await expectUsable(page)
    await text(page).pressSequentially('The buns are out')
    await page.keyboard.press('Enter')
    await text(page).pressSequentially('Ask @Run')
    await page.getByRole('option', { name: 'Runa Rye' }).click()
    await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).toContain('Runa Rye')

    // Nothing asks when a phone ends a page.
    page.on('dialog', (dialog) => void dialog.accept())
    await page.reload()
    await page.getByRole('button', { name: 'Go on writing' }).click()
    await text(page).getByText('@Runa Rye').waitFor()
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('dialog').getByRole('button', { name: 'Add a picture' }).click()
    await (await chooser).setFiles([photo])
    await page.getByRole('img', { name: 'bun.png' }).waitFor()
    // Nothing is posted without its files.
    await page.getByRole('progressbar', { name: 'Sending bun.png' }).waitFor({ state: 'detached' })
    await post(page).click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    const card = page.getByRole('article').first()
    await card.getByText('The buns are out').waitFor()
    expect(complaints).toEqual([])
    await card.getByRole('link', { name: '@Runa Rye' }).click()
    await page.getByRole('heading', { name: 'Runa Rye' }).waitFor()
  },
)

test('each kind of post has its form', async () => {
  const { page, complaints } = await open('desk')
  await signIn(page, 'Bruno', `#!/browse/community/${early.id}`)
  await page.getByRole('button', { name: 'What’s new?' }).click()
  for (const kind of ['Question', 'Poll', 'Event', 'Praise']) {
    await page.getByRole('dialog').getByRole('tab', { name: kind }).click()
    await page.getByRole('heading', { name: `New ${kind.toLowerCase()}` }).waitFor()
    await expectUsable(page)
  }
  await page.getByRole('option', { name: 'Thank you' }).click()
  await page.getByRole('combobox', { name: 'Whom would you like to praise?' }).fill('Runa')
  await page.getByRole('option', { name: /Runa Rye/ }).click()
  await page.getByRole('textbox', { name: 'What have they done?' }).pressSequentially('Bread at five')
  await post(page).click()
  await page.getByRole('article').first().getByText('Bread at five').waitFor()
  expect(complaints).toEqual([])
})
