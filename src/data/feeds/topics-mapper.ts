import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { ServerTopic, Topic, TopicCategory } from './topic'

export const topicsMapper = {
  mapTopic: (sent: ServerTopic): Topic => ({
    ...sent,
    permission: sent.permission ?? ownRightsOn(sent),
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

/** Some servers say it only with the login, and there whoever administers a place's channels has its topics, too. */
function ownRightsOn({ id, networkId }: Pick<ServerTopic, 'id' | 'networkId'>): string {
  if (permissionHelper.isTopicPublisher(id) || permissionHelper.isChannelManagerAdmin(networkId)) return 'rwd'
  return permissionHelper.isTopicEditor(id) ? 'rw' : 'r'
}
