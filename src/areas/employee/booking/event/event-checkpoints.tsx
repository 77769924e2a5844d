import { observer } from 'mobx-react-lite'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { Checkpoint } from '~/data/reservations/rules/checkpoint'
import { stack } from '~/kit/styles/arranging.css'
import { bold, text } from '~/kit/styles/text.css'
import { ReservationEventCompletedCheckpoints } from '~/parts/checkpoints/responses/event-completed-checkpoints'
import { ReservationCheckpointCard } from '~/parts/checkpoints/responses/reservation-checkpoint-card'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { findRoles } from './event-controls'
import type { EventStore } from './event-store'

interface Props {
  event: ReservationEvent
  store: EventStore
}

/** What had to be done for the booking, and how far people are. */
export const EventCheckpoints = (properties: Props) =>
  properties.store.options.isConcierge ? <EverybodysCheckpoints {...properties} /> : <OwnCheckpoints {...properties} />

/** Those who don't come see what its organizer has done. */
const OwnCheckpoints = observer(function OwnCheckpoints({ event, store }: Props) {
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

/** For whoever looks after the place: who has done what, and who hasn't yet. */
const EverybodysCheckpoints = observer(function EverybodysCheckpoints({ event, store }: Props) {
  const { reservation, attendees, status } = event
  const all = [...event.checkpoints, ...event.completedCheckpoints]
  const people = new Map(all.flatMap(({ targets }) => targets).map(({ userId, username }) => [userId, username]))
  const groups = [
    // Approvals are nobody's own.
    { id: undefined, name: undefined, checkpoints: all.filter(({ targets }) => targets.length === 0) },
    ...[...people].map(([id, username]) => ({
      id,
      name: attendees.find(({ userId }) => userId === id)?.name ?? username,
      checkpoints: all.filter(({ targets }) => targets.some(({ userId }) => userId === id)),
    })),
  ].filter(({ checkpoints }) => checkpoints.length > 0)
  if (!reservation || groups.length === 0) return null
  const title = t('EMPLOYEEAPP.RESERVATIONS.LABELS.BEFORE_THEY_COME', 'Before they come')
  return (
    <section aria-label={title} className={stack}>
      <h3 className={text.heading5}>{title}</h3>
      {groups.map(({ id, name, checkpoints }) => (
        <div key={id ?? ''}>
          {name && (
            <h4 className={bold}>
              <bdi>{name}</bdi>
            </h4>
          )}
          <ul>
            {checkpoints.map((checkpoint) => (
              <ReservationCheckpointCard
                key={checkpoint.id}
                isConcierge
                model={checkpoint}
                attendeeId={id}
                reservation={reservation}
                eventStatus={status}
                onCloseAll={store.closeAll}
              />
            ))}
          </ul>
        </div>
      ))}
    </section>
  )
})

/** Approvals concern everybody. */
const isFor = ({ targets, reservationRule }: Checkpoint, personId: string | undefined) =>
  targets.length === 0 ||
  reservationRule?.type === ReservationEnums.WorkflowRule.RequireApproval ||
  targets.some(({ userId }) => userId === personId)
