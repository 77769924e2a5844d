import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { unlessDone } from '~/platform/requests/lost-answers'
import { isNotFound, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { CollabPost } from './chat'
import { announcingChat } from './chat-events'

/** What the organisation's chats were told. */
export const collabPostService = {
  /** Null when there is none. */
  getPost: (id: string): Promise<CollabPost | null> =>
    sendHttpRequest<CollabPost | ''>({ url: address`${base()}/posts/${id}` }).then(
      (post) => post || null,
      (failure: unknown) => {
        if (isNotFound(failure)) return null
        throw failure
      },
    ),
  /** Takes the filters "channelid", "startdate", "enddate" and "subscriptionid", the chat's id. */
  getPosts: (criteria?: Criteria): Task<ListPage<CollabPost>> =>
    readPage<CollabPost>(address`${base()}/posts`, criteria),
  /** False when the server says that it hasn't done it. */
  deletePost: (id: string): Task<boolean> =>
    unlessDone(
      sendHttpRequest({ url: address`${base()}/posts/${id}`, method: 'DELETE' }).map(
        (answer) => answer === true || answer === 'true',
      ),
      async () => ((await collabPostService.getPost(id)) ? undefined : true),
    ).map(announcingChat(ConsoleEventEnums.Chats.PostDelete, id)),
}

const base = configurationService.getCollabUrl
