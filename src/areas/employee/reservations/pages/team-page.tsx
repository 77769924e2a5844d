import { observer } from 'mobx-react-lite'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { ReservationCreateButton } from '~/parts/reservations/workspace-card/reservation-create-button'
import { useScreenGuard } from '~/parts/screens/use-section'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { bookSomething } from '../book-something'
import { EaReservationsCalendar } from '../calendar/calendar-page'
import { useCalendarFilters } from '../calendar/use-calendar-filters'
import { countTeam } from '../mine/people-to-book-for'

/** What the people who report to somebody have booked, and where they are. */
const EaMyTeam = observer(function EaMyTeam() {
  // An old link leads here also when nobody reports to them anymore.
  useScreenGuard(async () => (await countTeam()) > 0, { state: 'browse.reservations' })
  const filters = useCalendarFilters(ReservationEnums.CalendarSource.Manager)
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  return (
    <EaReservationsCalendar
      filters={filters}
      // For themselves. For others they press a free time, or a name.
      createButton={<ReservationCreateButton onClick={bookSomething} isCompact={!isWide} />}
    />
  )
})
export default EaMyTeam
