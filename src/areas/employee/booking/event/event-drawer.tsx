import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { eventButtons } from '~/data/reservations/dialogs/drawer-options'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { ModalBody } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { UnreadDrawer } from '~/parts/screens/unread-drawer'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { DrawerTop } from '../drawer-top'
import type { EventDrawerProps } from '../drawer-props'
import { EventCheckpoints } from './event-checkpoints'
import { EventCode } from './event-code'
import { findEventControls } from './event-controls'
import { EventFooter } from './event-footer'
import { EventPeople } from './event-people'
import { EventPlaces } from './event-places'
import { EventState } from './event-state'
import * as styles from './event-drawer.css'
import { createEventStore, type EventStore } from './event-store'
import { EventSummary } from './event-summary'
import { EventWay } from './event-way'
import { InvitationAnswer } from './invitation-answer'
import { ReservationEventApproval } from './reservation-event-approval'
import { ReservationEventConference } from './reservation-event-conference'
import { findPhotos } from '~/parts/reservations/place/resource-photos'

/** One booking: when, where and with whom, and what the person can do about it now. */
export default observer(function ReservationEventSidebar({ item, options, dismiss }: EventDrawerProps) {
  const [store] = useState(() => createEventStore(item, options, dismiss))
  useEffect(() => store.start(), [store])
  const { event, failure } = store.state

  if (event && failure !== 'gone') return <Event event={event} store={store} />
  return (
    <UnreadDrawer
      title={event?.title || t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION', 'Reservation')}
      failure={failure}
      failedText={writeNotLoaded()}
      gone={{
        title: t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_GONE', 'This reservation is gone'),
        text: t(
          'EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_GONE_HINT',
          'It was deleted, or you no longer take part in it.',
        ),
      }}
      onTryAgain={() => void store.load()}
      onClose={() => dismiss('cancel')}
    />
  )
})

const Event = observer(function Event({ event, store }: { event: ReservationEvent; store: EventStore }) {
  const { state, options } = store
  const { showCloseButton, showAttendeeList } = options.actionButtons ?? eventButtons
  const controls = findEventControls(event, options)
  return (
    <>
      <DrawerTop
        place={event.resource}
        photos={findPhotos(event)}
        title={event.title || t('EMPLOYEEAPP.RESERVATIONS.LABELS.BOOKED_BY_SOMEBODY', 'Booked')}
        subtitle={<EventSummary event={event} />}
        showCloseButton={showCloseButton}
      />
      <ModalBody className={widerStack}>
        {state.failure && <LoadFailure text={writeNotLoaded()} onTryAgain={() => void store.load()} />}
        <EventState event={event} isApprover={state.isApprover} />
        {state.isApprover && (
          <ReservationEventApproval
            event={event}
            isDisabled={state.busyWith !== undefined}
            onApprove={({ reason }) => store.approve(reason)}
            onDecline={({ reason }) => store.decline(reason)}
          />
        )}
        {controls.answer && <InvitationAnswer event={event} leave={controls.leave} store={store} />}
        <ReservationEventConference event={event} disable={!isAhead(event)} />
        {event.resources.length > 1 && <EventPlaces event={event} store={store} />}
        {showAttendeeList && <EventPeople event={event} />}
        <EventCheckpoints event={event} store={store} />
        <div className={styles.ways}>
          <EventWay event={event} />
          <EventCode event={event} />
        </div>
      </ModalBody>
      <EventFooter controls={controls} store={store} />
    </>
  )
})

const { Cancelled, Completed } = ReservationEnums.EventStatus

const isAhead = (event: ReservationEvent) =>
  ![Cancelled, Completed].some((status) => status === browseReservationUIService.getEventStatus(event))

const writeNotLoaded = () =>
  t('EMPLOYEEAPP.RESERVATIONS.LABELS.EVENT_NOT_LOADED', 'The reservation didn’t load. Nothing has happened to it.')
