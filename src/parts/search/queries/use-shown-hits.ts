import type { InfiniteData } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { postUIService, type PostEvent } from '~/data/posts/post-ui-service'
import { followSearch, type ShownHits } from '~/data/search/shown-hits'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { keptForAWhile, type SearchResultPage } from './contents-search'

const nothing: ShownHits = { search: '', hits: [] }

/**
 * The list as it stands on the page. The first one is as it stood there when somebody left it for a hit. An empty `search`
 * means that people aren't looking for anything.
 */
export function useShownHits(progress: Parameters<typeof followSearch>[1]): ShownHits {
  const { search } = progress
  const [shown, setShown] = useState<ShownHits>()
  const before = shown ?? ovQueryClient.getQueryData<ShownHits>(keyOfList(search)) ?? nothing
  const next = search ? followSearch(before, progress) : nothing
  if (search && next !== shown) setShown(next)

  useEffect(() => {
    if (next.hits.length === 0) return
    ovQueryClient.setQueryDefaults(keyOfList(), keptForAWhile)
    ovQueryClient.setQueryData<ShownHits>(keyOfList(next.search), next)
  }, [next])
  useEffect(() => postUIService.subscribe((event) => setShown((list) => list && withoutRemoved(list, event))), [])
  return next
}

const keyOfList = (...search: string[]) => ['shownHits', ...search]

/** The same record where nothing was removed. */
function withoutRemoved<List extends { hits: readonly { id: string }[] }>(list: List, event: PostEvent): List {
  if (event.type !== ConsoleEventEnums.Posts.PostDelete || event.state !== 'success') return list
  const hits = list.hits.filter(({ id }) => !event.items.some((item) => item.id === id))
  return hits.length < list.hits.length ? { ...list, hits } : list
}

// People may open a hit on a page of its own, remove it there, and come back.
postUIService.subscribe((event) => {
  ovQueryClient.setQueriesData<ShownHits>({ queryKey: keyOfList() }, (list) => list && withoutRemoved(list, event))
  ovQueryClient.setQueriesData<InfiniteData<SearchResultPage>>(
    { queryKey: ['globalSearchHits'] },
    (data) => data && { ...data, pages: data.pages.map((page) => withoutRemoved(page, event)) },
  )
})
