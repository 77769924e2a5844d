import { useState } from 'react'
import { Feed } from './feed'
import type { FeedFilters } from './feed-filters'

/** A feed on somebody else's page, whose address isn't ours. */
export default function MountedFeed({ id }: { id: string }) {
  const [filters, setFilters] = useState<FeedFilters>({})
  return <Feed key={id} feedId={id} filters={filters} onFilter={setFilters} />
}
