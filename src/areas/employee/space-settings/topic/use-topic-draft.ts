import type { Topic, TopicChanges } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { useUpdateTopic } from '~/parts/feeds/topic-queries'
import { type SpaceForm, useSpaceDraft } from '../space-draft'

/** What a tab changes of a topic. */
export function useTopicDraft<Model extends object>(topic: Topic, form: SpaceForm<Topic, Model, TopicChanges>) {
  const { mutateAsync } = useUpdateTopic()
  const topicId = topic.id
  return useSpaceDraft(topic, form, {
    readAgain: () => topicApiService.getTopic(topicId),
    save: (changes) => mutateAsync({ topicId, topic: changes }),
  })
}
