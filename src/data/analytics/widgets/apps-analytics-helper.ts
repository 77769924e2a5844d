/*
 * Builds the dashboard widgets about views, posts and opened links in the employee app. Most
 * methods pass an event name, the caller's filter options and sometimes a grouping field to
 * `count`, then hand the resulting `ask` function to a builder that fits the figure: a trend, a
 * series, a ranking or shares by content type. The overview widget works without events and counts
 * lists from `publishingService` instead. The small helpers at the end are constants, so they may
 * be called inside the methods but not while `appsAnalyticsHelper` itself is being created.
 */
import { publishingService } from '~/data/publishing/publishing-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { t } from '~/platform/texts/texts'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import type { AnalyticsField, WidgetFilterOptions } from '../analytics-query'
import { selectEvents } from '../event-queries'
import {
  countEvents,
  countLists,
  createRanking,
  createSeries,
  createTrend,
  createWidget,
  writeFigure,
} from '../widget-builders'
import { createContentTypeShares } from './content-types'

type FullRange = DashboardDateRange['fullRange']

const { AppLinkOpen, ContentPost, ViewChannel, ViewContent } = AnalyticsEnum.ConnectEvent
const { AppLinkId, ChannelId, ContentId, ContentType, TargetId } = AnalyticsEnum.FieldName

/** What people look at in the employee app, and what goes out into chats. */
export const appsAnalyticsHelper = {
  // Leaves out the grouping field, so the trend rests on the plain number of `ViewContent` events
  // in the range.
  getContentViewsTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count(ViewContent, options),
      // The count only picks the wording here: 1 gives "Total View", 5 gives "Total Views". A
      // missing count is treated as 0, so the label can still be written.
      label: (views) =>
        t('ANALYTICS.APPS.VIEWS', '{{count | one: Total View | other: Total Views}}', { count: views ?? 0 }),
    }),

  getConnectPostsTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count(ContentPost, options),
      label: (posts) =>
        t('ANALYTICS.APPS.POSTS', '{{count | one: Total App Post | other: Total App Posts}}', { count: posts ?? 0 }),
    }),

  // Takes buckets instead of the full range because a series needs one value per period. The
  // events are the same as in `getContentViewsTrend`, so a change to what counts as a view belongs
  // in both.
  getContentViews: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.APPS.VIEWS_BY_PERIOD', 'Content Views by Period'),
      groupRange,
      ask: count(ViewContent, options),
      cta: { icon: 'images/smcta/no-devices.svg', text: writeNoViews() },
    }),

  // Grouping by `ContentId` yields ids, not titles. That is why the ranking also gets the kind of
  // resource and a fallback name.
  getMostViewedContent: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.APPS.MOST_VIEWED_CONTENT', 'Most Viewed Content'),
      fullRange,
      ask: count(ViewContent, options, ContentId),
      resource: 'content',
      fallbackName: t('ANALYTICS.LABELS.DELETED_CONTENT', 'Deleted Content'),
      cta: { icon: 'images/smcta/no-devices.svg', text: writeNoViews() },
    }),

  // Counts `ViewChannel` events, not views of the contents in a channel, so its figures can't be
  // compared with those of `getMostViewedContent`.
  getMostViewedChannel: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.APPS.MOST_VIEWED_CHANNEL', 'Most Viewed Channel'),
      fullRange,
      ask: count(ViewChannel, options, ChannelId),
      resource: 'channel',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_CHANNEL', 'Unknown Channel'),
      cta: {
        icon: 'images/smcta/no-devices.svg',
        text: t('ANALYTICS.APPS.NO_CHANNEL_VIEWS', 'No channel views during this period'),
      },
    }),

  getAppPosts: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'bar-chart',
      title: t('ANALYTICS.APPS.POSTS_BY_PERIOD', 'Number of Content Posted to Apps'),
      groupRange,
      ask: count(ContentPost, options),
      cta: {
        icon: 'images/smcta/no-content-by-type.svg',
        text: t('ANALYTICS.APPS.NO_APP_POSTS', 'No content was posted to an app during this period'),
      },
    }),

  // Must group by `ContentType`, since the shares are built from the names of those groups.
  getAppPostsByType: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createContentTypeShares({
      title: t('ANALYTICS.APPS.POSTS_BY_TYPE', 'Content Posted to Apps by Content Type'),
      fullRange,
      ask: count(ContentPost, options, ContentType),
      cta: { icon: 'images/smcta/no-content-by-type.svg', text: writeNoPosts() },
    }),

  // Popularity means the number of `ContentPost` events per target. Reactions or views in the chat
  // play no part.
  getAppPostsByChat: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.APPS.POSTS_BY_CHAT', 'Most Popular Enterprise Messaging Chat Groups'),
      fullRange,
      ask: count(ContentPost, options, TargetId),
      resource: 'publishing-target',
      fallbackName: t('ANALYTICS.LABELS.DELETED_CHATS', 'Deleted Chat(s)'),
      cta: { icon: 'images/smcta/no-content-by-type.svg', text: writeNoPosts() },
    }),

  // The ranking rests on the number of `AppLinkOpen` events per link id.
  getMostPopularAppLinks: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.APPS.MOST_POPULAR_LINKS', 'Most Popular App Links by Click Rate'),
      fullRange,
      ask: count(AppLinkOpen, options, AppLinkId),
      resource: 'applink',
      fallbackName: t('ANALYTICS.LABELS.DELETED_APP_LINK', 'Deleted App Link'),
      cta: {
        icon: 'images/smcta/no-web.svg',
        text: t('ANALYTICS.APPS.NO_CLICKS', 'No app links has been clicked during this period'),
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
        // The service methods are handed over uncalled, and `countLists` returns its counts under
        // the same keys. They are detached from `publishingService` here, so they must not depend
        // on `this`. No date range goes along, so these figures don't follow a period chosen on
        // the dashboard.
        const { posts, chats, apps } = await countLists({
          posts: publishingService.getPostHistory,
          chats: publishingService.getAppPublishingTargets,
          apps: publishingService.getAppPublishingTargetsApps,
        })
        // `writeFigure` gets the counts as they came, even when one is missing. The `?? 0` serves
        // only the choice between singular and plural.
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

/**
 * Returns a function that the builder calls with its ranges, not a number. Without `fieldName` the
 * events stay ungrouped; with it there is one group per value of that field.
 */
const count = (eventName: string, options?: WidgetFilterOptions, fieldName?: AnalyticsField) =>
  countEvents(selectEvents([eventName], { options, fieldName }))

/**
 * A function and not a constant, so that the text is looked up when a widget is built and not when
 * the module loads.
 */
const writeNoViews = () => t('ANALYTICS.APPS.NO_VIEWS', 'No content views during this period')
const writeNoPosts = () => t('ANALYTICS.APPS.NO_POSTS', 'No content has been posted during this period')
