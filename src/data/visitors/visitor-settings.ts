import type { User } from '~/data/users/user'
import type { UserGroup } from '~/data/users/user-group'
import type { ServerUserPermission } from '~/data/reservations/people/user-permission'

/** What an account has settled about visitors, or what holds for one host. */
export interface VisitorConfig extends Omit<
  ServerVisitorConfig,
  'visitorFields' | 'notification' | 'visitorPurposes' | 'visitorTypes'
> {
  visitorFields: VisitorQuestion[]
  /** Always true. */
  allowDropIn: boolean
  notification: VisitorNotification
  visitorPurposes: VisitorChoice[]
  visitorTypes: VisitorChoice[]
}

export interface ServerVisitorConfig {
  visitorFields?: VisitorQuestion[] | null
  isVisitorPhotoRequired?: boolean
  isVisitorEmailRequired?: boolean
  notification?: Partial<VisitorNotification> | null
  visitorPurposes?: VisitorChoice[] | null
  visitorTypes?: VisitorChoice[] | null
  /** When visitors and invitations are deleted or blotted out. */
  retentionPolicies?: { type: string; action: string; days: number }[]
  /** Hosts see only their own visitors. */
  isHostPrivacyEnabled?: boolean
}

export interface VisitorNotification {
  isEmailNotificationEnabled?: boolean
  isPushNotificationEnabled?: boolean
  emailConfiguration: {
    senderName: string | null
    logoContentId: string | null
    accentColor: string | null
    additionalText: string | null
    additionalTextPosition: string
  }
}

/** A question of the form that visitors, or their hosts, fill in. */
export interface VisitorQuestion {
  id: string
  displayName?: string
  description?: string | null
  /** The name of an icon's class. */
  icon?: string
  isRequired?: boolean
  /** See `InputType`. */
  type?: string
  options?: VisitorFieldOptions | null
  order: number
  /** Who answers it: see `VisitorsEnums.Target`. */
  target?: string
  /** Where visitors answer it: "Portal", before they come, or "Kiosk". */
  displayTarget?: string | null
  /** Keys of those whom it concerns; everybody without one. */
  visitorTypes?: string[]
  /** Where it is asked: everywhere without one. An `id` is enough to send. */
  locations?: { id: string; name?: string; type?: string }[]
  /** It belongs to every account's form. */
  isSystemField?: boolean
}

export interface VisitorFieldOptions {
  placeholder?: string | null
  /** The choices, where there are some. */
  items?: { value: string | number; label?: string }[] | null
  /** Whether people may answer something else. */
  allowCustomValue?: boolean | null
  /** A pattern that texts have to fit. */
  regex?: string | null
  maxFiles?: number
  /** In bytes. */
  maxFileSize?: number
  supportedFileTypes?: string[]
}

/** Something that hosts choose from a list: why somebody comes, or as what. */
export interface VisitorChoice {
  id?: string
  /** What visits and visitors keep. */
  key: string
  label: string
  name?: string
  isDisabled: boolean
  /** From 1 on. */
  order?: number
}

/** Lets people care for other hosts' visitors in a location. */
export interface Gatekeeper extends Omit<ServerGatekeeper, 'targets' | 'permissions'> {
  _dtoType: 'visitorsGatekeeper'
  targets: { id: string; type?: string; sourceObject?: User | UserGroup }[]
  permissions: string[]
}

export type ServerGatekeeper = Omit<ServerUserPermission, 'role'>
