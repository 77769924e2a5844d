/** Booked rooms, desks and events. */
export const ReservationEnums = {
  /**
   * How one event, or one visit, stands. Servers spell the end of one in three ways, to be written as they are and read
   * in any: `Cancelled` for events and invitations, `InviteCanceled` for visitors, `Canceled` for change sets.
   */
  EventStatus: {
    /** Booked and confirmed. */
    Pending: 'Pending',
    PendingApproval: 'PendingApproval',
    Active: 'Active',
    Checkin: 'Checkin',
    Conflict: 'Conflict',
    /** Somebody has to do or to allow something first. */
    NotConfirmed: 'NotConfirmed',
    Cancelled: 'Cancelled',
    Completed: 'Completed',
    Error: 'Error',
  },
  ReservationStatus: { NotConfirmed: 'NotConfirmed' },
  /** Why an event stands so. */
  StatusReason: { PendingApproval: 'PendingApproval' },
  /** Whether an event is still on its way to a calendar elsewhere. Until it has arrived, nobody can change it. */
  EventSyncStatus: { InProgress: 'InProgress' },
  /** The event that stands for a whole series. Commands from outside write it in small letters. */
  EventType: { Parent: 'Parent' },

  /** Whether somebody can have a place for the time they want. Only `Available` can be booked. */
  ResourceStatus: {
    Available: 'Available',
    Unavailable: 'Unavailable',
    /** Somebody has booked it, and has yet to come. */
    Checkin: 'Checkin',
    PendingApproval: 'PendingApproval',
    /** Found out here: some times of a series are taken. */
    Conflict: 'Conflict',
    /** Nobody can book it at all. */
    Inactive: 'Inactive',
    /** Found out here, for guests: a booking is under way. */
    Active: 'Active',
  },
  /** What is wrong with one time of a series. A free one is `ResourceStatus.Available`. */
  RecurrenceAvailability: { Conflict: 'Conflict', InvalidRule: 'InvalidRule' },
  /**
   * What can be booked. There are locations and floors too, which only hold such places. A zone takes as many people as
   * its `maxSelection` says: any number without one, and nobody more at 0 or below.
   */
  ResourceType: {
    Building: 'Building',
    Zone: 'Zone',
    Room: 'Room',
    Space: 'Space',
    Poi: 'POI',
    Location: 'Location',
  },

  /** Limits on booking a place, steps that a booking goes through, and what people do before they come. */
  RuleCategory: { Constraint: 'Constraint', Workflow: 'Workflow', Checkpoint: 'Checkpoint' },
  /** Kinds of limits. There is one more, "ZombieEventRule". */
  ConstraintRule: {
    MaxCapacity: 'MaxCapacity',
    MinReservationDuration: 'MinReservationDuration',
    MaxReservationDuration: 'MaxReservationDuration',
    MinAdvanceBooking: 'MinAdvanceBooking',
    MaxAdvanceBooking: 'MaxAdvanceBooking',
    MinDurationBetweenReservations: 'MinDurationBetweenReservations',
    RestrictedTimes: 'RestrictedTimes',
    RecurrenceReservationRule: 'RecurrenceReservationRule',
    ConcurrentReservationRule: 'ConcurrentReservationRule',
    /** These three hold for buildings and other locations only. */
    AllowVisitorReservations: 'AllowVisitorReservations',
    AllowVisitorDropIn: 'AllowVisitorDropIn',
    VisitorMultiCheckIn: 'VisitorMultiCheckIn',
    /** Guests book with a passcode, through the code on the door. */
    AllowGuestAccess: 'AllowGuestAccess',
    /** People have to stand at the place, and scan its code. */
    InPersonQRCodeActions: 'InPersonQRCodeActions',
    /** Nobody else gets the place while somebody fills in the form. */
    LockResourceWhileReserving: 'LockResourceWhileReserving',
  },
  WorkflowRule: { RequireApproval: 'Approval' },
  /** Whether everybody who books has a checkpoint, or those who choose it. */
  CheckpointType: { AtReservation: 'AtReservation', OnDemand: 'OnDemand' },
  /** How far one person is with a checkpoint. */
  CheckpointStatus: { Pending: 'Pending', Pass: 'Pass', Failed: 'Failed', Expired: 'Expired' },
  RuleAppliesTo: { All: 'All', OrganizerOnly: 'OrganizerOnly' },
  AttendeeCompliance: { Required: 'Required', RemoveAttendance: 'RemoveAttendance', Optional: 'Optional' },
  OrganizerCompliance: { Required: 'Required', Optional: 'Optional' },
  /** What happens to bookings to which nobody comes. */
  ZombieAction: {
    None: 'None',
    AutoCancel: 'AutoCancel',
    AutoCheckin: 'AutoCheckin',
    /** People who meet online needn't come. */
    AutoCancelIfNoVirtualConference: 'AutoCancelIfNoVirtualConference',
  },

  /** How somebody takes part. */
  AttendanceType: { InPerson: 'InPerson', Virtual: 'Virtual', Visitor: 'Visitor' },
  /** Whether somebody has an account, or is known by an e-mail address only. */
  AttendeeUserType: { User: 'User', External: 'External' },
  /** How organizers stand in their own calendars meanwhile. Anything else is busy. */
  OrganizerAvailabilityType: { Free: 'Free', Busy: 'Busy' },

  /** Where a place keeps its calendar: here, or elsewhere. */
  CalendarProviderSource: { Orvanti: 'orvanti', Provider: 'provider' },
  /** What a calendar elsewhere brings: bookings alone, or rooms too. Compare it in small letters. */
  SyncType: { Calendar: 'calendar', Resource: 'resource' },
  /** The calendar that an event was opened from. No server knows of it. */
  CalendarSource: { Concierge: 'Concierge', Manager: 'Manager' },

  /** How long a new booking is, unless somebody chooses otherwise. */
  DurationType: { OfficeHours: 'OfficeHours', None: 'None' },
  /** Stand for the organizer in the names of new bookings. */
  DefaultReservationName: { OrganizerName: '{OrganizerName}', OrganizerEmail: '{OrganizerEmail}' },
  /** Whether maps open without their zones. */
  DefaultZoneDisplay: { AlwaysHide: 'AlwaysHide', Hide: 'Hide' },
  /** Whether places have codes to scan. The first two settle it for all; the others, unless a place says otherwise. */
  ResourceQRCode: {
    AlwaysEnabled: 'AlwaysEnabled',
    AlwaysDisabled: 'AlwaysDisabled',
    DefaultEnabled: 'DefaultEnabled',
    DefaultDisabled: 'DefaultDisabled',
  },
  /** Whether bookings stay that another calendar contradicts, or go. */
  ProviderConflictResolution: { Conflict: 'Conflict', Cancel: 'Cancel' },
  /** The same for those that contradict others made here. Missing, they stay. */
  LocalReservationConflictResolution: { Conflict: 'Conflict', Cancel: 'Cancel' },
  /** What people are told about. */
  NotificationEvent: {
    Created: 'Created',
    Changed: 'Changed',
    Cancelled: 'Cancelled',
    Reminder: 'Reminder',
    CheckIn: 'CheckIn',
    ApprovalRequest: 'ApprovalRequest',
    ApprovalAnswer: 'ApprovalAnswer',
    Checkpoint: 'Checkpoint',
  },
  /** Where an e-mail has the organisation's own text. */
  AdditionalTextPosition: { None: 'None', Top: 'Top', Middle: 'Middle', Bottom: 'Bottom' },

  /** How much of a series a change is meant for. */
  RecurrenceUpdate: {
    ThisEventOnly: 'ThisEventOnly',
    ThisAndFollowingEvents: 'ThisAndFollowingEvents',
    AllEvents: 'AllEvents',
  },

  /** In minutes, or words that stand for a length. */
  Duration: {
    Min: 0,
    /** From one length to the next, in lists. */
    Incremental: 15,
    OneHour: 60,
    NinetyMinutes: 90,
    HalfDay: 720,
    OneDay: 1440,
    MaxAllowed: 'MaxAllowed',
    AllDay: 'allday',
    OfficeHours: 'officehours',
  },
  /** What ends the longest booking that a guest can have. */
  MaxReservableType: {
    Undefined: 'Undefined',
    AllDay: 'AllDay',
    MaxAllowed: 'MaxAllowed',
    UntilNextEvent: 'UntilNextEvent',
  },
} as const
