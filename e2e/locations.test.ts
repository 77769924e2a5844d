import { expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'
import { top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const northCoast = location({ name: 'North Coast', type: 'Geo', parentId: top.id })
const ropewalk = location({ name: 'Ropewalk', type: 'Campus', parentId: northCoast.id })
const isla = person({
  firstName: 'Isla',
  lastName: 'Mackay',
  offer: { as: 'Administrator of the North Coast', does: 'Looks after its houses.' },
  rights: [`networks.${northCoast.id}.#`],
  homeNetworkId: northCoast.id,
})
const southCoast = location({ name: 'South Coast', type: 'Geo', parentId: top.id })
const open = openBrowser({
  locations: [
    southCoast,
    location({ name: 'Wharf', type: 'Campus', parentId: southCoast.id }),
    // One for each size: both tests share the organisation.
    ...['phone', 'desk'].map((size) => location({ name: `Shed for a ${size}`, parentId: southCoast.id })),
    northCoast,
    ropewalk,
    location({ name: 'Salt & Sail loft', parentId: ropewalk.id }),
    location({ name: 'Boathouse', parentId: northCoast.id }),
  ],
  people: [isla],
})
const example = '#!/samplelayouts/kit?example=locations'

test.each<Size>(['phone', 'desk'])('on a %s somebody types, chooses a location and finds it marked', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', example)
  const dialog = page.getByRole('dialog')
  await page.getByRole('button', { name: 'Building' }).click()

  const region = dialog.getByRole('treeitem', { name: 'North Coast' })
  // It can't be chosen, but it may well be pressed.
  await region.click({ force: true })
  await page.getByRole('tooltip').getByText('Desks stand in buildings only.').waitFor()

  await dialog.getByRole('searchbox').fill('sail')
  await dialog.getByRole('treeitem', { name: 'Salt & Sail loft, Ropewalk' }).click()
  await dialog.getByRole('button', { name: 'Clear search' }).click()
  const chosen = dialog.getByRole('treeitem', { name: 'Salt & Sail loft', selected: true })
  await expect.poll(() => chosen.isVisible()).toBe(true)
  await expectUsable(page)
  await dialog.getByRole('button', { name: 'Choose location' }).click()
  await page.getByRole('button', { name: 'Building Salt & Sail loft' }).waitFor()
  expect(complaints).toEqual([])
})

test('for the administrator of a region, the tree begins with it', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Isla', example)
  const rows = page.getByRole('treeitem')
  await expect.poll(() => rows.allTextContents()).toEqual(['North Coast', 'Boathouse', 'Ropewalk'])
})

test.each<Size>(['phone', 'desk'])('on a %s an administrator moves a building, and finds it there', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/locations')
  const shed = `Shed for a ${size}`
  if (size === 'phone') await page.getByRole('button', { name: 'All Locations' }).click()
  await page.getByRole('treeitem', { name: 'South Coast' }).click()
  await page.getByRole('button', { name: 'Show as rows' }).click()
  await page.getByRole('checkbox', { name: new RegExp(shed) }).click()
  await expectUsable(page)
  await page.getByRole('toolbar').getByRole('button', { name: 'Move Location' }).click()
  const dialog = page.getByRole('dialog')
  await dialog.getByRole('searchbox').fill('wha')
  await dialog.getByRole('treeitem', { name: 'Wharf, South Coast' }).click()
  await expectUsable(page)
  await dialog.getByRole('button', { name: 'Move here' }).click()
  await expect.poll(() => page.getByRole('checkbox', { name: new RegExp(shed) }).count()).toBe(0)

  await page.getByRole('row', { name: /Wharf/ }).click()
  await page.getByRole('checkbox', { name: new RegExp(shed) }).waitFor()
  await page.goBack()
  await page.getByRole('checkbox', { name: /Wharf/ }).waitFor()
  expect(complaints).toEqual([])
})
