import type { PostListParameters } from '~/data/posts/post-list-parameters'
import { type FilterKind, postFilters } from '~/parts/posts/filters/filter-values'
import { useListQuery } from '~/parts/records/use-list-query'
import { t } from '~/platform/texts/texts'

/** Which posts the directory shows. */
export type PostView = 'all' | 'featured' | 'reporting'

/** The `view` in an address, in any case. Every other word stands for all posts. */
export function findPostView(view: string | undefined): PostView {
  const word = view?.toLowerCase()
  return word === 'featured' || word === 'reporting' ? word : 'all'
}

const titles: Readonly<Record<PostView, () => string>> = {
  all: () => t('POSTS.VIEWS.ALL', 'All Posts'),
  featured: () => t('POSTS.VIEWS.FEATURED', 'Featured'),
  reporting: () => t('POSTS.VIEWS.REPORTING', 'Reporting'),
}
export const titleOfView = (view: PostView): string => titles[view]()

const always = ['languages', 'modified', 'created', 'published'] as const
const ofPosts: readonly FilterKind[] = ['types', 'status', 'tags', 'authors', 'feeds', 'connectors', ...always]
const ofReports: readonly FilterKind[] = ['types', 'reportStatus', 'tags', 'authors', 'feeds', ...always]

/** How people narrow and sort a view. The list has its bar above it, and its filters beside it. */
export function usePostViewQuery(view: PostView) {
  const kinds = view === 'reporting' ? ofReports : ofPosts
  const { bar, list } = useListQuery(
    'posts.directory.view',
    postFilters(kinds),
    view === 'reporting' ? getReportOrders() : getPostOrders(),
  )
  return { bar: { ...bar, kinds }, list }
}

const getPostOrders = () => [
  { value: '-updatedAt', label: t('POSTS.ORDERS.LATEST', 'Changed last') },
  { value: 'title', label: t('POSTS.ORDERS.TITLE', 'Title, A to Z') },
  { value: '-title', label: t('POSTS.ORDERS.TITLE_REVERSED', 'Title, Z to A') },
]
const getReportOrders = () => [
  { value: '-createdAt', label: t('POSTS.ORDERS.REPORTED_LAST', 'Reported last') },
  { value: 'categoryName', label: t('POSTS.ORDERS.REASON', 'Reason') },
]

/** What goes along from one view to another. Reports have states and orders of their own. */
export function filtersForView(
  to: PostView,
  from: PostView,
  { status, sort, ...others }: PostListParameters & { location?: string },
) {
  const hasSameStates = (to === 'reporting') === (from === 'reporting')
  return { ...others, ...(hasSameStates && { status, sort }), search: undefined, view: to }
}
