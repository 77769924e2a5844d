import { expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { harbourHouse, top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

/** One for each size, since the journeys share what they change. */
const cameras = ['phone', 'desk'].map((size) => channel({ name: `Quay, ${size}`, type: 'Live', networkId: top.id }))
const doors = channel({
  name: 'Doors',
  type: 'Signs',
  networkId: harbourHouse.id,
  signs: { type: 'Advanced', scheduleEnabled: false, layouts: [] },
})
const group = channelGroup({ name: 'By the water', networkId: top.id, channelIds: [] })

const open = openBrowser({ channels: [...cameras, doors], channelGroups: [group] })

test.each<Size>(['phone', 'desk'])(
  'on a %s a publisher gives a channel its streams, a new name and a place in a group',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', `#!/channels/directory/channels?location=${top.id}&search=quay`)
    const slipway = `Slipway, ${size}`
    const isAt = (tab: string) => page.waitForURL((url) => url.hash.endsWith(tab))
    await page.getByRole('row', { name: `Quay, ${size}` }).click()
    const address = page.getByRole('textbox', { name: 'Address of the stream' })
    await address.fill('https://quay.example/live.m3u8')
    await expectUsable(page)

    // Whoever leaves with changes is asked.
    await page.getByRole('tab', { name: 'Settings' }).click()
    await page.getByRole('button', { name: 'Continue editing' }).click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    expect(await address.inputValue()).toBe('https://quay.example/live.m3u8')
    await page.getByRole('button', { name: 'Save' }).click()
    await page.getByText('Your changes are saved.').waitFor()

    await page.getByRole('tab', { name: 'Settings' }).click()
    await page.getByRole('textbox', { name: 'Name' }).fill(slipway)
    await expectUsable(page)
    await page.getByRole('button', { name: 'Save' }).click()
    await page.getByRole('heading', { name: slipway, level: 1 }).waitFor()
    await page.getByRole('tab', { name: 'Publish' }).click()
    await page.getByText('A location stands for all displays in it.').waitFor()
    await expectUsable(page)
    await page.getByRole('link', { name: 'Back' }).click()
    await isAt('search=quay')

    await page.goto(page.url().replace(/#!.*/, `#!/raz/channelgroup/${group.id}`))
    await isAt('/edit/channels')
    await page.getByRole('button', { name: 'Add channels' }).click()
    const dialog = page.getByRole('dialog')
    await dialog.getByRole('row', { name: slipway }).click()
    await dialog.getByRole('button', { name: 'Add', exact: true }).click()
    await page.getByRole('row', { name: slipway }).waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
  },
)

test('an advanced channel is edited in pages of the server, and “back” leads out of it', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Maya', `#!/channels/directory/channels?location=${top.id}&search=doors`)
  await page.getByRole('row', { name: 'Doors' }).click()
  await page.getByText('add a layout to start').waitFor()
  await page.getByRole('tab', { name: 'Edit' }).click()
  const form = page.frameLocator('iframe')
  await form.getByLabel('A new layout').fill('Beside the door')
  await form.getByRole('button', { name: 'Save' }).click()
  await form.getByText('Beside the door').waitFor()
  await expectUsable(page)
  await page.goBack()
  await form.getByText('1 layouts').waitFor()
  expect(await page.getByText('add a layout to start').count()).toBe(0)
  await page.goBack()
  await page.getByRole('row', { name: 'Doors' }).waitFor()
  expect(complaints).toEqual([])
})
