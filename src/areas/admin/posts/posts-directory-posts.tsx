import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react'
import { postsHelper } from '~/data/posts/managing/posts-helper'
import { postClient } from '~/data/posts/post-client'
import { postUIService, type PostEvent } from '~/data/posts/post-ui-service'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { actOnPosts, openManagedPost } from '~/parts/posts/actions/act-on-posts'
import { ChosenPosts } from '~/parts/posts/actions/chosen-posts'
import { readFilter } from '~/parts/posts/filters/filter-values'
import { useListSelection } from '~/parts/records/use-list-selection'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { getPostColumns, type DirectoryPost, toDirectoryPost } from './post-columns'

interface Props {
  /** What `useListQuery` has for the list. */
  list: Pick<ComponentProps<typeof ItemTable>, 'onSortChange' | 'onClearSearch'> & { query: ListQuery }
  locationId: string
  isFeatured: boolean
  /** Hears how many fit the query. */
  onFound(count: number): void
}

/** What the person may change of all that people have written, in any state. It follows what happens to the posts. */
export function PostsDirectoryPosts({ list, locationId, isFeatured, onFound }: Props) {
  const table = useRef<TableApi<DirectoryPost>>(null)
  const selection = useListSelection<DirectoryPost>(list.query, locationId)
  const states = readFilter(list.query, 'status')
  usePostEvents(async ({ type, state, items }) => {
    const [first, ...others] = items
    if (state === 'success' && type === PostDelete) {
      items.forEach(({ id }) => table.current?.removeItem(id))
      return
    }
    const isListed = table.current?.getItems().some(({ id }) => id === first?.id)
    if (state === 'success' && type === PostUpdate && first && isListed && others.length === 0) {
      // In a new reading of the list it would stand first, far from where people look.
      const post = await postClient.getPost(first.id).catch(() => undefined)
      const fits =
        post && (!isFeatured || post.isPromoted) && (states.length === 0 || states.includes(post.status ?? ''))
      if (fits) return table.current?.putItem(toDirectoryPost(post))
    }
    void table.current?.reloadData()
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

const { PostDelete, PostUpdate } = ConsoleEventEnums.Posts

/** Hears of posts that came, went or changed, and of those that somebody couldn't change: they may be gone. */
function usePostEvents(onEvent: (event: PostEvent) => unknown): void {
  const hear = useEffectEvent(onEvent)
  useEffect(
    () =>
      postUIService.subscribe((event) => {
        if (event.state === 'success' || event.state === 'error') void hear(event)
      }),
    [],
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
