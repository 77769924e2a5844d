import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'

export interface Community {
  /** The same as its feed's. */
  id: string
  name: string
  /** Only members see what stands in a "Private" one. */
  privacyType?: string
  /** The signed-in person's: "Owner" for whoever runs it, and whether they belong to it. */
  membershipRole?: string
  membershipStatus?: string
}

export interface CommunityMember {
  userId: string
  name?: string
  email?: string
  /** "Invited" or "Joined". */
  status?: string
}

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

  getCommunityMembers: (id: string, criteria: Criteria): Task<ListPage<CommunityMember>> =>
    readPage(
      address`${base()}/communities/${id}/members`,
      criteriaHelper.withFilters(criteria, { status: 'Invited,Joined' }),
      (member: CommunityMember) => member,
    ),

  join: (communityId: string): Task<void> => send(communityId, 'join'),
  leave: (communityId: string): Task<void> => send(communityId, 'unjoin'),
}

const send = (id: string, change: 'join' | 'unjoin') =>
  sendHttpRequest({
    url: address`${base()}/communities/${id}/${change}`,
    method: 'POST',
  }).map(() => {})

const base = configurationService.getCommunityUrl
