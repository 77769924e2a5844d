import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { writeWhyNotEditable } from '~/data/reservations/bookings/event-hindrances'
import { getDesksState } from '~/data/reservations/settings/places-state'
import { createLastSeen } from '~/data/reservations/bookings/last-seen'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { EventFilters } from '~/data/reservations/availability/workspace-filters'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ReservationEventFiltersBtn } from '~/parts/reservations/filters/reservation-event-filters-btn'
import type { EventStep } from '~/parts/reservations/event-steps'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { useBookingLink } from '../booking-link'
import { BookingsList } from './bookings-list'
import { getMyEvents } from './my-events'
import * as styles from './my-reservations.css'
import { ReservationSearch } from './reservation-search'
import { PlacesForYou } from './places-for-you'

const lastBookings = createLastSeen<readonly ReservationEvent[]>()

/** What somebody has booked or comes to, the next one first. */
export const EaMyReservations = observer(function EaMyReservations() {
  const [filters, setFilters] = useState<EventFilters>(reservationFiltersHelper.getDefaultEventFilters)
  const { openEventSidebar } = useBookingLink({ state: 'browse.reservations', readEvent: eventClient.getEvent })
  const defaults = reservationFiltersHelper.getDefaultEventFilters()
  const isNarrowed = reservationFiltersHelper.getFilterCount(filters, defaults) > 0
  return (
    <>
      <div className={styles.bar}>
        <div className={styles.search}>
          <ReservationSearch filters={filters} onChoose={openEventSidebar} />
        </div>
        <ReservationEventFiltersBtn filters={filters} onChange={(chosen) => setFilters({ ...filters, ...chosen })} />
      </div>
      <PlacesForYou />
      <BookingsList
        key={JSON.stringify(filters)}
        name={t('COMMON.RESOURCES.MY_RESERVATIONS', 'Your reservations')}
        getEvents={(criteria) => getMyEvents(criteria, filters)}
        lastSeen={isNarrowed ? undefined : lastBookings}
        listFurtherSteps={listFurtherSteps}
        onOpen={openEventSidebar}
        emptyState={isNarrowed ? <NothingFound onClear={() => setFilters(defaults)} /> : <NothingBooked />}
      />
    </>
  )
})

/** What is only offered where people look after their bookings. */
function listFurtherSteps(event: ReservationEvent): EventStep[] {
  const { getMultiResourceEventSupportedActions, processResourceLocation } = browseReservationUIService
  const label = furtherSteps[event.status ?? '']?.()
  const isEditable =
    event.isEditable && !writeWhyNotEditable(event) && getMultiResourceEventSupportedActions(event).edit
  if (!label || !isEditable) return []
  const isBuildingPass = event.resource && processResourceLocation(event.resource).isBuildingPass
  const run = async () => void reservationSidebarHelper.openReservationSidebar(event, { isBuildingPass })
  return [{ label, isDue: false, run }]
}

const furtherSteps: Partial<Record<string, () => string>> = {
  [ReservationEnums.EventStatus.Active]: () => t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.EXTEND', 'Extend'),
  [ReservationEnums.EventStatus.Conflict]: () => t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.SOLVE', 'Solve'),
}

const NothingBooked = observer(function NothingBooked() {
  const href = routerService.getHref(getDesksState())
  return (
    <EmptyState
      imageSrc="images/smcta/no-reservations.svg"
      title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_RESERVATIONS', 'You have nothing booked')}
      text={t('EMPLOYEEAPP.HOME.LABELS.NO_RESERVATIONS_HINT', 'Desks and rooms that you book appear here.')}
    >
      {href && <Button href={href}>{t('EMPLOYEEAPP.HOME.ACTIONS.FIND_DESK', 'Find a desk')}</Button>}
    </EmptyState>
  )
})

const NothingFound = ({ onClear }: { onClear: () => void }) => (
  <EmptyState
    role="status"
    imageSrc="images/smcta/no-search-results.svg"
    title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NONE_LIKE_THAT', 'None of your reservations is like that')}
    text={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NONE_LIKE_THAT_HINT', 'Try fewer filters.')}
    buttonText={t('COMMON.ACTIONS.CLEAR_FILTERS', 'Clear filters')}
    onButtonClick={onClear}
  />
)
