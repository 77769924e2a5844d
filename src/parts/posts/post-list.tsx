import type { FeedPost } from '~/data/posts/post'
import type { FeedContext } from '~/data/posts/post-links'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import { mediaQueries } from '~/kit/styles/tokens'
import { PostGrid, type PostGridProps } from './post-grid'

interface Props extends Pick<PostGridProps, 'takesNew' | 'hidesArticleEditor' | 'emptyState' | 'drawBelow'> {
  'aria-label': string
  readPosts(criteria: ListCriteria): PromiseLike<ListAnswer<FeedPost>>
  context?: FeedContext
  /** It stands below a heading of the second order. Otherwise it brings one for screen readers. */
  hasHeading?: boolean
}

/** Posts that fill a page. Each knows its place among them, for leafing through the list. */
export function PostList({ readPosts, takesNew = false, hasHeading = false, ...list }: Props) {
  const layout = useMediaQuery(mediaQueries.tabletPortrait) ? 'tile' : 'row'
  return (
    <>
      {!hasHeading && <VisuallyHidden as="h2">{list['aria-label']}</VisuallyHidden>}
      <PostGrid
        {...list}
        layout={layout}
        itemWidth={300}
        takesNew={takesNew}
        paging={{ type: 'virtual', itemsPerPage: 20 }}
        readPosts={async (criteria) => {
          const { items = [], ...page } = await readPosts(criteria)
          const { start = 0 } = criteria
          return { ...page, items: items.map((post, index) => ({ ...post, itemIndex: start + index })) }
        }}
      />
    </>
  )
}
