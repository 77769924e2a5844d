import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { channelGroupHelper } from '~/data/channels/channel-group-helper'
import { Badge } from '~/kit/feedback/badge'
import { MissingRecord } from '~/parts/editing/editor-states'
import { t } from '~/platform/texts/texts'
import { EditorPage } from '~/parts/editing/editor-page'
import { EditorTabs, NothingToChange } from './editor-tabs'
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
  const page = group && channelGroupHelper.findPage(group)
  const params = { id }
  return (
    <EditorPage
      title={group?.name || kind}
      list="channels.directory.groups"
      status={group && <Badge isPlain>{kind}</Badge>}
    >
      {!page ? (
        <MissingRecord
          failure={failure}
          goneTitle={t('CHANNELS.EDITOR.GROUP_GONE', 'This channel group isn’t here anymore')}
          list="channels.directory.groups"
          onTryAgain={() => void open.read()}
        />
      ) : page.state === 'profile.channelgroup' ? (
        <NothingToChange profile={page} />
      ) : (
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
      )}
    </EditorPage>
  )
})
