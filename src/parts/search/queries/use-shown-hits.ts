import { useEffect, useState } from 'react'
import { followSearch, type ShownHits } from '~/data/search/shown-hits'
import { ovQueryClient } from '~/parts/screens/query-client'
import { keptForAWhile } from './contents-search'

/** The list as it stands on the page, and stood there when somebody left it for a hit. */
export function useShownHits(progress: Parameters<typeof followSearch>[1]): ShownHits {
  const [shown, setShown] = useState<ShownHits>(
    () => ovQueryClient.getQueryData<ShownHits>(keyOfList(progress.search)) ?? { search: '', hits: [] },
  )
  const next = followSearch(shown, progress)
  if (next !== shown) setShown(next)

  useEffect(() => {
    if (next.hits.length === 0) return
    ovQueryClient.setQueryDefaults(keyOfList(), keptForAWhile)
    ovQueryClient.setQueryData<ShownHits>(keyOfList(next.search), next)
  }, [next])
  return next
}

const keyOfList = (...search: string[]) => ['shownHits', ...search]
