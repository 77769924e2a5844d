import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { languagesHelper, type Language } from '~/platform/texts/languages-helper'
import type {
  CommunityPermission,
  ContentFeedChanges,
  ContentFeedConfiguration,
  FeedConfiguration,
  FeedConfigurationChanges,
  ServerContentFeedConfiguration,
} from './feed-configuration'
import { contentFeed } from './feed-addresses'

/** What the organisation has settled about posts, and what holds in a single feed. */
export const feedConfigurationClient = {
  /** Where nobody set who may do something with communities, publishers may. */
  getConfiguration: (): Task<ContentFeedConfiguration> =>
    sendHttpRequest<ServerContentFeedConfiguration>({ url: address`${contentFeed()}/configurations` }).map(
      ({ community, ...configuration }) => ({
        ...configuration,
        community: {
          ...community,
          createPermission: readPermission(community?.createPermission),
          privacyPermission: readPermission(community?.privacyPermission),
          membershipPermission: readPermission(community?.membershipPermission),
        },
      }),
    ),

  /** Answers the whole configuration, as the server keeps it. */
  updateConfiguration: (changes: ContentFeedChanges): Task<ServerContentFeedConfiguration> =>
    sendHttpRequest({ url: address`${contentFeed()}/configurations`, method: 'PATCH', data: changes }),

  getFeedConfiguration: (feedId: string): Task<FeedConfiguration> =>
    sendHttpRequest({ url: address`${contentFeed()}/feeds/${feedId}/configuration` }),

  updateFeedConfiguration: (feedId: string, changes: FeedConfigurationChanges): Task<FeedConfiguration> =>
    sendHttpRequest({
      url: address`${contentFeed()}/feeds/${feedId}/configuration`,
      method: 'PATCH',
      data: changes,
    }),

  /** Into which posts may be translated: those that the organisation has chosen, or all that we know. */
  getEnabledLanguages: (translated = false): Task<Language[]> =>
    feedConfigurationClient.getConfiguration().map(({ translationLanguageKeys: codes }) => {
      if (!codes?.length) return languagesHelper.getSupportedLanguages(translated)
      return codes
        .flatMap((code) => languagesHelper.getLanguageByKey(languagesHelper.mapLanguageCode(code), translated) ?? [])
        .toSorted((one, other) => (one.value < other.value ? -1 : 1))
        .map(({ value, label }) => ({ value: value.toLowerCase(), label }))
    }),
}

const readPermission = (sent: Partial<CommunityPermission> = { minimumRole: 'Publisher' }): CommunityPermission => ({
  minimumRole: '',
  users: [],
  ...sent,
})
