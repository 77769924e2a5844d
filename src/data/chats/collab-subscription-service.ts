import type { Channel } from '~/data/channels/channel'
import { channelService } from '~/data/channels/channel-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, unlessDone } from '~/platform/requests/lost-answers'
import { isGone, sendHttpRequest } from '~/platform/requests/request-service'
import { allTasks, createTask, type Task } from '~/platform/requests/task'
import type { CollabChat, CollabChatConfig, NewChat } from './chat'
import { announcingChat } from './chat-events'
import { collabProviderService } from './collab-provider-service'

const { ChatUpdate } = ConsoleEventEnums.Chats

/** Chats outside that follow channels. */
export const collabSubscriptionService = {
  /** Takes the filters "providerid", "providertype" and "targetid". */
  getChats: (criteria?: Criteria): Task<ListPage<CollabChat>> =>
    readPage(address`${base()}/subscriptions`, criteria, withTool),
  /** Null when there is none. `fields` names those that are needed, "id,name": no others come. */
  getChat: (id: string, fields?: string): Task<CollabChat | null> =>
    sendHttpRequest<{ items?: CollabChat[] } | ''>({
      url: withQuery(
        address`${base()}/subscriptions/${id}`,
        criteriaHelper.constructCriteriaUrl(fields ? { field: fields } : {}),
      ),
    }).map((answer) => {
      const chat = answer && answer.items?.[0]
      return chat ? withTool(chat) : null
    }),
  /** Added once, even when its answer is lost and people try again. */
  addChat: (chat: NewChat): Task<CollabChat> =>
    addOnce(chat).map((added) => announcingChat(ChatUpdate, added.id)(added)),
  /** The whole configuration goes: keep in it what you don't know. */
  updateChat: (chat: { id: string; config: CollabChatConfig }): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/subscriptions/${chat.id}`, method: 'PUT', data: chat }).map(
      announcingChat(ChatUpdate, chat.id),
    ),
  /** False when the server says that it hasn't done it. */
  removeChat: (id: string): Task<boolean> =>
    unlessDone(
      sendHttpRequest({ url: address`${base()}/subscriptions/${id}`, method: 'DELETE' }).map(isYes),
      async () => ((await collabSubscriptionService.getChat(id)) ? undefined : true),
    ).map(announcingChat(ChatUpdate, id)),

  /** With `postExistingContent`, what is in the channels already goes to the chat too. */
  addChannels: (chatId: string, channelIds: readonly string[], postExistingContent: boolean): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/subscriptions/${chatId}/channels`,
      method: 'POST',
      data: { channels: channelIds.map((id) => ({ id })), postExistingItems: postExistingContent },
    }).map(announcingChat(ChatUpdate, chatId)),
  removeChannels: (chatId: string, channelIds: readonly string[]): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/subscriptions/${chatId}/channels?channelids=${channelIds}`,
      method: 'DELETE',
    }).map(announcingChat(ChatUpdate, chatId)),
  /**
   * The channels that a chat follows, in its order. Those that are deleted, or that the person may not see, count in `size`
   * and aren't among the `items`.
   */
  getChatChannels({ channels = [] }: Pick<CollabChat, 'channels'>): Task<ListPage<Channel>> {
    const size = channels.length
    return allTasks(channels.map(({ id }) => findChannel(id))).map((found) => ({
      limit: size,
      start: 0,
      size,
      items: found.filter((channel) => channel !== null),
    }))
  },

  /** Takes away what the tool's bot has written, once it has served. */
  deleteReply: (replyId: string): Task<boolean> =>
    sendHttpRequest({ url: address`${base()}/replies/${replyId}`, method: 'DELETE' }).map(isYes),
}

const base = configurationService.getCollabUrl

const withTool = (chat: CollabChat): CollabChat => ({
  ...chat,
  provider: collabProviderService.getSupportedProvider(chat.providerType),
})

const isYes = (answer: unknown): boolean => answer === true || answer === 'true'

const findChannel = (id: string): Task<Channel | null> =>
  createTask(({ resolve }) => {
    const reading = channelService.getChannel(id)
    resolve(
      reading.catch((failure: unknown) => {
        if (isGone(failure)) return null
        throw failure
      }),
    )
    return reading.cancel
  })

const addOnce = createOnce(
  (data: NewChat) =>
    sendHttpRequest<CollabChat>({ url: address`${base()}/subscriptions`, method: 'POST', data }).map(withTool),
  async ({ targetId, providerId }) => {
    const criteria = criteriaHelper.withFilters({ start: 0, limit: 100 }, { targetid: targetId })
    const { items } = await collabSubscriptionService.getChats(criteria)
    return items.find((chat) => chat.providerId === providerId)
  },
)
