import type { Dayparting } from '~/platform/time/dayparting'

/** What an organisation asks of those who book a place: limits, approvals, and checkpoints. */
export interface ReservationRule extends CheckpointSettings {
  id: string
  name?: string
  description?: string
  /** See `RuleCategory`. */
  category: string
  /** See `ConstraintRule` and `WorkflowRule`. Checkpoints are "Notice", "Form", "Consent" or "Service". */
  type: string
  /** The rule's own settings. */
  value?: RuleValue
  /** People and groups for whom it holds. Without any, it holds for all. */
  targets?: RuleTarget[]
  /** Without any, it holds for all kinds of places. */
  resourceTypes?: string[]
  resourceSubTypes?: string[]
  /** Counts only with both ends. */
  ruleActiveDateRange?: { startDate?: string; endDate?: string }
  /** A building's capacity doesn't count what is booked in it. */
  excludeSubResource?: boolean
  /** Whether visitors may come, for older clients: see `enabled` of the value. */
  allowVisitorReservations?: boolean

  /** Of an inherited rule: the place that it comes from, and whether one nearer to the booked place replaces it. */
  sourceType?: string
  sourceName?: string
  isOverridden?: boolean
}

/** Somebody, or a group, that is named in a rule. */
export interface RuleTarget {
  id: string
  name?: string
  type?: 'User' | 'UserGroup'
  /** The user or the group. */
  sourceObject?: unknown
}

/** Each type of rule has its own few of these. */
export interface RuleValue {
  /** How many people, or, with the unit "percentage", how much of the place's own capacity. */
  capacity?: number
  unit?: 'percentage' | 'count'
  /** Of lengths and times between. 0 lifts an inherited limit. */
  minutes?: number
  /** When a place can be booked, by its own clock. */
  daypartings?: Dayparting[]
  /** How often something is booked in a series, and how many days lie between the first time and the last. */
  maxOccurrences?: number
  maxLength?: number
  /** How many bookings one person may have at a time. Missing, it is one. */
  maxReservations?: number
  /**
   * Whether visitors may come, or check in more than once. Of the first, older clients read `allowVisitorReservations`:
   * write both, and read this one.
   */
  enabled?: boolean
  /** Whether guests may book, or come without an invitation. */
  isAllowed?: boolean
  /** At least four letters and digits, in capitals. */
  passcode?: string
  /** What people can only do at the place: "Create", "Edit", "Cancel", "CheckIn" and "End". */
  actions?: string[]
  approvers?: RuleTarget[]
  /** Who lets a visitor in who comes without an invitation, and what follows when nobody does. */
  confirmation?: 'None' | 'Gatekeeper' | 'Any'
  timeoutAction?: 'None' | 'Cancel'
  /** What happens to bookings to which nobody comes: see `ZombieAction`. A series goes once so many of its dates were missed. */
  action?: string
  skipEventAutoCount?: number
  /** What else happens when somebody checks in. */
  checkinAction?: 'None' | 'StartMeeting'

  /** A checkpoint shows one of these: markup, a page elsewhere, or something from the library. */
  html?: string
  url?: string
  content?: { type: string; contentId?: string; workspaceUrl?: string }
  /** What is ordered with the booking. */
  serviceId?: string
  serviceName?: string
  menuId?: string
  menuName?: string
}

/** Who has to do it, and when. Approvals have some of this too. */
interface CheckpointSettings {
  /** See `CheckpointType`. */
  checkpoint?: string
  /** "All", or see `RuleAppliesTo`. */
  appliesTo?: string
  /** Whether somebody has to do it: "Required", "RemoveAttendance" or "Optional". */
  attendeeCompliance?: string
  organizerCompliance?: string
  /** See `AttendeeUserType`. */
  attendeeUserTypes?: string[]
  /** "Visitor" for rules that visitors have too, and which types of them. */
  externalTypes?: string[]
  externalSubTypes?: { visitor?: string[] }
  /** Minutes, from where the option says. With "Immediately" it is open as soon as somebody has booked. */
  validFrom?: number
  validFromOption?: 'BeforeEventStart' | 'AfterEventStart' | 'Immediately'
  validTo?: number
  validToOption?: 'BeforeEventStart' | 'AfterEventStart' | 'AfterCheckpointValid'
  /** Whether answers can be changed, and until how many minutes from the start of the booking. */
  allowResponseEditing?: boolean
  editableUntil?: number
  editableUntilOption?: 'BeforeEventStart' | 'AfterEventStart'
  /** A class name. */
  iconClass?: string
  /** "Color", or the kind of picture at the address. */
  checkpointBannerType?: string
  checkpointBannerUrl?: string
  checkpointBannerColor?: string
  /** Who hears when somebody has done it, or when the reservation changes. */
  triggers?: CheckpointTrigger[]
}

export interface CheckpointTrigger {
  /** "new_" and a GUID, until the server has given it one. */
  id: string
  name: string
  /** "Pass", "Fail" or both. */
  checkpointResults: string[]
  /** "Updated" or "Cancelled", for those changes of the reservation. */
  commandTypes: string[]
  /** Only where the answers have these labels, or don't have them. */
  operator?: 'Contains' | 'NotContains'
  customLabels?: string[]
  notificationType: 'UserNotification' | 'HttpEndpoint'
  userNotificationMediums?: string[]
  /** People by their ids, or one address. */
  targets: { type: 'User' | 'Url'; value: string; sourceObject?: unknown }[]
}
