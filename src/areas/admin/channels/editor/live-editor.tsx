import { channelHelper } from '~/data/channels/channel-helper'
import { t } from '~/platform/texts/texts'
import { EditorTabs } from './editor-tabs'
import { useOpenChannel } from './open-channel'

/** Which streams a live channel shows, to whom, and who may change that. */
export default function EditLive() {
  const { id, shown } = useOpenChannel()
  const params = { id }
  const isPublisher = channelHelper.mayPublish(shown)
  return (
    <EditorTabs
      name={shown.name}
      tabs={[
        {
          label: t('COMMON.ACTIONS.EDIT', 'Edit'),
          target: { state: 'channels.edit.live.edit', params },
          isOffered: shown.origin === null,
        },
        {
          label: t('COMMON.ACTIONS.PUBLISH', 'Publish'),
          target: { state: 'channels.edit.live.publish', params },
        },
        {
          label: t('COMMON.LABELS.SETTINGS', 'Settings'),
          target: { state: 'channels.edit.live.settings', params },
          isOffered: isPublisher,
        },
      ]}
    />
  )
}
