import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { t } from '~/platform/texts/texts'
import { capitalizeFirstLetter } from '~/platform/texts/wording'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import { readGroupCount } from '../analytics-helper'
import type { AnalyticsField, WidgetFilterOptions } from '../analytics-query'
import { selectEvents, withFilter } from '../event-queries'
import { type Ask, countEvents, createRanking, createSeries, createShares, createTrend } from '../widget-builders'

type FullRange = DashboardDateRange['fullRange']

const { InvitationCreate, VisitorCheckin, VisitorInvited } = AnalyticsEnum.VisitorEvent
const { ResourceId, VisitorId, VisitorPurpose, VisitorType } = AnalyticsEnum.FieldName

/** Who was invited, who came, and who stood at a reception without an invitation. */
export const visitorsAnalyticsHelper = {
  getInvitationTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count(VisitorInvited, options),
      label: (visitors) =>
        t(
          'ANALYTICS.VISITORS.INVITATIONS',
          '{{count | one: Visitor Invitation Sent | other: Visitor Invitations Sent}}',
          { count: visitors ?? 0 },
        ),
    }),

  getCheckinTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count(VisitorCheckin, options),
      label: (visitors) =>
        t('ANALYTICS.VISITORS.CHECKINS', '{{count | one: Total Visitor Checkin | other: Total Visitor Checkins}}', {
          count: visitors ?? 0,
        }),
    }),

  getUniqueVisitorsTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count(VisitorInvited, options, VisitorId),
      read: readGroupCount,
      label: (visitors) =>
        t('ANALYTICS.VISITORS.UNIQUE', '{{count | one: Unique Visitor | other: Unique Visitors}}', {
          count: visitors ?? 0,
        }),
    }),

  getVisitorsByLocation: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.VISITORS.BY_LOCATION', 'Visitors By Location'),
      fullRange,
      ask: count(VisitorInvited, options, ResourceId),
      resource: 'reservation-resource',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_BUILDING', 'Unknown Building'),
      limit: 10,
      cta: noVisitors(),
    }),

  getMostFrequentVisitors: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.VISITORS.MOST_FREQUENT', 'Most Frequent Visitors'),
      fullRange,
      ask: count(VisitorInvited, options, VisitorId),
      resource: 'visitor',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_VISITOR', 'Unknown Visitor'),
      limit: 10,
      cta: noVisitors(),
    }),

  getVisitorCheckinsByPeriod: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'bar-chart',
      title: t('ANALYTICS.VISITORS.CHECKINS_BY_PERIOD', 'Visitor Checkins By Period'),
      groupRange,
      ask: count(VisitorCheckin, options),
      cta: { icon, text: t('ANALYTICS.VISITORS.NO_CHECKINS', 'No visitor checkins during this period') },
    }),

  getVisitorDropinsByPeriod: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'bar-chart',
      title: t('ANALYTICS.VISITORS.DROPINS_BY_PERIOD', 'Visitor Dropins By Period'),
      groupRange,
      ask: count(InvitationCreate, withFilter(options, { invitationType: 'DropIn' })),
      cta: { icon, text: t('ANALYTICS.VISITORS.NO_DROPINS', 'No visitor dropins during this period') },
    }),

  getVisitorsByTypeWidget: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createShares({
      type: 'donut-chart',
      title: t('ANALYTICS.VISITORS.BY_TYPE', 'Visitors By Type'),
      fullRange,
      ask: withNames(count(VisitorInvited, options, VisitorType)),
      most: 10,
      label: (key) => capitalizeFirstLetter(eaVisitorsTypesHelper.getLabelForVisitorType(key)),
      cta: noVisitors(),
    }),

  getVisitorsByPurposeWidget: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createShares({
      type: 'donut-chart',
      title: t('ANALYTICS.VISITORS.BY_PURPOSE', 'Visitors By Purpose'),
      fullRange,
      ask: withNames(count(VisitorInvited, options, VisitorPurpose)),
      most: 10,
      label: (key) => capitalizeFirstLetter(eaVisitorsTypesHelper.getLabelForVisitorPurpose(key)),
      cta: noVisitors(),
    }),
}

const count = (eventName: string, options?: WidgetFilterOptions, fieldName?: AnalyticsField) =>
  countEvents(selectEvents([eventName], { options, fieldName }))

/** Types and purposes have the names that the organisation gives them, which come once. */
const withNames =
  (ask: Ask): Ask =>
  async (dateRanges) => {
    const names = visitorConfiguration.get() ?? visitorConfiguration.refreshVisitorUserConfiguration()
    const [results] = await Promise.all([ask(dateRanges), names])
    return results
  }

const icon = 'images/smcta/no-users.svg'

const noVisitors = () => ({ icon, text: t('ANALYTICS.VISITORS.NONE', 'No visitors during this period') })
