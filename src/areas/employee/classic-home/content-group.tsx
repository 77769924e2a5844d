import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { postActions } from '~/data/posts/post-actions'
import { EmptyState } from '~/kit/lists/empty-state'
import type { GridApi } from '~/kit/lists/grid-options'
import { ItemGrid } from '~/kit/lists/item-grid'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { WidgetSection } from '~/parts/home-page/widget-header'
import { PostCard, PostCardSkeleton } from '~/parts/posts/post-card'
import { toListedPost, useListedPosts, type ListedPost } from '~/parts/posts/use-listed-posts'
import { t } from '~/platform/texts/texts'
import { newestFirst, readGroupPosts } from './group-posts'

interface Props {
  /** A channel group, or "recent" for the newest posts of all. */
  group: { id: string; name: string }
  /** Posts a page. */
  maxResults?: number
  /** Hears of each page how many posts it has brought; none when it couldn't be read. */
  onLoad(postCount: number): void
}

/** The posts of a channel group, or of all, the newest first. */
export const BrowseContentGroup = observer(function BrowseContentGroup({ group, maxResults, onLoad }: Props) {
  const grid = useRef<GridApi<ListedPost>>(null)
  useListedPosts(grid, { takesNew: group.id === 'recent' })
  const layout = useMediaQuery(mediaQueries.tabletPortrait) ? 'tile' : 'row'
  const [isLoading, setIsLoading] = useState(true)
  const report = (postCount: number) => {
    setIsLoading(false)
    onLoad(postCount)
  }
  const context = { groupId: group.id, sort: newestFirst }
  const drawPost = ({ item }: { item: ListedPost }) => <PostCard post={item} context={context} layout={layout} />
  return (
    <WidgetSection
      title={group.name}
      isLoading={isLoading}
      linkText={t('EMPLOYEEAPP.HOME.LINKS.ALL_NEWS', 'All news')}
      linkSref={`browse.group({cgid: ${JSON.stringify(group.id)}})`}
    >
      <ItemGrid
        ref={grid}
        aria-label={group.name}
        direction="masonry"
        itemWidth={300}
        itemTemplate={drawPost}
        itemSkeleton={<PostCardSkeleton layout={layout} />}
        paging={{ type: 'virtual', itemsPerPage: maxResults || 8 }}
        retrieveItemsAsync={async (criteria) => {
          try {
            const { items, size } = await readGroupPosts(group.id, criteria)
            report(items.length)
            return { items: items.map(toListedPost), size }
          } catch (failure) {
            report(0)
            throw failure
          }
        }}
        onContextMenuClick={(action, post) => void postActions.run(action, post)}
        emptyState={<NoPosts />}
      />
    </WidgetSection>
  )
})

const NoPosts = () => (
  <EmptyState
    imageSrc="images/smcta/no-content.svg"
    title={t('EMPLOYEEAPP.HOME.LABELS.NO_POSTS', 'Nothing new here')}
    text={t('EMPLOYEEAPP.HOME.LABELS.NO_POSTS_HINT', 'What people write in these feeds will stand here.')}
  />
)
