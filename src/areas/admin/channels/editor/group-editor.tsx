import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { channelGroupHelper } from '~/data/channels/channel-group-helper'
import { Badge } from '~/kit/feedback/badge'
import { AdminPage } from '~/kit/layout/admin-page'
import { t } from '~/platform/texts/texts'
import { EditorPage, EditorTabs, NothingToChange } from './editor-page'
import { LoadingEditor, RecordFailure } from './editor-states'
import { createOpenGroup, OpenGroupContext } from './open-group'

/** Channels that are published and permitted together. */
export default function ChannelGroupEditorPage() {
  const { id } = useCurrentStateAndParams().params
  return <ChannelGroupEditor key={id} id={id} />
}

const ChannelGroupEditor = observer(function ChannelGroupEditor({ id }: { id: string }) {
  const [open] = useState(() => createOpenGroup(id))
  useEffect(() => open.follow(), [open])
  const { item: group, failure } = open
  const kind = t('COMMON.RESOURCES.CHANNEL_GROUP', 'Channel group')
  if (!group) {
    return (
      <AdminPage title={kind}>
        {failure === undefined ? (
          <LoadingEditor />
        ) : (
          <RecordFailure
            failure={failure}
            goneTitle={t('CHANNELS.EDITOR.GROUP_GONE', 'This channel group isn’t here any more')}
            list="channels.directory.groups"
            onTryAgain={() => void open.read()}
          />
        )}
      </AdminPage>
    )
  }
  const params = { id }
  return (
    <EditorPage title={group.name} list="channels.directory.groups" status={<Badge isPlain>{kind}</Badge>}>
      {channelGroupHelper.mayPublish(group) ? (
        <OpenGroupContext value={group}>
          <EditorTabs
            name={group.name}
            tabs={[
              {
                label: t('COMMON.RESOURCES.CHANNELS', 'Channels'),
                target: { state: 'channels.group.channels', params },
              },
              { label: t('COMMON.ACTIONS.PUBLISH', 'Publish'), target: { state: 'channels.group.publish', params } },
              { label: t('COMMON.LABELS.SETTINGS', 'Settings'), target: { state: 'channels.group.settings', params } },
              {
                label: t('COMMON.LABELS.PERMISSIONS', 'Permissions'),
                target: { state: 'channels.group.permissions', params },
              },
            ]}
          />
        </OpenGroupContext>
      ) : (
        <NothingToChange />
      )}
    </EditorPage>
  )
})
