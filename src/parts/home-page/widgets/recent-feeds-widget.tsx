/*
 * Lists feeds in a grid, by default with the latest content first: as rows in a small column or a
 * mobile list, as a sideways strip elsewhere on mobile, and as cards otherwise. `listSettings`
 * turns the configuration into page size and limit, and `readUpTo` keeps the requests within that
 * limit. The measured width and the text scale set how wide a card is, and the loaded feeds tell
 * `finish` whether there is anything to show.
 */
import { observer } from 'mobx-react-lite'
import type { Feed } from '~/data/feeds/feed'
import { feedClient } from '~/data/feeds/feed-client'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { getTextScale } from '~/kit/layout/text-size'
import { useWidth } from '~/kit/layout/use-width'
import { FeedCard, FeedCardSkeleton, FeedRow, FeedRowSkeleton } from '~/parts/feeds/feed-card'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import { readUpTo } from './read-up-to'
import * as styles from './recent-feeds-widget.css'
import { listSettings } from './list-settings'
import { useIsResized } from './use-is-resized'

/** The feeds in which somebody has written last. */
export default observer(function BrowseHomeRecentFeedsWidget({
  widget,
  size,
  ...callbacks
}: HomeWidgetProps<'RecentFeeds'>) {
  const { maxResults = 6, sort = '-contentLastPublishedAt', mobileLayout, ...page } = widget.config.data
  const isInRows = size === 'small' || (size === 'mobile' && mobileLayout === 'List')
  const isStrip = size === 'mobile' && !isInRows
  // Rows count as 'small' on mobile too, so their usual page is 8 and not 16. With the default of
  // 6 feeds in all, either is cut to 6.
  const { pageSize, pagingType, mostItems } = listSettings(
    { ...page, maxResults },
    isInRows ? 'small' : size,
    useIsResized(widget, size),
  )
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  const { ref, width } = useWidth()
  const scale = getTextScale()
  return (
    <WidgetSection title={translatedText(widget, 'name')} isLoading={isLoading} isOnCard={isInRows}>
      <div ref={ref} className={isInRows ? styles.rows : undefined}>
        <ItemGrid
          aria-label={translatedText(widget, 'name')}
          direction={isStrip ? 'horizontal' : 'vertical'}
          itemWidth={isInRows ? 'full' : isStrip ? 232 * scale : cardWidth(width, scale)}
          itemTemplate={isInRows ? Row : Tile}
          hasLines={isInRows}
          itemSkeleton={isInRows ? <FeedRowSkeleton /> : <FeedCardSkeleton />}
          paging={{ type: pagingType, itemsPerPage: pageSize }}
          sortOrder={sort}
          retrieveItemsAsync={readUpTo(mostItems, feedClient.getFeeds)}
          onDataLoad={(feeds) => finish(feeds.length > 0)}
          onDataFailure={finish}
        />
      </div>
    </WidgetSection>
  )
})

/**
 * Made outside the widget, so that the grid gets the same component at each render and needn't
 * build its items anew.
 */
const Tile = ({ item }: { item: Feed }) => <FeedCard feed={item} />
const Row = ({ item }: { item: Feed }) => <FeedRow feed={item} />

/** Three beside each other above 850 pixels, two above 400; more for large letters. */
function cardWidth(width: number, scale: number): number | undefined {
  // At a scale of 1, a width of 900 gives three columns of 289: 900 less two gaps of 16, divided
  // by 3 and rounded down. At 1.25 the bound rises to 1062.5, so the same width gives two columns
  // of 442.
  const columns = width > 850 * scale ? 3 : width > 400 * scale ? 2 : 1
  // Rounding down keeps the columns from adding up to more than the width. A width of 0 gives
  // undefined, so the grid isn't told to draw cards without any width.
  return Math.floor((width - 16 * (columns - 1)) / columns) || undefined
}
