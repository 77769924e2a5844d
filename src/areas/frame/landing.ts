import { extensionService } from '~/data/extensions/extension-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { pluginHelper } from '~/platform/hosts/plugin-helper'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import type { StateName, StateReference } from '~/platform/router/states'
import { isInMobileContainer } from '~/platform/session/surroundings'

/** Where people come in who asked for no certain page. */
export async function findLanding(): Promise<StateName | StateReference> {
  if (landsInEmployeeApp()) return 'browse'
  const extension = extensionService.getDefaultExtension()
  return (extension && extensionService.getStateReference(extension)) ?? 'dashboard'
}

/** The address that is about to open, as far as anybody can tell before the preferences are there. */
export const guessLanding = (address: string): string =>
  /^(#!?\/?)?$/.test(address) && permissionHelper.isBasicUser() ? '#!/browse' : address

function landsInEmployeeApp(): boolean {
  // Programs that show the client lead on to a page of their own.
  if (pluginHelper.isEnabled() || integrationHelper.isEnabled()) return false
  if (mobileAppHelper.isApp() || isInMobileContainer()) return true
  const isPreferred = userPreferenceHelper.getLandingViewPreference().value === 'EmployeeApp'
  if (isPreferred) console.info('Redirecting based on user preference.')
  return isPreferred
}
