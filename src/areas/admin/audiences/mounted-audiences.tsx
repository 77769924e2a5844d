import { useOwnListQuery } from '~/parts/records/use-list-query'
import { AudienceEditor } from './audience-editor'
import { AudienceList } from './audience-list'

/** The same for pages that mount it, whose address knows nothing of the list. */
export default function MountedAudiences({ path }: { path?: string }) {
  return path ? <AudienceEditor key={path} path={path} /> : <OwnList />
}

const OwnList = () => <AudienceList {...useOwnListQuery('name')} />
