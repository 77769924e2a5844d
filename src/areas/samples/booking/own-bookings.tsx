/*
 * Lists the reservations of the signed-in person, with a cancel button where it applies and, below
 * each row, the checkpoints this person has completed. `useReservations` runs `readBookings` and
 * hands back the list, a failure flag and `reload`, which serves both the retry button and the
 * checkpoint cards. A missing list means that loading goes on and shows skeletons, while an empty
 * one shows the hint.
 */
import { observer } from 'mobx-react-lite'
import { Fragment } from 'react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { eventClient } from '~/data/reservations/event-client'
import { writeEventTime } from '~/data/reservations/event-labels'
import type { ReservationEvent } from '~/data/reservations/reservation'
import { Button } from '~/kit/buttons/button'
import { Card, CardRow, CardRowSkeleton } from '~/kit/layout/card'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ReservationCheckpointCard } from '~/parts/checkpoints/responses/reservation-checkpoint-card'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { useReservations } from '~/parts/reservations/use-upcoming-reservations'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { writeTimeThere } from './time-there'

/**
 * These five are the statuses that `readBookings` asks for; reservations in another one are not
 * requested.
 */
const { NotConfirmed, Pending, Checkin, Active, Conflict } = ReservationEnums.EventStatus

/** What the signed-in person has booked, each to be cancelled. */
export const OwnBookings = observer(function OwnBookings() {
  // `readBookings` stands at module level, so the hook gets the same function at every render.
  const { result: events, hasFailed, reload } = useReservations(readBookings)
  return (
    <Card title={t('SAMPLES.BOOKING.OWN', 'Your reservations')}>
      {hasFailed && (
        <LoadFailure
          text={t('EMPLOYEEAPP.HOME.LABELS.RESERVATIONS_NOT_LOADED', 'Your reservations didn’t load. They are safe.')}
          onTryAgain={reload}
        />
      )}
      {events?.length === 0 && (
        <EmptyState
          text={t('EMPLOYEEAPP.HOME.LABELS.NO_RESERVATIONS_HINT', 'Desks and rooms that you book appear here.')}
        />
      )}
      <ul>
        {events?.map((event) => (
          <Fragment key={event.id}>
            <BookingRow event={event} />
            <DoneForIt event={event} onChange={reload} />
          </Fragment>
        ))}
        {!events && !hasFailed && (
          <>
            <CardRowSkeleton />
            <CardRowSkeleton />
            <CardRowSkeleton />
          </>
        )}
      </ul>
    </Card>
  )
})

/** What the signed-in person has answered or ordered. */
function DoneForIt({ event, onChange }: { event: ReservationEvent; onChange(): void }) {
  // An event may have been completed by several people, so its checkpoints are narrowed down to
  // one's own before they are drawn.
  const { attendees, completedCheckpoints, organizer, reservation, status } = event
  const me = userPreferenceHelper.getCurrentUser()?.id
  // One matching target is enough: with targets for users 7 and 9, the checkpoint is kept for user
  // 9 and left out for user 8.
  const mine = completedCheckpoints.filter(({ targets }) => targets.some(({ userId }) => userId === me))
  // The cards need the reservation itself. Without it the event still has its row, only no cards
  // below.
  if (!reservation) return null
  return mine.map((checkpoint) => (
    <ReservationCheckpointCard
      key={checkpoint.id}
      model={checkpoint}
      reservation={reservation}
      eventStatus={status}
      attendees={attendees}
      isOrganizer={organizer?.id === me}
      onCloseAll={onChange}
    />
  ))
}

function BookingRow({ event }: { event: ReservationEvent }) {
  const { title, isAllDay, organizer, syncStatus } = event
  // Only the organizer gets the cancel button. Somebody who merely attends sees the same row
  // without it.
  const isMine = organizer?.id === userPreferenceHelper.getCurrentUser()?.id
  // While the sync status is `InProgress` the button is withheld, even from the organizer.
  const isUnderWay = syncStatus === ReservationEnums.EventSyncStatus.InProgress
  // Asks through a dialog that receives the whole event; nothing is cancelled in this function
  // itself.
  const cancel = () => modalService.ask({ component: 'reservationDeleteEventModal', size: 'sm', resolve: { event } })
  return (
    <CardRow
      picture={<PlacePicture place={event.resource} size={48} />}
      title={<bdi>{title}</bdi>}
      subtitle={isAllDay ? writeEventTime(event) : writeTimeThere(event)}
    >
      {isMine && !isUnderWay && (
        <Button
          category="blind"
          size="small"
          aria-label={t('SAMPLES.BOOKING.CANCEL', 'Cancel {{title}}', { title })}
          onClick={() => void cancel()}
        >
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
      )}
    </CardRow>
  )
}

/**
 * The date is made inside the function, so every reload filters by the current moment and not by
 * the one when the page opened. The statuses travel as one comma-separated string. At most 20
 * events come back, sorted by their start, and only the items of the answer are passed on.
 */
const readBookings = () =>
  eventClient
    .getMyEvents({
      limit: 20,
      sortBy: 'startAt',
      status: [NotConfirmed, Pending, Checkin, Active, Conflict].join(', '),
      filters: [
        { key: 'includesourceobject', value: 'true' },
        { key: 'startat', value: new Date() },
      ],
    })
    .map(({ items }) => items)
