/*
 * Lists channel groups by name or, where there are none, channels. The grid asks readMyChannels
 * for its pages; the first row that comes back then decides the title, and the number of rows
 * whether HomeSection stays.
 */
import { useState } from 'react'
import type { Feed } from '~/data/feeds/feed'
import { feedClient } from '~/data/feeds/feed-client'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { FeedRow, FeedRowSkeleton } from '~/parts/feeds/feed-card'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { ListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { HomeSection } from './home-section'

/** Where people read: their channel groups, or the channels of those who have no groups. */
export function MyChannels() {
  // A guess until the first answer, so the title may change once the rows are there.
  const [hasGroups, setHasGroups] = useState(true)
  const title = hasGroups
    ? t('EMPLOYEEAPP.HOME.RESOURCES.GROUPS', 'Channel groups')
    : t('EMPLOYEEAPP.HOME.RESOURCES.CHANNELS', 'Channels')
  return (
    <HomeSection isOnCard title={title}>
      {(onLoad) => (
        <ItemGrid
          aria-label={title}
          itemWidth="full"
          hasLines
          itemTemplate={FeedRowOf}
          itemSkeleton={<FeedRowSkeleton />}
          paging={{ type: 'ondemand', itemsPerPage: 10 }}
          retrieveItemsAsync={readMyChannels}
          onDataLoad={(feeds) => {
            // Without any rows this becomes false, which nobody sees, as the section goes.
            setHasGroups(feeds[0]?.type === FeedEnums.FeedType.ChannelGroup)
            onLoad(feeds.length > 0)
          }}
          onDataFailure={onLoad}
        />
      )}
    </HomeSection>
  )
}

const FeedRowOf = ({ item }: { item: Feed }) => <FeedRow feed={item} />

/**
 * Asks for groups again with every page. It goes by their size and not by the items of the page,
 * so that a page without items doesn't switch to channels while there are groups.
 */
async function readMyChannels({ start, limit }: ListCriteria): Promise<ListPage<Feed>> {
  const page = { start, limit, sortBy: 'name' }
  const groups = await feedClient.getFeeds({ ...page, filters: [{ key: 'type', value: 'ChannelGroup' }] })
  if (groups.size > 0) return groups
  const filters = [
    { key: 'type', value: 'Channel' },
    { key: 'feedtype', value: 'Playlist' },
  ]
  return feedClient.getFeeds({ ...page, filters })
}
