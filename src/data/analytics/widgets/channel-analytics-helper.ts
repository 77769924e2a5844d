import { channelService } from '~/data/channels/channel-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { type ChannelType, RAZEnums } from '~/platform/enums/raz-enums'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import { analyticsHelper } from '../analytics-helper'
import type { WidgetFilterOptions } from '../analytics-query'
import {
  addUp,
  countEvents,
  countLists,
  createSeries,
  createTrend,
  createWidget,
  writeFigure,
} from '../widget-builders'

const { Playlist, Live, Sign } = RAZEnums.ChannelType

export const channelAnalyticsHelper = {
  getContentAllocationTrend: (fullRange: DashboardDateRange['fullRange'], options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: countAllocations(options),
      label: () => t('ANALYTICS.CHANNELS.ALLOCATIONS', 'Channel Allocations'),
    }),

  getContentAllocationByPeriodWidget: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'bar-chart',
      title: t('ANALYTICS.CHANNELS.ALLOCATIONS_BY_PERIOD', 'Channel Allocations by Period'),
      groupRange,
      ask: countAllocations(options),
      cta: {
        icon: 'images/smcta/no-content.svg',
        text: t('ANALYTICS.CHANNELS.NO_ALLOCATIONS', 'No content has been added during this period'),
      },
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
        const { playlist, sign, live } = await countLists({
          playlist: channelsOf(Playlist),
          sign: channelsOf(Sign),
          live: channelsOf(Live),
        })
        return {
          mainFact: {
            value: writeFigure(addUp(playlist, sign, live)),
            label: t('ANALYTICS.CHANNELS.TOTAL', 'Total Channels'),
          },
          secondaryFacts: [
            { value: writeFigure(playlist), label: t('ANALYTICS.CHANNELS.PLAYLIST', 'Playlist') },
            { value: writeFigure(sign), label: t('ANALYTICS.CHANNELS.ADVANCED', 'Advanced') },
            { value: writeFigure(live), label: t('ANALYTICS.CHANNELS.LIVE', 'Live') },
          ],
        }
      },
    ),
}

const channelsOf = (type: ChannelType) => (criteria: Criteria) =>
  channelService.getChannels(criteriaHelper.withFilters(criteria, { type }))

/** Contents that were put into channels. */
const countAllocations = (options?: WidgetFilterOptions) => {
  const filters = analyticsHelper.createFilters(options)
  return countEvents({
    ...analyticsHelper.createCriteria({}, [AnalyticsEnum.ChannelEvent.ContentAdd]),
    ...(filters && { filterBy: { operator: 'And' as const, filters } }),
  })
}
