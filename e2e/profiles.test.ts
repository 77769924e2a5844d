import { expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { device, deviceGroup } from '~instance/devices/device'
import { userGroup } from '~instance/user-groups/user-group'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { harbourHouse, hannah, millYard } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'
import { served } from './serve-client'

const { ChannelType, ResourceType, ZoneType } = RAZEnums

const doors = deviceGroup({ name: 'Doors', networkId: harbourHouse.id })
const entrance = device({ name: 'Entrance', type: 'samsungtv', networkId: harbourHouse.id, groupId: doors.id })
const atTheDoors = { targetId: doors.id, targetType: ResourceType.DeviceGroup, name: doors.name }
const camera = channel({
  name: 'Harbour camera',
  type: ChannelType.Live,
  networkId: harbourHouse.id,
  picture: 'harbour.svg',
  publishTo: [atTheDoors],
  live: {
    streams: [
      { type: 'hls', uri: 'https://streams.example/quay.m3u8' },
      { type: 'hls', uri: 'https://streams.example/ferry.m3u8' },
      { type: 'multicast', uri: 'udp://239.12.4.7:5004' },
    ],
  },
})
const notices = channel({
  name: 'Notices',
  networkId: harbourHouse.id,
  publishTo: [{ targetId: harbourHouse.id, targetType: ResourceType.UserLocation, name: 'Harbour House' }],
  deviceTemplate: {
    id: 'layout',
    name: 'Picture with notices',
    zones: [{ zoneId: 'main', name: 'Picture', type: ZoneType.Playlist, totalItems: 6, totalDuration: 48 }],
  },
})
const news = channelGroup({ name: 'House news', networkId: harbourHouse.id, channelIds: [camera.id, notices.id] })
const writers = userGroup({
  name: 'Writers',
  description: 'They keep the notices up to date.',
  networkId: harbourHouse.id,
  rights: [`channels.channel.${notices.id}.rw`],
})

const open = openBrowser({
  channels: [camera, notices],
  channelGroups: [news],
  deviceGroups: [doors],
  devices: [entrance],
  userGroups: [writers],
})

const profiles = [
  ['channel', camera],
  ['device', entrance],
  ['devicegroup', doors],
  ['network', millYard],
  ['user', { id: hannah.id, name: 'Hannah Vogt' }],
  ['usergroup', writers],
  ['channelgroup', news],
] as const

test.each<Size>(['phone', 'desk'])('on a %s each profile opens by its address, and others above it', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', `#!/profile/channel/${notices.id}`)
  await page.getByText('Playlist (Multizone)').waitFor()
  for (const [kind, { id, name }] of profiles) {
    await page.goto(`${served.client}/console/#!/profile/${kind}/${id}`)
    await page.getByRole('heading', { name, level: 1 }).waitFor()
    await page.waitForLoadState('networkidle')
    await expectUsable(page)
  }

  const dialog = (name: string) => page.getByRole('dialog', { name })
  await page.getByRole('row', { name: 'Harbour camera' }).click()
  await dialog('Harbour camera').getByRole('row', { name: 'Doors' }).click()
  await dialog('Doors').getByText('Entrance').first().waitFor()
  await expectUsable(page)
  await page.keyboard.press('Escape')
  await dialog('Harbour camera').getByRole('button', { name: 'House news' }).click()
  await dialog('House news').getByRole('row', { name: 'Notices' }).waitFor()
  expect(complaints).toEqual([])
})

test.each<Size>(['phone', 'desk'])(
  'on a %s a live channel shows one stream, and the others behind “+2”',
  async (size) => {
    const { page } = await open(size)
    await signIn(page, 'Maya', `#!/profile/channel/${camera.id}`)
    await page.getByRole('button', { name: '2 more' }).click()
    const others = page.getByRole('dialog')
    await others.getByText('https://streams.example/ferry.m3u8').waitFor()
    await others.getByText('udp://239.12.4.7:5004').waitFor()
    await expectUsable(page)
  },
)

test('without the right no profile opens, and people are told why', async () => {
  const { page } = await open('phone')
  await signIn(page, 'Jonas', `#!/profile/channelgroup/${news.id}`)
  await page.getByRole('row', { name: 'Notices' }).click()
  await page.getByText('Current user does not have permission to view the channel profile').waitFor()
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test.each<Size>(['phone', 'desk'])(
  'on a %s another page asks for a channel, and finds it in the address',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', '#!/dashboard')
    await page.getByRole('heading', { name: 'Hello Maya' }).waitFor()
    const question = `#!/network/assignchannel?types=1,2&networkid=${harbourHouse.id}&targetname=Entrance`
    await page.evaluate((address) => (window.location.hash = address), question)
    await page.getByRole('row', { name: 'Notices' }).click()
    await page.getByRole('row', { name: 'Notices', selected: true }).waitFor()
    await expectUsable(page)
    expect(page.url()).toContain(`selected=${notices.id}`)
    await page.getByRole('button', { name: 'Done' }).click()
    await page.waitForURL(/#!\/dashboard/)
    expect(complaints).toEqual([])
  },
)
