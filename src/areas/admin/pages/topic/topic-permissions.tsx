import TopicPermissionForm from '~/parts/feeds/settings/topic-permission-form'
import { useOpenTopic } from './open-topic'

export default function TopicPermissions() {
  return <TopicPermissionForm id={useOpenTopic().id} />
}
