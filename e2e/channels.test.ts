import { expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { harbourHouse, millYard, top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const doors = Array.from({ length: 120 }, (_, index) =>
  channel({ name: `Door ${String(index).padStart(3, '0')}`, type: 'Signs', networkId: harbourHouse.id }),
)
const lunch = channel({ name: 'Lunch', networkId: millYard.id })
const tides = channel({ name: 'Tides', networkId: millYard.id, subscribedFrom: 'Quillamore Books' })
const group = channelGroup({ name: 'Salt & Sail', networkId: top.id, channelIds: [lunch.id] })

const open = openBrowser({ channels: [...doors, lunch, tides], channelGroups: [group] })

test.each<Size>(['phone', 'desk'])(
  'on a %s somebody finds one channel of many, and comes back to where they were',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', `#!/channels/directory/channels?location=${top.id}&sort=name`)
    const row = (name: string) => page.getByRole('row', { name, exact: true })
    await row('Door 000').waitFor()
    await expectUsable(page)

    // Rows come as people scroll.
    const scrollOn = () => page.getByRole('row').last().scrollIntoViewIfNeeded()
    await expect.poll(() => scrollOn().then(() => row('Door 060').count())).toBe(1)
    await row('Door 060').click()
    await page.getByRole('heading', { name: 'Door 060', level: 1 }).waitFor()
    await page.goBack()
    const isInSight = async () => {
      const [top] = await row('Door 060').evaluateAll((rows) => rows.map((one) => one.getBoundingClientRect().top))
      return top !== undefined && top > 0 && top < (page.viewportSize()?.height ?? 0)
    }
    await expect.poll(isInSight).toBe(true)
    await page.reload()
    await expect.poll(isInSight).toBe(true)

    await page.getByRole('searchbox').fill('lun')
    await expect.poll(() => page.getByRole('row').count()).toBe(1)
    await page.reload()
    await row('Lunch').waitFor()
    expect(await page.getByRole('searchbox').inputValue()).toBe('lun')
    expect(complaints).toEqual([])
  },
)

test.each<Size>(['phone', 'desk'])(
  'on a %s groups are in the library, too, and searched with channels',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', '#!/raz/library/channelgroups')
    await page.getByRole('row', { name: 'Salt & Sail' }).waitFor()
    await page.getByRole('combobox').fill('sal')
    await page.getByRole('option', { name: /Salt & Sail/ }).waitFor()
    await expectUsable(page)
    await page.keyboard.press('Enter')
    await page.waitForURL(/search\?keywords=sal/)
    await page.getByRole('heading', { name: 'Channel Groups' }).waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
  },
)

test.each<Size>(['phone', 'desk'])('on a %s a new channel with a sign and a colour stands on top', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', `#!/channels/directory/channels?location=${top.id}`)
  await page.getByRole('row').first().waitFor()
  await page.getByRole('button', { name: 'New', exact: true }).press('Enter')
  await page.getByRole('menuitem', { name: 'Playlist Channel' }).press('Enter')
  await page.getByRole('textbox', { name: 'Name' }).fill(`Good deeds, ${size}`)
  await page.getByRole('button', { name: 'Change picture' }).press('Enter')
  await page.getByRole('radio', { name: 'Coral' }).press('Space')
  await page.getByRole('radio', { name: 'charity' }).press('Space')
  await expectUsable(page)
  await page.getByRole('button', { name: 'Apply' }).press('Enter')
  await expectUsable(page)
  await page.getByRole('button', { name: 'Create' }).press('Enter')
  await page.getByRole('row').first().getByText(`Good deeds, ${size}`).waitFor()
  await page.getByRole('button', { name: `More for Good deeds, ${size}` }).waitFor()
  await page.getByRole('link', { name: `Good deeds, ${size}` }).click()
  await page.getByRole('heading', { name: `Good deeds, ${size}`, level: 1 }).waitFor()
  expect(complaints).toEqual([])
})
