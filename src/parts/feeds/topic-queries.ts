import { useQuery } from '@tanstack/react-query'
import type { Topic, TopicCategory, TopicChanges } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { mapCollection } from '~/data/feeds/topic-collection'
import { getTopicCollection } from '~/data/feeds/topic-client'
import { type ActionOptions, useAction } from '~/parts/posts/cache/actions'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { changeSpace } from './space-changes'

/** A topic with its texts in English, as they are changed. */
export const useTopic = (topicId: string) =>
  useQuery(
    {
      queryKey: keyOf(topicId),
      queryFn: ({ signal }) => cancelledBy(signal, topicApiService.getTopic(topicId)),
      enabled: topicId !== '',
    },
    ovQueryClient,
  )

interface TopicPatch {
  topicId: string
  topic: TopicChanges
}

/** Changes what `topic` says, and nothing else. Answers how it is now. */
export const useUpdateTopic = (given?: ActionOptions<TopicPatch, Topic>) =>
  useAction(
    ({ topicId: id, topic: changes }: TopicPatch) =>
      changeSpace<Topic>({
        queryKey: keyOf(id),
        id,
        changes,
        send: () => topicApiService.patchTopic(id, changes),
      }),
    given,
  )

const keyOf = (topicId: string) => ['topic', topicId]

/** The sitemap of a topic: its pages in their groups. */
export const useTopicCollection = (topicId: string) =>
  useQuery(
    {
      queryKey: ['topicCollection', topicId],
      queryFn: ({ signal }) => cancelledBy(signal, getTopicCollection(topicId)),
      select: ({ items }) => mapCollection(items),
      enabled: topicId !== '',
    },
    ovQueryClient,
  )

/** Whoever shows categories has the new one before anybody hears of it. */
export const useCreateTopicCategory = (given?: ActionOptions<Omit<TopicCategory, 'id'>, TopicCategory>) =>
  useAction(async (category: Omit<TopicCategory, 'id'>) => {
    const created = await topicApiService.createCategory(category)
    await ovQueryClient.invalidateQueries({ queryKey: ['topicCategories'] })
    return created
  }, given)
