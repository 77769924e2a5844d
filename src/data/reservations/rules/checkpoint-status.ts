/*
 * Tells whether a checkpoint can be done now, and puts its state into words with a colour. The
 * status picks one of four outcomes; for a success, the rule's type and the response refine the
 * wording, and the day is added last.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { shortDate } from '~/platform/time/format'
import type { Checkpoint, ServerCheckpoint } from './checkpoint'

const { Expired, Failed, Pending } = ReservationEnums.CheckpointStatus

/** Whether it can be done at this moment. A missing end of its time is open. */
export function isInTime({ validFrom, validTo }: Pick<ServerCheckpoint, 'validFrom' | 'validTo'>): boolean {
  const now = new Date()
  // Both ends count as inside. An end that can't be read as a date compares false, so the
  // checkpoint is then not in time.
  return (!validFrom || new Date(validFrom) <= now) && (!validTo || now <= new Date(validTo))
}

interface StatusLabel {
  label: string
  color: '' | 'success' | 'warning' | 'danger'
}

type Answered = Pick<Checkpoint, 'status' | 'reservationRule' | 'response' | 'completedAt'>

/** How somebody has done: "Accepted on Jan 4". For lists of attendees without the day. */
export function processCheckpointStatus(checkpoint: Answered, isAttendeeView = false): StatusLabel {
  const { label: status, color } = describeStatus(checkpoint)
  // The day of the last change goes before the day it was done, which fits the label: a success
  // with `updatedAt` reads "Updated on" that same day.
  const date = shortDate(checkpoint.response?.updatedAt || checkpoint.completedAt)
  if (isAttendeeView || color !== 'success' || !date) return { label: status, color }
  return { label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_ON', '{{status}} on {{date}}', { status, date }), color }
}

function describeStatus({ status, reservationRule, response }: Answered): StatusLabel {
  if (status === Expired) return { label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.EXPIRED', 'Expired'), color: '' }
  if (status === Pending) return { label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.PENDING', 'Pending'), color: 'warning' }
  if (status === Failed) return { label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.DECLINED', 'Declined'), color: 'danger' }
  // Whatever is none of the three above ends up here, a missing status too.
  return { label: writeSuccess(reservationRule?.type, Boolean(response?.updatedAt)), color: 'success' }
}

function writeSuccess(type: string | undefined, isUpdated: boolean): string {
  // Comes before the types: a changed Consent reads "Updated", not "Accepted".
  if (isUpdated) return t('EMPLOYEEAPP.RESERVATIONS.LABELS.UPDATED', 'Updated')
  if (type === 'Notice') return t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIEWED', 'Viewed')
  if (type === 'Consent') return t('EMPLOYEEAPP.RESERVATIONS.LABELS.ACCEPTED', 'Accepted')
  return t('EMPLOYEEAPP.RESERVATIONS.LABELS.COMPLETED', 'Completed')
}
