import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { ServerTopic, Topic, TopicCategory } from './topic'

export const topicsMapper = {
  mapTopic: (sent: ServerTopic): Topic => ({
    ...sent,
    permission: sent.permission ?? ownRightsOn(sent.id),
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

/** Some servers say it only with the login. */
const ownRightsOn = (id: string): string =>
  permissionHelper.isTopicPublisher(id) ? 'rwd' : permissionHelper.isTopicEditor(id) ? 'rw' : 'r'
