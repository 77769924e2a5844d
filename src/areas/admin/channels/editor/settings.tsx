import { readChannelType } from '~/data/channels/labels'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { EditorSideTabs, type TabOfEditor } from './editor-tabs'
import { useOpenChannel } from './open-channel'

/** The settings of a channel, by its type. */
export default function ChannelSettings() {
  const { id, shown } = useOpenChannel()
  return (
    <EditorSideTabs
      name={t('COMMON.LABELS.SETTINGS', 'Settings')}
      tabs={pages[readChannelType(shown.type)]?.({ id }, shown.origin === null) ?? []}
    />
  )
}

const { Live, Playlist, Sign } = RAZEnums.ChannelType
const overview = () => t('COMMON.LABELS.OVERVIEW', 'Overview')
const permissions = () => t('COMMON.LABELS.PERMISSIONS', 'Permissions')

const pages: Readonly<Record<string, (params: { id: string }, isOwn: boolean) => TabOfEditor[]>> = {
  // What others share with us changes only there.
  [Playlist]: (params, isOwn) => [
    { label: overview(), target: { state: 'channels.edit.playlist.settings.overview', params } },
    { label: permissions(), target: { state: 'channels.edit.playlist.settings.permissions', params } },
    {
      label: t('CHANNELS.LABELS.APPROVALS', 'Approvals'),
      target: { state: 'channels.edit.playlist.settings.approvals', params },
      isOffered: isOwn,
    },
    {
      label: t('CHANNELS.LABELS.CONNECTORS', 'Connectors'),
      target: { state: 'channels.edit.playlist.settings.connectors', params },
      isOffered: isOwn,
    },
  ],
  [Live]: (params) => [
    { label: overview(), target: { state: 'channels.edit.live.settings.overview', params } },
    { label: permissions(), target: { state: 'channels.edit.live.settings.permissions', params } },
  ],
  [Sign]: (params) => [
    { label: permissions(), target: { state: 'channels.edit.sign.settings.permissions', params } },
    {
      label: t('CHANNELS.LABELS.PROPERTIES', 'Properties'),
      target: { state: 'channels.edit.sign.settings.advanced', params },
    },
  ],
}
