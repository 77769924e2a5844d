import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { device } from '~instance/devices/device'
import { post } from '~instance/posts/post'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { harbourHouse, top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const morning = channel({
  name: 'Good morning',
  networkId: top.id,
  publishTo: [{ targetId: top.id, targetType: RAZEnums.ResourceType.Network, name: 'Pellandry' }],
})
const displays = {
  phone: device({ name: 'By the kiln', networkId: harbourHouse.id, properties: [{ key: 'volume', value: '40' }] }),
  desk: device({
    name: 'By the boats',
    networkId: harbourHouse.id,
    properties: [{ key: 'volume', value: '40' }],
    config: {
      channelConfiguration: { publishMode: 'Multiple', playbackMode: 'Autoplay' },
      displayConfiguration: { orientation: 'Portrait' },
    },
  }),
}
const open = openBrowser({
  channels: [morning],
  posts: [post({ title: 'The kiln is warm', feedIds: [morning.id] })],
  devices: Object.values(displays),
})

test.each<Size>(['phone', 'desk'])(
  'on a %s somebody sees what a display plays, and sets it up by keyboard',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', `#!/devices/${displays[size].id}`)
    await page.frameLocator('iframe').getByTitle('The kiln is warm').waitFor()
    await page.getByRole('button', { name: /^Location/ }).waitFor()
    await expectUsable(page)

    const openTab = async (name: string) => {
      const tab = page.getByRole('tab', { name, exact: true })
      if (await tab.isVisible()) return tab.press('Enter')
      await page.getByRole('button', { name: 'More tabs' }).first().press('Enter')
      await page.getByRole('menuitem', { name }).or(page.getByRole('menuitemradio', { name })).press('Enter')
    }
    await openTab('Configuration')
    await page.getByRole('switch', { name: /Tell people/ }).press('Space')
    const times = page.getByRole('group', { name: 'When people are told' })
    await times.waitFor()
    await expectUsable(page)
    await page.getByRole('button', { name: 'Cancel' }).press('Enter')

    await openTab('Properties')
    await page.getByRole('button', { name: 'Value, volume: 40' }).press('Enter')
    await page.keyboard.type('55')
    await page.keyboard.press('Enter')
    await page.getByRole('button', { name: 'Value, volume: 55' }).waitFor()
    await expectUsable(page)

    await openTab('Log')
    await page.getByText('Nothing has been fetched yet').waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
  },
)
