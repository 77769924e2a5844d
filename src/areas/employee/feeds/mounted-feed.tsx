/*
 * Keeps filters and path in local state, where the routed page keeps them in the address.
 */
import { useState } from 'react'
import { FeedInFull } from './feed-in-full'
import type { FeedFilters } from './feed-filters'

interface Props {
  id: string
  isCommunity?: boolean
}

/** A feed on somebody else's page, whose address isn't ours. */
export default function MountedFeed({ id, isCommunity }: Props) {
  const [filters, setFilters] = useState<FeedFilters>({})
  const [path, setPath] = useState<string | null>(null)
  // Leaving out the path keeps the current one, as a change of filters does; null is a value of
  // its own and leads back to the posts.
  const show = (next: FeedFilters, nextPath: string | null = path) => {
    setFilters(next)
    setPath(nextPath)
  }
  return <FeedInFull key={id} feedId={id} isCommunity={isCommunity} path={path} filters={filters} onFilter={show} />
}

export const MountedCommunity = ({ id }: Pick<Props, 'id'>) => <MountedFeed id={id} isCommunity />
