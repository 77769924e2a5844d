import { useCurrentStateAndParams } from '@uirouter/react'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { routerService } from '~/platform/router/router'
import { FeedInFull } from './feed-in-full'
import type { FeedFilters } from './feed-filters'

/** The page of a channel, a topic or a community. What somebody looks for there stands in its address. */
export default function FeedPage() {
  const { state, params } = useCurrentStateAndParams()
  const { id = '', path, tags, keyword, type }: FeedFilters & { id?: string; path?: string } = params
  return (
    <PlacedScreen
      key={id}
      Screen={FeedInFull}
      properties={{
        feedId: id,
        isCommunity: state.name === 'browse.community',
        path,
        filters: { tags, keyword, type },
        onFilter: writeToAddress,
      }}
    />
  )
}

/**
 * The way back leads to where people came from, not through everything that they typed. From the files it leads to the
 * posts, and from a folder to the one above.
 */
const writeToAddress = ({ tags, keyword, type }: FeedFilters, path?: string | null) =>
  void routerService.changeParameters(
    { tags: tags || null, keyword: keyword || null, type: type || null, ...(path !== undefined && { path }) },
    path === undefined ? 'replace' : true,
  )
