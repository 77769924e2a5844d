import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { ReservationCreateButton } from '~/parts/reservations/workspace-card/reservation-create-button'
import { bookSomething } from '../book-something'

/** Stands beside a calendar of people. For them somebody presses a free time, or a name. */
export function OwnBookingButton() {
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  return <ReservationCreateButton onClick={bookSomething} isCompact={!isWide} />
}
