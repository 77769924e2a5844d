import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import type { FeedPost } from './post'
import { postClient } from './post-client'

export const newestChangeFirst = '-updatedAt'

type Place = Pick<Criteria, 'start' | 'limit'>

/** The posts of a channel group; of the group "recent", all that somebody may see. */
export const readPostsOfGroup = (groupId: string, place: Place, sortBy = newestChangeFirst): Task<ListPage<FeedPost>> =>
  postClient.getPosts({
    ...place,
    sortBy,
    filters: groupId === 'recent' ? [] : [{ key: 'channelgroupids', value: groupId }],
  })
