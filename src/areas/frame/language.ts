import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'

/** Without a login everything is in English. */
export async function applyLanguage(stateName = ''): Promise<void> {
  const isOwn = stateName === 'error' ? isAboutEmployeeApp() : speaksOwnLanguage(stateName)
  const isPersonal = isOwn && !isUnauthenticatedAccessEnabled()
  await userPreferenceHelper.applyLanguagePreference(isPersonal ? userPreferenceHelper.getLanguagePreference() : '')
}

/** On the way to the error page, the address is still that of the screen before, or the one that can't be shown. */
const isAboutEmployeeApp = () => permissionHelper.isBasicUser() || speaksOwnLanguage(window.location.hash)

/**
 * By the name of a state, or an address from "#!" on: the employee app and what stands beside a calendar speak the person's
 * language, the console English.
 */
export const speaksOwnLanguage = (screen: string): boolean => /^(#!?\/?)?(browse|plugins)/.test(screen)
