import { channelHelper } from '~/data/channels/channel-helper'
import { t } from '~/platform/texts/texts'
import { EditorTabs } from './editor-tabs'
import { useOpenChannel } from './open-channel'

/** What a playlist plays, to whom, and by which rules. One that others share with us can't be changed, only looked at. */
export default function PlaylistEditor() {
  const { id, shown } = useOpenChannel()
  const params = { id }
  const isPublisher = channelHelper.mayPublish(shown)
  return (
    <EditorTabs
      name={shown.name}
      tabs={[
        {
          label: t('COMMON.ACTIONS.EDIT', 'Edit'),
          target: { state: 'channels.edit.playlist.edit', params },
          isOffered: shown.origin === null,
        },
        { label: t('COMMON.LABELS.PREVIEW', 'Preview'), target: { state: 'channels.edit.playlist.preview', params } },
        {
          label: t('COMMON.ACTIONS.PUBLISH', 'Publish'),
          target: { state: 'channels.edit.playlist.publish', params },
        },
        {
          label: t('COMMON.LABELS.SETTINGS', 'Settings'),
          target: { state: 'channels.edit.playlist.settings', params },
          isOffered: isPublisher,
        },
      ]}
    />
  )
}
