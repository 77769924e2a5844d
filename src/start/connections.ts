import { themeService } from '~/data/theme/theme-service'
import { connectSections } from '~/platform/permissions/permission-helper'
import { connectRequests } from '~/platform/requests/request-service'
import { authenticationService } from '~/platform/session/authentication-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { leaveRefusedLogin } from '~/platform/session/sign-out'

// Requests need the session, and the session needs requests.
connectRequests({
  credentials: authenticationService.getHeaderToken,
  validateToken: authorizationService.validateJWT,
  renewLogin: async () => (kioskHost.isEnabled() ? (await import('./kiosk')).renewKioskLogin() : undefined),
  leaveRefusedLogin,
})

// What an account has switched on belongs to its theme.
connectSections(themeService.hasSection)
