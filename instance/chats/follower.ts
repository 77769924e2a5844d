import type { CollabChat, CollabProvider } from '~/data/chats/chat'
import type { Data } from '../core/data'
import { newRecord, type Stored } from '../core/table'
import { playlistOf } from '../playlists/playlist-items'

declare module '../core/data' {
  interface Records {
    chatAccounts: ChatAccount
    followers: Follower
    botReplies: BotReply
    slackSetups: SlackSetup
  }
}

/** The organisation's account with a chat tool, whose chats can follow channels. */
export interface ChatAccount extends Stored, Omit<CollabProvider, keyof Stored | 'totalSubscriptions'> {}

/** A chat that follows channels. */
export interface Follower extends Stored, Omit<CollabChat, keyof Stored | 'provider' | 'channels'> {
  channels: { id: string; since: string }[]
}

/** What a chat tool's bot has written, for people to follow its link. */
export interface BotReply extends Stored {
  chatName: string
  /** From "/collab" on. */
  route: string
  text: string
}

/** Somebody is connecting a workspace at Slack's own page. */
export interface SlackSetup extends Stored {
  returnUrl: string
}

/** Tells each chat what is new in its channels, and takes back what is gone there. */
export function tellFollowers(data: Data): void {
  for (const follower of data.followers.all()) {
    const { id: subscriptionId, channels, config = {} } = follower
    const told = data.chatPosts.all().filter((one) => one.subscriptionId === subscriptionId)
    for (const { id: channelId, since } of channels) {
      const channel = data.channels.find(channelId)
      const items = channel ? playlistOf(channel, { data }) : []
      for (const { id: playlistItemId, name, contentId, createdAt, updatedAt, content } of items) {
        const known = told.find((one) => one.playlistItemId === playlistItemId)
        // What is new comes again below.
        const isOutdated = known && config.deleteOnContentUpdate && updatedAt > known.createdAt
        if (isOutdated) data.chatPosts.remove(known.id)
        if ((known && !isOutdated) || createdAt <= since || !isWanted(content?.tags ?? [], config)) continue
        data.chatPosts.add({ ...newRecord(), subscriptionId, channelId, playlistItemId, name, contentId })
      }
      if (config.deleteOnContentRemove === false || !channel) continue
      told
        .filter(
          (one) =>
            data.chatPosts.find(one.id) &&
            one.channelId === channelId &&
            !items.some(({ id }) => id === one.playlistItemId),
        )
        .forEach(({ id }) => data.chatPosts.remove(id))
    }
  }
}

function isWanted(tags: string[], { includeTags = [], excludeTags = [] }: NonNullable<Follower['config']>): boolean {
  const hasOneOf = (wanted: string[]) =>
    wanted.some((tag) => tags.some((own) => own.toLowerCase() === tag.toLowerCase()))
  return (includeTags.length === 0 || hasOneOf(includeTags)) && !hasOneOf(excludeTags)
}
