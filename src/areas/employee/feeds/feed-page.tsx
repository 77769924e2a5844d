import { useCurrentStateAndParams } from '@uirouter/react'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { routerService } from '~/platform/router/router'
import { FeedInFull } from './feed-in-full'
import type { FeedFilters } from './feed-filters'

/** The page of a channel, a topic or a community. What somebody looks for there stands in its address. */
export default function FeedPage() {
  const { id = '', tags, keyword, type }: FeedFilters & { id?: string } = useCurrentStateAndParams().params
  return (
    <PlacedScreen
      key={id}
      Screen={FeedInFull}
      properties={{ feedId: id, filters: { tags, keyword, type }, onFilter: writeToAddress }}
    />
  )
}

/** The way back leads to where people came from, not through everything that they typed. */
const writeToAddress = ({ tags, keyword, type }: FeedFilters) =>
  void routerService.changeParameters({ tags: tags || null, keyword: keyword || null, type: type || null }, 'replace')
