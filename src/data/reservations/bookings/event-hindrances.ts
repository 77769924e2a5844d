/*
 * Finds the one reason to show when a booking can't be changed, or undefined when none of these
 * stands in the way. The checks run from a sync in progress over a lost calendar connection to an
 * approval already given, and the first that holds wins.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { bookingSwitches } from '../settings/booking-switches'
import type { ReservationEvent } from './reservation'

/** A calendar elsewhere is being told of it. */
export const isInSync = ({ syncStatus }: ReservationEvent): boolean =>
  syncStatus === ReservationEnums.EventSyncStatus.InProgress

/** Why somebody who may change a booking can't do so now. */
export function writeWhyNotEditable(event: ReservationEvent): string | undefined {
  // A booking that is both in sync and approved gets the request to wait, as this check comes
  // first.
  if (isInSync(event)) {
    return t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.EDIT_RESERVATION_NOT_ALLOWED_IN_SYNC',
      'It is being entered in the calendar. Please wait a moment.',
    )
  }
  if (event.isDisconnectedFromProvider) {
    return t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.EDIT_RESERVATION_NOT_ALLOWED_DISCONNECTED_PROVIDER',
      'Its calendar is no longer connected, so it can’t be changed here.',
    )
  }
  return isApproved(event)
    ? t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.EDIT_RESERVATION_NOT_ALLOWED_WHEN_APPROVED',
        'It has been approved as it is. To change it, cancel it and book again.',
      )
    : undefined
}

/**
 * While approvals are switched off, completed checkpoints don't count at all. Otherwise one whose
 * rule requires approval is enough, and one without a rule is passed over.
 */
const isApproved = ({ completedCheckpoints }: ReservationEvent) =>
  bookingSwitches.isApprovalEnabled() &&
  completedCheckpoints.some(
    ({ reservationRule }) => reservationRule?.type === ReservationEnums.WorkflowRule.RequireApproval,
  )
