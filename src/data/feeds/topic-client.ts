import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { inLanguage, withCriteria } from './feed-addresses'
import type { TopicCollection } from './topic-collection'

/** The pages of a topic, in the order and the groups that its editors gave them. */
export const getTopicCollection = (topicId: string): Task<TopicCollection> =>
  sendHttpRequest<Partial<TopicCollection> | TopicCollection['items'] | undefined>({
    url: withCriteria(address`${configurationService.getTopicUrl()}/topics/${topicId}/collection`, {}, inLanguage()),
  }).map((sent) => ({ items: (Array.isArray(sent) ? sent : sent?.items) ?? [] }))
