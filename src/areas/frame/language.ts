import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'

/**
 * The employee app and the pane beside a calendar speak the person's language. The console, and what opens without a
 * login, is in English.
 */
export async function applyLanguage(stateName = ''): Promise<void> {
  const isPersonal = /^(browse|plugins)/.test(stateName) && !isUnauthenticatedAccessEnabled()
  await userPreferenceHelper.applyLanguagePreference(isPersonal ? userPreferenceHelper.getLanguagePreference() : '')
}
