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
