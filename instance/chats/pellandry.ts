import type { AppPublishingConfiguration } from '~/data/publishing/app-publishing'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { Passport } from '../passports/passport'
import { postNamed } from '../posts/post'
import { playlistSources } from '../playlists/pellandry'
import type { ChannelChat, ChatMessage } from './chat-messages'
import type { ChatPost } from './chat-post'

const sent = (name: string, details: Omit<ChatPost, 'id' | 'createdAt' | 'updatedAt'>): ChatPost => ({
  id: idOf(`chat post ${name}`),
  ...madeDaysAgo(2),
  ...details,
})

export const toldInChat = sent('Lunch menu', {
  playlistItemId: postNamed('Lunch menu'),
  contentId: idOf('content Lunch menu'),
})

/** From before there were posts: it only names a place in a channel's playlist. */
export const toldLongAgo = sent('Roof terrace', {
  playlistItemId: idOf('playlist item 17'),
  contentId: idOf('content Noodle week'),
})

const gettingHere = { id: idOf('channel Getting here') }
const lunch = { id: idOf('channel Lunch') }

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

const chatIn = (
  channel: { id: string },
  app: ChatPassport,
  name = app.chats[0]?.name,
  configuration?: AppPublishingConfiguration,
): ChannelChat => {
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
const chatMessages: ChatMessage[] = Array.from({ length: 120 }, (_, index) => ({
  id: idOf(`message ${index}`),
  chatId: index % 2 === 0 ? arrivals.id : trams.id,
  playlistItemId: told[index % told.length]?.id ?? '',
  ...madeDaysAgo(63 - Math.floor(index / 2)),
}))

export const records: Organisation = {
  chatPosts: [toldInChat, toldLongAgo],
  channelChats: [arrivals, trams, chatIn(gettingHere, oldChat), chatIn(lunch, slack, 'canteen')],
  chatMessages,
}
