import { isOn } from '~/data/channels/channel-helper'
import type { Resource } from '~/data/reservations/places/resource'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import type { DashboardDateRange } from '~/platform/time/periods'
import { withWidth } from './analytics-widget'
import { appsAnalyticsHelper } from './widgets/apps-analytics-helper'
import { broadcastAnalyticsHelper } from './widgets/broadcast-analytics-helper'
import { channelAnalyticsHelper } from './widgets/channel-analytics-helper'
import { contentAnalyticsHelper } from './widgets/content-analytics-helper'
import { deviceAnalyticsHelper } from './widgets/device-analytics-helper'
import { reservationsAnalyticsHelper } from './widgets/reservations-analytics-helper'
import { userAnalyticsHelper } from './widgets/user-analytics-helper'
import { visitorsAnalyticsHelper } from './widgets/visitors-analytics-helper'

/** What each dashboard shows of some days: figures, and the cards below them. Some can be limited to a place. */
export const dashboards = {
  content: ({ fullRange, groupRange }: DashboardDateRange) => ({
    summaries: [
      contentAnalyticsHelper.getContentContributorsTrend(fullRange),
      contentAnalyticsHelper.getContentCreationTrend(fullRange),
    ],
    widgets: [
      contentAnalyticsHelper.getMostActiveAuthorWidget(fullRange),
      contentAnalyticsHelper.getContentCreationByPeriodWidget(groupRange),
      contentAnalyticsHelper.getContentCreationByTypeWidget(fullRange),
      contentAnalyticsHelper.getCardCreationByTemplateWidget(fullRange),
      contentAnalyticsHelper.getCardCreationByTemplateTypeWidget(fullRange),
    ],
  }),

  channels: ({ fullRange, groupRange }: DashboardDateRange) => ({
    summaries: [
      channelAnalyticsHelper.getChannelContributorsTrend(fullRange),
      channelAnalyticsHelper.getChannelUpdatesTrend(fullRange),
      channelAnalyticsHelper.getContentAllocationTrend(fullRange),
    ],
    widgets: [
      channelAnalyticsHelper.getMostActiveContributorsWidget(fullRange),
      channelAnalyticsHelper.getMostActiveChannelsWidget(fullRange),
      channelAnalyticsHelper.getLeastActiveChannelsWidget(fullRange),
      channelAnalyticsHelper.getContentAllocationByPeriodWidget(groupRange),
      channelAnalyticsHelper.getContentAllocationByTypeWidget(fullRange),
      channelAnalyticsHelper.getCardAllocationByCardTemplateWidget(fullRange),
      channelAnalyticsHelper.getCardAllocationByCardTemplateTypeWidget(fullRange),
      channelAnalyticsHelper.getApprovalWidget(fullRange),
    ],
  }),

  apps({ fullRange, groupRange }: DashboardDateRange) {
    const hasViews = isOn(FeatureEnums.Feature.EmployeeAppModule)
    return {
      summaries: [
        ...(hasViews ? [appsAnalyticsHelper.getContentViewsTrend(fullRange)] : []),
        appsAnalyticsHelper.getConnectPostsTrend(fullRange),
      ],
      widgets: [
        ...(hasViews
          ? [
              appsAnalyticsHelper.getContentViews(groupRange),
              appsAnalyticsHelper.getMostViewedContent(fullRange),
              appsAnalyticsHelper.getMostViewedChannel(fullRange),
            ]
          : []),
        appsAnalyticsHelper.getAppPosts(groupRange),
        appsAnalyticsHelper.getAppPostsByType(fullRange),
        appsAnalyticsHelper.getAppPostsByChat(fullRange),
        appsAnalyticsHelper.getMostPopularAppLinks(fullRange),
      ],
    }
  },

  devices: ({ fullRange, groupRange }: DashboardDateRange) => ({
    summaries: [deviceAnalyticsHelper.getDeviceRegistrationTrend(fullRange)],
    widgets: [
      withWidth(deviceAnalyticsHelper.getDevicesRegisteredWidget(groupRange), 'widget-col-2'),
      deviceAnalyticsHelper.getDevicesRegisteredByTypeWidget(fullRange),
    ],
  }),

  users: ({ fullRange, groupRange }: DashboardDateRange) => ({
    summaries: [
      userAnalyticsHelper.getUserLoginsTrend(fullRange),
      userAnalyticsHelper.getUserRegistrationTrend(fullRange),
    ],
    widgets: [
      userAnalyticsHelper.getMostActiveUsersWidget(fullRange),
      userAnalyticsHelper.getUniqueUserLoginsWidget(groupRange),
      userAnalyticsHelper.getTotalUserLoginsWidget(groupRange),
      withWidth(userAnalyticsHelper.getTotalUsersRegisteredWidget(groupRange), 'widget-col-1'),
    ],
  }),

  broadcasts: ({ fullRange }: DashboardDateRange) => ({
    summaries: [
      broadcastAnalyticsHelper.getBroadcastTrend(fullRange),
      broadcastAnalyticsHelper.getBroadcastersTrend(fullRange),
    ],
    widgets: [
      broadcastAnalyticsHelper.getBroadcastsByPriority(fullRange),
      broadcastAnalyticsHelper.getBroadcastsBySource(fullRange),
      broadcastAnalyticsHelper.getBroadcastsByTarget(fullRange),
    ],
  }),

  reservations({ fullRange, groupRange }: DashboardDateRange, place?: Resource) {
    const isInBuilding = place && place.type !== 'Building'
    const options = place && { filterBy: { [fieldOf(place)]: place.id } }
    return {
      summaries: [
        reservationsAnalyticsHelper.getResourceReservationsTrend(fullRange, options),
        reservationsAnalyticsHelper.getReservationOrganizerTrend(fullRange, options),
        reservationsAnalyticsHelper.getWorkspaceCreationTrend(fullRange, options),
      ],
      widgets: [
        reservationsAnalyticsHelper.getReservationCreationByTypeWidget(fullRange, options),
        reservationsAnalyticsHelper.getWorkspaceReservationsLineChart(groupRange, options),
        // Passes are for whole buildings: a floor or a room has none.
        ...(isInBuilding ? [] : [reservationsAnalyticsHelper.getBuildingReservationsLineChart(groupRange, options)]),
        reservationsAnalyticsHelper.getMostReservedWorkspaces(fullRange, options),
        ...(place ? [] : [reservationsAnalyticsHelper.getMostReservedBuildings(fullRange)]),
        reservationsAnalyticsHelper.getMostReservedFloors(fullRange, options),
        reservationsAnalyticsHelper.getMostActiveUsers(fullRange, options),
      ],
    }
  },

  visitors({ fullRange, groupRange }: DashboardDateRange, building?: Resource) {
    const options = building && { filterBy: { resourceId: building.id } }
    return {
      summaries: [
        visitorsAnalyticsHelper.getInvitationTrend(fullRange, options),
        visitorsAnalyticsHelper.getCheckinTrend(fullRange, options),
        visitorsAnalyticsHelper.getUniqueVisitorsTrend(fullRange, options),
      ],
      widgets: [
        visitorsAnalyticsHelper.getVisitorsByLocation(fullRange, options),
        visitorsAnalyticsHelper.getMostFrequentVisitors(fullRange, options),
        visitorsAnalyticsHelper.getVisitorCheckinsByPeriod(groupRange, options),
        visitorsAnalyticsHelper.getVisitorDropinsByPeriod(groupRange, options),
        visitorsAnalyticsHelper.getVisitorsByTypeWidget(fullRange, options),
        visitorsAnalyticsHelper.getVisitorsByPurposeWidget(fullRange, options),
      ],
    }
  },
}

const fieldOf = ({ type }: Resource) =>
  type === 'Building' ? 'buildingId' : type === 'Floor' ? 'floorId' : 'resourceId'
