/**
 * People who come to visit, and those who receive them. Their types are compared without regard to case. Whoever is
 * looked for by e-mail is found only by the whole address: the server also answers with those that are like it.
 */
export const VisitorsEnums = {
  /** How far one visitor is with one visit. Filters list them in this order. */
  VisitorStatus: {
    Expected: 'Expected',
    NotConfirmed: 'NotConfirmed',
    PendingRegistration: 'PendingRegistration',
    PendingCheckpoints: 'PendingCheckpoints',
    CheckedIn: 'CheckedIn',
    CheckedOut: 'CheckedOut',
    InviteCanceled: 'InviteCanceled',
    /** Once a visit is over: who never came, never left, or never said who they are. */
    NoShow: 'NoShow',
    NotCheckedout: 'NotCheckedout',
    RegistrationIncomplete: 'RegistrationIncomplete',
  },
  /** Whether visitors have said who they are before they come. */
  RegistrationStatus: { Complete: 'Complete', Partial: 'Partial', Pending: 'Pending' },
  /** How far one visitor is with all checkpoints of a visit. */
  CheckpointStatus: { NotRequired: 'NotRequired', Pending: 'Pending', Complete: 'Complete' },
  /** A drop-in waits as `NotConfirmed` until the host has answered. */
  InviteStatus: { NotConfirmed: 'NotConfirmed', Cancelled: 'Cancelled', InviteCanceled: 'InviteCanceled' },
  /** Whether somebody has registered with an e-mail address of their own. */
  VisitorRegistrationStatus: { RegisteredEmail: 'RegisteredEmail', UnregisteredEmail: 'UnregisteredEmail' },
  /** Who fills in a field. */
  Target: { Host: 'Host', Visitor: 'Visitor' },
  /** What is deleted after a while. */
  VisitorRetentionPolicyType: { Visitor: 'Visitor', Invitation: 'Invitation' },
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
