import { channelGroupHelper } from '~/data/channels/channel-group-helper'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { hasAllForms } from '~/parts/publishing/forms'
import { RazPublishingEditor } from '~/parts/publishing/publishing-editor'
import { useOpenGroup } from './open-group'
import { PublishForm } from './publish-form'

/** Where a group of channels is published, with all that is in it. */
export default function ChannelGroupPublish() {
  const group = useOpenGroup()
  const { id } = group
  if (hasAllForms()) {
    return (
      <RazPublishingEditor
        source={{ id, type: 'channelgroup', sourceObj: group }}
        isReadOnly={!channelGroupHelper.mayPublish(group)}
      />
    )
  }
  return (
    <PublishForm
      read={() => channelGroupService.getPublishTo(id)}
      save={(targets) => channelGroupService.updatePublishTo(id, targets)}
    />
  )
}
