import type { ReactNode } from 'react'
import type { Feed } from '~/data/feeds/feed'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { EmployeePage } from '~/kit/layout/employee-page'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { ItemGridProps } from '~/kit/lists/grid/grid-options'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { useListQuery } from '~/parts/records/use-list-query'
import { t } from '~/platform/texts/texts'
import * as styles from './feed-directory.css'
import { FeedGrid } from './feed-grid'
import { newestPosts } from './read-feeds'

type DirectoryState = 'browse.channels' | 'browse.topics' | 'browse.communities' | 'browse.mychannels'

interface Props {
  state: DirectoryState
  title: string
  searchPlaceholder: string
  /** What is said where there is nothing at all. */
  emptyTitle: string
  emptyText: string
  retrieveItemsAsync: NonNullable<ItemGridProps<Feed>['retrieveItemsAsync']>
  /** Stands above the list as long as nobody looks for anything. The list then has a title of its own. */
  children?: ReactNode
  listTitle?: string
}

/** All feeds of one kind. What somebody looks for stands in the address, for the way back. */
export function FeedDirectory({
  state,
  title,
  searchPlaceholder,
  listTitle,
  emptyTitle,
  emptyText,
  ...properties
}: Props) {
  const { bar, list } = useListQuery(
    state,
    [],
    [
      { value: 'name', label: t('COMMON.LABELS.NAME', 'Name') },
      {
        value: newestPosts,
        label: t('EMPLOYEEAPP.EXPLORE.LABELS.NEWEST_POSTS', 'Newest posts'),
      },
    ],
  )
  const isSearching = Boolean(list.query.keywords)
  return (
    <EmployeePage title={title}>
      <ListBar {...bar} searchPlaceholder={searchPlaceholder} />
      {!isSearching && properties.children}
      <section>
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
    </EmployeePage>
  )
}
