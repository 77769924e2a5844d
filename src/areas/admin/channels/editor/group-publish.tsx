import { channelGroupHelper } from '~/data/channels/channel-group-helper'
import { RazPublishingEditor } from '~/parts/publishing/publishing-editor'
import { useOpenGroup } from './open-group'

/** Where a group of channels is published, with all that is in it. */
export default function ChannelGroupPublish() {
  const group = useOpenGroup()
  return (
    <RazPublishingEditor
      source={{ id: group.id, type: 'channelgroup', sourceObj: group }}
      isReadOnly={!channelGroupHelper.mayPublish(group)}
    />
  )
}
