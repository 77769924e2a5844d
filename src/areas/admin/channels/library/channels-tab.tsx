import { channelService } from '~/data/channels/channel-service'
import { readChannelType } from '~/data/channels/labels'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import {
  getSortOptions,
  filterByGroup,
  filterByTargets,
  filterByType,
  readChannelGroups,
} from '~/parts/channels/channel-filters'
import { ChannelList } from '~/parts/channels/channel-list'
import { useListQuery } from '~/parts/records/use-list-query'
import type { Criteria } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { PublishedToggle } from './published-toggle'

/** The channels of the current location. */
export default function LibraryChannels() {
  // People can find a channel without this filter.
  const { result: groups = [] } = useLoaded(() => readChannelGroups())
  const { bar, list } = useListQuery(
    'raz.library.channels',
    [filterByType(['1', '2', '3']), filterByGroup('channelgroup', groups), filterByTargets('channels')],
    getSortOptions(),
  )
  return (
    <ChannelList
      bar={{ ...bar, children: <PublishedToggle {...bar} /> }}
      list={list}
      retrieve={(criteria) => channelService.getChannels(asDirectoryAsks(criteria))}
      emptyState={<EmptyState title={t('CHANNELS.LABELS.NONE', 'No channels here yet')} />}
    />
  )
}

/** Links name a type by its number, and one group by a word of its own. */
const asDirectoryAsks = ({ filters = [], ...criteria }: Criteria): Criteria => ({
  ...criteria,
  filters: [
    { key: 'networkid', value: sessionService.getUserSession().currentNetworkId },
    ...filters.map(({ key, value }) => {
      if (key === 'type') return { key, value: readChannelType(String(value)) }
      return { key: key === 'channelgroup' ? 'channelgroups' : key, value }
    }),
  ],
})
