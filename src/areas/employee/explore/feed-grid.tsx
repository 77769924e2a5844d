import { observer } from 'mobx-react-lite'
import type { Feed } from '~/data/feeds/feed'
import { getTextScale } from '~/kit/layout/text-size'
import { useWidth } from '~/kit/layout/use-width'
import type { ItemGridProps } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { snugCard } from '~/kit/styles/surfaces.css'
import { FeedCard, FeedCardSkeleton, FeedRow, FeedRowSkeleton } from '~/parts/feeds/feed-card'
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
  const scale = getTextScale()
  const cardWidth = strip === 'names' ? 232 : width < 520 * scale ? 160 : 220
  return (
    <div ref={ref}>
      <ItemGrid
        {...list}
        direction={strip ? 'horizontal' : 'vertical'}
        itemWidth={cardWidth * scale}
        itemTemplate={strip === 'names' ? NameCard : PictureCard}
        itemSkeleton={strip === 'names' ? <NameSkeleton /> : <FeedCardSkeleton hasFacts />}
        paging={{ type: 'virtual', itemsPerPage: feedsAPage }}
      />
    </div>
  )
})

const PictureCard = ({ item }: { item: Feed }) => <FeedCard feed={item} groupId="channels" hasFacts />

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
