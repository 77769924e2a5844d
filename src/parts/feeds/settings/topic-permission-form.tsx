/*
 * Shows the general form for channel permissions for the topic with this id, with hints that say
 * what publishers and editors may do there.
 */
import { ChannelPermissionForm } from '~/parts/channels/rights/channel-permission-form'
import { t } from '~/platform/texts/texts'

/** Who may work on a topic. */
export default function TopicPermissionForm({ id }: { id: string }) {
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
