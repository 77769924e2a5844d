import { DesignForm, designForm } from '../design-form'
import type { TopicTabProps } from './topic-tabs'
import { useTopicDraft } from './use-topic-draft'

/** How a topic looks. */
export default function TopicDesign({ topic }: TopicTabProps) {
  const draft = useTopicDraft(topic, designForm)
  return <DesignForm type="Topic" space={topic} draft={draft} />
}
