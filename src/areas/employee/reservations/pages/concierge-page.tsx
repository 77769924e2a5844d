import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { asCalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import { conciergeUIService } from '~/data/reservations/calendar/concierge-ui-service'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { useSectionGuard, useSectionName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { useBookingLink } from '../booking-link'
import { EaReservationsCalendar } from '../calendar/calendar-page'
import { useCalendarFilters } from '../calendar/use-calendar-filters'

const { Concierge } = ConsoleEnums.SectionMenu
const source = ReservationEnums.CalendarSource.Concierge

/** The bookings of the places that somebody looks after. */
const ConciergePage = observer(function ConciergePage() {
  useSectionGuard(Concierge)
  const sectionName = useSectionName(Concierge)
  const filters = useCalendarFilters(source)
  useBookingLink({ state: 'browse.concierge', readEvent, openEvent: eaReservationCalendarHelper.openEventSidebar })
  const mayCreate = eaReservationCalendarHelper.canCreateReservation(source, filters.resources)
  return (
    <EmployeePage>
      <EaReservationsCalendar filters={filters} title={sectionName} createButton={mayCreate && <CreateButton />} />
    </EmployeePage>
  )
})
export default ConciergePage

/** With what this person may do about it. */
async function readEvent(eventId: string) {
  const [event] = await Promise.all([eventClient.getConciergeEvent(eventId), conciergeUIService.init()])
  return event && asCalendarEvent(event, source)
}

function CreateButton() {
  const hasRoom = useMediaQuery(mediaQueries.desktop)
  const label = t('EMPLOYEEAPP.RESERVATIONS.LABELS.CREATE_RESERVATION', 'Book a room or desk')
  const onCreateClick = () => void eaReservationCalendarHelper.createReservationConcierge()
  if (!hasRoom) return <IconButton category="primary" icon={Plus} iconA11yMessage={label} onClick={onCreateClick} />
  return (
    <Button icon={Plus} onClick={onCreateClick}>
      {label}
    </Button>
  )
}
