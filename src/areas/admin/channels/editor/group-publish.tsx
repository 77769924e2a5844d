import { channelGroupService } from '~/data/channels/channel-group-service'
import { useOpenGroup } from './open-group'
import { PublishForm } from './publish-form'

export default function ChannelGroupPublish() {
  const { id } = useOpenGroup()
  return (
    <PublishForm
      read={() => channelGroupService.getPublishTo(id)}
      save={(targets) => channelGroupService.updatePublishTo(id, targets)}
    />
  )
}
