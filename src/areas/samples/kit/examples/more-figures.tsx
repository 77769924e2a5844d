/*
 * Gathers figures about channels, reservations, content, devices and users in one dashboard. One
 * of the summaries is about a single channel, so a channel is loaded first and the dashboard is
 * drawn only after that. The dashboard then calls back with its date ranges and receives the
 * summaries and widgets to show.
 */
import { channelAnalyticsHelper } from '~/data/analytics/widgets/channel-analytics-helper'
import { contentAnalyticsHelper } from '~/data/analytics/widgets/content-analytics-helper'
import { deviceAnalyticsHelper } from '~/data/analytics/widgets/device-analytics-helper'
import { reservationsAnalyticsHelper } from '~/data/analytics/widgets/reservations-analytics-helper'
import { userAnalyticsHelper } from '~/data/analytics/widgets/user-analytics-helper'
import { channelService } from '~/data/channels/channel-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { DialogDashboard } from '~/parts/analytics/analytics-dashboard'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { KitExample } from '../kit-example'

export const example: KitExample = { group: 'Charts', title: 'Figures for other pages', Example: MoreFigures }

/** What can be counted, though no page shows it yet. Owners see the figures of their organisation. */
function MoreFigures() {
  // A single playlist channel is enough, as only its id is used.
  const { result, hasFailed, reload } = useLoaded(() =>
    channelService.getChannels(
      criteriaHelper.createCriteria({ limit: 1, filters: { type: RAZEnums.ChannelType.Playlist } }),
    ),
  )
  // Checked before the missing result: a failed load may have no result either, and in the other
  // order the page would stay blank instead of offering another try.
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (!result) return null
  // Undefined when the answer holds no channel. The optional channel?.id then passes undefined to
  // the breakdown, and the other figures are requested all the same.
  const [channel] = result.items
  // The chosen period arrives in two forms. The trends and the least active users take fullRange,
  // and the two visit widgets take groupRange. Calls without a range, such as getChannelSummary,
  // are made again with the same arguments when the period changes.
  return (
    <DialogDashboard
      onDateRangeChange={({ fullRange, groupRange }) => ({
        summaries: [
          channelAnalyticsHelper.getChannelVisitsTrend(fullRange),
          reservationsAnalyticsHelper.getBuildingReservationsTrend(fullRange),
          reservationsAnalyticsHelper.getWorkspaceReservationsTrend(fullRange),
          channelAnalyticsHelper.getChannelSummary(),
          channelAnalyticsHelper.getAllocationSummary(),
          channelAnalyticsHelper.getChannelContentBreakdownSummary(channel?.id),
          contentAnalyticsHelper.getContentSummary(),
          contentAnalyticsHelper.getLibrarySummary(),
          deviceAnalyticsHelper.getDeviceStatusSummary(),
          userAnalyticsHelper.getUserSummary(),
        ],
        widgets: [
          channelAnalyticsHelper.getUserVisits(groupRange),
          userAnalyticsHelper.getLeastActiveUsersWidget(fullRange),
          channelAnalyticsHelper.getUniqueUserVisits(groupRange),
        ],
      })}
    />
  )
}
