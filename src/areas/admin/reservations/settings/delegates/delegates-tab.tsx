import { useListQuery } from '~/parts/records/use-list-query'
import { DelegateList } from './delegate-list'

/** Who may book for whom. */
export default function DelegatesTab() {
  return <DelegateList {...useListQuery('reservations.settings.delegates', [], [])} />
}
