import { useQuery } from '@tanstack/react-query'
import { Check } from 'lucide-react'
import { communityApiService } from '~/data/feeds/community-api-service'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import { useAction } from '~/parts/posts/cache/actions'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { isGone } from '~/platform/requests/request-service'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'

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
      <Button
        {...look}
        category={category}
        icon={Check}
        loading={isPending && isComing}
        disabled={isPending && !isComing}
        onClick={() => mutate(true)}
      >
        {t('EMPLOYEEAPP.COMMUNITY.INVITATION.ACCEPT', 'Accept')}
      </Button>
      <Button
        {...look}
        category={category === 'onDeep' ? 'overlay' : 'blind'}
        loading={isPending && !isComing}
        disabled={isPending && isComing}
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

/** The signed-in person's, as long as it is `enabled`: whoever has come needs none any more. */
export function useMyInvitation(communityId: string, enabled: boolean) {
  const { data, isLoading } = useQuery({
    queryKey: ['communityInvitation', communityId],
    // Query caches take nothing for a failure.
    queryFn: ({ signal }) =>
      cancelledBy(signal, communityApiService.getMyInvitation(communityId)).map((invitation) => invitation ?? null),
    enabled,
  })
  return { isLoading, invitation: (enabled && data) || undefined }
}

export const youAreInvited = () => t('EMPLOYEEAPP.COMMUNITY.INVITATION.TITLE', 'You are invited')
