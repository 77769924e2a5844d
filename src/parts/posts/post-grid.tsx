import { observer } from 'mobx-react-lite'
import { useEffect, useRef, type ReactNode, type RefObject } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { runPostAction } from '~/data/posts/post-actions'
import type { FeedContext } from '~/data/posts/post-links'
import type { GridApi, ItemGridProps } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import type { Filter } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { PostCard, PostCardSkeleton } from './post-card'
import { toListedPost, useListedPosts, type ListedPost } from './use-listed-posts'

type FromItemGrid = 'aria-label' | 'itemWidth' | 'paging' | 'onDataLoad' | 'onDataFailure' | 'emptyState'

export interface PostGridProps extends Pick<ItemGridProps<ListedPost>, FromItemGrid> {
  readPosts(criteria: ListCriteria): PromiseLike<ListAnswer<FeedPost>>
  filters?: Filter[]
  /** New posts appear at the top, whatever the list is narrowed to; or where they belong in it. */
  takesNew?: boolean | 'inOrder'
  /** On phones and tablets, pages and stories can't be changed from this list. */
  hidesArticleEditor?: boolean
  /** See `PostCard`. */
  layout: 'tile' | 'row'
  context?: FeedContext
  /** Stands below each card. */
  drawBelow?(post: FeedPost): ReactNode
}

/** Posts that people read on and on. What they write, change and remove shows here at once. */
export const PostGrid = observer(function PostGrid(properties: PostGridProps) {
  const { readPosts, filters, takesNew, hidesArticleEditor, layout, context, drawBelow, ...list } = properties
  const grid = useRef<GridApi<ListedPost>>(null)
  useListedPosts(grid, { takesNew, hidesArticleEditor })
  useReloadFor(grid, JSON.stringify(filters))
  const drawPost = ({ item }: { item: ListedPost }) => (
    <PostCard post={item} context={context} layout={layout}>
      {drawBelow?.(item)}
    </PostCard>
  )
  return (
    <ItemGrid
      emptyState={<NoPosts />}
      {...list}
      ref={grid}
      direction="masonry"
      itemTemplate={drawPost}
      itemSkeleton={<PostCardSkeleton layout={layout} />}
      retrieveItemsAsync={async (criteria) => {
        const { items, ...page } = await readPosts({ ...criteria, filters })
        return { ...page, items: items?.map((post) => toListedPost(post, { hidesArticleEditor })) }
      }}
      onContextMenuClick={(action, post) => void runPostAction(action, post)}
    />
  )
})

const NoPosts = () => (
  <EmptyState
    imageSrc="images/smcta/no-content.svg"
    title={t('EMPLOYEEAPP.HOME.LABELS.NO_POSTS', 'Nothing new here')}
    text={t('EMPLOYEEAPP.HOME.LABELS.NO_POSTS_HINT', 'What people write will appear here.')}
  />
)

/** Reads from the top when the list is narrowed otherwise. The old posts stay until the new ones are here. */
function useReloadFor(grid: RefObject<GridApi<ListedPost> | null>, filters: string | undefined): void {
  const read = useRef(filters)
  useEffect(() => {
    if (read.current === filters) return
    read.current = filters
    void grid.current?.reloadData(1)
  }, [grid, filters])
}
