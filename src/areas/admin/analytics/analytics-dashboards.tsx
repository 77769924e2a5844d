/*
 * Frames the analytics dashboards: breadcrumbs above, and below them the view of whichever child
 * state the router is in. The current state's name picks the last crumb's text from the same list
 * that fills its menu, so a dashboard has to be in that list to be named. Links carry the period
 * from the current address.
 */
import { useCurrentStateAndParams } from '@uirouter/react'
import { ScreenView } from '~/kit/layout/screen-view'
import { Breadcrumbs } from '~/kit/navigation/breadcrumbs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import type { PeriodParameters } from '~/platform/time/periods'
import * as styles from './analytics-dashboards.css'

/** What the organisation's owners can look at, one dashboard at a time. The last crumb leads to the others. */
export default function AnlAnalytics() {
  const { state, params } = useCurrentStateAndParams()
  const dashboards = findDashboards(params)
  // No match, as in a state that isn't listed, leaves the crumb's name empty.
  const shown = dashboards.find((dashboard) => dashboard.state === state.name)
  return (
    <div className={styles.page}>
      <Breadcrumbs
        items={[
          { name: t('ANALYTICS.TITLE', 'Analytics'), href: routerService.getHref('analytics.analytics') },
          { name: shown?.name ?? '', items: dashboards },
        ]}
      />
      <ScreenView />
    </div>
  )
}

/** People who go from one to another go on looking at the same days. */
function findDashboards({ startdate, enddate, grouping }: PeriodParameters) {
  // Just these three parameters are handed on; others in the address are dropped when somebody
  // changes dashboards. A state without an address gets an empty href.
  const days = { startdate, enddate, grouping }
  return (
    [
      { state: 'analytics.analytics.overview', name: t('ANALYTICS.TYPES.OVERVIEW', 'Overview') },
      { state: 'analytics.analytics.content', name: t('ANALYTICS.TYPES.CONTENT', 'Content') },
      { state: 'analytics.analytics.channels', name: t('ANALYTICS.TYPES.CHANNELS', 'Channels') },
      { state: 'analytics.analytics.apps', name: t('ANALYTICS.TYPES.APPS', 'Orvanti App') },
      { state: 'analytics.analytics.devices', name: t('ANALYTICS.TYPES.DEVICES', 'Devices') },
      { state: 'analytics.analytics.users', name: t('ANALYTICS.TYPES.USERS', 'Users') },
    ] as const
  ).map(({ state, name }) => ({ state, name, href: routerService.getHref(state, days) ?? '' }))
}
