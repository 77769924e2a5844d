/*
 * Checks when a reservation counts as confirmed for Jonas, who is its organizer in each case and
 * sometimes also an attendee. Each row changes one checkpoint, which is then mapped as if it came
 * from the server and judged for the signed-in person.
 */
import { expect, test } from 'vitest'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { browseReservationUIService } from '../browse-reservation-ui-service'
import { reservationMapper } from '../reservation-mapper'
import type { ServerCheckpoint } from '../rules/checkpoint'

const { Pass, Failed, Pending } = ReservationEnums.CheckpointStatus
const organizer = { id: jonas.id, name: jonas.displayName }
const form = {
  id: 'form',
  category: 'Checkpoint',
  type: 'Form',
  organizerCompliance: 'Required',
  attendeeCompliance: 'Required',
}

// A checkpoint holds things up only if it hasn't passed and binds Jonas. One aimed at Maya alone
// doesn't bind him, unless it is an approval, which blocks whoever its targets are.
test.each<[string, boolean, Partial<ServerCheckpoint>, string[]]>([
  ['all is done', true, { status: Pass }, [jonas.id]],
  ['they have declined', false, { status: Failed }, [jonas.id]],
  [
    'they have declined what they may',
    true,
    { status: Failed, reservationRule: { ...form, organizerCompliance: 'Optional', attendeeCompliance: 'Optional' } },
    [jonas.id],
  ],
  [
    'it binds only those who come, and they don’t',
    true,
    { reservationRule: { ...form, organizerCompliance: 'Optional' } },
    [maya.id],
  ],
  ['somebody else hasn’t answered', true, { targets: [{ userId: maya.id }] }, [jonas.id, maya.id]],
  [
    'somebody has yet to approve',
    false,
    { reservationRule: { ...form, type: 'Approval' }, targets: [{ userId: maya.id }] },
    [],
  ],
])('a reservation where %s is confirmed: %s', async (_, isConfirmed, checkpoint, attendeeIds) => {
  await startInstance({ as: jonas })
  const reservation = reservationMapper.mapReservation({
    id: 'review',
    organizer,
    attendees: attendeeIds.map((userId) => ({ userId })),
    checkpoints: [{ id: 'form', status: Pending, reservationRule: form, ...checkpoint }],
  })
  expect(browseReservationUIService.isConfirmed(reservation)).toBe(isConfirmed)
})
