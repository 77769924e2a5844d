import { __env } from '~/platform/environment'
import { encodePathValue, type BaseAddress } from './address'
import { apiPath } from './api-path'

interface Addresses {
  serverUrl: string
  apiUrl: string
  instanceUrl: string
  docsUrl: string
  supportUrl: string
  pwaUrl: string
  scimUrl: string
  websiteUrl: string
}

let addresses = readAddresses()

/** A new service needs no more than its line below. */
const service = (segment: string) => () => `${addresses.apiUrl}${segment}` as BaseAddress
const fixed = (read: () => string) => () => read() as BaseAddress

/** The base address of everything the client talks to, without a "/" at the end unless said. */
export const configurationService = {
  /** Reads the environment record again. */
  refreshUrls(): void {
    addresses = readAddresses()
  },

  /** Whether an address belongs to the organisation's server. Only there do credentials go. */
  isOurs: (url: string): boolean =>
    URL.canParse(url, window.location.href) &&
    [addresses.serverUrl, addresses.instanceUrl, window.location.origin].some(
      (origin) => new URL(origin).origin === new URL(url, window.location.href).origin,
    ),

  /** People are provisioned by a service that may lie elsewhere, and knows the same logins. */
  isScim: (url: string): boolean => addresses.scimUrl !== '' && url.startsWith(`${addresses.scimUrl}/`),

  getCurrentBaseUrl: fixed(() => window.location.origin),
  getInstanceBaseUrl: fixed(() => addresses.instanceUrl),
  /** With which links for others begin, unless the organisation has a domain of its own for them. */
  getBaseUrl: fixed(() => new URL(addresses.instanceUrl).origin),
  /** The client's own page, ending in "#!/". */
  getConsoleBaseUrl: fixed(() => `${window.location.origin}${window.location.pathname}#!/`),
  /** The API base, ending in "/". */
  getApiUrl: fixed(() => addresses.apiUrl),
  /** The same at another organisation's server, for people who are signed in there too. */
  getApiUrlAt: (server: string): BaseAddress => `${server}${apiPath}` as BaseAddress,
  /**
   * Where guests book through the code on a door, at the API that their link names: first the code's own address, then
   * that of their session.
   */
  getResourceLinkUrl(apiUrl: string | undefined, linkId: string, sessionId?: string): BaseAddress {
    const link = `${apiUrl ?? addresses.apiUrl}reservation/links/${encodePathValue(linkId)}`
    return (sessionId ? `${link}/sessions/${encodePathValue(sessionId)}` : link) as BaseAddress
  },
  getIdentityUrl: fixed(() => `${addresses.instanceUrl}/identity`),
  getLibraryExtensionBaseUrl: fixed(() => addresses.instanceUrl),
  getSharedPublicChannelLinkBaseUrl: fixed(() => `${addresses.instanceUrl}/sharedchannel`),
  getPWAUrl: fixed(() => addresses.pwaUrl),
  getSupportUrl: fixed(() => addresses.supportUrl),
  getKnowledgeCenterUrl: fixed(() => addresses.docsUrl),
  /** Empty where there is none. */
  getScimUrl: fixed(() => addresses.scimUrl),
  /** Empty where there is none. */
  getWebsiteUrl: fixed(() => addresses.websiteUrl),
  getVersion: (): string => __env.version ?? '',
  getInstanceProtocol: (): string => new URL(addresses.instanceUrl).protocol.replace(':', ''),

  getAccountUrl: service('account'),
  getActiveBroadcastsUrl: service('activebroadcasts'),
  getAnalyticsUrl: service('analytics'),
  getAncillaryServiceUrl: service('ancillary'),
  getAppLinksUrl: service('applinks'),
  getAppPublishingTargetsUrl: service('apppublishing'),
  getApprovalServiceUrl: service('approval'),
  getAudienceUrl: service('audience'),
  getAuthenticationUrl: service('authentication'),
  getAuthorizationBaseUrl: service('authorization'),
  getBroadcastConnectorsUrl: service('broadcastconnectors'),
  getBroadcastImportsUrl: service('broadcastimports'),
  getBroadcastsUrl: service('broadcasts'),
  getChannelDirectoryBaseUrl: service('channeldirectory'),
  getChannelImportUrl: service('channelimport'),
  getChannelPlaylistBaseUrl: service('channelplaylist'),
  getCollabUrl: service('collab'),
  getCommunityUrl: service('communityfeed'),
  getContentConversionServiceUrl: service('contentconversion'),
  getContentFeedReportingUrl: service('contentfeedreporting'),
  getContentFeedUrl: service('contentfeed'),
  getContentIntelligenceServiceUrl: service('contentintelligence'),
  getDeviceBaseUrl: service('devices'),
  getDocumentServiceUrl: service('document'),
  getEnterpriseMessagingUrl: service('enterprisemessaging'),
  getFeedConnectorUrl: service('feedconnector'),
  getLibraryBaseUrl: service('libraries'),
  getLiveChannelUrl: service('livechannel'),
  getMapsUrl: service('maps'),
  getMentionServiceUrl: service('mention'),
  getNetworkBaseUrl: service('networks'),
  getPageUrl: service('page'),
  getPassportUrl: service('passport'),
  getPollUrl: service('poll'),
  getPostNotificationUrl: service('postnotification'),
  getPraiseUrl: service('praise'),
  getPublicChannelUrl: service('publicchannel'),
  getPublishingDirectoryBaseUrl: service('publishingdirectory'),
  getReactionServiceUrl: service('reaction'),
  getReportingUrl: service('reporting'),
  getReservationIotUrl: service('reservationiot'),
  getReservationUrl: service('reservation'),
  getSessionUrl: service('session'),
  getSignsChannelUrl: service('signschannel'),
  getStoryUrl: service('story'),
  getThemeUrl: service('theme'),
  getTopicUrl: service('topicfeed'),
  getTransactionUrl: service('transaction'),
  getUniversalSearchUrl: service('universalsearch'),
  getUserBaseUrl: service('users'),
  getUserNotificationUrl: service('usernotification'),
  getUserPostUrl: service('userpost'),
  getUserPreferenceUrl: service('userpreference'),
  getVisitorsUrl: service('visitors'),
  getWebPublishingUrl: service('webpublishing'),
  getWebexUrl: service('webex'),
  getWebhookUrl: service('webhook'),
  getWorkspaceUrl: service('workspace'),
}

function readAddresses(): Addresses {
  const serverUrl = __env.apiUrl || window.location.origin
  const instanceUrl = __env.instanceUrl || window.location.origin
  /** With a leading "/" it is a path of the instance. */
  const complete = (url = '') => (url.startsWith('/') ? `${instanceUrl}${url}` : url)
  return {
    serverUrl,
    apiUrl: `${serverUrl}${apiPath}`,
    instanceUrl,
    docsUrl: __env.docsUrl ?? '',
    supportUrl: __env.supportUrl ?? '',
    pwaUrl: complete(__env.pwaUrl),
    scimUrl: complete(__env.scimUrl),
    websiteUrl: __env.websiteUrl ?? '',
  }
}
