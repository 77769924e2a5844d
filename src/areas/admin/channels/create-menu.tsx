import { Folder, ListVideo, MonitorPlay, Plus, Radio, Upload } from 'lucide-react'
import { isOn } from '~/data/channels/channel-helper'
import { quickActionsService } from '~/data/quick-actions-service'
import { PageAction } from '~/kit/layout/admin-page'
import { Menu } from '~/kit/overlays/menu'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { modalService } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

interface Props {
  /** Where the new channel will belong; the current location unless given. */
  networkId?: string
}

/** The ways to a new channel or group, as far as people may go them there. Without any there is no button. */
export function CreateMenu({ networkId }: Props) {
  const items = getCreateButtonItems(networkId)
  if (items.length === 0) return null
  const title = t('CHANNELS.ACTIONS.NEW', 'New')
  return (
    <Menu title={title} items={items} onAction={(way) => start(way, networkId)} align="end">
      <PageAction icon={Plus}>{title}</PageAction>
    </Menu>
  )
}

const { ChannelAdvanced, ChannelImport, ChannelLive } = FeatureEnums.Feature

function getCreateButtonItems(networkId: string | undefined): MenuEntry[] {
  const mayCreate = permissionHelper.canCreateChannels(networkId)
  const ways: [isOffered: boolean, way: MenuEntry][] = [
    [mayCreate, { value: 'playlist', label: t('CHANNELS.TYPES.PLAYLIST', 'Playlist Channel'), icon: ListVideo }],
    [
      mayCreate && isOn(ChannelAdvanced),
      { value: 'advanced', label: t('CHANNELS.TYPES.ADVANCED', 'Advanced Channel'), icon: MonitorPlay },
    ],
    [mayCreate && isOn(ChannelLive), { value: 'live', label: t('CHANNELS.TYPES.LIVE', 'Live Channel'), icon: Radio }],
    [
      mayCreate && permissionHelper.isChannelManagerAdmin(networkId),
      { value: 'group', label: t('CHANNELS.TYPES.GROUP', 'Channel Group'), icon: Folder },
    ],
    [
      permissionHelper.canCreateChannels(networkId) && permissionHelper.hasLibraryAccess() && isOn(ChannelImport),
      { value: 'import', label: t('CHANNELS.ACTIONS.IMPORT', 'Import'), icon: Upload },
    ],
  ]
  return ways.flatMap(([isOffered, way]) => (isOffered ? [way] : []))
}

const types = {
  playlist: RAZEnums.ChannelType.Playlist,
  advanced: RAZEnums.ChannelType.Sign,
  live: RAZEnums.ChannelType.Live,
  group: 'channelgroup',
} as const

function start(way: string, networkId: string | undefined): void {
  if (way === 'import') void modalService.ask({ component: 'channelImportModal', size: 'md', resolve: { networkId } })
  else if (way in types) void quickActionsService.createChannel(types[way as keyof typeof types], { networkId })
}
