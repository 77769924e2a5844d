import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { channelHelper } from '~/data/channels/channel-helper'
import { readChannelType, translateChannelTypeLabel } from '~/data/channels/labels'
import { Badge } from '~/kit/feedback/badge'
import { ScreenView } from '~/kit/layout/screen-view'
import { MissingRecord } from '~/parts/editing/editor-states'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { StateReference } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'
import { EditorPage } from '~/parts/editing/editor-page'
import { NothingToChange, usePlaces } from './editor-tabs'
import { createOpenChannel, OpenChannelContext } from './open-channel'

/** Reads the channel in the address, and makes way for the editor of its type. */
export default function ChannelEditorPage() {
  const { id } = useCurrentStateAndParams().params
  return <ChannelEditor key={id} id={id} />
}

const ChannelEditor = observer(function ChannelEditor({ id }: { id: string }) {
  const { state } = useCurrentStateAndParams()
  const [open] = useState(() => createOpenChannel(id))
  const { item: shown, failure } = open.channel
  const isPlaylist = shown
    ? readChannelType(shown.type) === RAZEnums.ChannelType.Playlist
    : state.name?.startsWith('channels.edit.playlist')
  useEffect(() => open.channel.follow(), [open])
  useEffect(() => (isPlaylist ? open.playlist.follow() : undefined), [open, isPlaylist])

  const page = shown && channelHelper.findPage(shown)
  return (
    <EditorPage
      title={shown?.name || t('COMMON.RESOURCES.CHANNEL', 'Channel')}
      list="channels.directory.channels"
      status={shown && <Badge isPlain>{translateChannelTypeLabel(shown.type)}</Badge>}
    >
      {!page ? (
        <MissingRecord
          failure={failure}
          goneTitle={t('CHANNELS.EDITOR.GONE', 'This channel isn’t here anymore')}
          list="channels.directory.channels"
          onTryAgain={() => void open.channel.read()}
        />
      ) : page.state === 'profile.channel' ? (
        <NothingToChange profile={page} />
      ) : (
        <OpenChannelContext value={{ ...open, shown }}>
          <EditorOfType page={page} />
        </OpenChannelContext>
      )}
    </EditorPage>
  )
})

function EditorOfType({ page }: { page: StateReference }) {
  usePlaces([page])
  return <ScreenView />
}
