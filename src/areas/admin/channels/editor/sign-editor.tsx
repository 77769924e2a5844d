import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { channelHelper } from '~/data/channels/channel-helper'
import { LoadingEditor } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { EditorTabs } from './editor-tabs'
import { useOpenChannel } from './open-channel'

const { Advanced, DataOnly } = RAZEnums.SignsType

/** Most tabs of an advanced channel hold pages of the server. Which there are depends on its kind, and on who looks. */
export default observer(function EditSign() {
  const { id, shown, signs } = useOpenChannel()
  useEffect(() => signs.follow(), [signs])
  if (!signs.item && signs.failure !== undefined)
    return (
      <LoadFailure
        title={t('CHANNELS.SIGNS.ERRORS.NOT_LOADED', 'Error retrieving advanced channel.')}
        onTryAgain={() => void signs.read()}
      />
    )
  if (!signs.item) return <LoadingEditor />

  const { type, scheduleEnabled } = signs.item
  const params = { id }
  const isPublisher = channelHelper.mayPublish(shown)
  return (
    <EditorTabs
      name={shown.name}
      others={[
        { state: 'channels.edit.sign.overview', params },
        { state: 'channels.edit.sign.player', params },
      ]}
      tabs={[
        {
          label: t('COMMON.ACTIONS.EDIT', 'Edit'),
          target: { state: 'channels.edit.sign.data', params },
          isOffered: type === DataOnly,
        },
        {
          label: t('COMMON.ACTIONS.EDIT', 'Edit'),
          target: { state: 'channels.edit.sign.edit', params },
          isOffered: type === Advanced,
        },
        {
          label: t('COMMON.LABELS.ACTIONS', 'Actions'),
          target: { state: 'channels.edit.sign.actions', params },
          isOffered: type === Advanced && isPublisher,
        },
        {
          label: t('COMMON.LABELS.PREVIEW', 'Preview'),
          target: { state: 'channels.edit.sign.preview', params },
          isOffered: type === Advanced,
        },
        {
          label: t('COMMON.ACTIONS.PUBLISH', 'Publish'),
          target: { state: 'channels.edit.sign.publish', params },
        },
        {
          label: t('COMMON.LABELS.SETTINGS', 'Settings'),
          target: { state: 'channels.edit.sign.settings', params },
          isOffered: isPublisher,
        },
        {
          // Whoever may change a channel also manages its schedule.
          label: t('COMMON.LABELS.SCHEDULE', 'Schedule'),
          target: { state: 'channels.edit.sign.schedule', params },
          isOffered: scheduleEnabled,
        },
      ]}
    />
  )
})
