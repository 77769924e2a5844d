/** An organisation's stored sign-in to an outside application: a calendar, a network, a file store. */
export interface Passport {
  id: string
  name: string
  /** The outside account it signs in as. */
  accountName: string
  accountEmail: string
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
  metadata?: object
  schema?: { inputs?: { options?: { items?: { value: unknown; label: string }[] } }[] }
  passportUsagePermissions?: unknown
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
  applicationPermissions?: unknown
  scope?: string
}

interface PassportUsage {
  sourceId?: string
  sourceName?: string
  optionTypes?: string[]
}

export interface ServerApplication extends Omit<Partial<Application>, 'category' | 'iconType' | 'isSupported'> {
  categoryType?: string
}

export interface ServerPassport extends Pick<
  Partial<Passport>,
  'id' | 'name' | 'accountName' | 'accountEmail' | 'status' | 'visa' | 'metadata' | 'permission' | 'usages'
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
