import { bareId } from '~/platform/guids'
import { forEachFew } from '~/platform/promises'
import { type Criteria, criteriaHelper } from './criteria'
import type { ListPage } from './list-page'

/** Many records by their ids, and in their order. Those that don't exist are left out. */
export async function readByIds<Item extends { id: string }>(
  ids: readonly string[],
  read: (criteria: Criteria) => PromiseLike<Pick<ListPage<Item>, 'items'>>,
): Promise<Item[]> {
  const wanted = [...new Set(ids.map(bareId))]
  const parts = Array.from({ length: Math.ceil(wanted.length / idsAtATime) }, (_, index) =>
    wanted.slice(index * idsAtATime, (index + 1) * idsAtATime),
  )
  const found = new Map<string, Item>()
  await forEachFew(parts, async (part) => {
    const { items } = await read(criteriaHelper.createCriteria({ limit: part.length, filters: { ids: part } }))
    items.forEach((item) => found.set(bareId(item.id), item))
  })
  return wanted.flatMap((id) => found.get(id) ?? [])
}

/** Longer addresses are refused on the way. */
const idsAtATime = 50
