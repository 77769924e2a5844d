/*
 * Answers which descriptions of the API there are and where they lie. The list is written down
 * here and nothing is fetched for it. A caller joins the `url` of an item with the origin in
 * `apiUrlInfo` to reach the document itself.
 */
import { configurationService } from '~/platform/requests/configuration-service'
import { getUrlInfo, type UrlInfo } from '~/platform/router/url-info'
import { t } from '~/platform/texts/texts'

/** What a service says about its API, for programs to read. */
export interface ApiDocument {
  /** Its path, at the API's origin. */
  url: string
  name: string
}

interface ApiDocuments {
  /** Where the API is. */
  apiUrlInfo: UrlInfo
  items: ApiDocument[]
  size: number
}

export const apiDocService = {
  async getDocs(): Promise<ApiDocuments> {
    const items = listDocuments()
    return { apiUrlInfo: getUrlInfo(configurationService.getApiUrl()), items, size: items.length }
  },
}

/**
 * Put together at each call, so names are looked up through `t` when they are asked for, not once
 * at loading. `powerAutomateService` takes `url` as the value of a choice, so no two may be alike.
 */
const listDocuments = (): ApiDocument[] => [
  { url: '/api/v3/authorization/openapi', name: t('API_DOCS.AUTHORIZATION', 'Authorization Service') },
  { url: '/api/v3/users/openapi', name: t('API_DOCS.USERS', 'User Service') },
  { url: '/api/v3/reservation/openapi', name: t('API_DOCS.RESERVATION', 'Reservation Service') },
  { url: '/api/v3/channeldirectory/openapi', name: t('API_DOCS.CHANNELS', 'Channel Directory Service (BETA)') },
  { url: '/api/v3/channelplaylist/openapi', name: t('API_DOCS.PLAYLISTS', 'Playlist Channel Service (BETA)') },
  { url: '/api/v3/livechannel/openapi', name: t('API_DOCS.LIVE', 'Live Channel Service (BETA)') },
  { url: '/api/v3/signschannel/openapi', name: t('API_DOCS.ADVANCED', 'Advanced Channel Service (BETA)') },
  { url: '/api/v3/contentfeed/openapi', name: t('API_DOCS.FEED', 'Content Feed Service (BETA)') },
  { url: '/api/v3/libraries/openapi', name: t('API_DOCS.LIBRARIES', 'Libraries Service (BETA)') },
]
