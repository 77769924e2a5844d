/*
 * Shows one overview widget each for content, channels, apps, devices and users on a single board.
 * The helpers make the widgets and AnalyticsBoard draws them.
 */
import { useState } from 'react'
import { appsAnalyticsHelper } from '~/data/analytics/widgets/apps-analytics-helper'
import { channelAnalyticsHelper } from '~/data/analytics/widgets/channel-analytics-helper'
import { contentAnalyticsHelper } from '~/data/analytics/widgets/content-analytics-helper'
import { deviceAnalyticsHelper } from '~/data/analytics/widgets/device-analytics-helper'
import { userAnalyticsHelper } from '~/data/analytics/widgets/user-analytics-helper'
import { AnalyticsBoard } from '~/parts/analytics/analytics-board'

/** How much there is of everything, and the way to what became of it. */
export default function AnlAnalyticsOverview() {
  // Made in the state's initialiser, so the board gets the same widget objects at each render
  // instead of new ones. Their order here is the order in the array it receives.
  const [widgets] = useState(() => [
    contentAnalyticsHelper.getContentOverviewWidget(),
    channelAnalyticsHelper.getChannelOverviewWidget(),
    appsAnalyticsHelper.getConnectOverviewWidget(),
    deviceAnalyticsHelper.getDeviceStatusOverviewWidget(),
    userAnalyticsHelper.getUserOverviewWidget(),
  ])
  return <AnalyticsBoard widgets={widgets} />
}
