/*
 * Builds the widgets about work on channels, allocated content, approvals, visits and the number
 * of channels. Event figures start from a selection such as `selectUpdates`, `countAllocations` or
 * `countVisits`, which is handed to a builder as a function that still needs its range. The fact
 * and summary widgets fetch their data in their own callbacks and do the arithmetic there. Channel
 * totals come from filtered lists through `countChannels`, and the breakdown of a single channel
 * from its playlist preview, so neither depends on events.
 */
import { channelService } from '~/data/channels/channel-service'
import { playlistService } from '~/data/playlists/playlist-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { type ChannelType, RAZEnums } from '~/platform/enums/raz-enums'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { duration } from '~/platform/time/format'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import { analyticsHelper, readGroupCount } from '../analytics-helper'
import type { AnalyticsField, AnalyticsGroupItem, WidgetFilterOptions } from '../analytics-query'
import { createLog, selectChannelEvents, selectEvents, withFilter } from '../event-queries'
import {
  addUp,
  countEvents,
  countLists,
  createRanking,
  createSeries,
  createTrend,
  createWidget,
  writeFigure,
} from '../widget-builders'
import { contentCounts, createContentTypeShares } from './content-types'

type FullRange = DashboardDateRange['fullRange']

const { Playlist, Live, Sign } = RAZEnums.ChannelType
const { ContentAdd, ContentApproval, ContentRemove, ContentUpdate } = AnalyticsEnum.ChannelEvent
const { ViewChannel, ViewContent } = AnalyticsEnum.ConnectEvent
const { ApprovalStatus, ChannelId, ContentType, ResponseTime, SourceId, Template, TemplateType } =
  AnalyticsEnum.FieldName

/** Who fills which channels, and with what. An allocation is a content that was put into a channel. */
export const channelAnalyticsHelper = {
  // Counts the groups by `SourceId`, not the updates: 40 updates by 3 people give 3 here and 40 in
  // `getChannelUpdatesTrend`.
  getChannelContributorsTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: countEvents(selectUpdates(options, SourceId)),
      read: readGroupCount,
      label: (people) =>
        t('ANALYTICS.CHANNELS.EDITORS', '{{count | one: Active Editor | other: Active Editors}}', {
          count: people ?? 0,
        }),
    }),

  getChannelUpdatesTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: countEvents(selectUpdates(options)),
      label: (updates) =>
        t('ANALYTICS.CHANNELS.UPDATES', '{{count | one: Channel Update | other: Channel Updates}}', {
          count: updates ?? 0,
        }),
    }),

  // Allocations are only the `ContentAdd` part of the updates, so an added content counts both
  // here and in `getChannelUpdatesTrend`. The two figures must not be added up.
  getContentAllocationTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: countAllocations(options),
      label: () => t('ANALYTICS.CHANNELS.ALLOCATIONS', 'Channel Allocations'),
    }),

  getChannelVisitsTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: countVisits(options),
      label: (visits) =>
        t('ANALYTICS.CHANNELS.VISITS', '{{count | one: Total Visit | other: Total Visits}}', { count: visits ?? 0 }),
    }),

  getMostActiveContributorsWidget(fullRange: FullRange, options?: WidgetFilterOptions) {
    // The ranking and its log share this one query, so the log covers the same events that were
    // ranked. Change the selection here and not in one of the two uses.
    const query = selectUpdates(options, SourceId)
    return createRanking({
      title: t('ANALYTICS.CHANNELS.MOST_ACTIVE_EDITORS', 'Most Active Editors by Updates'),
      fullRange,
      ask: countEvents(query),
      resource: 'user',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_EDITOR', 'Unknown Editor'),
      cta: {
        icon: 'images/smcta/no-users.svg',
        text: t('ANALYTICS.CHANNELS.NO_EDITORS', 'No users have contributed during this period'),
      },
      log: createLog(t('ANALYTICS.CHANNELS.EDITORS_LOG', 'Editors Logs'), query, fullRange),
    })
  },

  getMostActiveChannelsWidget: (fullRange: FullRange) =>
    rankChannels(fullRange, {
      title: t('ANALYTICS.CHANNELS.MOST_ACTIVE', 'Most Active Channels by Updates'),
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_CHANNEL', 'Unknown Channel'),
    }),

  /** Of those in which anything was done. What is gone makes room for the next. */
  getLeastActiveChannelsWidget: (fullRange: FullRange) =>
    rankChannels(fullRange, {
      title: t('ANALYTICS.CHANNELS.LEAST_ACTIVE', 'Least Active Channels by Updates'),
      isAscending: true,
    }),

  getContentAllocationByPeriodWidget: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'bar-chart',
      title: t('ANALYTICS.CHANNELS.ALLOCATIONS_BY_PERIOD', 'Channel Allocations by Period'),
      groupRange,
      ask: countAllocations(options),
      cta: { icon: 'images/smcta/no-content.svg', text: writeNoAllocations() },
    }),

  getContentAllocationByTypeWidget: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createContentTypeShares({
      title: t('ANALYTICS.CHANNELS.ALLOCATIONS_BY_TYPE', 'Channel Allocations by Content Type'),
      fullRange,
      ask: countAllocations(options, ContentType),
      cta: { icon: 'images/smcta/no-content-by-type.svg', text: writeNoAllocations() },
    }),

  // `withFilter` adds the card filter to the caller's options, so a filter set on the dashboard is
  // passed on as well. Without it, allocations of other content types would be counted too.
  getCardAllocationByCardTemplateWidget: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.CHANNELS.CARDS_BY_TEMPLATE', 'Cards Allocated by Template'),
      fullRange,
      ask: countAllocations(withFilter(options, cardsOnly), Template),
      resource: 'card-template',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_TEMPLATE', 'Unknown Template'),
      cta: noCards(),
    }),

  // Uses the same card filter as the ranking by template, but groups by the broader
  // `TemplateType`, so several templates can share one entry.
  getCardAllocationByCardTemplateTypeWidget: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.CHANNELS.CARDS_BY_TEMPLATE_TYPE', 'Cards Allocated by Template Type'),
      fullRange,
      ask: countAllocations(withFilter(options, cardsOnly), TemplateType),
      resource: 'card-template-type',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_TEMPLATE_TYPE', 'Unknown Template Type'),
      cta: noCards(),
    }),

  /** How people answered whether a content may be shown, and how soon. */
  getApprovalWidget: (fullRange: FullRange) =>
    createWidget(
      'facts-chart',
      { title: t('ANALYTICS.CHANNELS.APPROVALS_TITLE', 'Content Allocation Approvals') },
      async () => {
        // Asks for the average response time of each status besides its count. `as const` keeps
        // the literal type, which would otherwise widen to `string`.
        const facts = [{ summarizeFunction: 'Average' as const, fieldName: ResponseTime }]
        // The grouping is written out here because the shared selection helpers take only a field
        // name and no facts.
        const query = { ...selectChannelEvents([ContentApproval]), groupBy: { fieldName: ApprovalStatus, facts } }
        const [result] = await countEvents(query)(fullRange)
        const answers = result?.items ?? []
        // Adds up every status, not just the two shown below. With 6 approved, 3 declined and 1 of
        // another status, the main figure is 10.
        const total = answers.reduce((sum, { count }) => sum + count, 0)
        // A status that nobody chose has no group, so it is shown as 0. The names must match those
        // in the events: the group is called "Declined", although its label reads "Denied".
        const countOf = (status: string) => writeFigure(answers.find(({ name }) => name === status)?.count ?? 0)
        const label = t('ANALYTICS.CHANNELS.APPROVALS', '{{count | one: Approval | other: Approvals}}', {
          count: total,
        })
        return {
          mainFact: { value: writeFigure(total), label },
          secondaryFacts: [
            { value: countOf('Approved'), label: t('ANALYTICS.CHANNELS.APPROVED', 'Approved') },
            { value: countOf('Declined'), label: t('ANALYTICS.CHANNELS.DENIED', 'Denied') },
            { value: writeResponseTime(answers), label: t('ANALYTICS.CHANNELS.RESPONSE_TIME', 'Avg. Response Time') },
          ],
        }
      },
    ),

  // Counts each opening, so one person who opens five contents adds 5. `getUniqueUserVisits`
  // starts from the same events but reads people.
  getUserVisits(groupRange: DateRangeBuckets, options?: WidgetFilterOptions) {
    const title = t('ANALYTICS.CHANNELS.USER_VISITS', 'User Visits')
    return createSeries({ type: 'line-chart', title, groupRange, ask: countVisits(options), cta: noVisits() })
  },

  // Groups by `SourceId` and reads the number of groups in each period. Someone with 5 visits in
  // one period counts once there, but again in the next period they visit, so the points don't add
  // up to the unique visitors of the whole range.
  getUniqueUserVisits: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.CHANNELS.UNIQUE_VISITS', 'Unique User Visits'),
      groupRange,
      ask: countVisits(options, SourceId),
      read: readGroupCount,
      cta: noVisits(),
    }),

  getChannelOverviewWidget: () =>
    createWidget(
      'facts-chart',
      {
        title: t('ANALYTICS.CHANNELS.TITLE', 'Channels'),
        showMoreLink: {
          label: t('ANALYTICS.CHANNELS.MORE', 'Go to Channel Analytics'),
          sref: 'analytics.analytics.channels',
        },
      },
      async () => {
        // The main figure is the sum of these three types, so a channel of any other type would be
        // left out of the total.
        const { playlist, sign, live } = await countChannels()
        return {
          mainFact: { value: writeFigure(addUp(playlist, sign, live)), label: writeTotalChannels() },
          secondaryFacts: [
            { value: writeFigure(playlist), label: t('ANALYTICS.CHANNELS.PLAYLIST', 'Playlist') },
            { value: writeFigure(sign), label: t('ANALYTICS.CHANNELS.ADVANCED', 'Advanced') },
            { value: writeFigure(live), label: t('ANALYTICS.CHANNELS.LIVE', 'Live') },
          ],
        }
      },
    ),

  getChannelSummary: () =>
    createWidget('summary1', {}, async () => {
      // Makes the same three requests as `getChannelOverviewWidget`, so both widgets show the same
      // totals. The figures go into the texts already formatted, which works because these texts
      // have no singular and plural forms.
      const { playlist, sign, live } = await countChannels()
      return {
        main: { value: writeFigure(addUp(playlist, sign, live)), label: writeTotalChannels() },
        facts: [
          t('ANALYTICS.CHANNELS.PLAYLISTS_COUNTED', '{{count}} Playlist', { count: writeFigure(playlist) }),
          t('ANALYTICS.CHANNELS.ADVANCED_COUNTED', '{{count}} Advanced', { count: writeFigure(sign) }),
          t('ANALYTICS.CHANNELS.LIVE_COUNTED', '{{count}} Live', { count: writeFigure(live) }),
        ],
      }
    }),

  /** All of the last three years. */
  getAllocationSummary: () =>
    createWidget('summary1', {}, async () => {
      const endDate = new Date()
      // A copy is needed, as `setFullYear` changes the date in place and would otherwise move
      // `endDate` too. From 29 February the start rolls over to 1 March, because three years
      // earlier that day doesn't exist.
      const startDate = new Date(endDate)
      startDate.setFullYear(endDate.getFullYear() - 3)
      // Calls the counting function directly with a list of one range, so only the first result
      // matters. No options are passed, which makes this a figure over all channels.
      const [result] = await countAllocations(undefined, ContentType)([{ startDate, endDate }])
      const required = ['card', 'image', 'video']
      // `most` equals the number of required types, which leaves no place for a further type of
      // its own. What remains is looked up below under the name "other".
      const { groups, total } = analyticsHelper.groupItems(result?.items ?? [], { required, most: required.length })
      const countOf = (type: string) => groups.find(({ name }) => name === type)?.count ?? 0
      // Kept in a variable because it decides whether the fourth fact appears: at 0 an empty list
      // is spread and the widget shows three facts.
      const others = countOf('other')
      return {
        main: {
          value: writeFigure(total),
          label: t('ANALYTICS.CHANNELS.ALL_ALLOCATIONS', 'Total Channel Allocations'),
        },
        facts: [
          contentCounts.cards(countOf('card')),
          contentCounts.images(countOf('image')),
          contentCounts.videos(countOf('video')),
          ...(others > 0 ? [contentCounts.others(others)] : []),
        ],
      }
    }),

  /** What plays on one channel. */
  getChannelContentBreakdownSummary: (channelId?: string) =>
    createWidget('summary1', {}, async () => {
      // The `?? ''` only satisfies the parameter type. The next line doesn't use `read` without a
      // channel id, so no request goes out with an empty one.
      const read = (criteria: Criteria) => playlistService.getPlaylistPreview(channelId ?? '', criteria)
      // Without a channel id the list stays empty, and the widget shows zeros instead of failing.
      const items = channelId ? (await serviceUtils.getAllItemsPaged(read, { maxResults: 100 })).items : []
      // Lowercasing makes "Card" and "card" count as the same type. An item without a type becomes
      // undefined and matches none of the three.
      const types = items.map(({ type }) => type?.toLowerCase())
      const countOf = (type: string) => types.filter((one) => one === type).length
      const [cards, images, videos] = [countOf('card'), countOf('image'), countOf('video')]
      // Taken as the remainder, so items with an unknown or missing type are included: 12 items
      // with 5 cards, 4 images and 2 videos leave 1. Unlike in `getAllocationSummary`, this fact
      // is shown even at 0.
      const others = items.length - cards - images - videos
      return {
        main: { value: contentCounts.cards(cards), label: t('ANALYTICS.CHANNELS.BREAKDOWN', 'Content Breakdown') },
        facts: [
          contentCounts.images(images),
          contentCounts.videos(videos),
          t('ANALYTICS.COUNTS.OTHER', '{{count}} Other', { count: writeCount(others) }),
        ],
      }
    }),
}

/**
 * The keys chosen here are the names under which both callers read the counts, so renaming one
 * means changing them as well.
 */
const countChannels = () =>
  countLists({ playlist: channelsOf(Playlist), sign: channelsOf(Sign), live: channelsOf(Live) })

/**
 * Takes the type first and returns a function of the criteria, which is the shape `countLists`
 * needs. The type is added to the criteria it receives, so whatever `countLists` asks for is
 * handed on too.
 */
const channelsOf = (type: ChannelType) => (criteria: Criteria) =>
  channelService.getChannels(criteriaHelper.withFilters(criteria, { type }))

const writeTotalChannels = () => t('ANALYTICS.CHANNELS.TOTAL', 'Total Channels')

/**
 * Defines what counts as an update: adding, changing or removing content. Trends, rankings and
 * their logs all go through it, so another event added here changes all of them together.
 */
const selectUpdates = (options?: WidgetFilterOptions, fieldName?: AnalyticsField) =>
  selectChannelEvents([ContentAdd, ContentUpdate, ContentRemove], { options, fieldName })

/**
 * Leaves out updates and removals on purpose of the count: content that is added and later removed
 * still counts as one allocation.
 */
const countAllocations = (options?: WidgetFilterOptions, fieldName?: AnalyticsField) =>
  countEvents(selectChannelEvents([ContentAdd], { options, fieldName }))

/** Channels and contents that people opened in the employee app. */
const countVisits = (options?: WidgetFilterOptions, fieldName?: AnalyticsField) =>
  countEvents(selectEvents([ViewChannel, ViewContent], { options, fieldName }))

/**
 * Shared by the most and least active rankings, so that they differ only in the three options that
 * `Pick` lets through. The query, the resource and the log can't drift apart between them.
 */
function rankChannels(
  fullRange: FullRange,
  options: Pick<Parameters<typeof createRanking>[0], 'title' | 'fallbackName' | 'isAscending'>,
) {
  // Groups by `ChannelId` without any filter options, and serves both the ranking and the log
  // behind it.
  const query = selectUpdates(undefined, ChannelId)
  return createRanking({
    ...options,
    fullRange,
    ask: countEvents(query),
    resource: 'channel',
    cta: { icon: 'images/smcta/no-content.svg', text: writeNoAllocations() },
    log: createLog(t('ANALYTICS.CHANNELS.ALLOCATION_LOG', 'Content Allocation Logs'), query, fullRange),
  })
}

/**
 * Evaluated when the module loads, unlike the texts below, because it holds no translated wording.
 */
const cardsOnly = { contentType: RAZEnums.ContentType.Card }

const writeNoAllocations = () => t('ANALYTICS.CHANNELS.NO_ALLOCATIONS', 'No content has been added during this period')

const noCards = () => ({
  icon: 'images/smcta/no-templates.svg',
  text: t('ANALYTICS.CHANNELS.NO_CARDS', 'No cards have been added during this period'),
})

const noVisits = () => ({
  icon: 'images/smcta/no-users.svg',
  text: t('ANALYTICS.CHANNELS.NO_VISITS', 'No user visits during this period'),
})

/** The average over all answers, in whole seconds. */
function writeResponseTime(answers: readonly AnalyticsGroupItem[]): string {
  // Answers without a fact are dropped here, so they add neither to the sum nor to the divisor. A
  // value that isn't a number counts as 0 seconds.
  const timed = answers.flatMap(({ count, facts: [fact] = [] }) =>
    fact ? [{ count, seconds: Number(fact.value) || 0 }] : [],
  )
  // Each average is weighted by its number of answers. With 4 approvals at 90 seconds and 1
  // refusal at 30, the sum is 390 and the average 78, whereas the plain mean of the two averages
  // would be 60.
  const sum = timed.reduce((all, { count, seconds }) => all + count * seconds, 0)
  // Rounds up, so 78.2 becomes 79 and any time above zero shows as at least one second. With no
  // timed answers this is 0 divided by 0, which gives `NaN`.
  const average = Math.ceil(sum / timed.reduce((all, { count }) => all + count, 0))
  // `NaN > 0` is false, so this one comparison covers both an empty list and an average of 0, and
  // each ends up as "N/A".
  return average > 0 ? duration(average) : t('ANALYTICS.LABELS.NOT_AVAILABLE', 'N/A')
}
