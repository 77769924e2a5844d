import { useQuery } from '@tanstack/react-query'
import { mentionApiService } from '~/data/mentions/mention-api-service'
import { cancelledBy } from '~/parts/screens/api-client'

const fiveMinutes = 5 * 60_000

/** Whether a mention leads anywhere, and where. Ask only for those in sight. */
export const useBasicResource = (mentionId: string, enabled: boolean) =>
  useQuery({
    queryKey: ['basicResource', mentionId],
    queryFn: ({ signal }) =>
      cancelledBy(
        signal,
        mentionApiService.getMention(mentionId).map(({ resource }) => ({
          id: resource?.id ?? '',
          isDeleted: resource?.isDeleted ?? false,
          currentUserHasAccess: resource?.currentUserHasAccess ?? false,
          spaceType: resource?.metadata?.subType ?? '',
          isPublished: resource?.metadata?.publishStatus === 'Published',
        })),
      ),
    enabled: enabled && mentionId !== '',
    staleTime: fiveMinutes,
  })

/** All that the small card of a mention shows. Following and joining change it: see `following.ts`. */
export const useMention = (mentionId: string, isWanted: boolean) =>
  useQuery({
    queryKey: ['mention', mentionId],
    queryFn: ({ signal }) => cancelledBy(signal, mentionApiService.getMentionedRecord(mentionId)),
    enabled: isWanted && mentionId !== '',
  })
