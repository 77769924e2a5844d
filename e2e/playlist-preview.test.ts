import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content, library } from '~instance/library/content'
import { contentIn, deviceTemplate } from '~instance/playlists/playlist'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { millYard, ownAccount } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const house = library({ name: 'House' })
const picture = (name: string, file: string) => content({ name, libraryId: house.id, picture: file, fileName: file })
const lake = picture('The lake', 'lake.svg')
const terrace = picture('The terrace', 'terrace.svg')
const tram = picture('The tram', 'tram.svg')

const place = (zoneId: string, xPosition: number, yPosition: number, width: number, height: number) => ({
  zoneId,
  xPosition,
  yPosition,
  width,
  height,
})
const pictureWithNotices = deviceTemplate({
  name: 'Picture with notices',
  zones: [
    { zoneId: 'picture', name: 'Picture', type: 'content', settings: { maxItems: 1 } },
    { zoneId: 'notices', name: 'Notices', type: 'playlist', isDefault: true },
    { zoneId: 'trams', name: 'Trams', type: 'ticker' },
    { zoneId: 'clock', name: 'Clock', type: 'content', locked: true },
  ],
  layouts: [
    {
      name: 'Landscape',
      targets: [
        {
          width: 1920,
          height: 1080,
          zones: [
            place('picture', 0, 0, 1280, 960),
            place('notices', 1280, 0, 640, 960),
            place('trams', 0, 960, 1600, 120),
            place('clock', 1600, 960, 320, 120),
          ],
        },
      ],
    },
  ],
})

/** Each size changes its own. */
const channels = {
  phone: channel({ name: 'Mill', networkId: millYard.id, deviceTemplate: pictureWithNotices }),
  desk: channel({ name: 'Quay', networkId: millYard.id, deviceTemplate: pictureWithNotices }),
}
const open = openBrowser({
  accounts: [{ ...ownAccount, features: { [PlatformEnums.Features.ChannelEmailNotification.name]: true } }],
  channels: Object.values(channels),
  libraries: [house],
  contents: [lake, terrace, tram],
  playlistSources: Object.values(channels).flatMap((one) => [
    contentIn(one, lake, { zoneId: 'picture' }),
    contentIn(one, terrace, { zoneId: 'notices' }),
    contentIn(one, tram, { zoneId: 'notices' }),
  ]),
})

/** Where people will see the channel. */
async function lookAt(page: Page, place: string) {
  await page.getByRole('toolbar').getByRole('button').first().click()
  await page.getByRole('menuitemradio', { name: place }).click()
}

test.each<Size>(['phone', 'desk'])(
  'on a %s people reach each part of a display, and see it before others do',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', `#!/channels/${channels[size].id}/edit`)
    const zones = page.getByRole('main').getByRole('list')
    await zones.getByText('The lake').waitFor()
    expect(await zones.getByRole('link').allInnerTexts()).toEqual(['Picture', 'Notices (Default)', 'Trams'])
    await expectUsable(page)

    await zones.getByRole('link', { name: 'Picture' }).click()
    await page.getByRole('button', { name: 'Replace' }).click()
    const picker = page.getByRole('dialog')
    await picker.getByRole('tab', { name: 'Browse Library' }).click()
    await picker.getByRole('searchbox').fill('tram')
    await picker.getByRole('row', { name: 'The lake', exact: true }).waitFor({ state: 'detached' })
    await picker.getByRole('row', { name: 'The tram', exact: true }).click()
    await picker.getByRole('button', { name: 'Add', exact: true }).click()
    await page.getByRole('main').getByText('The tram').waitFor()
    await expectUsable(page)
    await page.getByRole('button', { name: /Zone/ }).click()
    await page.getByRole('option', { name: 'Notices (Default)' }).click()
    await page.getByRole('row', { name: /The terrace/ }).waitFor()

    await page.getByRole('tab', { name: 'Preview' }).click()
    const player = page.getByRole('group', { name: 'Player' })
    await player.getByRole('button', { name: 'Pause' }).click()
    // Until then, it has played on.
    const place = Number.parseInt((await player.getByText(/^\d of 3$/).textContent()) ?? '', 10)
    await page.keyboard.press('ArrowRight')
    await player.getByText(`${(place % 3) + 1} of 3`).waitFor()
    await expectUsable(page)
    await player.getByRole('button', { name: 'Show over the whole screen' }).click()
    await player.getByRole('button', { name: 'Leave full screen' }).waitFor()
    await expect.poll(async () => (await player.boundingBox())?.height).toBe(page.viewportSize()?.height)
    await page.goBack()
    await player.getByRole('button', { name: 'Show over the whole screen' }).waitFor()

    await lookAt(page, 'Display')
    await page.frameLocator('iframe[title="What a display shows"]').locator('img').first().waitFor()
    await lookAt(page, 'Employee app')
    await page
      .frameLocator('iframe[title="Employee app"]')
      .getByRole('heading', { name: channels[size].name })
      .first()
      .waitFor()
    expect(complaints).toEqual([])
  },
)

test('nothing in a mail runs, whatever somebody has written into it', async () => {
  const { page } = await open('desk')
  const steal = 'top.document.title = `stolen`'
  const body = `<!doctype html><body onload="${steal}"><script>${steal}</script><img src="data:," onerror="${steal}">
    <a href="javascript:opener.top.document.title = 'stolen'">Read</a></body>`
  await page.route('**/postnotification/channels/*/preview*', (route) => route.fulfill({ json: { body } }))
  await signIn(page, 'Maya', `#!/channels/${channels.desk.id}/edit/playlist/preview`)
  await lookAt(page, 'Newsletter')
  const link = page.frameLocator('iframe[title="Email"]').getByRole('link', { name: 'Read' })
  await link.click()
  // Whatever it opens has had its time once the page has drawn something else.
  await lookAt(page, 'Chat')
  await page.getByRole('article').waitFor()
  expect(await page.title()).not.toContain('stolen')
})
