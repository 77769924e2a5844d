import { type ComponentProps, useRef } from 'react'
import { postsHelper } from '~/data/posts/managing/posts-helper'
import { postClient } from '~/data/posts/post-client'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { actOnPosts, openManagedPost } from '~/parts/posts/actions/act-on-posts'
import { ChosenPosts } from '~/parts/posts/actions/chosen-posts'
import { useFollowedPosts } from '~/parts/posts/actions/use-followed-posts'
import { readFilter } from '~/parts/posts/filters/filter-values'
import { useListSelection } from '~/parts/records/use-list-selection'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { getPostColumns, type DirectoryPost, toDirectoryPost } from './post-columns'

interface Props {
  /** What `useListQuery` has for the list. */
  list: Pick<ComponentProps<typeof ItemTable>, 'onSortChange' | 'onClearSearch'> & { query: ListQuery }
  locationId: string | undefined
  isFeatured: boolean
  /** Hears how many fit the query. */
  onFound(count: number): void
}

/** What the person may change of all that people have written, in any state. It follows what happens to the posts. */
export function PostsDirectoryPosts({ list, locationId, isFeatured, onFound }: Props) {
  const table = useRef<TableApi<DirectoryPost>>(null)
  const selection = useListSelection<DirectoryPost>(list.query, locationId)
  const states = readFilter(list.query, 'status')
  useFollowedPosts(table, async (id) => {
    const post = await postClient.getPost(id)
    const fits = (!isFeatured || post.isPromoted) && (states.length === 0 || states.includes(post.status ?? ''))
    return fits ? toDirectoryPost(post) : undefined
  })
  return (
    <>
      <ItemTable
        {...list}
        key={locationId}
        ref={table}
        aria-label={t('POSTS.TITLE', 'Posts')}
        selection={selection}
        columns={getPostColumns()}
        checkBox="onhover"
        selectAll="all"
        showHeader
        sortable
        paging={{ type: 'virtual', itemsPerPage: 20 }}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={<NoPosts isFeatured={isFeatured} />}
        retrieveItemsAsync={(criteria: ListCriteria) =>
          postClient
            .getPosts(postsHelper.buildGetPostsCriteria(criteria, { locationId, isFeatured }))
            .map(({ items, size }) => ({ size, items: items.map(toDirectoryPost) }))
        }
        onCountChange={onFound}
        onDataFailure={() => notificationHelper.showError(t('POSTS.ERRORS.LIST', 'Error getting posts.'))}
        onItemClick={(post) => void openManagedPost(post)}
        onActionMenuItemClick={(post, action) => {
          const entry = postsHelper.getPostContextMenu(post).find(({ value }) => value === action)
          if (entry) void actOnPosts(entry.value, [post])
        }}
      />
      <ChosenPosts selection={selection} />
    </>
  )
}

const NoPosts = ({ isFeatured }: { isFeatured: boolean }) =>
  isFeatured ? (
    <EmptyState
      imageSrc="images/smcta/no-content.svg"
      title={t('POSTS.EMPTY.FEATURED', 'Nothing is featured')}
      text={t('POSTS.EMPTY.FEATURED_TEXT', 'Feature a post, and everybody finds it at the top of their home page.')}
    />
  ) : (
    <EmptyState
      imageSrc="images/smcta/no-content.svg"
      title={t('POSTS.EMPTY.ALL', 'No posts yet')}
      text={t('POSTS.EMPTY.ALL_TEXT', 'What people publish in your channels, topics and communities stands here.')}
    />
  )
