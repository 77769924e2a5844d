/*
 * Gathers the records and settings of the modules beside it into one object. Importing it loads
 * them all, each after those it builds on: bookings need places and people, and approval requests
 * are cut from the end of the bookings. The lists are the very arrays that the modules export, not
 * copies, so a record added through this object also shows up for whoever imports the list
 * directly. A module that is gathered here shouldn't import this object in turn, or it could run
 * before the object exists; a type import, as in `neighbours`, does no harm.
 */
import { account, newAccount } from './account'
import { accountTexts } from './account-texts'
import { analyticsEvents } from './analytics-events'
import { appLinkCategories, appLinks } from './app-links'
import { approvalRequests } from './approval-requests'
import { articles } from './articles'
import { broadcasts } from './broadcasts'
import { channelGroups, channels } from './channels'
import { contentFeedConfiguration } from './content-feed-configuration'
import { deviceGroups, devices, integrationSessions } from './devices'
import { feeds } from './feeds'
import { floors } from './floors'
import { homepages } from './homepages'
import { launches } from './launches'
import { cardTemplates, contents, folders, libraries, librarySettings } from './library'
import { locations } from './locations'
import { loginConfiguration } from './login-configuration'
import { logins } from './logins'
import { mentions } from './mentions'
import { notifications, passports } from './notifications'
import { people } from './people'
import { concierges, places, reservationConfiguration } from './places'
import { attendances, bookmarks, comments, narrations, pins, postReports, reactions } from './post-responses'
import { posts } from './posts'
import { reservations } from './reservations'
import { connectionGroups, recentSearches, searchSources } from './searches'
import { sectionMenu } from './section-menus'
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
  appLinkCategories,
  appLinks,
  approvalRequests,
  articles,
  attendances,
  bookmarks,
  broadcasts,
  cardTemplates,
  channelGroups,
  channels,
  comments,
  concierges,
  connectionGroups,
  contentFeedConfiguration,
  contents,
  deviceGroups,
  devices,
  feeds,
  floors,
  folders,
  homepages,
  integrationSessions,
  launches,
  libraries,
  librarySettings,
  locations,
  loginConfiguration,
  logins,
  mentions,
  menuCategories,
  menuItems,
  narrations,
  newAccount,
  notifications,
  passports,
  people,
  pins,
  places,
  postReports,
  posts,
  reactions,
  recentSearches,
  reservationConfiguration,
  reservations,
  searchSources,
  sectionMenu,
  serviceMenus,
  serviceOrders,
  singleSignOn,
  userAttributes,
  userDevices,
  userGroups,
  workplaceServices,
  workspaces,
}

/**
 * Taken from the object, so a list that is added above joins the type by itself. That is also why
 * lists that start empty, such as `logins`, state their type where they are made.
 */
export type Organisation = typeof organisation
