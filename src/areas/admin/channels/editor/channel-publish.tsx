import { useCurrentStateAndParams } from '@uirouter/react'
import { channelHelper } from '~/data/channels/channel-helper'
import { RazPublishingEditor } from '~/parts/publishing/publishing-editor'
import { useOpenChannel } from './open-channel'

/** Where a channel is published. Whoever may only edit it can look. */
export default function ChannelPublish() {
  const { id, shown } = useOpenChannel()
  const { view } = useCurrentStateAndParams().params
  return (
    <RazPublishingEditor
      source={{ id, type: 'channel', sourceObj: shown }}
      isReadOnly={!channelHelper.mayPublish(shown)}
      view={view}
    />
  )
}
