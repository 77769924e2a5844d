import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { PostDraft } from './post'
import type { ServerUserPost, UserPost } from './user-post'

/** Posts that people write themselves, to be changed. `contentFeedService` has them as they are read. */
export const userPostApiService = {
  getUserPosts: (criteria?: Criteria): Task<ListPage<UserPost>> =>
    readPage(address`${base()}/posts`, criteria, (sent: ServerUserPost) => mapUserPost(sent)),

  /** As the server sends it. */
  getUserPost: (id: string): Task<ServerUserPost> =>
    sendHttpRequest({ url: address`${base()}/posts/${id}`, multiplex: true }),

  /** @deprecated Use `createPost` of `anyPostClient`, which knows the service of each type. */
  createUserPost: (post: PostDraft): Task<ServerUserPost> =>
    sendHttpRequest({ url: address`${base()}/posts`, method: 'POST', data: post, multiplex: true }),

  /** @deprecated Use `changePost` of `anyPostClient`, which knows the service of each type. */
  patchUserPost: (post: PostDraft & { id: string }): Task<ServerUserPost> =>
    sendHttpRequest({ url: address`${base()}/posts/${post.id}`, method: 'PATCH', data: post, multiplex: true }),

  /** @deprecated Use `removePost` of `anyPostClient`, which knows the service of each type. */
  deleteUserPost: (id: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/posts/${id}`, method: 'DELETE', multiplex: true }),

  mapUserPost,
}

const base = configurationService.getUserPostUrl

function mapUserPost(sent: ServerUserPost): UserPost
function mapUserPost<Sent extends ServerUserPost | null | undefined>(sent: Sent): Sent | UserPost
function mapUserPost(sent: ServerUserPost | null | undefined) {
  if (!sent || Object.keys(sent).length === 0) return sent
  const { name, title, authors, attachments, feeds, ...details } = sent
  return {
    ...details,
    name: name || title,
    title: title || name,
    attachments: attachments ?? [],
    feeds: feeds ?? [],
    authors: (authors ?? []).map(({ displayName, userId, userName }) => ({ displayName, userId, username: userName })),
  }
}
