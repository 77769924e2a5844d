import { CircleMinus, Plus } from 'lucide-react'
import { useRef } from 'react'
import type { Channel } from '~/data/channels/channel'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { channelHelper } from '~/data/channels/channel-helper'
import { channelService } from '~/data/channels/channel-service'
import { translateChannelTypeLabel } from '~/data/channels/labels'
import { PageAction } from '~/kit/layout/admin-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { ChannelThumbnail } from '~/parts/channels/channel-thumbnail'
import { getSortOptions } from '~/parts/channels/channel-filters'
import { useChannelEvents } from '~/parts/channels/use-channel-events'
import { modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readFailure } from '~/platform/requests/failure-texts'
import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { EditorAction } from '~/parts/editing/editor-page'
import { readableName } from '~/platform/texts/names'
import { useOpenGroup } from './open-group'

/** The channels of a group, to add to and to take from. */
export default function ChannelGroupChannels() {
  const group = useOpenGroup()
  const table = useRef<TableApi<Channel>>(null)
  useChannelEvents(() => void table.current?.reloadData())

  const add = async () => {
    const model = { channels: group.channels.map(({ id, name }) => ({ id, name })) }
    try {
      await modalService.openCustom({ component: 'editChannelGroupAddChannelsView', size: 'lg', resolve: { model } })
    } catch {
      return
    }
    await report(
      model.channels,
      (ids) => channelGroupService.assignChannelsToChannelGroup(group.id, ids),
      (channels) => t('CHANNELS.GROUPS.MESSAGES.ADDED', '{{channels}} added.', { channels }),
    )
  }
  const remove = (channels: readonly Channel[]) =>
    report(
      channels,
      (ids) => channelGroupService.removeChannelsFromChannelGroup(group.id, ids),
      (removed) => t('CHANNELS.GROUPS.MESSAGES.REMOVED', '{{channels}} removed from the group.', { channels: removed }),
    )
  const menu = [
    {
      items: [
        { value: 'remove', label: t('CHANNELS.GROUPS.ACTIONS.REMOVE', 'Remove from the group'), icon: CircleMinus },
      ],
    },
  ]
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void add()}>
          {t('CHANNELS.GROUPS.LABELS.ADD_CHANNELS', 'Add channels')}
        </PageAction>
      </EditorAction>
      <SearchableTable<Channel>
        ref={table}
        options={{
          typeLabel: 'channel',
          searchPlaceholder: t('CHANNELS.LABELS.SEARCH', 'Name of a channel'),
          sortItems: getSortOptions(),
          tableOptions: {
            'aria-label': t('COMMON.RESOURCES.CHANNELS', 'Channels'),
            columns: getColumns(),
            showHeader: true,
            checkBox: 'onhover',
            paging: { type: 'virtual', itemsPerPage: 30 },
            actionMenus: menu,
            groupActionMenus: menu,
            onItemClick: (channel) => void routerService.goTo(channelHelper.findPage(channel)),
            retrieveItemsAsync: (criteria: ListCriteria) =>
              channelService.getChannels(criteriaHelper.withFilters(criteria, { channelgroups: group.id })),
            emptyState: (
              <EmptyState
                title={t('CHANNELS.GROUPS.LABELS.EMPTY', 'No channels in this group yet')}
                text={t('CHANNELS.GROUPS.LABELS.EMPTY_HINT', 'What you add here is published wherever the group is.')}
              />
            ),
          },
          onActionMenuItemClick: (channel) => void remove([channel]),
          onGroupActionMenuItemClick: (channels) => void remove(channels),
        }}
      />
    </>
  )
}

/** Does something with all of them at once, and says how it went. Lists hear of it by themselves. */
async function report(
  channels: readonly Pick<Channel, 'id' | 'name'>[],
  send: (ids: string[]) => PromiseLike<unknown>,
  describe: (channels: string) => string,
): Promise<void> {
  const [first] = channels
  if (!first) return
  try {
    await send(channels.map(({ id }) => id))
    notificationHelper.showSuccess(
      describe(
        channels.length === 1
          ? `<b>${escapeHtml(readableName(first.name))}</b>`
          : itemCount(channels.length, 'channel'),
      ),
    )
  } catch (failure) {
    notificationHelper.showError(escapeHtml(readFailure(failure) ?? ''))
  }
}

const getColumns = (): TableColumn<Channel>[] => [
  { name: 'thumbnail', template: ({ item }) => <ChannelThumbnail channel={item} /> },
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item }) => <bdi>{readableName(item.name)}</bdi>,
  },
  {
    name: 'type',
    label: t('COMMON.LABELS.TYPE', 'Type'),
    template: ({ item }) => translateChannelTypeLabel(item.type),
  },
]
