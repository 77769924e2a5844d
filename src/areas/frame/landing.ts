import { extensionService } from '~/data/extensions/extension-service'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { hasState } from '~/platform/router/router'

/** The state that the console opens with when nobody asked for a certain one. */
export function findLandingState(): string {
  if (mobileAppHelper.isApp() && hasState('browse')) return 'browse'
  return extensionService.getDefaultExtension()?.state ?? 'dashboard'
}
