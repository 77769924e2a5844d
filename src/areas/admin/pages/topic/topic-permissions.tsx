import { ChannelPermissionForm } from '~/parts/channels/rights/channel-permission-form'
import { useOpenTopic } from './open-topic'

/** Who may work on a topic. */
export default function TopicPermissions() {
  const { id } = useOpenTopic()
  return <ChannelPermissionForm id={id} />
}
