import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { StateName } from '~/platform/router/states'
import type { Extension } from './extension'

const ids = RAZEnums.Extension

/**
 * The client's own extensions. Each is made anew for the signed-in person, since `show` depends on their rights in the
 * current location.
 */
export const builtInExtensions = {
  initDashboardExt: () => ({
    ...area(ids.Dashboard, 'Dashboard', 'dashboard'),
    position: 0,
    show: !permissionHelper.isBasicUser(),
  }),
  initChannelsExt: () => ({ ...area(ids.Channels, 'Channels', 'channels'), show: !permissionHelper.isBasicUser() }),
  initIntegrationsExt: () => ({
    ...area(ids.Integrations, 'Integrations', 'integrations'),
    path: 'Admin',
    show: !permissionHelper.isBasicUser(),
  }),
  initAppDownloads: () => ({
    ...area(ids.Downloads, 'Downloads', 'devices.settingsNew.appdownloads', 'devices/settings/appdownloads'),
    path: 'System',
    show: permissionHelper.isNetworkAdmin(),
  }),
  initDeviceSettingsExt: () => ({
    ...area(ids.DeviceSettings, 'Display Settings', 'devices.settings', 'devices/devicesettings'),
    ...(hasModernDevices() ? { parentId: ids.NewDevices } : { path: 'Admin' }),
    show: permissionHelper.isAccountOwner(),
  }),
  initDevicesExt: () => ({
    ...area(ids.NewDevices, 'Displays', 'devices'),
    position: 2,
    show: permissionHelper.isNetworkAdmin(),
  }),
  initAppConfigExt: () => ({
    ...area('appconfig', 'App Config', 'appconfig'),
    path: 'Admin',
    show: permissionHelper.isNetworkAdmin() || permissionHelper.isChannelManagerAdmin(),
  }),
  initAnalyticsExt: () => ({
    ...area(ids.Analytics, 'Analytics', 'analytics'),
    icon: 'icon-ppt-filled',
    show: permissionHelper.isAccountOwner() || permissionHelper.isNetworkAdmin(),
  }),
  initNewLibraryExt: () => ({
    ...area(ids.NewLibrary, 'Library', 'clm', 'library'),
    icon: 'icon-content-library',
    show: permissionHelper.hasLibraryAccess(),
  }),
  initPostsExt: () => ({
    ...area(ids.Posts, 'Posts', 'posts'),
    icon: 'icon-menu-usercontent-line',
    show: looksAfterPosts(),
    search: true,
  }),
  initAudiencesExt: () => ({
    ...area(ids.Audiences, 'Audiences', 'audiences'),
    category: 'Communication',
    icon: 'icon-menu-audiences-line',
    show: permissionHelper.isAccountOwner() || permissionHelper.isChannelManagerAdmin(),
    search: true,
  }),
  initNewUserExt: () => ({
    ...area(ids.NewUsers, 'Users', 'users'),
    icon: 'icon-users',
    show: permissionHelper.isNetworkAdmin(),
  }),
  initReservationExt: () => ({
    ...area(ids.Reservations, 'Reservations', 'reservations'),
    position: 2,
    icon: 'icon-calendar',
    show: permissionHelper.isNetworkAdmin(),
  }),
  initReservationServicesExt: () => ({
    ...area(ids.ReservationServices, 'Services', 'reservationServices', 'reservationservices'),
    position: 1,
    icon: 'icon-menu-services-line',
    show: permissionHelper.isLocationAdmin() || permissionHelper.isAccountOwner(),
  }),
  initVisitorsExt: () => ({
    ...area(ids.Visitors, 'Visitors', 'visitors'),
    position: 3,
    icon: 'icon-menu-visitors-filled',
    show: permissionHelper.isNetworkAdmin(),
  }),
  initBroadcastsExt: () => ({
    ...area(ids.Broadcasts, 'Broadcasts', 'broadcasts'),
    position: 3,
    category: 'Communication',
    icon: 'icon-menu-alerts-line',
    show: permissionHelper.isBroadcastEditor() || permissionHelper.isNetworkAdmin(),
  }),
  initPagesExt: () => ({
    ...area(ids.Pages, hasCommunities() ? 'Pages' : 'Topics', 'pages', 'topics'),
    position: 2,
    icon: 'icon-menu-pages-line',
    quickLaunch: false,
    show: looksAfterPosts(),
  }),
  initSpacesExt: () => ({
    ...area(ids.Spaces, 'Spaces', 'spaces'),
    position: 2,
    icon: 'icon-menu-pages-line',
    quickLaunch: false,
    show: looksAfterPosts() && hasCommunities(),
  }),
  initMapsExt: () => ({
    ...area(ids.Maps, 'Locations', 'map', 'locations'),
    icon: 'icon-geo',
    show: permissionHelper.isNetworkAdmin(),
  }),

  // Never in the menu: opened from elsewhere, or by address.
  initBrowseModule: () => ({
    ...area(ids.Browse, 'Employee App', 'browse'),
    ...hiddenAlone,
    position: 100,
    search: true,
  }),
  initSamplesLayout: () => ({ ...area('samples', 'samples', 'samplelayouts'), show: false }),
  initProfileModule: () => ({ ...area('profile', 'Profile', 'profile'), show: false }),
  initChannelLibraryModule: () => ({ ...area('raz', 'Channel library', 'raz'), show: false }),
  initErrorModule: () => ({ ...area('error', 'Error', 'error'), show: false, showFooter: true }),
  initCollabExt: () => ({ ...area('collab', 'Business Apps', 'clb', 'collab'), path: 'Admin', show: false }),
  initDiagnosticsModule: () => ({ ...area('diagnostics', 'Diagnostics', 'diagnostics'), show: false }),
  initNetworkModule: () => ({ ...area('network', 'Network', 'network'), show: false }),
  initInformationModule: () => ({ ...area('information', 'Information', 'information'), ...hiddenAlone }),
  initDownloadModule: () => ({ ...area('download', 'Download', 'download'), ...hiddenAlone }),
  initPluginsModule: () => ({ ...area('plugins', 'Plugins', 'plugins'), ...hiddenAlone, position: 100 }),
  initPrintModule: () => ({ ...area('print', 'Print', 'print'), ...hiddenAlone, position: 100 }),
  initGuestsModule: () => ({ ...area('guests', 'Guests', 'guests'), ...hiddenAlone, position: 30 }),
  initSetupModule: () => ({ ...area('setup', 'Setup', 'setup'), ...hiddenAlone, showFooter: false }),
  initLogoutModule: () => ({ ...area('logout', 'Logout', 'logout'), show: false, sidebar: false }),
} satisfies Record<string, () => Extension>

/** Pages of the server that only some accounts still use: the person's own extensions name them. */
export const legacyExtensions = {
  initDeviceLocations: () => ({
    id: ids.NewDevicesLocations,
    name: 'Display Locations',
    type: 'ext-legacy',
    state: 'ext',
    extensionURL: '/app/network-summary.aspx',
    parentId: ids.NewDevices,
    position: 2,
    show: permissionHelper.isNetworkAdmin(),
  }),
  initLegacyLibraryExt: () => ({
    id: ids.Library,
    name: 'Library (Legacy)',
    type: 'ext-legacy',
    state: 'ext',
    extensionURL: '/library/token/index',
    icon: 'icon-content-library',
    show: permissionHelper.hasLibraryAccess(),
  }),
} satisfies Record<string, () => Extension>

/** Servers and stored links know these too. They have no page, so they never show. */
type StateWithoutPage = 'setup' | 'devices.settingsNew.appdownloads'

const area = (id: string, name: string, state: StateName | StateWithoutPage, path: string = state) => ({
  id,
  name,
  type: 'ext-new' as const,
  state,
  extensionURL: `/console/#!/${path}`,
})

/** Pages that fill the window. */
const hiddenAlone = { show: false, sidebar: false, navbar: false, search: false, searchFilter: false }

export const hasModernDevices = (): boolean =>
  featureService.isFeatureOn(PlatformEnums.Features.DevicesModernization) &&
  !featureService.isFeatureOn(PlatformEnums.Features.DevicesLegacy)

/** Whoever only writes into a library has nothing to do there. */
const looksAfterPosts = () =>
  permissionHelper.isTopicEditor() ||
  permissionHelper.isChannelManagerAdmin() ||
  permissionHelper.isCommunityModerator()

/** Without them there are no spaces, and topics are found beside the pages. */
export const hasCommunities = (): boolean => featureService.isFeatureOn(PlatformEnums.Features.EmployeeAppCommunities)
