import { channelService } from '~/data/channels/channel-service'
import { type ChannelType, RAZEnums } from '~/platform/enums/raz-enums'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { addUp, countLists, createWidget, writeFigure } from '../widget-builders'

const { Playlist, Live, Sign } = RAZEnums.ChannelType

export const channelAnalyticsHelper = {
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
