import { VisitorsEnums } from '~/platform/enums/visitors-enums'

const { GatekeeperPermission, GatekeeperAdvancedPermission } = VisitorsEnums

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
