import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { device, deviceGroup } from '~instance/devices/device'
import { harbourHouse, millYard } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const shelves = deviceGroup({ name: 'Shelves', networkId: millYard.id })
const onShelves = Array.from({ length: 10 }, (_, index) =>
  device({
    name: `Shelf ${index}`,
    networkId: millYard.id,
    groupId: shelves.id,
    ...(index < 3 && { config: { channelConfiguration: { publishMode: 'Single' } } }),
  }),
)
const tides = (size: Size) => channel({ name: `Tides on a ${size}`, networkId: harbourHouse.id, publishTo: [] })
const open = openBrowser({
  channels: [tides('phone'), tides('desk')],
  deviceGroups: [shelves],
  devices: onShelves,
})

test.each<Size>(['phone', 'desk'])(
  'on a %s a publisher adds displays, a place and people, and the tabs count on',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', `#!/channels/${tides(size).id}/edit/playlist/publish`)
    const isPhone = size === 'phone'
    /** Types each name and takes the first suggestion, without a pointer. */
    const choose = async (label: string, names: string[]) => {
      const field = page.getByRole(isPhone ? 'button' : 'combobox', { name: label })
      await field.focus()
      if (isPhone) await page.keyboard.press('Enter')
      for (const name of names) {
        await page.keyboard.type(name)
        await page.getByRole('option', { name }).first().waitFor()
        await page.keyboard.press('Enter')
      }
      if (isPhone) await page.getByRole('button', { name: 'Done' }).press('Enter')
    }
    const add = () => page.getByRole('button', { name: 'Add', exact: true }).press('Enter')
    const tab = (name: string) => page.getByRole('tab', { name })

    await tab('Displays 0').waitFor()
    await choose('Displays', ['Shelves'])
    await page.getByText('7 displays').waitFor()
    await add()
    await tab('Displays 7').waitFor()
    await page.getByText('7 of 10 displays').waitFor()
    await page.getByText(/3 show a single channel/).waitFor()
    await expectUsable(page)

    await tab('People 0').click()
    await choose('People', ['Mill Yard', 'Aylin', 'Jonas'])
    await add()
    await page.getByText(/of Mill Yard. Do you wish/).waitFor()
    await page.getByRole('dialog').getByRole('button', { name: 'Publish' }).press('Enter')
    const rows = page.getByRole('grid', { name: 'People' }).getByRole('row')
    await expect.poll(() => rows.count()).toBe(3)
    await tab('People 0').waitFor({ state: 'detached' })
    await expectUsable(page)
    expect(complaints).toEqual([])
  },
)
