import type { ServerTopic, Topic, TopicCategory } from './topic'

export const topicsMapper = {
  mapTopic: (sent: ServerTopic): Topic => ({
    ...sent,
    variations: sent.variations ?? [],
    tags: sent.tags ?? [],
    publishingTargets: sent.publishingTargets ?? [],
  }),

  mapCategory: (sent: Pick<TopicCategory, 'id'> & Partial<TopicCategory>): TopicCategory => ({
    ...sent,
    name: sent.name ?? '',
    variations: (sent.variations ?? []).filter(({ name }) => name),
  }),
}
