import { integrationDetails, type IntegrationDetails } from '~/platform/hosts/integration-details'
import * as guestPages from './guest-pages'
import * as links from './links'
import * as loginDetails from './login-details'
import { isUnauthenticatedAccessEnabled } from './open-pages'
import * as platformVersion from './platform-version'
import * as signInAddress from './sign-in-address'
import * as signOut from './sign-out'
import * as surroundings from './surroundings'
import * as userCookie from './user-cookie'

/** Everything about the stored login, the ways out of it, and what stands around the client. */
export const consoleHelper = {
  ...loginDetails,
  ...signOut,
  ...signInAddress,
  ...guestPages,
  ...userCookie,
  ...surroundings,
  ...platformVersion,
  ...links,
  isUnauthenticatedAccessEnabled,

  /** An empty record when no outside program has opened the client. */
  getBuiltInIntegrationDetails: (): IntegrationDetails => integrationDetails.read() ?? {},
  clearBuiltInIntegrationDetails: integrationDetails.clear,
  storeBuiltInIntegrationDetails(details: IntegrationDetails | undefined): void {
    integrationDetails.clear()
    if (details && Object.keys(details).length > 0) integrationDetails.write(details)
  },

  log: (...values: unknown[]): void => console.debug(...values),
}
