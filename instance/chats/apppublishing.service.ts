/*
 * Connects channels with chats in outside apps and keeps a record of what was posted there. A
 * connection names a channel, an app's passport and one of its chats; each message names a
 * connection and a playlist item. Commands add and remove such messages, and the lists join them
 * with passports and playlists when they are read. Rights are checked through the channel behind a
 * connection, so an operation that starts from a message first goes to its chat and from there to
 * the channel.
 */
import type {
  AppPublishingConfiguration,
  AppPublishingTargetMessage,
  NewAppPublishingTarget,
  ServerAppPublishingTarget,
  ServerAppPublishingTargetApp,
} from '~/data/publishing/app-publishing'
import { findAnyChannel } from '../channels/channels'
import { insistOn, permissionOn } from '../channels/rights'
import { feedToRun } from '../feeds/feed-operations'
import { findFeed, permissionIn } from '../feeds/feeds'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { applicationOf } from '../passports/applications'
import { isWorking, passportsFor } from '../passports/passport'
import { playlistOf, type PlayedItem } from '../playlists/playlist-items'
import { showMessage, type ChannelChat, type ChatMessage } from './chat-messages'

/**
 * Posting reads playlistItemIds, while reposting and deleting read messageReferenceIds. The list
 * that a command does not use is ignored.
 */
interface Command {
  command: string
  messageReferenceIds?: string[]
  playlistItemIds?: string[]
}

/** Tells chats outside what is new in a channel. */
export const service = defineService({
  operations: {
    'GET /apps': (call) =>
      pageOf(
        passportsFor(call)
          .filter(({ chats }) => chats)
          .map((app): ServerAppPublishingTargetApp & { createdAt: string } => ({
            id: app.id,
            type: app.applicationName ?? '',
            appDisplayName: applicationOf(app).displayName,
            appAccountName: app.accountName ?? app.name,
            createdAt: app.createdAt,
          })),
        call,
        { search: ['appDisplayName'] },
      ),
    'GET /apps/:id/targets': (call) =>
      pageOf(call.data.passports.get(call.params.id).chats ?? [], call, { search: ['name', 'parentTargetName'] }),

    'GET /publishingtargets': (call) =>
      pageOf(
        chatsFor(call).map((chat) => showChat(chat, call)),
        { ...call, query: { ...call.query, sort: (call.query.sort ?? '').replace(/^(-?)name$/, '$1targetName') } },
        {
          search: ['targetName', 'parentTargetName', 'appDisplayName'],
          filters: { zoneId: ({ configuration }, ids) => ids.some((id) => isOfZone(configuration, id)) },
        },
      ),
    'POST /publishingtargets': (call) => {
      const { channelId, appId, targetId, parentTargetId, parentTargetName, configuration } =
        call.body<NewAppPublishingTarget>()
      // The result goes unused: the call stands here for what it may refuse, before anything is
      // looked up or added.
      feedToRun(channelId, call)
      const chat = call.data.passports.get(appId).chats?.find(({ id }) => id === targetId)
      if (!chat) throw new Refusal(404, 'The app has no such chat.')
      // Channel, app and chat together must be unique. Another channel may still be connected with
      // the same chat.
      const isThere = call.data.channelChats
        .all()
        .some((other) => other.channelId === channelId && other.appId === appId && other.targetId === targetId)
      if (isThere) throw new Refusal(409, 'The channel posts to this chat already.')
      const place = { parentTargetId, parentTargetName }
      // The name is taken from the app's own list of chats, not from the request.
      const added = { ...newRecord(), channelId, appId, targetId, targetName: chat.name, ...place, configuration }
      return showChat(call.data.channelChats.add(added), call)
    },
    'PUT /publishingtargets/:id/configuration': (call) => {
      const configuration = call.body<AppPublishingConfiguration>()
      // The argument is worked out first, so the check on rights comes before the change. The new
      // configuration replaces the old one as a whole.
      call.data.channelChats.change(findOwnChat(call.params.id, 'rwd', call).id, { configuration })
      return configuration
    },
    'DELETE /publishingtargets/:id': (call) => {
      const { id } = findOwnChat(call.params.id, 'rwd', call)
      call.data.channelChats.remove(id)
      // Messages refer to their chat by id and would be left without one, so they go too. The
      // filter makes a list of its own, which removing from the table does not disturb.
      const told = call.data.chatMessages.all().filter(({ chatId }) => chatId === id)
      told.forEach((message) => call.data.chatMessages.remove(message.id))
      return { result: true }
    },

    'GET /publishingmessages': (call) => {
      // This targetid is the id of a connection, not of the chat in its app. It is applied here
      // and kept out of the query that goes on to pageOf.
      const { targetid: chatId, ...query } = call.query
      const chats = chatsFor(call).filter(
        ({ id, channelId }) => (!chatId || id === chatId) && (!query.channelid || channelId === query.channelid),
      )
      return pageOf(
        chats.flatMap((chat) => messagesIn(chat, call)),
        { ...call, query },
        { search: ['contentName'], filters: { includeDeletedMessage: () => true } },
      )
    },
    'POST /publishingmessages/commands': (call) => {
      const { command, messageReferenceIds = [], playlistItemIds = [] } = call.body<Command>()
      // Lower-casing lets “Repost” and “repost” find the same action.
      const act = actions[command.toLowerCase()]
      if (!act) throw new Refusal(400, 'Chats know “Post”, “Repost” and “Delete”.')
      act(messageReferenceIds, playlistItemIds, call)
      return { result: true }
    },
  },
})

const actions: Record<string, (messageIds: string[], itemIds: string[], call: Call) => void> = {
  post: (_, itemIds, call) => itemIds.forEach((id) => post(id, call)),
  // All ids pass through toSend before the first message is touched, so one that is refused stops
  // the command while nothing has been removed. A repost is a new record with its own id and date
  // for the same playlist item.
  repost: (messageIds, _, call) =>
    messageIds
      .map((id) => toSend(id, call))
      .forEach(({ id, chatId, playlistItemId }) => {
        call.data.chatMessages.remove(id)
        call.data.chatMessages.add({ ...newRecord(), chatId, playlistItemId })
      }),
  delete: (messageIds, _, call) =>
    messageIds.map((id) => toSend(id, call)).forEach(({ id }) => call.data.chatMessages.remove(id)),
}

/** Tells those chats of the channel in which it plays whose rules let it through. */
function post(playlistItemId: string, call: Call): void {
  // The request names only an item, so every connection is searched for a channel whose playlist
  // has it. One item can thus go to several chats.
  const found = call.data.channelChats.all().flatMap((chat) => {
    const channel = call.data.channels.find(chat.channelId)
    const item = channel && playlistOf(channel, call).find(({ id }) => id === playlistItemId)
    return item ? [{ chat, item }] : []
  })
  if (found.length === 0) throw new Refusal(404, 'No chat is connected with this channel.')
  // Rights are needed for every chat found, even one whose rules will then turn the item down, and
  // all are checked before anything is added.
  found.forEach(({ chat }) => insistOn('rw', findAnyChannel(chat.channelId, call), call))
  // Chats whose rules refuse the item are passed over silently. If none lets it through, nothing
  // is posted and the command still succeeds.
  found
    .filter(({ chat, item }) => isLetThrough(item, chat.configuration))
    .forEach(({ chat }) => call.data.chatMessages.add({ ...newRecord(), chatId: chat.id, playlistItemId }))
}

/**
 * Every rule must hold, and an empty list of allowed types, tags or zones allows all. With “News”
 * allowed and “Draft” excluded, an item tagged “news” passes, but one tagged “news” and “draft”
 * does not, since an excluded tag outweighs an allowed one. Tags are compared regardless of case;
 * a type must equal the item's type in lower case.
 */
function isLetThrough(item: PlayedItem, configuration: AppPublishingConfiguration = {}): boolean {
  const { allowedContentTypes = [], allowedContentWithTags = [], excludedContentWithTags = [] } = configuration
  const tags = (item.content?.tags ?? []).map((tag) => tag.toLowerCase())
  const hasOneOf = (wanted: string[]) => wanted.some((tag) => tags.includes(tag.toLowerCase()))
  return (
    (allowedContentTypes.length === 0 || allowedContentTypes.some((type) => type === kindOf(item))) &&
    (allowedContentWithTags.length === 0 || hasOneOf(allowedContentWithTags)) &&
    !hasOneOf(excludedContentWithTags) &&
    isOfZone(configuration, item.zoneId)
  )
}

/**
 * Also serves as the zone filter of the list of connections. Without zones a connection counts for
 * each of them; with some, an item that has no zone is left out.
 */
function isOfZone(configuration: AppPublishingConfiguration | null | undefined, id: string | undefined): boolean {
  const { zoneIds = [] } = configuration ?? {}
  return zoneIds.length === 0 || (id !== undefined && zoneIds.includes(id))
}

const kindOf = ({ type }: Pick<PlayedItem, 'type'>): string => type.toLowerCase()

/** Those of the channels that somebody works with. */
const chatsFor = (call: Call): ChannelChat[] =>
  call.data.channelChats.all().filter(({ channelId }) => {
    // Only connections whose channel is found as a feed of the same account are listed. The right
    // on the channel is asked for only when permissionIn gives nothing.
    const feed = findFeed(channelId, call.data)
    return (
      feed && isOfSameAccount(feed, call.me) && (permissionIn(feed, call) ?? permissionOn(feed, call.me, call.data))
    )
  })

/**
 * Changing the connection itself takes the stricter check for running the feed, while sending
 * through it takes only the right to write. Callers should use the chat that comes back, as it has
 * been checked.
 */
function findOwnChat(id: string, letters: 'rw' | 'rwd', call: Call): ChannelChat {
  const chat = call.data.channelChats.get(id)
  if (letters === 'rwd') feedToRun(chat.channelId, call)
  else insistOn(letters, findAnyChannel(chat.channelId, call), call)
  return chat
}

function toSend(messageId: string, call: Call): ChatMessage {
  const message = call.data.chatMessages.get(messageId)
  findOwnChat(message.chatId, 'rw', call)
  return message
}

function messagesIn(chat: ChannelChat, call: Call): AppPublishingTargetMessage[] {
  const channel = call.data.channels.find(chat.channelId)
  // The playlist is read once per chat and indexed by id, not searched for each message. If the
  // channel is gone the map is empty, and all its messages get the fallback name.
  const items = new Map(channel ? playlistOf(channel, call).map((item) => [item.id, item]) : [])
  return call.data.chatMessages
    .all()
    .filter(({ chatId }) => chatId === chat.id)
    .map((message) => {
      const item = items.get(message.playlistItemId)
      return {
        ...showMessage(message, chat, call.data),
        contentId: item?.contentId,
        // What was taken out of the playlist still stands in the chat.
        contentName: item?.name ?? 'Something that has gone',
        contentType: item && kindOf(item),
      }
    })
}

/**
 * The account id is left out of what clients see. The app is looked up anew each time, so its type
 * falls back to an empty text once the passport is gone.
 */
function showChat(chat: ChannelChat, { data }: Call): ServerAppPublishingTarget & { createdAt: string } {
  const { accountId: _, ...shown } = chat
  const app = data.passports.find(chat.appId)
  // Takes the last message in the table's order, without comparing dates. A chat without messages
  // has no such date.
  const last = data.chatMessages.all().findLast(({ chatId }) => chatId === chat.id)
  return {
    ...shown,
    appType: app?.applicationName ?? '',
    appDisplayName: app && applicationOf(app).displayName,
    appAccountName: app?.accountName ?? app?.name,
    appPassportStatus: isWorking(app) ? 'Active' : 'Inactive',
    lastContentPostedAt: last?.createdAt,
  }
}
