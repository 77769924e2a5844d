import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import type { InvitationVisitor, VisitorsEvent } from './visit'

const { GatekeeperPermission, GatekeeperAdvancedPermission, VisitorStatus } = VisitorsEnums

/** How a visitor's status is shown. */
export interface VisitorStatusLabel {
  label: string
  /** What belongs behind the label: what somebody still waits for, or when they came. */
  additionalInfo?: string
  /** The two in one. */
  fullLabel: string
  /** The tone of a badge. */
  color: 'neutral' | 'good' | 'warn' | 'bad' | 'info'
  icon: string
}

/** Statuses that nobody knows keep their name. With the visit and the visitor it also says when they came or left. */
export function translateVisitorStatus(
  status: string,
  visit?: Pick<VisitorsEvent, 'startTimeZone'>,
  visitor?: Times,
): VisitorStatusLabel {
  const found = statusLabels[status]
  if (!found) return { label: status, fullLabel: status, color: 'neutral', icon: 'icon-question' }
  const { label: getLabel, additionalInfo: getInfo, findTime, writeAt, ...look } = found
  const [label, moment] = [getLabel(), visitor && findTime?.(visitor)]
  const time = moment && datetime(moment, 't', visit?.startTimeZone)
  const additionalInfo = getInfo?.() ?? time
  const fullLabel = (time && writeAt?.(time)) || [label, additionalInfo].filter(Boolean).join(' ')
  return { ...look, label, additionalInfo, fullLabel }
}

type Times = Pick<InvitationVisitor, 'checkedInTime' | 'checkedOutTime'>

interface StatusLook extends Pick<VisitorStatusLabel, 'color' | 'icon'> {
  label: () => string
  additionalInfo?: () => string
  findTime?: (visitor: Times) => string | undefined
  writeAt?: (time: string) => string
}

const pending = (additionalInfo: () => string): StatusLook => ({
  label: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_STATUS_PENDING', 'Pending'),
  additionalInfo,
  color: 'warn',
  icon: 'icon-content-scheduled',
})

const statusLabels: Readonly<Record<string, StatusLook>> = {
  [VisitorStatus.Expected]: {
    label: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_STATUS_EXPECTED', 'Expected'),
    color: 'info',
    icon: 'icon-clock',
  },
  [VisitorStatus.NotConfirmed]: {
    label: () => t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_STATUS_NOT_CONFIRMED', 'Not confirmed'),
    color: 'warn',
    icon: 'icon-question',
  },
  [VisitorStatus.PendingRegistration]: pending(() =>
    t('EMPLOYEEAPP.VISITORS.LABELS.PENDING_REGISTRATION', '(registration)'),
  ),
  [VisitorStatus.PendingCheckpoints]: pending(() =>
    t('EMPLOYEEAPP.VISITORS.LABELS.PENDING_CHECKPOINTS', '(checkpoints)'),
  ),
  [VisitorStatus.HostPendingCheckpoints]: pending(() =>
    t('EMPLOYEEAPP.VISITORS.LABELS.PENDING_HOST', '(host’s checkpoints)'),
  ),
  [VisitorStatus.CheckedIn]: {
    label: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_STATUS_CHECKED_IN', 'Checked in'),
    findTime: ({ checkedInTime }) => checkedInTime,
    writeAt: (time) => t('EMPLOYEEAPP.VISITORS.LABELS.CHECKED_IN_AT', 'Checked in {{time}}', { time }),
    color: 'good',
    icon: 'icon-check-circle',
  },
  [VisitorStatus.CheckedOut]: {
    label: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_STATUS_CHECKED_OUT', 'Checked out'),
    findTime: ({ checkedOutTime }) => checkedOutTime,
    writeAt: (time) => t('EMPLOYEEAPP.VISITORS.LABELS.CHECKED_OUT_AT', 'Checked out {{time}}', { time }),
    color: 'neutral',
    icon: 'icon-room',
  },
  [VisitorStatus.InviteCanceled]: {
    label: () => t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_STATUS_CANCELED', 'Canceled'),
    color: 'bad',
    icon: 'icon-clear',
  },
  [VisitorStatus.NoShow]: {
    label: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_STATUS_NO_SHOW', 'Didn’t come'),
    color: 'bad',
    icon: 'icon-not-published',
  },
  [VisitorStatus.NotCheckedout]: {
    label: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_STATUS_NO_CHECKOUT', 'Not checked out'),
    color: 'warn',
    icon: 'icon-warning',
  },
  [VisitorStatus.RegistrationIncomplete]: {
    label: () => t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_STATUS_REGISTRATION_NOT_COMPLETE', 'Registration not complete'),
    color: 'neutral',
    icon: 'icon-warning',
  },
}

/** What somebody at a reception may do. */
export const translateGatekeeperPermission = (permission: string): string => labels[permission] ?? permission

const labels: Readonly<Record<string, string>> = {
  [GatekeeperPermission.ViewAllEventsAtLocation]: 'View all events at this location',
  [GatekeeperPermission.Checkin]: 'Check-in / Check-out Visitor',
  [GatekeeperPermission.EditVisitor]: 'Edit Visitor Info',
  [GatekeeperPermission.EditInvite]: 'Edit Invite',
  [GatekeeperAdvancedPermission.DisablePreregistration]: 'Can disable pre-registration',
  [GatekeeperAdvancedPermission.DisableNotification]: 'Can disable notification',
  [GatekeeperAdvancedPermission.DisableCheckpoint]: 'Can disable checkpoints',
}
