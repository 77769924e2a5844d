import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState, type ReactNode, type RefObject } from 'react'
import { postClient } from '~/data/posts/post-client'
import { postActions } from '~/data/posts/post-actions'
import { postFiltersOf } from '~/data/posts/post-filter'
import type { FeedTab } from '~/data/theme/homepage'
import { EmptyState } from '~/kit/lists/empty-state'
import type { GridApi } from '~/kit/lists/grid-options'
import { ItemGrid } from '~/kit/lists/item-grid'
import { useWidth } from '~/kit/lists/use-width'
import { Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { PostCard, PostCardSkeleton } from '~/parts/posts/post-card'
import { toListedPost, useListedPosts, type ListedPost } from '~/parts/posts/use-listed-posts'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-header'
import { readByCursorUpTo } from './read-up-to'
import { recentPostsSettings } from './recent-posts-settings'
import * as styles from './recent-posts-widget.css'
import { useIsResized } from './use-is-resized'

/** The newest posts, with a tab for each feed that the home page offers beside them. */
export default observer(function BrowseHomeRecentPostsWidget({
  widget,
  size,
  ...callbacks
}: HomeWidgetProps<'RecentPosts'>) {
  const tabs = widget.config.data.filters ?? []
  const [chosen, setChosen] = useState(0)
  const settings = recentPostsSettings(widget.config.data, tabs[chosen] ?? tabs[0], size, useIsResized(widget, size))

  const grid = useRef<GridApi<ListedPost>>(null)
  useListedPosts(grid, { takesNew: true })
  const filters = postFiltersOf(settings.filter)
  useReloadFor(grid, JSON.stringify(filters))

  const { isLoading, finish, fail } = useFirstLoad({ widget, ...callbacks })
  const readPosts = readByCursorUpTo(settings.mostItems, (criteria) =>
    postClient
      .getPostsCursor({ ...criteria, filters })
      .map(({ items, ...page }) => ({ ...page, items: items.map(toListedPost) })),
  )

  const { ref, width } = useWidth()
  const isInRows = size !== 'large'
  return (
    <WidgetSection
      title={translatedText(widget, 'name')}
      isLoading={isLoading}
      linkText={t('EMPLOYEEAPP.HOME.LINKS.ALL_NEWS', 'All news')}
      linkSref="browse.explore"
    >
      <FeedTabs tabs={tabs} isPhone={size === 'mobile'} chosen={chosen} onChoose={setChosen}>
        <div ref={ref} className={styles.posts}>
          <ItemGrid
            ref={grid}
            aria-label={translatedText(widget, 'name')}
            direction="masonry"
            itemWidth={!isInRows && width >= twoColumnsFrom ? Math.floor((width - 16) / 2) : width || undefined}
            itemTemplate={isInRows ? PostRow : PostTile}
            itemSkeleton={<PostCardSkeleton layout={isInRows ? 'row' : 'tile'} />}
            paging={{ type: settings.pagingType, itemsPerPage: settings.pageSize }}
            retrieveItemsAsync={(criteria) => readPosts(criteria).then(undefined, fail)}
            // Only the first load can take it away, and not where people can choose from further feeds.
            onDataLoad={(posts) => finish(isLoading && tabs.length < 2 ? posts.length : undefined)}
            onContextMenuClick={(action, post) => void postActions.run(action, post)}
            emptyState={<NoPosts />}
          />
        </div>
      </FeedTabs>
    </WidgetSection>
  )
})

const PostTile = ({ item }: { item: ListedPost }) => <PostCard post={item} />
const PostRow = ({ item }: { item: ListedPost }) => <PostCard post={item} layout="row" />

/** In pixels. Narrower cards would have no room for their words. */
const twoColumnsFrom = 616

interface FeedTabsProps {
  tabs: readonly FeedTab[]
  isPhone: boolean
  chosen: number
  onChoose(index: number): void
  children: ReactNode
}

function FeedTabs({ tabs, isPhone, chosen, onChoose, children }: FeedTabsProps) {
  if (tabs.length < 2) return children
  return (
    <Tabs index={chosen} onChange={onChoose}>
      <div className={styles.tabs}>
        <TabList aria-label={t('EMPLOYEEAPP.HOME.LABELS.FEEDS', 'Feeds')} fullWidth={isPhone}>
          {tabs.map((tab, index) => (
            <Tab key={index}>{translatedText(tab, 'name') || index + 1}</Tab>
          ))}
        </TabList>
      </div>
      <TabPanel>{children}</TabPanel>
    </Tabs>
  )
}

const NoPosts = () => (
  <EmptyState
    imageSrc="images/smcta/no-content.svg"
    title={t('EMPLOYEEAPP.HOME.LABELS.NO_POSTS', 'Nothing new here')}
    text={t('EMPLOYEEAPP.HOME.LABELS.NO_POSTS_HINT', 'What people write in these feeds will stand here.')}
  />
)

/** Reads from the top when the list is narrowed otherwise. The old posts stay until the new ones are here. */
function useReloadFor(grid: RefObject<GridApi<ListedPost> | null>, filters: string): void {
  const read = useRef(filters)
  useEffect(() => {
    if (read.current === filters) return
    read.current = filters
    void grid.current?.reloadData(1)
  }, [grid, filters])
}
