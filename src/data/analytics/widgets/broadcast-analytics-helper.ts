/*
 * Builds the widgets about broadcasts from `BroadcastCreate` events: trends for broadcasts and
 * their authors, and donut charts by priority, source and target. The local `count` groups the
 * events by one field and returns a function that expects the range. The builders call that
 * function themselves, while `getBroadcastsByTarget` calls it once per kind of target and
 * assembles its chart by hand.
 */
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { t } from '~/platform/texts/texts'
import { capitalizeFirstLetter } from '~/platform/texts/wording'
import type { DashboardDateRange } from '~/platform/time/periods'
import { readGroupCount } from '../analytics-helper'
import type { AnalyticsField, WidgetFilterOptions } from '../analytics-query'
import { selectEvents } from '../event-queries'
import {
  countEvents,
  countListedEvents,
  createShares,
  createTrend,
  createWidget,
  writeFigure,
} from '../widget-builders'

type FullRange = DashboardDateRange['fullRange']

const { BroadcastCreate } = AnalyticsEnum.BroadcastEvent
const { DeviceTarget, EnterpriseMessengerTarget, Priority, SourceId, TriggerType, UserTarget } = AnalyticsEnum.FieldName

/** Broadcasts that somebody has written, however often they ran. */
export const broadcastAnalyticsHelper = {
  getBroadcastTrend: (fullRange: FullRange) =>
    createTrend({
      fullRange,
      ask: countListedEvents(BroadcastCreate),
      label: (broadcasts) =>
        t('ANALYTICS.BROADCASTS.TOTAL', '{{count | one: Total Broadcast | other: Total Broadcasts}}', {
          count: broadcasts ?? 0,
        }),
    }),

  // Groups the events by `SourceId` and uses `readGroupCount`, so the figure is the number of
  // groups and not of events: 12 broadcasts by 3 people give 3. Without `read` it would no longer
  // count people.
  getBroadcastersTrend: (fullRange: FullRange) =>
    createTrend({
      fullRange,
      ask: count(SourceId),
      read: readGroupCount,
      label: (people) =>
        t('ANALYTICS.BROADCASTS.BROADCASTERS', '{{count | one: Total Broadcaster | other: Total Broadcasters}}', {
          count: people ?? 0,
        }),
    }),

  getBroadcastsByPriority: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createShares({
      type: 'donut-chart',
      title: t('ANALYTICS.BROADCASTS.BY_PRIORITY', 'Broadcasts by Priority'),
      fullRange,
      ask: count(Priority, options),
      required: ['critical', 'standard'],
      most: 2,
      label: capitalizeFirstLetter,
      cta: noBroadcasts(),
    }),

  /** What started them. */
  getBroadcastsBySource: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createShares({
      type: 'donut-chart',
      title: t('ANALYTICS.BROADCASTS.BY_SOURCE', 'Broadcasts by Source'),
      fullRange,
      ask: count(TriggerType, options),
      required: ['schedule', 'manual', 'api'],
      most: 5,
      // The event value "schedule" gets its own text because capitalizing it would give
      // "Schedule". Other names are only capitalized, so "manual" becomes "Manual".
      label: (name) =>
        name === 'schedule' ? t('ANALYTICS.BROADCASTS.SCHEDULED', 'Scheduled') : capitalizeFirstLetter(name),
      cta: noBroadcasts(),
    }),

  /** A broadcast to displays and people counts for both, so the middle isn't the number of broadcasts. */
  getBroadcastsByTarget(fullRange: FullRange, options?: WidgetFilterOptions) {
    const title = t('ANALYTICS.BROADCASTS.BY_TARGET', 'Broadcasts by Target')
    // Each kind of target is a field of its own, so it takes three queries. They run side by side,
    // `Promise.all` keeps their order, and if one fails the whole widget fails.
    return createWidget('donut-chart', { title, cta: noBroadcasts() }, async () => {
      const targets = await Promise.all(
        [
          { field: DeviceTarget, label: t('ANALYTICS.BROADCASTS.DEVICES', 'Devices') },
          { field: UserTarget, label: t('ANALYTICS.BROADCASTS.USERS', 'Users') },
          { field: EnterpriseMessengerTarget, label: t('ANALYTICS.BROADCASTS.CHATS', 'Enterprise Messaging') },
        ].map(async ({ field, label }) => {
          // One result is expected for the range, so only the first is read. An empty answer
          // leaves `result` undefined, which the next line turns into 0.
          const [result] = await count(field, options)(fullRange)
          // The field holds a yes or no, and its groups are named by text. Only "True", with
          // exactly this spelling, means that the broadcast had such a target.
          return { label, count: result?.items?.find(({ name }) => name === 'True')?.count ?? 0 }
        }),
      )
      // Labels and data both come from this filtered list, so that they stay aligned by index.
      // Filtering only one of them would put names on the wrong slices.
      const reached = targets.filter((target) => target.count > 0)
      const data = reached.map((target) => target.count)
      // With 4 broadcasts to devices, one of them also to users, the data is 4 and 1 and the
      // center shows 5. If nothing was reached, there is no dataset at all and the sum starts and
      // ends at 0.
      return {
        labels: reached.map(({ label }) => label),
        datasets: data.length > 0 ? [{ label: title, data }] : [],
        centerLabel: writeFigure(data.reduce((sum, one) => sum + one, 0)),
      }
    })
  },
}

/**
 * Takes the field first because every caller here groups by one, whereas the filter options may be
 * left out.
 */
const count = (fieldName: AnalyticsField, options?: WidgetFilterOptions) =>
  countEvents(selectEvents([BroadcastCreate], { fieldName, options }))

const noBroadcasts = () => ({
  icon: 'images/smcta/no-broadcasts.svg',
  text: t('ANALYTICS.BROADCASTS.NONE', 'No broadcasts have been created during this period'),
})
