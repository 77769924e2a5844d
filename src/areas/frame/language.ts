import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'

/** Without a login everything is in English. */
export async function applyLanguage(stateName = ''): Promise<void> {
  const isPersonal = speaksOwnLanguage(stateName) && !isUnauthenticatedAccessEnabled()
  await userPreferenceHelper.applyLanguagePreference(isPersonal ? userPreferenceHelper.getLanguagePreference() : '')
}

/**
 * By the name of a state, or an address from "#!" on: the employee app and what stands beside a calendar speak the person's
 * language, the console English.
 */
export const speaksOwnLanguage = (screen: string): boolean => /^(#!?\/?)?(browse|plugins)/.test(screen)
