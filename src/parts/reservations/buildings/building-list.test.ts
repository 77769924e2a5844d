import { afterEach, expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { __env } from '~/platform/environment'
import { startInstance } from '~/testing/instance'
import { jonas, ownAccount, top } from '~/testing/people'
import { type BuildingSource, createBuildingList } from './building-list'

const regions = ['Europe', 'Asia'].map((name) => location({ name, type: 'Geo', parentId: top.id }))
const buildings = Array.from({ length: 100 }, (_, index) =>
  location({
    name: `House ${String(index + 1).padStart(3, '0')}`,
    type: 'Building',
    parentId: [...regions, top][index % 3]!.id,
  }),
)
const passes = {
  ...ownAccount,
  reservations: { resourceReservationConfiguration: { isBuildingReservationEnabled: true } },
}

/** As the field does: it counts the headings among its rows. */
async function scrollThrough(source: BuildingSource): Promise<SuggestionRow[]> {
  const find = createBuildingList(source)
  const rows: SuggestionRow[] = []
  for (let turn = 0; turn < 10; turn++) {
    const page = await find('', { start: rows.length, limit: 40 })
    const [items, size] = 'items' in page ? [page.items, page.size] : [page, undefined]
    rows.push(...items)
    if (size === undefined ? items.length < 40 : rows.length >= size) break
  }
  return rows
}

afterEach(() => void delete __env.platformVersion)

test.each([
  ['in the order of regions', '9.0.0', {}],
  ['page by page', '8.0.0', {}],
  ['by cursor', '9.0.0', { getReservableBuildings: true }],
])('of a hundred buildings, each comes once: %s', async (_, version, source) => {
  await startInstance({ accounts: [passes], locations: [top, ...regions, ...buildings], as: jonas })
  __env.platformVersion = version
  const rows = await scrollThrough(source)
  const found = rows.flatMap(({ id }) => id ?? [])
  expect(new Set(found).size).toBe(100)
  expect(found).toHaveLength(100)
  expect(rows.filter(({ _isGroup: isGroup }) => isGroup).map(({ label }) => label)).toContain('Europe')
})
