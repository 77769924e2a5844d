import { account } from './account'
import { accountTexts } from './account-texts'
import { analyticsEvents } from './analytics-events'
import { contentFeedConfiguration } from './content-feed-configuration'
import { launches } from './launches'
import { locations } from './locations'
import { loginConfiguration } from './login-configuration'
import { logins } from './logins'
import { people } from './people'
import { reservations } from './reservations'
import { singleSignOn } from './single-sign-on'
import { userDevices } from './user-devices'
import { userGroups } from './user-groups'

/** All that Pellandry has, with times around today: lists of records, and settings. */
export const organisation = {
  account,
  accountTexts,
  analyticsEvents,
  contentFeedConfiguration,
  launches,
  locations,
  loginConfiguration,
  logins,
  people,
  reservations,
  singleSignOn,
  userDevices,
  userGroups,
}

export type Organisation = typeof organisation
