import { isRecord } from '~/platform/records'
import { authorizationService } from '~/platform/session/authorization-service'
import { deviceRecord } from './device-record'

/** What somebody chose on the console's screens, by keys such as "um.userlist.sort". */
export type UserPreferences = Record<string, unknown>

let storageKey = ''
let preferences: UserPreferences | undefined
const stored = deviceRecord('preferences', () => storageKey)

/** Small choices that stay on this device: a sort order, a grid instead of a list. Each person has their own. */
export const userPreferencesService = {
  /** Called by start-up, once somebody has signed in. */
  init(): void {
    storageKey = `${authorizationService.getCurrentUser()?.id}:userpref`
    preferences = undefined
  },

  getPreference: (key: string): unknown => userPreferencesService.getPreferences()[key],

  getPreferences(): UserPreferences {
    preferences ??= read() ?? write({ createDate: new Date() })
    return preferences
  },

  /** Takes whatever JSON can hold. */
  setPreference(key: string, value: unknown): void {
    // Another window may have stored choices meanwhile.
    preferences = read() ?? userPreferencesService.getPreferences()
    if (preferences[key] != value) write({ ...preferences, [key]: value })
  },
}

/** Nothing when there is none, or when it can't be read. */
function read(): UserPreferences | undefined {
  const record = stored.read()
  return isRecord(record) ? record : undefined
}

function write(next: UserPreferences): UserPreferences {
  stored.write(next)
  return (preferences = next)
}
