import { account, newAccount } from './account'
import { accountTexts } from './account-texts'
import { analyticsEvents } from './analytics-events'
import { contentFeedConfiguration } from './content-feed-configuration'
import { deviceGroups, devices } from './devices'
import { launches } from './launches'
import { locations } from './locations'
import { loginConfiguration } from './login-configuration'
import { logins } from './logins'
import { people } from './people'
import { reservations } from './reservations'
import { singleSignOn } from './single-sign-on'
import { userDevices } from './user-devices'
import { userGroups } from './user-groups'
import { serviceMenus, workplaceServices } from './workplace-services'

/** All that Pellandry has, with times around today: lists of records, and settings. */
export const organisation = {
  account,
  accountTexts,
  analyticsEvents,
  contentFeedConfiguration,
  deviceGroups,
  devices,
  launches,
  locations,
  loginConfiguration,
  logins,
  newAccount,
  people,
  reservations,
  serviceMenus,
  singleSignOn,
  userDevices,
  userGroups,
  workplaceServices,
}

export type Organisation = typeof organisation
