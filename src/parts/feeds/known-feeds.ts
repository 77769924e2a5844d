import { feedClient } from '~/data/feeds/feed-client'
import { createNamedRecords } from '~/parts/records/named-records'

export interface PickedFeed {
  id: string
  name: string
}

/** Feeds of which only the ids are kept. */
export const knownFeeds = createNamedRecords<PickedFeed>(feedClient.getFeedById)
