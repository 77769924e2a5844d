/** People who come to visit, and those who receive them. */
export const VisitorsEnums = {
  /** What somebody at a reception may do. */
  GatekeeperPermission: {
    ViewAllEventsAtLocation: 'ViewAllEventsAtLocation',
    Checkin: 'Checkin',
    EditVisitor: 'EditVisitor',
    EditInvite: 'EditInvite',
  },
  GatekeeperAdvancedPermission: {
    DisablePreregistration: 'DisablePreregistration',
    DisableNotification: 'DisableNotification',
    DisableCheckpoint: 'DisableCheckpoint',
  },
} as const
