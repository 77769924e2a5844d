/** An entry of a topic's sitemap. */
export interface CollectionEntry {
  name: string
  children: CollectionEntry[]
  isDisabled?: boolean
  position?: number
  item: {
    id?: string
    topicId?: string
    /** The page. Entries without one only group others. */
    referenceId?: string
    thumbnailUrl?: string
    status?: string
    type?: string
    isInactive?: boolean
    referenceUpdatedAt?: string
    referenceAuthorName?: string
  }
}

/** A topic's sitemap. */
export interface TopicCollection {
  items: CollectionEntry[]
}

/** What people change of an entry. */
export interface EntryChanges {
  name?: string
  /** Null for the top. */
  parentId?: string | null
  /** Its place among those with the same parent, from 0, counted without itself. */
  position?: number
  isDisabled?: boolean
}

/** An entry as one record. */
export interface CollectionItem extends Omit<CollectionEntry, 'children' | 'item'>, Readonly<CollectionEntry['item']> {
  children: CollectionItem[]
}

export const mapCollection = (entries: readonly CollectionEntry[] = []): CollectionItem[] =>
  entries.map(mapCollectionItem)

/** An entry without an id, or without a page, has no such field. */
export function mapCollectionItem({ item, children, ...entry }: CollectionEntry): CollectionItem {
  const { id, referenceId, ...details } = item
  return {
    ...entry,
    ...details,
    ...(id && { id }),
    ...(referenceId && { referenceId }),
    children: mapCollection(children),
  }
}

/** All entries, each before those below it. */
export const flattenCollection = (items: readonly CollectionItem[]): CollectionItem[] =>
  items.flatMap((item) => [item, ...flattenCollection(item.children)])

export const findCollectionItem = (items: readonly CollectionItem[], pageId: string): CollectionItem | undefined =>
  flattenCollection(items).find(({ referenceId }) => referenceId === pageId)

/** The same, unless people don't see it there. */
export function findEnabledCollectionItem(
  items: readonly CollectionItem[] = [],
  pageId: string,
): CollectionItem | undefined {
  const found = findCollectionItem(items, pageId)
  return found?.isDisabled ? undefined : found
}

/** The pages in the order in which people read them, as cards show them. */
export const collectionToPages = (items: readonly CollectionItem[]) =>
  flattenCollection(items)
    .filter(({ type }) => type === 'Page')
    .map(({ referenceId, name, referenceAuthorName, thumbnailUrl, referenceUpdatedAt, status }) => ({
      id: referenceId,
      title: name,
      name,
      authors: [{ name: referenceAuthorName }],
      cover: { contentThumbnailUrl: thumbnailUrl },
      publishedAt: referenceUpdatedAt,
      publishStatus: status,
    }))
