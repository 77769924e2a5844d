import { observer } from 'mobx-react-lite'
import type { Checkpoint } from '~/data/reservations/checkpoint'
import type { ReservationEvent } from '~/data/reservations/reservation'
import { text } from '~/kit/styles/text.css'
import { ReservationEventCompletedCheckpoints } from '~/parts/checkpoints/responses/event-completed-checkpoints'
import { ReservationCheckpointCard } from '~/parts/checkpoints/responses/reservation-checkpoint-card'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { findRoles } from './event-controls'
import type { EventStore } from './event-store'

/** What had to be done for the booking, and how far people are. Those who don't come see what its organizer has done. */
export const EventCheckpoints = observer(function EventCheckpoints({
  event,
  store,
}: {
  event: ReservationEvent
  store: EventStore
}) {
  const { reservation, organizer, status, attendees } = event
  const me = permissionHelper.getCurrentUserId()
  const isTheirs = findRoles(event, {}).isOrganizer || findRoles(event, {}).isAttendee
  const completed = event.completedCheckpoints.filter((one) => isFor(one, isTheirs ? me : organizer?.id))
  const all = [...event.checkpoints.filter((one) => isFor(one, me)), ...completed]
  if (!reservation || (isTheirs ? all : completed).length === 0) return null
  const title = t('EMPLOYEEAPP.RESERVATIONS.LABELS.BEFORE_YOU_COME', 'Before you come')
  return (
    <section aria-label={title}>
      <h3 className={text.heading5}>{title}</h3>
      {isTheirs ? (
        <ul>
          {all.map((checkpoint) => (
            <ReservationCheckpointCard
              key={checkpoint.id}
              model={checkpoint}
              reservation={reservation}
              attendees={attendees}
              eventStatus={status}
              isOrganizer={organizer?.id === me}
              onCloseAll={store.closeAll}
            />
          ))}
        </ul>
      ) : (
        <ReservationEventCompletedCheckpoints model={completed} reservationId={reservation.id} />
      )}
    </section>
  )
})

/** Approvals concern everybody. */
const isFor = ({ targets, reservationRule }: Checkpoint, personId: string | undefined) =>
  targets.length === 0 ||
  reservationRule?.type === ReservationEnums.WorkflowRule.RequireApproval ||
  targets.some(({ userId }) => userId === personId)
