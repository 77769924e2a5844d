import { setLanguage, t } from '~/platform/texts/texts'
import type { UserPreference } from './user-preference'
import { userPreferenceApiService } from './user-preference-api-service'

let preference: UserPreference = {}
let refresh: Promise<void> | undefined

/** What the signed-in person prefers: read once for the page, and at hand from then on. */
export const userPreferenceHelper = {
  /** Settles when the preferences are there. Never rejects: without an answer the defaults hold. */
  refreshPreferences(): Promise<void> {
    refresh ??= userPreferenceApiService.getMyUserPreference().then(
      (answer) => void (preference = answer),
      () => console.error('The preferences could not be read'),
    )
    return refresh
  },

  /** The first one holds for people who have chosen none. */
  getSupportedLandingViews: () =>
    [
      { value: 'Console', label: t('PREFERENCES.LANDING.CONSOLE', 'Console') },
      { value: 'EmployeeApp', label: t('PREFERENCES.LANDING.EMPLOYEE_APP', 'Employee app') },
    ] as const,
  getLandingViewPreference() {
    const views = userPreferenceHelper.getSupportedLandingViews()
    return views.find(({ value }) => value === preference.landingView) ?? views[0]
  },

  /** A key such as "en-gb"; "auto" and nothing mean English. */
  getLanguagePreference: (): string => preference.defaultLanguage ?? '',
  /** The key of the language in which the person reads posts and pages; empty when they have chosen none. */
  getCurrentLanguage(): string {
    const language = userPreferenceHelper.getLanguagePreference()
    return language === 'auto' ? '' : language
  },

  /** Shows the page in a language. Settles when its texts are there, and never rejects. */
  applyLanguagePreference(language: string): Promise<void> {
    const key = language === 'auto' || !language ? 'en' : language
    return setLanguage(codes.get(key.toLowerCase()) ?? key)
  },
}

/** The files of these are named otherwise. */
const codes = new Map(['en-AU', 'en-GB', 'nl-BE', 'zh-Hans', 'fr-CA'].map((code) => [code.toLowerCase(), code]))
