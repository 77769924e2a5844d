import { expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { top } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const tower = location({ name: 'Spinning tower', parentId: top.id })
const ground = floor({ name: 'Ground floor', locationId: tower.id })
const desks = Array.from({ length: 5000 }, (_, index) => {
  const name = `Bench ${String(index + 1).padStart(4, '0')}`
  return place({ name, type: 'Space', subType: 'Desk', capacity: 1, locationId: tower.id, floorId: ground.id })
})
const open = openBrowser({ locations: [tower], floors: [ground], places: desks })

test.each<Size>(['phone', 'desk'])(
  'on a %s, one of 5,000 places is found and changed, and the list stays where it was',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', `#!/reservations/resources?location=${tower.id}`)
    await page.getByRole('searchbox', { name: 'Search 5,000 places' }).fill(size === 'phone' ? '377' : '288')
    const number = size === 'phone' ? '3777' : '2888'
    const row = page.getByRole('row', { name: number })
    await row.scrollIntoViewIfNeeded()
    const placeOf = () => row.boundingBox().then((box) => Math.round(box?.y ?? 0))
    await expectUsable(page)
    const before = await placeOf()

    await row.click()
    const dialog = page.getByRole('dialog')
    await dialog.getByRole('textbox', { name: 'Capacity' }).fill('3')
    await dialog.getByRole('button', { name: 'Save' }).click()
    await row.getByText('3 seats').waitFor()
    expect(await placeOf()).toBe(before)
    await page.reload()
    await row.getByText('3 seats').waitFor()
    await expect.poll(placeOf).toBe(before)
    expect(complaints).toEqual([])
  },
)
