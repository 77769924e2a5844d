import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { PostAuthor, PostDraft } from './post'
import type { ServerUserPost } from './user-post'

/** A post that thanks or congratulates colleagues, as its author sees it. */
export interface Praise extends ServerUserPost {
  /** Such as "ThankYou". */
  praiseType?: string
  praisedPeople?: PostAuthor[]
}

export const praiseService = {
  getPraise: (id: string): Task<Praise> => sendHttpRequest({ url: addressOf(id) }),

  /** Those whom a post praises, as the server orders them. */
  getPraisedUsers: (postId: string): Task<PostAuthor[]> =>
    praiseService.getPraise(postId).map(({ praisedPeople }) => praisedPeople ?? []),

  /** @deprecated Use `createPost` of `anyPostClient`, which knows the service of each type. */
  createPraise: (praise: PostDraft): Task<Praise> =>
    sendHttpRequest({ url: address`${configurationService.getApiUrl()}praise/praises`, method: 'POST', data: praise }),

  /** @deprecated Use `changePost` of `anyPostClient`, which knows the service of each type. */
  patchPraise: (praise: PostDraft & { id: string }): Task<Praise> =>
    sendHttpRequest({ url: addressOf(praise.id), method: 'PATCH', data: praise }),

  /** @deprecated Use `removePost` of `anyPostClient`, which knows the service of each type. */
  deletePraise: (id: string): Task<void> => sendHttpRequest({ url: addressOf(id), method: 'DELETE' }),
}

const addressOf = (id: string) => address`${configurationService.getApiUrl()}praise/praises/${id}`
