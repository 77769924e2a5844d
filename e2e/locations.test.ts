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
const open = openBrowser({
  locations: [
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
  await rows.first().waitFor()
  expect(await rows.allTextContents()).toEqual(['North Coast', 'Boathouse', 'Ropewalk'])
})
