import { ChannelPermissionForm } from '~/parts/channels/rights/channel-permission-form'
import { t } from '~/platform/texts/texts'
import { useOpenTopic } from './open-topic'

/** Who may work on a topic. */
export default function TopicPermissions() {
  const { id } = useOpenTopic()
  return (
    <ChannelPermissionForm
      id={id}
      hints={{
        publishers: t('PAGES.TOPIC.PUBLISHERS_HINT', 'Change it, decide whom it is for, and who may do so'),
        editors: t('PAGES.TOPIC.EDITORS_HINT', 'Write and change its pages'),
      }}
    />
  )
}
