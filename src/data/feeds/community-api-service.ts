import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Community, CommunityChanges, CommunityInvitation, CommunityWidget, NewCommunity } from './community'
import { communityClient } from './community-client'
import type { PostTag } from './feed-contents-client'

/** Communities, for those who run them, and for whoever joins. Home pages have `communityClient`. */
export const communityApiService = {
  getCommunity: communityClient.getCommunity,
  getCommunities: (criteria?: Criteria): Task<ListPage<Community>> =>
    readPage<Community>(address`${base()}/communities`, criteria),
  createCommunity: (community: NewCommunity): Task<Community> => createCommunityOnce(community),
  patchCommunity: (id: string, changes: CommunityChanges): Task<Community> =>
    sendOnce({ url: address`${base()}/communities/${id}`, method: 'PATCH', data: changes }),
  deleteCommunity: (id: string): Task<true> =>
    deleteOnce(sendOnce({ url: address`${base()}/communities/${id}`, method: 'DELETE' }), () =>
      communityClient.getCommunity(id),
    ),

  getWidgets: communityClient.getWidgets,
  /** All of them, in their order. */
  saveWidgets: (id: string, widgets: readonly CommunityWidget[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/communities/${id}/widgets`, method: 'PUT', data: widgets }),

  getCommunityMembers: communityClient.getCommunityMembers,
  inviteUsers: (communityId: string, userIds: readonly string[]): Task<CommunityInvitation> =>
    sendOnce({ url: address`${base()}/communities/${communityId}/invitations`, method: 'POST', data: { userIds } }),
  deleteCommunityMember: (communityId: string, userId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/communities/${communityId}/members/${userId}`, method: 'DELETE' }),
  joinCommunity: communityClient.join,
  unjoinCommunity: communityClient.leave,

  getCommunityTags: (criteria?: Criteria): Task<ListPage<PostTag>> =>
    readPage<PostTag>(address`${base()}/tags`, criteria),

  /** Undefined for whoever has none. */
  getMyInvitation: (communityId: string): Task<CommunityInvitation | undefined> =>
    sendOnce<{ items?: CommunityInvitation[] }>({
      url: withQuery(
        address`${base()}/invitations/me`,
        criteriaHelper.createQueryParamsURL({ communityIds: communityId }),
      ),
    }).map(({ items }) => items?.[0]),
  acceptInvitation: (invitationId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/invitations/${invitationId}/accept`, method: 'POST' }),
  declineInvitation: (invitationId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/invitations/${invitationId}/decline`, method: 'POST' }),
}

const base = configurationService.getCommunityUrl

const createCommunityOnce = createOnce(
  (community: NewCommunity) =>
    sendOnce<Community>({ url: address`${base()}/communities`, method: 'POST', data: community }),
  async ({ name }, isNew) =>
    (await communityApiService.getCommunities({ limit: 10, sortBy: '-createdAt' })).items.find(
      (community) => community.name === name && isNew(community),
    ),
)
