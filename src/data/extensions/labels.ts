/** An extension's name as it stands in addresses: the router leaves it as it is, so that the two can be compared. */
export const encodeUrlNameParam = (name: string): string => name.trim().replaceAll(/[^\p{L}\p{N}]+/gu, '-')

/** Whether an address means the entry of this name. People type addresses in small letters. */
export const isNamedInUrl = (name: string, urlName: unknown): boolean =>
  encodeUrlNameParam(name).toLowerCase() === String(urlName).toLowerCase()

/** The icon of an extension, by its id or a service's name, or of a menu group, by its path. Active entries are filled. */
export const extensionIcon = (id: string, isActive = false): string =>
  `icon-menu-${icons[id.toLowerCase()] ?? 'generic'}-${isActive ? 'filled' : 'line'}`

const icons: Readonly<Record<string, string>> = {
  admin: 'settings',
  alerts: 'alerts',
  analytics: 'analytics',
  appconfig: 'apps',
  appconfiguration: 'apps',
  appsettings: 'settings',
  audiences: 'audiences',
  broadcasts: 'alerts',
  browse: 'home',
  channels: 'channels',
  collab: 'integration',
  dashboard: 'home',
  devicerecovery: 'devices',
  devices: 'devices',
  devicesettings: 'settings',
  devicetasks: 'devices',
  integrations: 'integration',
  library: 'library',
  maps: 'mapzones',
  newdeviceslocations: 'mapzones',
  newlibrary: 'library',
  newuser: 'users',
  pages: 'pages',
  posts: 'usercontent',
  reports: 'analytics',
  reservations: 'reservations',
  reservationservices: 'services',
  spaces: 'spaces',
  system: 'settings',
  users: 'users',
  visitors: 'visitors',
}
