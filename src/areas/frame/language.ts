import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'

/** The employee app speaks the person's language. The console, and what opens without a login, is in English. */
export async function applyLanguage(stateName = ''): Promise<void> {
  const isPersonal = stateName.startsWith('browse') && !isUnauthenticatedAccessEnabled()
  await userPreferenceHelper.applyLanguagePreference(isPersonal ? userPreferenceHelper.getLanguagePreference() : '')
}
