/**
 * People who come to visit, and those who receive them. Their types are compared without regard to case. Whoever is
 * looked for by e-mail is found only by the whole address: the server also answers with those that are like it.
 */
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
