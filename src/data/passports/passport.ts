/** An organisation's stored sign-in to an outside application: a calendar, a network, a file store. */
export interface Passport {
  id: string
  name: string
  /** The outside account it signs in as. */
  accountName: string
  accountEmail: string
  createdAt?: string
  applicationName: string
  applicationDisplayName: string
  category: string
  categoryName: string
  authenticationType?: string
  /** Names the application's logo. */
  iconType: string
  status: string
  isActive: boolean
  /** Somebody has tried it, with whatever result. */
  isValidated: boolean
  visa?: unknown
  metadata?: PassportMetadata
  usages?: PassportUsage[]
  /** The signed-in person's rights: "r", "rw" or "rwd". */
  permission?: string
  permissions: PassportPermission[]
  /** What the application lets it do, by name. */
  applicationPermissions?: string[]
  passportUsagePermissions?: unknown
  /** False while something uses it that couldn't go on without it. */
  allowDeletePassport: boolean
  application: Application
}

/** Where people can sign in. */
export interface Application {
  /** In small letters: "google-calendar". */
  name: string
  category: string
  displayName: string
  iconType: string
  isSupported: boolean
  isPassportScopeEditable?: boolean
  description?: string
  authenticationType?: string
  /** Settings for whoever makes a passport, by the names of the `schema`'s inputs. */
  metadata?: Record<string, unknown>
  /** What it asks before people sign in. */
  schema?: { inputs?: ApplicationInput[] }
  passportUsagePermissions?: unknown
}

/** A question as in other forms, except that its answer goes out under its `name`. */
export interface ApplicationInput {
  name: string
  label?: string
  description?: string
  /** A text, unless given. A "Secret" goes out once and never comes back. */
  type?: 'TextBox' | 'Secret' | 'Dropdown' | 'RadioButtons'
  isRequired?: boolean
  /** The choices. In the first input that has some, people choose what the application may do. */
  options?: { items?: { value: string; label: string }[] }
}

/** A kind of applications, such as "calendar". */
export interface PassportCategory {
  value: string
  name: string
}

/** Somebody who may use a passport, or a group of them. */
export interface PassportPermission {
  name: string
  permission?: string
  targetId: string
  targetType?: string
  description?: string
  avatar?: string
}

interface PassportMetadata {
  /** One of the choices in the application's `schema`. */
  applicationPermissions?: unknown
  /** "sites.readonly" can only read there. */
  scope?: string
}

/** Something that works through the passport, and stops without it. */
export interface PassportUsage {
  sourceId?: string
  sourceName?: string
  sourceType?: 'Connector' | 'Chat' | 'Calendar' | 'Search' | 'Card'
  /** With "AllowDeletePassport" it can do without. */
  optionTypes?: string[]
}

/** Somebody who is to use a passport, or a group. */
export type PassportGrant = Pick<PassportPermission, 'name' | 'permission' | 'targetId' | 'targetType'>

export interface ServerApplication extends Omit<Partial<Application>, 'category' | 'iconType' | 'isSupported'> {
  categoryType?: string
}

export interface ServerPassport extends Pick<
  Partial<Passport>,
  | 'id'
  | 'name'
  | 'accountName'
  | 'accountEmail'
  | 'createdAt'
  | 'status'
  | 'visa'
  | 'metadata'
  | 'permission'
  | 'usages'
> {
  application?: ServerApplication
  accessControlPermissions?: ServerPassportPermission[]
}

export interface ServerPassportPermission extends Pick<
  Partial<PassportPermission>,
  'name' | 'permission' | 'targetId' | 'targetType'
> {
  targetObject?: { email?: string; userCount?: number; avatar?: { url: string } }
}
