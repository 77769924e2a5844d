import type { ReactNode } from 'react'
import type { Feed } from '~/data/feeds/feed'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useStillWhilePressed } from '~/kit/layout/use-still-while-pressed'
import { ListBar, type ListBarProps, type ListChoice } from '~/kit/lists/bar/list-bar'
import type { ItemGridProps } from '~/kit/lists/grid/grid-options'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { useOwnListQuery } from '~/parts/records/use-list-query'
import { t } from '~/platform/texts/texts'
import * as styles from './feed-directory.css'
import { FeedGrid } from './feed-grid'
import { newestPosts } from './read-feeds'

/** What somebody looks for in a directory, as `useListQuery` and `useOwnListQuery` keep it. */
export interface DirectoryQuery {
  bar: Pick<ListBarProps, 'value' | 'onChange'>
  list: ReturnType<typeof useOwnListQuery>['list']
}

export const getOrders = (): ListChoice[] => [
  { value: 'name', label: t('COMMON.LABELS.NAME', 'Name') },
  { value: newestPosts, label: t('EMPLOYEEAPP.EXPLORE.LABELS.NEWEST_POSTS', 'Newest posts') },
]

interface Props extends DirectoryQuery {
  title: string
  searchPlaceholder: string
  /** What is said where there is nothing at all. */
  emptyTitle: string
  emptyText: string
  retrieveItemsAsync: NonNullable<ItemGridProps<Feed>['retrieveItemsAsync']>
  filters?: ListBarProps['filters']
  /** For filters that need more than a few choices. */
  filterButtons?: ReactNode
  /** Stands above the list as long as nobody looks for anything. The list then has a title of its own. */
  children?: ReactNode
  listTitle?: string
}

/** All feeds of one kind. */
export function FeedDirectory({
  bar,
  list,
  title,
  searchPlaceholder,
  listTitle,
  emptyTitle,
  emptyText,
  filters,
  filterButtons,
  ...properties
}: Props) {
  // Who has typed a search and taps on a feed that is there already means that feed: nothing moves until then.
  const isSearching = useStillWhilePressed(Boolean(list.query.keywords))
  return (
    <EmployeePage title={title}>
      <div>
        <ListBar {...bar} searchPlaceholder={searchPlaceholder} filters={filters} sortItems={getOrders()}>
          {filterButtons}
        </ListBar>
        {!isSearching && properties.children}
        <section className={styles.list}>
          {listTitle && !isSearching ? (
            <h2 className={styles.listTitle}>{listTitle}</h2>
          ) : (
            <VisuallyHidden as="h2">{listTitle ?? title}</VisuallyHidden>
          )}
          <FeedGrid
            aria-label={title}
            query={list.query}
            onClearSearch={list.onClearSearch}
            retrieveItemsAsync={properties.retrieveItemsAsync}
            emptyState={<EmptyState imageSrc="images/smcta/no-content.svg" title={emptyTitle} text={emptyText} />}
          />
        </section>
      </div>
    </EmployeePage>
  )
}
