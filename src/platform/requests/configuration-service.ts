import { __env } from '~/platform/environment'
import type { BaseAddress } from './address'
import { apiPath, identityPath, serviceSegments } from './service-segments'

interface Addresses {
  serverUrl: string
  apiUrl: string
  instanceUrl: string
  discoveryUrl: string
  docsUrl: string
  supportUrl: string
  pwaUrl: string
  scimUrl: string
  websiteUrl: string
}

let addresses = readAddresses()

const service = (segment: keyof typeof serviceSegments) => () =>
  `${addresses.apiUrl}${serviceSegments[segment]}` as BaseAddress
const fixed = (read: () => string) => () => read() as BaseAddress

/** The base address of everything the client talks to, without a "/" at the end unless said. */
export const configurationService = {
  /** Reads the environment record again. */
  refreshUrls(): void {
    addresses = readAddresses()
  },

  /** Whether an address belongs to the organisation's server. Only there do credentials go. */
  isOurs: (url: string): boolean =>
    [addresses.serverUrl, addresses.instanceUrl, window.location.origin].some(
      (origin) => new URL(origin).origin === new URL(url, window.location.href).origin,
    ),

  getCurrentBaseUrl: fixed(() => window.location.origin),
  getInstanceBaseUrl: fixed(() => addresses.instanceUrl),
  getBaseUrl: fixed(() => new URL(addresses.serverUrl).origin),
  /** The client's own page, ending in "#!/". */
  getConsoleBaseUrl: fixed(() => `${window.location.origin}${window.location.pathname}#!/`),
  /** The API base, ending in "/". */
  getApiUrl: fixed(() => addresses.apiUrl),
  /** The same at another organisation's server, for people who are signed in there too. */
  getApiUrlAt: (server: string): BaseAddress => `${server}${apiPath}` as BaseAddress,
  getIdentityUrl: fixed(() => `${addresses.instanceUrl}${identityPath}`),
  getLibraryExtensionBaseUrl: fixed(() => addresses.instanceUrl),
  getSharedPublicChannelLinkBaseUrl: fixed(() => `${addresses.instanceUrl}/publicchannel`),
  getPWAUrl: fixed(() => addresses.pwaUrl),
  getSupportUrl: fixed(() => addresses.supportUrl),
  getDiscoveryUrl: fixed(() => addresses.discoveryUrl),
  getKnowledgeCenterUrl: fixed(() => addresses.docsUrl),
  getScimUrl: fixed(() => addresses.scimUrl),
  /** Empty where there is none. */
  getWebsiteUrl: fixed(() => addresses.websiteUrl),
  getVersion: (): string => __env.version ?? '',
  getInstanceProtocol: (): string => new URL(addresses.instanceUrl).protocol.replace(':', ''),

  getAccountUrl: service('account'),
  getActiveBroadcastsUrl: service('activeBroadcasts'),
  getAncillaryServiceUrl: service('ancillary'),
  getAppLinksUrl: service('appLinks'),
  getAppPublishingTargetsUrl: service('appPublishingTargets'),
  getApprovalServiceUrl: service('approval'),
  getAuthenticationUrl: service('authentication'),
  getAuthorizationBaseUrl: service('authorization'),
  getBroadcastConnectorsUrl: service('broadcastConnectors'),
  getBroadcastImportsUrl: service('broadcastImports'),
  getBroadcastsUrl: service('broadcasts'),
  getChannelDirectoryBaseUrl: service('channelDirectory'),
  getChannelImportUrl: service('channelImport'),
  getChannelPlaylistBaseUrl: service('channelPlaylist'),
  getCollabUrl: service('collab'),
  getCommunityUrl: service('community'),
  getContentConversionServiceUrl: service('contentConversion'),
  getContentFeedReportingUrl: service('contentFeedReporting'),
  getContentFeedUrl: service('contentFeed'),
  getContentIntelligenceServiceUrl: service('contentIntelligence'),
  getDeviceBaseUrl: service('device'),
  getDocumentServiceUrl: service('document'),
  getEnterpriseMessagingUrl: service('enterpriseMessaging'),
  getFeedConnectorUrl: service('feedConnector'),
  getLibraryBaseUrl: service('library'),
  getMapsUrl: service('maps'),
  getMentionServiceUrl: service('mention'),
  getNetworkBaseUrl: service('network'),
  getPageUrl: service('page'),
  getPassportUrl: service('passport'),
  getPostNotificationUrl: service('postNotification'),
  getPublishingDirectoryBaseUrl: service('publishingDirectory'),
  getReactionServiceUrl: service('reaction'),
  getReportingUrl: service('reporting'),
  getReservationIotUrl: service('reservationIot'),
  getReservationUrl: service('reservation'),
  getSessionUrl: service('session'),
  getStoryUrl: service('story'),
  getThemeUrl: service('theme'),
  getTopicUrl: service('topic'),
  getTransactionUrl: service('transaction'),
  getUniversalSearchUrl: service('universalSearch'),
  getUserBaseUrl: service('user'),
  getUserNotificationUrl: service('userNotification'),
  getUserPostUrl: service('userPost'),
  getUserPreferenceUrl: service('userPreference'),
  getVisitorsUrl: service('visitors'),
  getWebPublishingUrl: service('webPublishing'),
  getWebexUrl: service('webex'),
  getWorkspaceUrl: service('workspace'),
}

function readAddresses(): Addresses {
  const serverUrl = __env.apiUrl || window.location.origin
  const instanceUrl = __env.instanceUrl || window.location.origin
  const pwaUrl = __env.pwaUrl ?? ''
  return {
    serverUrl,
    apiUrl: `${serverUrl}${apiPath}`,
    instanceUrl,
    discoveryUrl: __env.discoveryUrl ?? '',
    docsUrl: __env.docsUrl ?? '',
    supportUrl: __env.supportUrl ?? '',
    pwaUrl: pwaUrl.startsWith('/') ? `${instanceUrl}${pwaUrl}` : pwaUrl,
    scimUrl: __env.scimUrl ?? '',
    websiteUrl: __env.websiteUrl ?? '',
  }
}
