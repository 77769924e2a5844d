import { GrantForm } from '~/parts/grants/grant-form'
import type { DialogProps } from '~/platform/dialogs'
import { getFacilitatorGrants } from './facilitator-grants'

/** Lets somebody look after other hosts' visitors at a location, or changes what they may do there. */
export default function VisitorsGatekeeperModal({ resolve, ...dialog }: DialogProps<'visitorsGatekeeperModal'>) {
  const { item, location } = resolve
  return <GrantForm {...dialog} kind={getFacilitatorGrants()} grant={item} locationId={location?.id} />
}
