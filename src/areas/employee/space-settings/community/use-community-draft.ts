import type { Community, CommunityChanges } from '~/data/feeds/community'
import { communityApiService } from '~/data/feeds/community-api-service'
import { usePatchCommunity } from '~/parts/communities/community-queries'
import { type SpaceForm, useSpaceDraft } from '../space-draft'

/** What a tab changes of a community. */
export function useCommunityDraft<Model extends object>(
  community: Community,
  form: SpaceForm<Community, Model, CommunityChanges>,
) {
  const { mutateAsync } = usePatchCommunity()
  const communityId = community.id
  return useSpaceDraft(community, form, {
    readAgain: () => communityApiService.getCommunity(communityId),
    save: (changes) => mutateAsync({ communityId, community: changes }),
  })
}
