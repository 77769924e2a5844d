import type { ServerTopic, Topic, TopicCategory } from './topic'

export const topicsMapper = {
  mapTopic: (sent: ServerTopic): Topic => ({
    ...sent,
    variations: sent.variations ?? [],
    tags: sent.tags ?? [],
    publishingTargets: sent.publishingTargets ?? [],
  }),

  mapCategory: (sent: Omit<TopicCategory, 'variations'> & Partial<TopicCategory>): TopicCategory => ({
    ...sent,
    variations: sent.variations ?? [],
  }),
}
