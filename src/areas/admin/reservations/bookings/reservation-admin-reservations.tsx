import { useCurrentStateAndParams } from '@uirouter/react'
import { Building2, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { readBookableKinds } from '~/data/reservations/settings/places-state'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { PageAction } from '~/kit/layout/admin-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { LocationFilter } from '~/kit/lists/bar/location-filter'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { administratorRights } from './event-actions'
import { findInLocation } from './event-criteria'
import { getEventFilters, getEventOrders } from './event-filters'
import { type EventType, findEventType, getEventTypes } from './event-types'
import { ReservationEventList } from './reservation-event-list'

/** All that is booked at somebody's locations. */
const ReservationAdminReservations = observer(function ReservationAdminReservations() {
  // It says what can be booked.
  useEffect(() => {
    if (!reservationSettings.getReservationConfiguration()) void reservationSettings.refreshReservationConfiguration()
  }, [])
  const eventType = findEventType(useCurrentStateAndParams().params.tab)
  const { networkId, locationFilter } = useLocationFilter({
    clears: ['search', 'status', 'resourcetypes'],
    hasAll: true,
  })
  const query = useListQuery('reservations.reservations', getEventFilters(eventType), getEventOrders(eventType))
  return (
    <>
      <EditorAction>
        <NewReservation />
      </EditorAction>
      <ReservationEventList
        key={`${eventType.id} ${networkId}`}
        {...query}
        eventType={eventType}
        where={findInLocation(networkId)}
        emptyState={<NoReservations eventType={eventType} />}
      >
        <EventTypeButtons current={eventType} />
        <LocationFilter {...locationFilter} />
      </ReservationEventList>
    </>
  )
})
export default ReservationAdminReservations

/** How things stand in one tab says nothing about the next. */
const eventTypeClick = ({ id }: EventType) =>
  void routerService.changeParameters({ tab: id === 'all' ? null : id, sort: null, status: null })

const EventTypeButtons = ({ current }: { current: EventType }) =>
  getEventTypes().map((eventType) => (
    <BarButton
      key={eventType.id}
      isOn={eventType.id === current.id}
      aria-pressed={eventType.id === current.id}
      onClick={() => eventTypeClick(eventType)}
    >
      {eventType.label}
    </BarButton>
  ))

type Bookable = 'reservation' | 'buildingPass'

/** Books for whomever they like. The list follows. */
const onCreateClick = (action: Bookable) =>
  reservationSidebarHelper.openReservationSidebar(null, {
    ...administratorRights,
    allowOrganizerChange: true,
    ...(action === 'buildingPass' && { isBuildingPass: true }),
  })

const NewReservation = observer(function NewReservation() {
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const { buildingEnabled, workspaceEnabled } = readBookableKinds()
  const pass = t('RESERVATIONS.LIST.PASS', 'Building pass')
  const createPass = () => void onCreateClick('buildingPass')
  if (!workspaceEnabled) {
    return (
      <PageAction icon={Plus} onClick={createPass}>
        {pass}
      </PageAction>
    )
  }
  return (
    <>
      {buildingEnabled &&
        (hasRoom ? (
          <Button category="secondary" icon={Building2} onClick={createPass}>
            {pass}
          </Button>
        ) : (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={Building2}
            iconA11yMessage={pass}
            onClick={createPass}
          />
        ))}
      <PageAction icon={Plus} onClick={() => void onCreateClick('reservation')}>
        {t('RESERVATIONS.LIST.NEW', 'New reservation')}
      </PageAction>
    </>
  )
})

const NoReservations = ({ eventType: { id } }: { eventType: EventType }) => (
  <EmptyState imageSrc="images/smcta/no-reservations.svg" {...emptyTexts[id]()} />
)

const emptyTexts: Record<EventType['id'], () => { title: string; text: string }> = {
  all: () => ({
    title: t('RESERVATIONS.EMPTY.ALL', 'Nothing is booked from today on'),
    text: t('RESERVATIONS.EMPTY.ALL_TEXT', 'What people book at this location is listed here.'),
  }),
  active: () => ({
    title: t('RESERVATIONS.EMPTY.ACTIVE', 'Nothing is under way'),
    text: t('RESERVATIONS.EMPTY.ACTIVE_TEXT', 'Reservations are listed here once somebody has checked in.'),
  }),
  pending: () => ({
    title: t('RESERVATIONS.EMPTY.PENDING', 'Nothing is waiting'),
    text: t(
      'RESERVATIONS.EMPTY.PENDING_TEXT',
      'Reservations that somebody has yet to approve or to confirm are listed here.',
    ),
  }),
  history: () => ({
    title: t('RESERVATIONS.EMPTY.HISTORY', 'Nothing is over yet'),
    text: t('RESERVATIONS.EMPTY.HISTORY_TEXT', 'Reservations that are over or canceled are listed here.'),
  }),
}
