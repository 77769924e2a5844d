import { useQuery } from '@tanstack/react-query'
import type { Community, CommunityChanges, CommunityWidget } from '~/data/feeds/community'
import { communityApiService } from '~/data/feeds/community-api-service'
import { changeSpace } from '~/parts/feeds/space-changes'
import { type ActionOptions, useAction } from '~/parts/posts/cache/actions'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'

/** A community with its texts in English, as they are changed: what somebody reads in German would become its name. */
export const useCommunity = (communityId: string) =>
  useQuery(
    {
      queryKey: keyOf(communityId),
      queryFn: ({ signal }) => cancelledBy(signal, communityApiService.getCommunity(communityId)).map(withWidgets),
      enabled: communityId !== '',
    },
    ovQueryClient,
  )

interface CommunityPatch {
  communityId: string
  community: CommunityChanges
}

/** Changes what `community` says, and nothing else. Answers how it is now. */
export const usePatchCommunity = (given?: ActionOptions<CommunityPatch, Community>) =>
  useAction(
    ({ communityId: id, community: changes }: CommunityPatch) =>
      changeSpace<Community>({
        queryKey: keyOf(id),
        id,
        changes,
        send: () => communityApiService.patchCommunity(id, changes).map(withWidgets),
      }),
    given,
  )

interface WidgetPage {
  communityId: string
  start: number
  limit: number
}

/** What stands beside the posts of a community, and above them. */
export const useCommunityWidgets = ({ communityId, start, limit }: WidgetPage, { enabled = true } = {}) =>
  useQuery(
    {
      queryKey: ['communityWidgets', communityId, start, limit],
      queryFn: ({ signal }) =>
        cancelledBy(signal, communityApiService.getWidgets(communityId, { start, limit })).map((page) => ({
          ...page,
          items: page.items.map(fillWidget),
        })),
      enabled,
    },
    ovQueryClient,
  )

interface WidgetChange {
  communityId: string
  /** All of them. */
  widgets: readonly CommunityWidget[]
}

/** Answers how the community is now. */
export const useSaveCommunityWidgets = (given?: ActionOptions<WidgetChange, Community>) =>
  useAction(async ({ communityId: id, widgets }: WidgetChange) => {
    const community = await changeSpace<Community>({
      queryKey: keyOf(id),
      id,
      changes: {},
      send: async () => {
        await communityApiService.saveWidgets(id, widgets)
        return withWidgets(await communityApiService.getCommunity(id))
      },
    })
    await ovQueryClient.invalidateQueries({ queryKey: ['communityWidgets', id] })
    return community
  }, given)

const keyOf = (communityId: string) => ['community', communityId]

/** Widgets that nobody has arranged stand beside the posts, with their titles. */
const withWidgets = (community: Community): Community => ({ ...community, widgets: community.widgets?.map(fillWidget) })

const fillWidget = (widget: CommunityWidget): CommunityWidget => ({
  ...widget,
  columnIndex: widget.columnIndex || 2,
  isDisabled: (widget.type === 'Stats' && !hasInsights()) || widget.isDisabled,
  config: widget.config ?? {
    display: {
      title: { show: true },
      placement: { mobileHeight: 0, mobileColumnHeight: 0, smallColumnHeight: 0, largeColumnHeight: 0 },
    },
  },
})

const hasInsights = () => featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppAnalyticsSpacesInsights)
