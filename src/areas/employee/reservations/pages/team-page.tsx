import { observer } from 'mobx-react-lite'
import { useScreenGuard } from '~/parts/screens/use-section'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { EaReservationsCalendar } from '../calendar/calendar-page'
import { useCalendarFilters } from '../calendar/use-calendar-filters'
import { countTeam } from '../mine/people-to-book-for'
import { OwnBookingButton } from './own-booking-button'

/** What the people who report to somebody have booked, and where they are. */
const EaMyTeam = observer(function EaMyTeam() {
  // An old link leads here also when nobody reports to them anymore.
  useScreenGuard(async () => (await countTeam()) > 0, { state: 'browse.reservations' })
  const filters = useCalendarFilters(ReservationEnums.CalendarSource.Manager)
  return <EaReservationsCalendar filters={filters} createButton={<OwnBookingButton />} />
})
export default EaMyTeam
