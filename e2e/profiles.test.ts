import { expect, test } from 'vitest'
import { idOf } from '~instance/core/ids'
import { expectUsable, openBrowser, signIn, type Size } from './browser'
import { served } from './serve-client'

const open = openBrowser()

const profiles = [
  ['channel', 'channel Harbour camera', 'Harbour camera'],
  ['channelgroup', 'channel group House news', 'House news'],
  ['device', 'device Mill Yard gate', 'Mill Yard gate'],
  ['devicegroup', 'device group Entrances', 'Entrances'],
  ['network', 'location Harbour House', 'Harbour House'],
  ['user', 'person Aylin Demir', 'Aylin Demir'],
  ['usergroup', 'group Menu writers', 'Menu writers'],
] as const

const addressOf = (kind: string, record: string) => `#!/profile/${kind}/${idOf(record)}`

test.each<Size>(['phone', 'desk'])('on a %s each profile opens by its address, and others above it', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', addressOf('channel', 'channel Welcome'))
  await page.getByText('Playlist (Multizone)').waitFor()
  for (const [kind, record, name] of profiles) {
    await page.goto(`${served.client}/console/${addressOf(kind, record)}`)
    await page.getByRole('heading', { name, level: 1 }).waitFor()
    await page.waitForLoadState('networkidle')
    await expectUsable(page)
  }

  await page.getByRole('row', { name: 'Lunch' }).click()
  await page.getByRole('dialog', { name: 'Lunch' }).getByRole('row', { name: 'Harbour House canteen' }).click()
  await page.getByRole('dialog', { name: 'Harbour House canteen' }).getByText('SamsungTV').waitFor()
  await expectUsable(page)
  await page.keyboard.press('Escape')
  await page.getByRole('dialog', { name: 'Lunch' }).getByRole('button', { name: 'House news' }).click()
  await page.getByRole('dialog', { name: 'House news' }).getByRole('row', { name: 'Getting here' }).waitFor()
  expect(complaints).toEqual([])
})

test.each<Size>(['phone', 'desk'])(
  'on a %s a live channel shows one stream, and the others behind “+2”',
  async (size) => {
    const { page } = await open(size)
    await signIn(page, 'Maya', addressOf('channel', 'channel Harbour camera'))
    await page.getByRole('button', { name: '2 more' }).click()
    const others = page.getByRole('dialog')
    await others.getByText('https://streams.pellandry.example/ferry/live.m3u8').waitFor()
    await others.getByText('udp://239.12.4.7:5004').waitFor()
    await expectUsable(page)
  },
)

test('without the right no profile opens, and people are told why', async () => {
  const { page } = await open('phone')
  await signIn(page, 'Jonas', addressOf('channelgroup', 'channel group House news'))
  await page.getByRole('row', { name: 'Lunch' }).click()
  await page.getByText('Current user does not have permission to view the channel profile').waitFor()
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test.each<Size>(['phone', 'desk'])(
  'on a %s another page asks for a channel, and finds it in the address',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', '#!/dashboard')
    await page.getByRole('heading', { name: 'Hello Maya' }).waitFor()
    await page.evaluate(() => (window.location.hash = '#!/network/assignchannel?types=1,2&targetname=Mill Yard gate'))
    await page.getByRole('row', { name: 'Welcome' }).click()
    await page.getByRole('row', { name: 'Welcome', selected: true }).waitFor()
    await expectUsable(page)
    expect(page.url()).toContain(`selected=${idOf('channel Welcome')}`)
    await page.getByRole('button', { name: 'Done' }).click()
    await page.waitForURL(/#!\/dashboard/)
    expect(complaints).toEqual([])
  },
)
