/*
 * Builds the example records for chats outside: apps and their chats, what these were told of
 * channels, linked accounts with their followers, and a bot's replies. Records refer to one
 * another by ids that idOf makes from names, so a name has to be spelt alike wherever the same
 * thing is meant. Times are counted back from now, which keeps the examples recent. The small
 * builders fill in defaults, and the records at the end gather what they made.
 */
import type { AppPublishingConfiguration } from '~/data/publishing/app-publishing'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import type { Passport } from '../passports/passport'
import { postNamed } from '../posts/post'
import { playlistSources } from '../playlists/pellandry'
import type { ChannelChat, ChatMessage } from './chat-messages'
import type { ChatPost } from './chat-post'
import type { BotReply, ChatAccount, Follower } from './follower'

/**
 * The id comes from the name alone, so each post needs a name of its own; the posts to followers
 * get theirs from their index.
 */
const sent = (name: string, details: Omit<ChatPost, 'id' | 'createdAt' | 'updatedAt'>): ChatPost => ({
  id: idOf(`chat post ${name}`),
  ...madeDaysAgo(2),
  ...details,
})

/**
 * It has no subscriptionId, so it belongs to no following chat and is shown without neighbours.
 */
export const toldInChat = sent('Lunch menu', {
  playlistItemId: postNamed('Lunch menu'),
  contentId: idOf('content Lunch menu'),
})

/** From before there were posts: it only names a place in a channel's playlist. */
export const toldLongAgo = sent('Roof terrace', {
  playlistItemId: idOf('playlist item 17'),
  contentId: idOf('content Noodle week'),
})

/**
 * Only the ids are needed here, to refer to the channels.
 */
const gettingHere = { id: idOf('channel Getting here') }
const lunch = { id: idOf('channel Lunch') }

/**
 * With chats required, chatIn can search them without asking whether there are any.
 */
type ChatPassport = Passport & Required<Pick<Passport, 'chats'>>

/** Fifteen chats in each of three workspaces, many of one name. */
const workspaces = ['Pellandry', 'Mill Yard', 'Salt & Sail']
const topics = [
  'arrivals',
  'bicycles',
  'canteen',
  'clay-and-glaze',
  'found-things',
  'general',
  'harbour-runners',
  'house-team',
  'kiln-watch',
  'market-day',
  'new-faces',
  'pictures',
  'plants',
  'rain-or-shine',
  'tools-to-borrow',
]
/**
 * Topics repeat in each workspace, so the workspace is part of a chat's id: 3 workspaces with 15
 * topics make 45 different ids.
 */
export const slack: ChatPassport = {
  id: idOf('chat app Slack'),
  applicationName: RAZEnums.PassportProvider.Slack,
  name: 'Slack',
  accountName: 'Pellandry',
  chats: workspaces.flatMap((workspace) =>
    topics.map((topic) => ({
      id: idOf(`chat ${topic} in ${workspace}`),
      name: topic,
      type: 'channel',
      parentTargetId: idOf(`workspace ${workspace}`),
      parentTargetName: workspace,
    })),
  ),
  ...madeDaysAgo(400),
}
/**
 * These chats are in no workspace, so what chatIn makes of them has no parent target.
 */
export const houseChat: ChatPassport = {
  id: idOf('chat app House chat'),
  applicationName: 'house-chat',
  name: 'House chat 2',
  accountName: 'House chat',
  chats: ['Trams and ferries', 'Soup of the day', 'Reception'].map((name) => ({ id: idOf(`chat ${name}`), name })),
  ...madeDaysAgo(120),
}
/** Nobody has signed in to it since the summer. */
export const oldChat: ChatPassport = {
  id: idOf('chat app Workplace'),
  applicationName: RAZEnums.PassportProvider.FacebookWorkplace,
  name: 'Workplace',
  accountName: 'Pellandry Porto',
  status: 'Invalid',
  isWithdrawn: true,
  chats: [{ id: idOf('chat Commuters'), name: 'Commuters' }],
  ...madeDaysAgo(900),
}

/**
 * Without a name it takes the app's first chat. The id joins chat and channel, so calling it twice
 * for the same pair would give the same id twice.
 */
const chatIn = (
  channel: { id: string },
  app: ChatPassport,
  name = app.chats[0]?.name,
  configuration?: AppPublishingConfiguration,
): ChannelChat => {
  // Where several chats share a name, the first is taken: "canteen" in Slack is the one in
  // Pellandry, the first workspace.
  const chat = app.chats.find((one) => one.name === name)
  return {
    id: idOf(`${chat?.id} hears of ${channel.id}`),
    channelId: channel.id,
    appId: app.id,
    targetId: chat?.id ?? '',
    targetName: chat?.name ?? '',
    parentTargetId: chat?.parentTargetId,
    parentTargetName: chat?.parentTargetName,
    configuration,
    ...madeDaysAgo(90),
  }
}

/**
 * No name and no configuration: this is the first topic, "arrivals" in Pellandry, and it hears of
 * everything.
 */
const arrivals = chatIn(gettingHere, slack)
const trams = chatIn(gettingHere, houseChat, 'Trams and ferries', {
  allowedContentTypes: ['image', 'video'],
  allowedPostTypes: ['Content'],
  contentUpdatedAction: 'Update',
  contentDeletedAction: 'Delete',
  channelUnsubscribedAction: 'None',
  timeZone: 'Europe/Lisbon',
  blocks: {
    bot: { name: 'Getting here' },
    headline: { display: 'Show', linkTarget: 'GoToConnectUrl' },
    article: { display: 'None' },
    thumbnail: { display: 'Show', linkTarget: 'None' },
    channel: { display: 'None' },
  },
})

/** Two each day, one in each chat. */
const told = playlistSources.filter(({ channelId, contentId }) => channelId === gettingHere.id && contentId)
/**
 * Even numbers go to arrivals, odd ones to trams. Messages 0 and 1 are 63 days old, 118 and 119
 * are 63 - 59 = 4 days old. The remainder starts the items over when there are fewer than 120.
 */
const chatMessages: ChatMessage[] = Array.from({ length: 120 }, (_, index) => ({
  id: idOf(`message ${index}`),
  chatId: index % 2 === 0 ? arrivals.id : trams.id,
  playlistItemId: told[index % told.length]?.id ?? '',
  ...madeDaysAgo(63 - Math.floor(index / 2)),
}))

/** A workspace where everybody who publishes may let chats follow channels. */
const workshop: ChatAccount = {
  id: idOf('chat account Workshop'),
  type: 'slack',
  organizationId: 'workshop',
  name: 'Workshop',
  config: { permission: 'publisher' },
  ...madeDaysAgo(40),
}
/** Somebody has linked it today, and named it nowhere. Only owners use it. */
const webexTeams: ChatAccount = {
  id: idOf('chat account Webex'),
  type: 'webex-teams',
  organizationId: 'house',
  ...madeDaysAgo(0),
}

/**
 * The targetId is made from the name as in reply below, so "Kiln watch" is "kiln-watch" in both.
 * Details come last and replace any default.
 */
const follower = (name: string, account: ChatAccount, details: Partial<Follower>): Follower => ({
  id: idOf(`follower ${name}`),
  name,
  providerId: account.id,
  providerType: account.type,
  organizationId: account.organizationId,
  targetId: name.toLowerCase().replaceAll(' ', '-'),
  memberCount: 14,
  channels: [],
  ...madeDaysAgo(30),
  ...details,
})
/**
 * Items created before this moment aren't told by tellFollowers, so these chats don't fill up with
 * the whole playlist at its first run.
 */
const since = fromNow({ minutes: -1 })
/**
 * For the deleted channel tellFollowers finds nothing and goes on to the next. Items tagged
 * "night", in whatever case, are not told to this chat.
 */
const kilnWatch = follower('Kiln watch', workshop, {
  // The second has been deleted since.
  channels: [gettingHere, { id: idOf('channel Old kiln') }, lunch].map(({ id }) => ({ id, since })),
  config: { includeTags: [], excludeTags: ['night'], serviceUrl: 'https://hooks.slack.example/T1/kiln-watch' },
})
/**
 * "Glazes" keeps the default of no channels, so there is nothing to tell it.
 */
const followers = [
  kilnWatch,
  follower('Glazes', workshop, { memberCount: 3 }),
  follower('', webexTeams, { channels: [{ id: lunch.id, since }] }),
]

/** From the newest to the oldest. */
const toldFollowers: ChatPost[] = told.slice(0, 30).map(({ id, contentId }, index) => ({
  ...sent(`to followers ${index}`, { playlistItemId: id, contentId, subscriptionId: kilnWatch.id }),
  channelId: gettingHere.id,
  createdAt: fromNow({ minutes: -90 - index * 400 }),
}))

/** A bot's links say who the chat is, and where its posts go. */
function reply(chatName: string, text: string, parameters: Record<string, string>): BotReply {
  // The id comes from the text and not from the chat's name, so no two replies may have the same
  // text.
  const id = idOf(`reply ${text}`)
  // The parameters come last, so a reply can replace any of the usual values. The replyid is the
  // id that DELETE /replies/:id takes.
  const query = new URLSearchParams({
    type: 'slack',
    organizationid: 'workshop',
    organizationname: 'Workshop',
    name: chatName,
    targetid: chatName.toLowerCase().replaceAll(' ', '-'),
    serviceurl: 'https://hooks.slack.example/T1/new',
    replyid: id,
    ...parameters,
  })
  return { id, chatName, text, route: `/collab/subscribe?${query}`, ...madeDaysAgo(0) }
}
/**
 * The second reply's host has the tool's domain at its front instead of its end, so isAtTool turns
 * it down and POST /subscriptions answers 400.
 */
const botReplies = [
  reply('Tide tables', 'Let this chat follow channels', {}),
  reply('Free prizes', 'Let this chat follow channels (forged: its posts would go elsewhere)', {
    serviceurl: 'https://slack.example.prizes.example/T1/new',
  }),
  reply('Boat builders', 'Let this chat follow channels (its workspace isn’t linked yet)', {
    organizationid: 'boat-builders',
    organizationname: 'Boat builders',
  }),
  reply('Kiln watch', 'Let this chat follow channels (it does already)', {}),
]

/**
 * The messages above point to arrivals and trams by id, so these two have to be in the list. The
 * other two chats have been told nothing.
 */
export const records: Organisation = {
  chatPosts: [toldInChat, toldLongAgo, ...toldFollowers],
  chatAccounts: [workshop, webexTeams],
  followers,
  botReplies,
  channelChats: [arrivals, trams, chatIn(gettingHere, oldChat), chatIn(lunch, slack, 'canteen')],
  chatMessages,
}
