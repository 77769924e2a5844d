import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import type { Feed } from '~/data/feeds/feed'
import { findFollowingChanges, followingEvents } from '~/data/feeds/following'
import { getTextScale } from '~/kit/layout/text-size'
import { useWidth } from '~/kit/layout/use-width'
import type { GridApi, ItemGridProps } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { snugCard } from '~/kit/styles/surfaces.css'
import { FeedRow, FeedRowSkeleton } from '~/parts/feeds/feed-card'
import { FollowedFeedCard, FollowedFeedCardSkeleton } from '~/parts/feeds/followed-feed-card'
import { feedsAPage } from './read-feeds'

type FromItemGrid =
  | 'aria-label'
  | 'sortOrder'
  | 'query'
  | 'onClearSearch'
  | 'emptyState'
  | 'onDataLoad'
  | 'onDataFailure'

interface Props extends Pick<ItemGridProps<Feed>, FromItemGrid> {
  retrieveItemsAsync: NonNullable<ItemGridProps<Feed>['retrieveItemsAsync']>
  /** One row that scrolls sideways, of pictures or of names with a small sign. */
  strip?: 'pictures' | 'names'
}

/** Channels, topics and the like by their pictures: two beside each other on a phone. */
export const FeedGrid = observer(function FeedGrid({ strip, ...list }: Props) {
  const { ref, width } = useWidth()
  const grid = useFollowingOnCards()
  const scale = getTextScale()
  const cardWidth = strip === 'names' ? 232 : width < 520 * scale ? 160 : 220
  return (
    <div ref={ref}>
      <ItemGrid
        {...list}
        ref={grid}
        direction={strip ? 'horizontal' : 'vertical'}
        itemWidth={cardWidth * scale}
        itemTemplate={strip === 'names' ? NameCard : PictureCard}
        itemSkeleton={strip === 'names' ? <NameSkeleton /> : <FollowedFeedCardSkeleton />}
        paging={{ type: 'virtual', itemsPerPage: feedsAPage }}
      />
    </div>
  )
})

/** Whatever somebody follows or joins, all cards of it agree. */
function useFollowingOnCards() {
  const grid = useRef<GridApi<Feed>>(null)
  useEffect(
    () =>
      followingEvents.subscribe((change) => {
        const feed = grid.current?.getItems().find(({ id }) => id === change.feedId)
        if (feed) grid.current?.putItem({ ...feed, ...findFollowingChanges(feed, change) })
      }),
    [],
  )
  return grid
}

const PictureCard = ({ item }: { item: Feed }) => <FollowedFeedCard feed={item} groupId="channels" />

const NameCard = ({ item }: { item: Feed }) => (
  <div className={snugCard}>
    <FeedRow feed={item} />
  </div>
)

const NameSkeleton = () => (
  <div className={snugCard}>
    <FeedRowSkeleton />
  </div>
)
