import type { CollabPost } from '~/data/chats/chat'
import { lookOf } from '~/parts/library/content-kinds'
import { channel } from '~/parts/posts/content-card.css'
import { ContentTile } from '~/parts/posts/content-post-card'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'
import { readableName } from '~/platform/texts/names'
import { duration, timeago } from '~/platform/time/format'

interface Props {
  post: CollabPost
  /** Above its name: the channel that it came from, say. */
  overline?: string
  /** Links that show it in the console ask for that. */
  isInConsole?: boolean
}

/** What a chat was told. */
export function ClbCardContentPost({ post, overline, isInConsole = false }: Props) {
  const { id: postid, subscriptionId: chatid, name, contentId, contentType = '', contentDuration = 0 } = post
  const seconds = Math.floor(contentDuration / 1000)
  return (
    <ContentTile
      imageSrc={getContentPreviewUrl(contentId ?? '', 'Medium', post.updatedAt)}
      kind={lookOf({ type: contentType }).standIn}
      overline={overline && <bdi className={channel}>{overline}</bdi>}
      title={readableName(name)}
      to={{ state: 'clb.posts.preview', params: { postid, chatid, ...(isInConsole && { legacy: 'true' }) } }}
      note={[timeago(post.postedAt), seconds > 0 && duration(seconds)].filter(Boolean).join(' · ')}
    />
  )
}
