import { GrantForm } from '~/parts/grants/grant-form'
import type { DialogProps } from '~/platform/dialogs'
import { getConciergeGrants } from './concierge-grants'

/** Lets somebody look after other people's reservations at a location, or changes what they may do there. */
export default function ReservationConciergeModal({ resolve, ...dialog }: DialogProps<'reservationConciergeModal'>) {
  const { item, location } = resolve
  return <GrantForm {...dialog} kind={getConciergeGrants()} grant={item} locationId={location?.id} />
}
