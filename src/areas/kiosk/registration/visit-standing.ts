import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import { isRegistered, isVisitCancelled, isVisitOver } from '~/data/visitors/visitor-standing'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'

/** How far a visitor is with their visit. */
export function readStanding(visit: VisitorsEvent, visitorId: string) {
  // Of their own, guests find one entry; employees find those of all who come.
  const entry = visit.visitors.find((one) => one.visitorId === visitorId)
  const isCheckedIn = Boolean(entry?.checkedInTime) && !entry?.checkedOutTime
  const isCheckedOut = Boolean(entry?.checkedOutTime)
  const isCompleted = isVisitOver(visit)
  const isInInvite = entry !== undefined && !isVisitCancelled(visit)
  const isConfirmed = visit.invitationStatus !== VisitorsEnums.InviteStatus.NotConfirmed
  return {
    entry,
    isInInvite,
    isConfirmed,
    isCheckedIn,
    // Some visits let people come and go.
    isDone: isInInvite && !isCheckedIn && (isCompleted || (isCheckedOut && !visit.isVisitorMultiCheckInEnabled)),
    isRegistrationComplete: entry !== undefined && isRegistered(entry),
    attendance: isCheckedIn ? 'Accepted' : readAttendance(entry),
    allowAttendanceChange: isConfirmed && !isCompleted && !entry?.checkedInTime && visit.invitationType !== 'DropIn',
  }
}

export type VisitStanding = ReturnType<typeof readStanding>
export type Attendance = (typeof answered)[number]

const answered = ['Accepted', 'Maybe', 'Declined'] as const

const readAttendance = (entry: InvitationVisitor | undefined) => answered.find((status) => status === entry?.status)
