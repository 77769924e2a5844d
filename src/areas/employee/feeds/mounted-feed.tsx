import { useState } from 'react'
import { FeedInFull } from './feed-in-full'
import type { FeedFilters } from './feed-filters'

/** A feed on somebody else's page, whose address isn't ours. */
export default function MountedFeed({ id }: { id: string }) {
  const [filters, setFilters] = useState<FeedFilters>({})
  return <FeedInFull key={id} feedId={id} filters={filters} onFilter={setFilters} />
}
