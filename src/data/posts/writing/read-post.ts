import { observable } from 'mobx'
import { getContentUrl, imagePreview } from '~/platform/requests/media-addresses'
import { timeZoneOfDevice } from '~/platform/time/schedules'
import { plainTextOfHtml } from '../captions'
import type { PostAttachment, PublicationWindow } from '../post'
import { postClient } from '../post-client'
import { userPostApiService } from '../user-post-api-service'
import type { WrittenAttachment } from './attachments'
import { autogenerateCaption } from './caption'
import { readEventTimes, suggestEventTimes } from './event-times'
import { readFeaturing } from './featuring'
import { type EarlierPost, nameLocations, type PostFiles, writePost } from './post-body'
import { readSocialOptions } from './social'
import { createWrittenPost, type VisibleDays, type WrittenPost } from './written-post'

export interface ReadPost {
  post: WrittenPost
  cover?: WrittenAttachment
  attachments: WrittenAttachment[]
  earlier: EarlierPost
  /** Of a post that shows a content of the library. */
  contentId?: string
}

/** A post that is there, to be changed. */
export async function readPost(id: string): Promise<ReadPost> {
  const [post, own] = await Promise.all([
    postClient.getPostAsWritten(id),
    // Only this service knows the window. Without it, the window stays as it is.
    userPostApiService.getUserPost(id).catch(() => undefined),
  ])
  const { postType, title = '', caption = '', article = '', authors, tags, feeds, postSettings, content } = post
  const [author] = authors
  const [feed] = feeds
  const text = { html: article, text: plainTextOfHtml(article) }
  const social = feed ? await readSocialOptions(feed.id, post.configuration).catch(() => ({})) : {}
  const isEvent = postType === 'Event'
  const written = createWrittenPost(
    isEvent ? 'event' : postType === 'Content' ? 'content' : 'post',
    { id: author?.userId ?? '', name: author?.displayName ?? '' },
    {
      title,
      hasTitle: title !== '' || postType === 'Event' || postType === 'Content',
      article: text,
      social,
      tags,
      feed: feed ? { id: feed.id, title: feed.name, subtitle: feed.subType } : null,
      window: readWindow(own?.schedule),
      featuring: readFeaturing(post.promotingSchedule),
      event: {
        ...(postSettings ? readEventTimes(postSettings, timeZoneOfDevice()) : suggestEventTimes(timeZoneOfDevice())),
        location: nameLocations(postSettings),
        isRsvpEnabled: postSettings?.isRsvpEnabled ?? false,
      },
    },
  )
  const cover = isEvent ? post.attachments.find(({ key }) => key === 'bannerImageUrl') : undefined
  const files: PostFiles & { attachments: WrittenAttachment[] } = {
    ...(cover && { cover: toWritten(cover) }),
    attachments: post.attachments.filter((one) => one !== cover).map(toWritten),
  }
  const hasOwnCaption = !isEvent && caption !== '' && !isSameText(caption, autogenerateCaption(text, postType))
  const kept = { id, postType, article, caption, hasOwnCaption, ...(postSettings && { postSettings }) }
  return {
    post: written,
    ...files,
    earlier: { ...kept, draft: writePost(written, files, kept) },
    ...(content && { contentId: content.id }),
  }
}

const readWindow = ({ startDate, endDate }: PublicationWindow = {}): VisibleDays => ({
  firstDay: startDate?.slice(0, 10) ?? '',
  lastDay: endDate?.slice(0, 10) ?? '',
})

function toWritten(attachment: PostAttachment): WrittenAttachment {
  const { contentId = '', contentFileName, contentName = '', contentSize = 0, contentType = '', addedAt } = attachment
  const { embedType = 'Inline', key } = attachment
  const isAnimation = contentFileName?.toLowerCase().endsWith('.gif')
  return observable<WrittenAttachment>(
    {
      id: contentId,
      name: contentFileName ?? contentName,
      size: contentSize,
      contentType,
      embedType,
      pictureUrl: isAnimation ? getContentUrl(contentId) : imagePreview(contentId, 'image-mid', addedAt),
      state: 'uploaded',
      contentId,
      ...(key && { key }),
    },
    {},
    { deep: false },
  )
}

/** Servers write line breaks in their own way. */
const isSameText = (one: string, other: string) => one.replaceAll(/\s+/g, ' ') === other.replaceAll(/\s+/g, ' ')
