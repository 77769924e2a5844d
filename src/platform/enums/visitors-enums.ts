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
    /** The host has something to do before the visit. */
    HostPendingCheckpoints: 'HostPendingCheckpoints',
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
  /** The keys of the built-in types. Accounts add their own, and `eaVisitorsTypesHelper` knows what they are called. */
  VisitorType: {
    Guest: 'Guest',
    Contractor: 'Contractor',
    Delivery: 'Delivery',
    Family: 'Family',
    NewHire: 'NewHire',
    Other: 'Other',
  },
  /** The same for what people come for. */
  VisitorPurpose: {
    Meeting: 'Meeting',
    Delivery: 'Delivery',
    Interview: 'Interview',
    Maintenance: 'Maintenance',
    Visiting: 'Visiting',
    Other: 'Other',
  },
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
  /** What a tap on an invitation's error does. Never sent. */
  ErrorActions: { DownloadTemplate: 'DownloadTemplate', ScrollToAttendee: 'ScrollToAttendee' },
  /** How many characters a first or a last name may have. */
  VisitorFieldValidations: { NameMaxLength: 100 },
  /** The columns that a list of visitors has to have. */
  VisitorImportFields: ['Email', 'FirstName', 'LastName', 'VisitorType'],
} as const
