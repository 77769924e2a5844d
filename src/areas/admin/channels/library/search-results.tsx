import { channelGroupService } from '~/data/channels/channel-group-service'
import { channelService } from '~/data/channels/channel-service'
import { PageSection } from '~/kit/layout/page-parts'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ChannelGroupList, ChannelList } from '~/parts/channels/channel-list'
import { useWayBackHere } from '~/parts/records/use-list-query'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'

/** What the search of the library has found: channels, and below them groups. */
export default function LibrarySearch() {
  const { keywords = '' } = useWayBackHere('raz.library.search')
  const query = { keywords: keywords ?? '', sortBy: '-updatedAt' }
  const list = { query, onSortChange: () => {} }
  const nothing = <EmptyState title={t('CHANNELS.LIBRARY.NOTHING', 'No results are found')} />
  return (
    <div key={keywords}>
      <PageSection title={t('COMMON.RESOURCES.CHANNELS', 'Channels')}>
        <ChannelList
          list={list}
          endsSoon
          emptyState={nothing}
          retrieve={(criteria) =>
            channelService.getChannels(
              criteriaHelper.withFilters(criteria, {
                networkid: sessionService.getUserSession().currentNetworkId,
                includesubnetworkchannels: true,
              }),
            )
          }
        />
      </PageSection>
      <PageSection title={t('CHANNELS.LABELS.CHANNEL_GROUPS', 'Channel Groups')}>
        <ChannelGroupList list={list} emptyState={nothing} retrieve={channelGroupService.getChannelGroups} />
      </PageSection>
    </div>
  )
}
