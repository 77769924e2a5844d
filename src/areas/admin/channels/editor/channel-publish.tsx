import { channelService } from '~/data/channels/channel-service'
import { useOpenChannel } from './open-channel'
import { PublishForm } from './publish-form'

export default function ChannelPublish() {
  const { id, shown } = useOpenChannel()
  return (
    <PublishForm
      read={() => channelService.getChannelPublish(id)}
      save={(targets) => channelService.updateChannelPublish(id, { ...targets, publishingRule: shown.publishingRule })}
    />
  )
}
