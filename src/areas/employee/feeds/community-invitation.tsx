import { useQuery } from '@tanstack/react-query'
import { Check } from 'lucide-react'
import { communityApiService } from '~/data/feeds/community-api-service'
import type { Feed } from '~/data/feeds/feed'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import { JoinButton } from '~/parts/feeds/follow-button'
import { useAction } from '~/parts/posts/cache/actions'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { isGone } from '~/platform/requests/request-service'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'

/** Joins the community, or answers its invitation. */
export function JoinOrAnswer({ feed }: { feed: Feed }) {
  const isMember = feed.membershipStatus?.toLowerCase() === 'joined'
  const { data: invitation } = useMyInvitation(feed.id, !isMember)
  return invitation && !isMember ? (
    <InvitationAnswers communityId={feed.id} invitationId={invitation.id} category="onDeep" />
  ) : (
    <JoinButton feed={feed} category="onDeep" />
  )
}

interface AnswerProps extends Pick<ButtonProps, 'size' | 'category' | 'fullWidth'> {
  communityId: string
  invitationId: string
}

export function InvitationAnswers({ communityId, invitationId, category, ...look }: AnswerProps) {
  const {
    mutate,
    isPending,
    variables: isComing,
  } = useAction((isComing: boolean) => answer(communityId, invitationId, isComing))
  return (
    <>
      <Button {...look} category={category} icon={Check} loading={isPending && isComing} onClick={() => mutate(true)}>
        {t('EMPLOYEEAPP.COMMUNITY.INVITATION.ACCEPT', 'Accept')}
      </Button>
      <Button
        {...look}
        category={category === 'onDeep' ? 'overlay' : 'blind'}
        loading={isPending && !isComing}
        onClick={() => mutate(false)}
      >
        {t('COMMON.ACTIONS.DECLINE', 'Decline')}
      </Button>
    </>
  )
}

async function answer(communityId: string, invitationId: string, isComing: boolean): Promise<void> {
  try {
    if (isComing) await communityApiService.acceptInvitation(invitationId)
    else await communityApiService.declineInvitation(invitationId)
  } catch (failure) {
    // An invitation that is gone was answered before, or taken back: the community itself shows which.
    if (!isGone(failure)) return tellFailure(failure)
  }
  // Whoever comes in sees something else of everything that is there.
  await ovQueryClient.invalidateQueries({ predicate: ({ queryKey }) => queryKey.includes(communityId) })
}

/** Null for whoever has none. */
export const useMyInvitation = (communityId: string, enabled: boolean) =>
  useQuery({
    queryKey: ['communityInvitation', communityId],
    queryFn: ({ signal }) =>
      cancelledBy(signal, communityApiService.getMyInvitation(communityId)).map((invitation) => invitation ?? null),
    enabled,
  })
