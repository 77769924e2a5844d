import type { SourcePage } from '~/data/feed-connectors/sources'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'

type Named = SuggestionRow & { id: string; displayName?: string }
type Search<Item> = (text: string, range: RowRange) => Promise<{ items: (Item & { label: string })[]; size: number }>

const withLabel = <Item extends Named>(item: Item) => ({ ...item, label: item.displayName || item.id })

/** For a service that searches by itself, and names the next page with each. */
export function searchByPage<Item extends Named>(
  readPage: (keyword: string, page: string) => PromiseLike<SourcePage<Item>>,
): Search<Item> {
  let next = ''
  return async (text, { start }) => {
    const { items, nextPage = '', isEndOfPage } = await readPage(text, start === 0 ? '' : next)
    next = nextPage
    // Nobody says how many there are.
    const size = start + items.length + (isEndOfPage || !nextPage ? 0 : 1)
    return { items: items.map(withLabel), size }
  }
}

/** For a service that only lists, page by page. What is there already can be found while others are still coming. */
export function searchWhileLoading<Item extends Named>(
  readPage: (page: string) => PromiseLike<SourcePage<Item>>,
): Search<Item> {
  const loaded: (Item & { label: string })[] = []
  const pages: { next?: string; running?: Promise<void> } = { next: '' }
  const readMore = async (page: string) => {
    try {
      const { items, nextPage, isEndOfPage } = await readPage(page)
      loaded.push(...items.map(withLabel))
      pages.next = isEndOfPage ? undefined : nextPage || undefined
    } finally {
      pages.running = undefined
    }
  }
  return async (text, { start, limit }) => {
    const find = () => loaded.filter(({ label }) => label.toLowerCase().includes(text.trim().toLowerCase()))
    while (pages.next !== undefined && find().length <= start) await (pages.running ??= readMore(pages.next))
    const found = find()
    return { items: found.slice(start, start + limit), size: found.length + (pages.next === undefined ? 0 : 1) }
  }
}
