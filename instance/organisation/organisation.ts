import { account, newAccount } from './account'
import { accountTexts } from './account-texts'
import { analyticsEvents } from './analytics-events'
import { approvalRequests } from './approval-requests'
import { articles } from './articles'
import { channelGroups, channels } from './channels'
import { contentFeedConfiguration } from './content-feed-configuration'
import { deviceGroups, devices, integrationSessions } from './devices'
import { launches } from './launches'
import { cardTemplates, contents, folders, libraries, librarySettings } from './library'
import { locations } from './locations'
import { loginConfiguration } from './login-configuration'
import { logins } from './logins'
import { notifications, passports } from './notifications'
import { people } from './people'
import { posts } from './posts'
import { reservations } from './reservations'
import { singleSignOn } from './single-sign-on'
import { userAttributes } from './user-attributes'
import { userDevices } from './user-devices'
import { userGroups } from './user-groups'
import { menuCategories, menuItems, serviceMenus, serviceOrders, workplaceServices } from './workplace-services'
import { workspaces } from './workspaces'

/** All that Pellandry has, with times around today: lists of records, and settings. */
export const organisation = {
  account,
  accountTexts,
  analyticsEvents,
  approvalRequests,
  articles,
  cardTemplates,
  channelGroups,
  channels,
  contentFeedConfiguration,
  contents,
  deviceGroups,
  devices,
  folders,
  integrationSessions,
  launches,
  libraries,
  librarySettings,
  locations,
  loginConfiguration,
  logins,
  menuCategories,
  menuItems,
  newAccount,
  notifications,
  passports,
  people,
  posts,
  reservations,
  serviceMenus,
  serviceOrders,
  singleSignOn,
  userAttributes,
  userDevices,
  userGroups,
  workplaceServices,
  workspaces,
}

export type Organisation = typeof organisation
