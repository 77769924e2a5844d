import TopicSocialForm from '~/parts/feeds/settings/topic-social-form'
import { useOpenTopic } from './open-topic'

/** What people may do with the pages of a topic. */
export default function PagesEditTopicSettingsSocial() {
  return <TopicSocialForm topic={useOpenTopic()} />
}
