import { userService } from '~/data/users/user-service'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { readCursorPage, type CursorPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'

/** Somebody who reacted to a post or a comment. */
export interface Reaction extends ServerReaction {
  /** The address of their picture. */
  userProfileImage: string
}

interface ServerReaction {
  userId: string
  userName: string
  reactionType: string
}

/** How people feel about posts and comments. */
export const reactionsService = {
  /** Without a type, those of all types. */
  getReactions: (contentId: string, reactionType = '', cursor?: string): Task<CursorPage<Reaction>> => {
    const url = address`${configurationService.getReactionServiceUrl()}/?contentId=${contentId}&reactionType=${reactionType}`
    return readCursorPage(
      cursor ? withQuery(url, `cursor=${encodeURIComponent(cursor)}`) : url,
      (reaction: ServerReaction) => ({ ...reaction, userProfileImage: userService.getUserAvatar(reaction.userId) }),
    )
  },

  /** `contentFeedService` knows the address for a post or a comment. Takes the place of an earlier reaction. */
  updateReaction: (reactionsEndPoint: Address, reactionType: string): Task<void> =>
    sendHttpRequest({ url: reactionsEndPoint, method: 'PUT', data: { reactionType } }).map(() => {}),

  removeReaction: (reactionsEndPoint: Address): Task<void> =>
    sendHttpRequest({ url: reactionsEndPoint, method: 'DELETE' }).map(() => {}),
}
