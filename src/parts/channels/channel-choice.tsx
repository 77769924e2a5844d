import { Info } from 'lucide-react'
import type { Channel } from '~/data/channels/channel'
import { findEditableChannels } from '~/data/channels/editable-channels'
import { readChannelType } from '~/data/channels/labels'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { type ChannelType, RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { ChannelCard } from './channel-card'
import { filterByGroup, filterByType, readChannelGroups } from './channel-filters'
import { type ChannelItem, toChannelItem } from './channel-item'

interface Options {
  /** Whose channels come first; the current location's unless given. */
  networkId?: string | number
  /** As numbers or words. All that displays play unless given. */
  channelTypes?: readonly (ChannelType | string)[]
  chosenId: string | null
  onChoose(channel: ChannelItem): void
}

/** All channels that people may change as cards, to choose one of, with filters and orders for the bar above them. */
export function useChannelChoice({ networkId, channelTypes = [], chosenId, onChoose }: Options) {
  const types = channelTypes.length > 0 ? [...new Set(channelTypes.map(readChannelType))] : playedTypes
  // People can choose without this filter.
  const { result: groups = [] } = useLoaded(() => readChannelGroups())

  const readChannels = async (criteria: ListCriteria) => {
    const type = criteriaHelper.getFilterValue(criteria, 'type', types.join(','))
    const page = await findEditableChannels(criteriaHelper.withFilters(criteria, { type }), networkId || undefined)
    return { nextPageCursor: undefined, ...page, items: page.items.map(toCard) }
  }

  return {
    searchPlaceholder: t('CHANNELS.LABELS.SEARCH', 'Name of a channel'),
    filters: [filterByType(types), filterByGroup('channelgroups', groups)],
    orders: [
      { value: 'name', label: t('CHANNELS.ORDERS.NAME', 'Name') },
      { value: '-updatedAt', label: t('CHANNELS.ORDERS.RECENT', 'Changed most recently') },
    ],
    grid: {
      'aria-label': t('COMMON.RESOURCES.CHANNELS', 'Channels'),
      itemTemplate: ({ item }: { item: ChannelItem }) => <ChannelCard channel={item.sourceItem} />,
      itemWidth: 150,
      chosenId,
      onItemClick: onChoose,
      onContextMenuClick: (_: string, { id, name, sourceItem }: ChannelItem) =>
        void modalHelper.openProfileModal({ type: 'channel', id, name, channel: sourceItem }),
      retrieveItemsAsync: readChannels,
      noSearchResultsImage: 'images/smcta/no-search-results.svg',
      emptyState: (
        <EmptyState
          title={t('CHANNELS.LABELS.NONE', 'No channels here yet')}
          text={t('CHANNELS.LABELS.NONE_HINT', 'There is no channel that you may change.')}
        />
      ),
    },
  }
}

const { Playlist, Live, Sign } = RAZEnums.ChannelType
const playedTypes: readonly string[] = [Playlist, Live, Sign]

/** Only those who may see a channel's profile are offered it. */
function toCard(channel: Channel) {
  const mayLook = permissionHelper.isChannelEditorFromChannel(channel)
  const look = { value: 'profile', label: t('CHANNELS.ACTIONS.PROFILE', 'About this channel'), icon: Info }
  return { ...toChannelItem(channel), ...(mayLook && { contextMenu: [look] }) }
}
