/*
 * Picks one status for a visitor from the records of the person and the visit, and decides whether
 * they can check in or out. `findShownStatus` tests the visit first and the person after it, and
 * `translateVisitorStatus` turns its result into what is shown. Nothing is kept between calls, so
 * each answer is as fresh as the records passed in.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { translateVisitorStatus, type VisitorStatusLabel } from './labels'
import type { InvitationVisitor, VisitorsEvent } from './visit'
import { visitCheckpoints } from './visit-checkpoints'

const { CheckpointStatus, InviteStatus, RegistrationStatus, VisitorStatus } = VisitorsEnums
const { Cancelled, Completed } = ReservationEnums.EventStatus

/** How far somebody is with a visit, and what can be done about it. */
export const visitorStanding = {
  /** Without a visitor or a visit, as if nothing were known of them. */
  getVisitorStatusIcon: (
    visitor: Partial<InvitationVisitor> | undefined = {},
    visit: Partial<VisitorsEvent> | undefined = {},
  ): VisitorStatusLabel => translateVisitorStatus(findShownStatus(visitor, visit), visit, visitor),

  /** Once a visit is over. */
  getVisitorCompletedEventStatus(visitor: Partial<InvitationVisitor>): string {
    // This test comes first, so somebody with a check-in time but an unfinished registration still
    // ends as RegistrationIncomplete.
    if (!isRegistered(visitor)) return VisitorStatus.RegistrationIncomplete
    if (!visitor.checkedInTime) return VisitorStatus.NoShow
    if (!visitor.checkedOutTime) return VisitorStatus.NotCheckedout
    return visitor.visitorStatus ?? VisitorStatus.CheckedOut
  },

  // Somebody who came at nine and left at ten still has a `checkedInTime`, so they can come in
  // again only where multiple check-ins are enabled. While their status is CheckedIn they are
  // refused even there.
  canVisitorCheckin: (
    visitor: InvitationVisitor,
    { isVisitorMultiCheckInEnabled = false }: Pick<VisitorsEvent, 'isVisitorMultiCheckInEnabled'>,
  ): boolean =>
    isRegistered(visitor) &&
    visitCheckpoints.getVisitorFailedOrOutstandingRequiredCheckpoints(visitor).length === 0 &&
    visitor.visitorStatus !== VisitorStatus.CheckedIn &&
    (!visitor.checkedInTime || isVisitorMultiCheckInEnabled),

  canVisitorCheckout: (
    visitor: InvitationVisitor,
    { isVisitorMultiCheckInEnabled = false }: Pick<VisitorsEvent, 'isVisitorMultiCheckInEnabled'>,
  ): boolean =>
    Boolean(visitor.checkedInTime) &&
    visitor.visitorStatus !== VisitorStatus.CheckedOut &&
    (!visitor.checkedOutTime || isVisitorMultiCheckInEnabled),
}

/** Some services say it of the visit, others of its invitation. */
export const isVisitCancelled = ({
  status,
  invitationStatus,
}: Partial<Pick<VisitorsEvent, 'status' | 'invitationStatus'>>): boolean =>
  status === Cancelled ||
  invitationStatus === InviteStatus.Cancelled ||
  invitationStatus === InviteStatus.InviteCanceled

export const isVisitOver = ({ status }: Partial<VisitorsEvent>): boolean => status === Completed

export const isRegistered = ({ preregistrationStatus }: Partial<InvitationVisitor>): boolean =>
  preregistrationStatus === RegistrationStatus.Complete

/**
 * The order decides when several cases hold: a cancelled visit outranks a completed one, and
 * missing registration outranks pending checkpoints. An empty status falls back to Expected,
 * because `||` is used here and not `??`.
 */
function findShownStatus(visitor: Partial<InvitationVisitor>, visit: Partial<VisitorsEvent>): string {
  if (isVisitCancelled(visit)) return VisitorStatus.InviteCanceled
  if (isVisitOver(visit)) return visitorStanding.getVisitorCompletedEventStatus(visitor)
  if (!isRegistered(visitor)) return VisitorStatus.PendingRegistration
  if (visitor.checkpointStatus === CheckpointStatus.Pending) return VisitorStatus.PendingCheckpoints
  return visitor.visitorStatus || VisitorStatus.Expected
}
