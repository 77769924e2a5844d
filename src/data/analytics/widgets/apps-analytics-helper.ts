import { publishingService } from '~/data/publishing/publishing-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { t } from '~/platform/texts/texts'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import { analyticsHelper } from '../analytics-helper'
import type { WidgetFilterOptions } from '../analytics-query'
import { countEvents, countLists, createSeries, createTrend, createWidget, writeFigure } from '../widget-builders'

export const appsAnalyticsHelper = {
  getContentViewsTrend: (fullRange: DashboardDateRange['fullRange'], options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: countContentViews(options),
      label: (count) =>
        t('ANALYTICS.APPS.VIEWS', '{{count | one: Total View | other: Total Views}}', { count: count ?? 0 }),
    }),

  getContentViews: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.APPS.VIEWS_BY_PERIOD', 'Content Views by Period'),
      groupRange,
      ask: countContentViews(options),
      cta: {
        icon: 'images/smcta/no-devices.svg',
        text: t('ANALYTICS.APPS.NO_VIEWS', 'No content views during this period'),
      },
    }),

  /** What went out into chats, and where to. */
  getConnectOverviewWidget: () =>
    createWidget(
      'facts-chart',
      {
        title: t('ANALYTICS.APPS.TITLE', 'Apps'),
        showMoreLink: { label: t('ANALYTICS.APPS.MORE', 'Go to App Analytics'), sref: 'analytics.analytics.apps' },
      },
      async () => {
        const { posts, chats, apps } = await countLists({
          posts: publishingService.getPostHistory,
          chats: publishingService.getAppPublishingTargets,
          apps: publishingService.getAppPublishingTargetsApps,
        })
        return {
          mainFact: { value: writeFigure(posts), label: t('ANALYTICS.APPS.TOTAL', 'Total Content Items Posted') },
          secondaryFacts: [
            {
              value: writeFigure(chats),
              label: t('ANALYTICS.APPS.CHATS', '{{count | one: Chat Group | other: Chat Groups}}', {
                count: chats ?? 0,
              }),
            },
            {
              value: writeFigure(apps),
              label: t('ANALYTICS.APPS.APPS', '{{count | one: App | other: Apps}}', { count: apps ?? 0 }),
            },
          ],
        }
      },
    ),
}

/** What people looked at in the employee app. */
const countContentViews = (options?: WidgetFilterOptions) => {
  const filters = analyticsHelper.createFilters(options)
  return countEvents(
    analyticsHelper.createCriteria({}, [AnalyticsEnum.ConnectEvent.ViewContent], undefined, filters && [{ filters }]),
  )
}
