/** Booked rooms, desks and events. */
export const ReservationEnums = {
  /**
   * How one event, or one visit, stands. Servers spell the end of one in three ways, to be written as they are and read
   * in any: `Cancelled` for events and invitations, `InviteCanceled` for visitors, `Canceled` for change sets.
   */
  EventStatus: {
    Pending: 'Pending',
    PendingApproval: 'PendingApproval',
    Active: 'Active',
    Checkin: 'Checkin',
    Conflict: 'Conflict',
    NotConfirmed: 'NotConfirmed',
    Cancelled: 'Cancelled',
    Completed: 'Completed',
    Error: 'Error',
  },
  /** Why an event stands so. */
  StatusReason: { PendingApproval: 'PendingApproval' },
  /** Whether an event is still on its way to a calendar elsewhere. Until it has arrived, nobody can change it. */
  EventSyncStatus: { InProgress: 'InProgress' },
  /** Whether somebody can have a place for the time they want. */
  ResourceStatus: { Available: 'Available', Unavailable: 'Unavailable', Checkin: 'Checkin' },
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
  /** Kinds of limits. */
  ConstraintRule: { InPersonQRCodeActions: 'InPersonQRCodeActions' },
  WorkflowRule: { RequireApproval: 'Approval' },
  /** How far one person is with a checkpoint. */
  CheckpointStatus: { Pending: 'Pending', Pass: 'Pass', Failed: 'Failed', Expired: 'Expired' },
  /** How somebody takes part. */
  AttendanceType: { InPerson: 'InPerson', Virtual: 'Virtual', Visitor: 'Visitor' },
  /** How long a new booking is, unless somebody chooses otherwise. */
  DurationType: { OfficeHours: 'OfficeHours', None: 'None' },
  /** In minutes, or words that stand for a length. */
  Duration: { OneDay: 1440, AllDay: 'allday', OfficeHours: 'officehours' },
} as const
