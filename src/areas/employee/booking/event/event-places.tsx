import { observer } from 'mobx-react-lite'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { eventButtons } from '~/data/reservations/dialogs/drawer-options'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { CardRow } from '~/kit/layout/card'
import { text } from '~/kit/styles/text.css'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { t } from '~/platform/texts/texts'
import { findAwaitedPlaces, findRoles, isBookingOver } from './event-controls'
import type { EventStore } from './event-store'

/** The places of a booking that has several. People can check in at each. */
export const EventPlaces = observer(function EventPlaces({
  event,
  store,
}: {
  event: ReservationEvent
  store: EventStore
}) {
  const { options, state } = store
  const { isAttendee, isOrganizer } = findRoles(event, options)
  const { showCheckinButtons } = options.actionButtons ?? eventButtons
  const isOffered = showCheckinButtons && (isAttendee || isOrganizer) && !isBookingOver(event)
  const awaited = isOffered ? findAwaitedPlaces(event, options) : []
  const title = t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHERE', 'Where')
  return (
    <section aria-label={title}>
      <h3 className={text.heading5}>{title}</h3>
      <ul>
        {event.resources.map(({ id, resource }) => {
          const place = resource && browseReservationUIService.processResourceLocation(resource)
          const control = awaited.find((one) => one.id === id)
          return (
            <CardRow
              key={id}
              picture={<PlacePicture place={resource} size={48} />}
              title={place?.resourceName}
              subtitle={[place?.location, control?.hindrance].filter(Boolean).join(' · ')}
            >
              {control && (
                <Button
                  size="small"
                  category="blind"
                  disabled={control.hindrance !== undefined || state.busyWith !== undefined}
                  aria-label={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHECK_IN_AT', 'Check in: {{place}}', {
                    place: place?.resourceName ?? '',
                  })}
                  onClick={() => void store.checkIn(id)}
                >
                  {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHECK_IN', 'Check in')}
                </Button>
              )}
            </CardRow>
          )
        })}
      </ul>
    </section>
  )
})
