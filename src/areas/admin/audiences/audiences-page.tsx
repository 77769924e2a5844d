import { useCurrentStateAndParams } from '@uirouter/react'
import { useListQuery } from '~/parts/records/use-list-query'
import { AudienceEditor } from './audience-editor'
import { AudienceList, audienceOrders } from './audience-list'

/** The people whom administrators have put together, or one audience of them. */
export default function AudiencesPage() {
  const { path } = useCurrentStateAndParams().params
  return path ? <AudienceEditor key={path} path={path} /> : <AddressedList />
}

const AddressedList = () => <AudienceList {...useListQuery('audiences', [], audienceOrders())} />
