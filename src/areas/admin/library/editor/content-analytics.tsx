import { withWidth } from '~/data/analytics/analytics-widget'
import { appsAnalyticsHelper } from '~/data/analytics/widgets/apps-analytics-helper'
import { channelAnalyticsHelper } from '~/data/analytics/widgets/channel-analytics-helper'
import type { Content } from '~/data/library/content'
import { DialogDashboard } from '~/parts/analytics/analytics-dashboard'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { isOn } from '~/data/channels/channel-helper'

/** How often one content was looked at, and how often it went into a channel. */
export default function ClmAnalytics({ content }: { content: Content }) {
  const options = { filterBy: { contentId: content.id } }
  const hasViews = isOn(FeatureEnums.Feature.EmployeeAppModule)
  return (
    <DialogDashboard
      onDateRangeChange={({ fullRange, groupRange }) => ({
        summaries: [
          ...(hasViews ? [appsAnalyticsHelper.getContentViewsTrend(fullRange, options)] : []),
          channelAnalyticsHelper.getContentAllocationTrend(fullRange, options),
        ],
        widgets: [
          ...(hasViews ? [appsAnalyticsHelper.getContentViews(groupRange, options)] : []),
          channelAnalyticsHelper.getContentAllocationByPeriodWidget(groupRange, options),
        ].map((widget) => withWidth(widget, 'widget-col-full')),
      })}
    />
  )
}
