/*
 * Turns each message to a chat into a happening for analytics. A message holds only ids, so the
 * content is found in two steps, from playlist item to contentId to content, and the channel and
 * account through the chat.
 */
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { happening, type ReadHappenings } from '../analytics/happening'
import { derive } from '../core/derive'
import { describeContent } from '../library/happenings'

/** What chats outside were told of channels. */
export const happenings: ReadHappenings = derive(
  ['chatMessages', 'channelChats', 'playlistSources', 'posts', 'contents'],
  (data) => {
    // A message's playlistItemId may name a playlist source or a post, so both go into one map.
    const items = new Map(
      [...data.playlistSources.ever(), ...data.posts.ever()].map(({ id, contentId }) => [id, contentId]),
    )
    const contents = new Map(data.contents.ever().map((content) => [content.id, content]))
    const chats = new Map(data.channelChats.ever().map((chat) => [chat.id, chat]))
    return data.chatMessages.ever().map(({ id, chatId, playlistItemId, createdAt }) => {
      // A message whose item or content isn't found still counts, with "other" as its type.
      const content = contents.get(items.get(playlistItemId) ?? '')
      const chat = chats.get(chatId)
      return happening({
        id: `${id} posted`,
        name: AnalyticsEnum.ConnectEvent.ContentPost,
        timestamp: createdAt,
        accountId: chat?.accountId,
        fields: {
          targetId: chatId,
          channelId: chat?.channelId,
          ...(content ? describeContent(content, data) : { contentType: 'other' }),
        },
      })
    })
  },
)
