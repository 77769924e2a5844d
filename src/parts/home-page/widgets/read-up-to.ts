import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import type { CursorPage, ListPage } from '~/platform/requests/list-page'

/** For a grid that shows no more than `most` items of a list in all; 0 is any number. */
export const readUpTo =
  <Item>(most: number, read: (criteria: ListCriteria) => PromiseLike<ListPage<Item>>) =>
  async ({ start = 0, limit = 0, ...criteria }: ListCriteria): Promise<ListAnswer<Item>> => {
    const { items, size } = await read({ ...criteria, start, limit: most > 0 ? Math.min(limit, most - start) : limit })
    return { items, totalItems: most > 0 ? Math.min(size, most) : size }
  }

/** The same for a list that goes on by cursor. The grid's cursor also tells how many items came before it. */
export const readByCursorUpTo =
  <Item>(most: number, read: (criteria: ListCriteria) => PromiseLike<CursorPage<Item>>) =>
  async ({ cursor, limit = 0, ...criteria }: ListCriteria): Promise<ListAnswer<Item>> => {
    const [, count = 0, place] = /^(\d+) (.+)$/s.exec(String(cursor ?? '')) ?? []
    const shown = Number(count)
    const page = await read({
      ...criteria,
      ...(place && { cursor: place }),
      limit: most > 0 ? Math.min(limit, most - shown) : limit,
    })
    const total = shown + page.items.length
    const isEndOfPage = page.isEndOfPage || (most > 0 && total >= most)
    return { items: page.items, isEndOfPage, nextPage: isEndOfPage ? null : `${total} ${page.nextPageCursor}` }
  }
