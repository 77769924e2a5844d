/*
 * Decides whether a content has reached the caller by some way other than the rights in its
 * library. It looks through posts, channels, running notices and the services of the account, and
 * one hit is enough. The four answers are worked out one after the other before they are joined,
 * so an early hit saves no work.
 */
import { accountOf, isOfSameAccount } from '../core/accounts'
import { findRunningFor } from '../broadcasts/running'
import type { Call } from '../core/service'
import { mayRead } from '../feeds/feeds'
import { channelsWith } from '../playlists/where-shown'
import { maySeePost } from '../posts/posts'
import type { Content } from './content'

/** Whether a content reached somebody, by a post, a channel or a notice, or stands among the services for everybody. */
export function isGivenTo(content: Content, call: Call): boolean {
  const { id } = content
  const { data, me } = call
  const isInPost = data.posts
    .all()
    .some(
      (post) =>
        (post.contentId === id || post.attachments.some((one) => one.contentId === id)) && maySeePost(post, call),
    )
  // A channel counts only if it still exists, belongs to the caller's account and may be read by
  // the caller.
  const isInChannel = channelsWith(content, data).some((channelId) => {
    const channel = data.channels.find(channelId)
    return channel && isOfSameAccount(channel, me) && mayRead(channel, call)
  })
  const isInNotice = findRunningFor(me, data).some(({ content: { media } }) =>
    media?.some(({ contentId }) => contentId === id),
  )
  // The property may be missing or hold something other than a list; both mean that there are no
  // services.
  const services = accountOf(me, data).properties?.find(({ key }) => key === 'workplace.services')?.value
  return isInPost || isInChannel || isInNotice || (Array.isArray(services) && services.includes(id))
}
