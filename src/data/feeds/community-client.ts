import { address, type Address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { addressOfPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Community, CommunityMember, CommunityWidget } from './community'

/** Who belongs to a community may write there, and read a private one. */
export const communityClient = {
  /** In a language, such as "de", where it has a version in that. */
  getCommunity: (id: string, { preferredLanguage }: { preferredLanguage?: string } = {}): Task<Community> =>
    sendHttpRequest({
      url: withQuery(
        address`${base()}/communities/${id}`,
        criteriaHelper.createQueryParamsURL({ preferredVariation: preferredLanguage }),
      ),
    }),

  /** Also those who are invited, unless the criteria filter by "status". */
  getCommunityMembers: (id: string, criteria: Criteria): Task<ListPage<CommunityMember>> =>
    readPage<CommunityMember>(
      address`${base()}/communities/${id}/members`,
      criteriaHelper.withFilters(criteria, {
        status: criteriaHelper.getFilterValue(criteria, 'status', 'Invited,Joined'),
      }),
    ),

  /** Where `getWidgets` reads, for `askAhead`. */
  addressOfWidgets: (id: string, criteria: Criteria): Address =>
    addressOfPage(address`${base()}/communities/${id}/widgets`, criteria),
  getWidgets: (id: string, criteria: Criteria): Task<ListPage<CommunityWidget>> =>
    readPage<CommunityWidget>(address`${base()}/communities/${id}/widgets`, criteria),

  join: (communityId: string): Task<void> => send(communityId, 'join'),
  leave: (communityId: string): Task<void> => send(communityId, 'unjoin'),
}

const send = (id: string, change: 'join' | 'unjoin') =>
  sendHttpRequest({
    url: address`${base()}/communities/${id}/${change}`,
    method: 'POST',
  }).map(() => {})

const base = configurationService.getCommunityUrl
