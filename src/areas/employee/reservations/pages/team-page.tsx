import { observer } from 'mobx-react-lite'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { ReservationCreateButton } from '~/parts/reservations/workspace-card/reservation-create-button'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { EaReservationsCalendar } from '../calendar/calendar-page'
import { useCalendarFilters } from '../calendar/use-calendar-filters'

/** What the people who report to somebody have booked, and where they are. */
const EaMyTeam = observer(function EaMyTeam() {
  const filters = useCalendarFilters(ReservationEnums.CalendarSource.Manager)
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  return (
    <EaReservationsCalendar
      filters={filters}
      createButton={<ReservationCreateButton onClick={onCreateClick} isCompact={!isWide} />}
    />
  )
})
export default EaMyTeam

/** For themselves. For others they press a free time, or a name. */
const onCreateClick = (kind: 'workspace' | 'buildingPass') =>
  void reservationSidebarHelper.openReservationSidebar(null, kind === 'workspace' ? {} : { isBuildingPass: true })
