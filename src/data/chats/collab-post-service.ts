import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { isNotFound, sendHttpRequest } from '~/platform/requests/request-service'

/** A post as it went to a chat. */
export interface CollabPost {
  id: string
  /** The post that was sent; for older ones something of a channel's playlist. */
  playlistItemId?: string | null
  /** What it shows of the library. */
  contentId?: string | null
}

/** What the organisation's chats were told. */
export const collabPostService = {
  /** Null when there is none. */
  getPost: (id: string): Promise<CollabPost | null> =>
    sendHttpRequest<CollabPost | ''>({ url: address`${configurationService.getCollabUrl()}/posts/${id}` }).then(
      (post) => post || null,
      (failure: unknown) => {
        if (isNotFound(failure)) return null
        throw failure
      },
    ),
}
