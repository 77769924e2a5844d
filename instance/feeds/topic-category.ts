import type { TopicCategory as ServerCategory } from '~/data/feeds/topic'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    topicCategories: TopicCategory
  }
}

/** What topics are grouped by. */
export interface TopicCategory extends Stored, ServerCategory {}

export const topicCategory = (details: Pick<TopicCategory, 'name'> & Partial<TopicCategory>): TopicCategory => ({
  id: idOf(`topic category ${details.name}`),
  variations: [],
  ...madeDaysAgo(200),
  ...details,
})
