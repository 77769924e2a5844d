import { channelGroupService } from '~/data/channels/channel-group-service'
import { getSortOptions, filterByTargets } from '~/parts/channels/channel-filters'
import { ChannelGroupList } from '~/parts/channels/channel-list'
import { useListQuery } from '~/parts/records/use-list-query'
import { NoGroups } from '../no-groups'
import { PublishedToggle } from './published-toggle'

/** The channel groups of the current location. */
export default function LibraryChannelGroups() {
  const { bar, list } = useListQuery('raz.library.channelgroups', [filterByTargets('groups')], getSortOptions())
  return (
    <ChannelGroupList
      bar={{ ...bar, children: <PublishedToggle {...bar} /> }}
      list={list}
      retrieve={channelGroupService.getChannelGroups}
      emptyState={<NoGroups />}
    />
  )
}
