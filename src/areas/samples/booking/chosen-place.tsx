import { observer } from 'mobx-react-lite'
import type { ReservableResource } from '~/data/reservations/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { ReservationOnDemandCheckpoint } from '~/parts/checkpoints/on-demand/reservation-on-demand-checkpoint'
import { AttendeeTypeahead } from '~/parts/reservations/attendees/attendee-typeahead'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { toInstant } from '~/platform/time/time-zone-helper'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './booking-page.css'
import type { BookingStore } from './booking-store'
import { writeTimeThere } from './time-there'

interface Props {
  store: BookingStore
  place: ReservableResource
}

/** How the chosen place stands, when it is wanted, and who comes. */
export const ChosenPlace = observer(function ChosenPlace({ store: { wish, range }, place }: Props) {
  const { startDate, endDate, timeZone } = range
  const { capacity = 0, currentCapacity = capacity } = place
  const instant = (time: typeof startDate) => (time ? toInstant(time, timeZone ?? undefined).toISOString() : '')
  return (
    <div className={styles.chosenPlace}>
      <div>
        <p>{writeTimeThere({ startAt: instant(startDate), endAt: instant(endDate), startTimeZone: timeZone })}</p>
        <ReservationCardWorkspaceStatus model={place} showReason />
      </div>
      <AttendeeTypeahead
        label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHO_IS_COMING', 'Who is coming')}
        model={wish.attendees}
        onChange={(attendees) => change(wish, { attendees })}
        // The person who books has a seat too.
        availableCapacity={currentCapacity > 0 ? currentCapacity - 1 : undefined}
        isRecurrence={wish.recurrence !== null}
        options={{ resources: [place] }}
      />
      {startDate && (
        <ReservationOnDemandCheckpoint
          key={place.id}
          resources={[place]}
          eventOptions={{ startDate: toInstant(startDate, timeZone ?? undefined) }}
          onChange={({ value }) => change(wish, { services: value })}
        />
      )}
    </div>
  )
})

export const BookButton = observer(function BookButton({ store, place }: Props) {
  const { name, reservableStatus } = place
  const isFree = reservableStatus === ReservationEnums.ResourceStatus.Available
  const mayBook = browseReservationUIService.getResouceSupportedActions(place).create
  const book = async () => {
    const reservation = await store.book()
    if (reservation === undefined) return
    const isWaiting = reservation?.status === ReservationEnums.EventStatus.NotConfirmed
    notificationHelper.showSuccess(
      isWaiting
        ? t('SAMPLES.BOOKING.WAITS', '<b>{{name}}</b> is kept for you until it’s confirmed.', {
            name: escapeHtml(name),
          })
        : t('SAMPLES.BOOKING.BOOKED', '<b>{{name}}</b> is yours.', { name: escapeHtml(name) }),
    )
  }
  return (
    <Button
      size="jumbo"
      fullWidth
      loading={store.wish.isBooking}
      disabled={!isFree || !mayBook}
      onClick={() => void book()}
    >
      {t('SAMPLES.BOOKING.BOOK', 'Book {{name}}', { name })}
    </Button>
  )
})
