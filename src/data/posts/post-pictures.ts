import { FeedEnums } from '~/platform/enums/feed-enums'
import { RAZEnums, type ImageProfile } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { deepCopy } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { FeedPost, PostAttachment } from './post'

type Attachments = readonly PostAttachment[] | null | undefined
type ChangeTime = string | null | undefined

const { Low, Medium } = RAZEnums.ImageProfile

/** The attachments that are shown in the post, not offered as files. */
export const getInlineAttachments = (attachments: Attachments): PostAttachment[] =>
  (attachments ?? []).filter(
    ({ contentId, embedType }) => !isEmpty(contentId) && embedType === FeedEnums.EmbedType.Inline,
  )

/** A copy of the first picture or video in the post. The banner comes before all others. */
export function getFirstInlineMediaAttachment(attachments: Attachments): PostAttachment | null {
  const media = getInlineAttachments(attachments).filter(({ contentType }) => /image|video/i.test(contentType ?? ''))
  return deepCopy(media.find(({ key }) => key === 'bannerImageUrl') ?? media[0] ?? null)
}

export function getCoverImageThumbnail(attachments: Attachments, updatedAt: ChangeTime): string | null {
  const picture = getFirstInlineMediaAttachment(attachments)
  return imagePreview(picture?.contentId, Low, updatedAt) ?? null
}

/** Without the post, only its attachments are looked at. Animations come as they are, so that they play. */
export function getCoverImage(
  attachments: Attachments,
  content: FeedPost['content'] | null,
  updatedAt: ChangeTime,
  post?: Pick<FeedPost, 'postType'>,
): string {
  if (post?.postType === FeedEnums.PostType.Content && content) return content.thumbnailUrl ?? ''
  const picture = getFirstInlineMediaAttachment(attachments)
  if (picture?.contentFileName?.toLowerCase().endsWith('.gif')) return picture.contentUrl ?? ''
  return imagePreview(picture?.contentId, Medium, updatedAt) ?? ''
}

/** What stands for a post where there is only a picture: what it shows, what somebody chose, or what is in it. */
export function getPostCoverImage(
  post: Pick<FeedPost, 'postType' | 'content' | 'cover' | 'attachments' | 'updatedAt'> | null | undefined,
  profile: ImageProfile = Medium,
): { id: string; thumbnailUrl: string | undefined } | null {
  const { postType, content, cover, attachments, updatedAt } = post ?? {}
  const id =
    (postType === FeedEnums.PostType.Content && content?.id) ||
    (cover?.contentThumbnailUrl && cover.contentId) ||
    getFirstInlineMediaAttachment(attachments)?.contentId
  return id ? { id, thumbnailUrl: imagePreview(id, profile, updatedAt) } : null
}

/** A picture of a file that the post offers; undefined when there can't be any. */
export const getContentThumbnail = (
  { contentId }: Pick<PostAttachment, 'contentId'>,
  updatedAt: ChangeTime,
): string | undefined => imagePreview(contentId, Medium, updatedAt)
