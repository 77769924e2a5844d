import { FeedEnums } from '~/platform/enums/feed-enums'
import { getContentPreviewUrl, getContentUrl } from '~/platform/requests/media-addresses'
import type { FeedPost, PostAttachment } from './post'

/** A picture or a film of a post, as tiles and the lightbox show it. */
export interface PostMedia {
  id: string
  type: 'Image' | 'Video'
  name: string
  /** The whole of it, and a small picture. */
  url: string
  thumbnailUrl: string
}

const { MediaCollection, Event } = FeedEnums.PostType
const isBanner = ({ key }: PostAttachment) => key === 'bannerImageUrl'

/** Somebody's chosen picture stands for all others, except where the pictures are the post. */
export function mediasOf({ cover, postType, attachments }: Pick<FeedPost, 'cover' | 'postType' | 'attachments'>) {
  if (cover?.contentId && postType !== MediaCollection && postType !== Event) return [toMedia(cover)]
  const banners = postType === Event ? [] : attachments.filter(isBanner)
  return [...banners, ...attachments.filter((attachment) => !isBanner(attachment))]
    .filter(({ embedType, contentType = '' }) => embedType === 'Inline' && ['Image', 'Video'].includes(contentType))
    .map(toMedia)
}

/** What a post offers for opening, below its text. */
export const filesOf = ({ attachments }: Pick<FeedPost, 'attachments'>): PostAttachment[] =>
  attachments.filter(({ embedType, contentId }) => embedType === 'Download' && contentId)

function toMedia({ contentId = '', contentType, contentName = '', contentFileName = '', addedAt }: PostAttachment) {
  const isMedia = contentType === 'Image' || contentType === 'Video'
  // Animations come as they are, so that they play.
  const isAnimation = contentFileName.toLowerCase().endsWith('.gif')
  const preview = (quality: 'Medium' | 'High') => getContentPreviewUrl(contentId, quality, addedAt) ?? ''
  const media: PostMedia = {
    id: contentId,
    type: contentType === 'Video' ? 'Video' : 'Image',
    name: contentName,
    url: isMedia || isAnimation ? getContentUrl(contentId) : preview('High'),
    thumbnailUrl: isAnimation ? getContentUrl(contentId) : preview('Medium'),
  }
  return media
}
