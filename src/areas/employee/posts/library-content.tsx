import type { FeedPost } from '~/data/posts/post'
import { isProductivityCard, typeWordOf } from '~/parts/library/preview/previewed-content'
import { ShownContent } from '~/parts/library/preview/shown-content'
import { MediaGrid } from '~/parts/posts/media/media-grid'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'

/** What a channel shows on displays: a picture, a film, a page, a card, a document. */
export function LibraryContent({ post: { id: postId, content, updatedAt } }: { post: FeedPost }) {
  if (!content) return null
  const { id, name = '' } = content
  if (typeWordOf(content) !== 'image') {
    return (
      <ShownContent
        key={id}
        content={{ ...content, updatedAt }}
        options={{ useImagePreview: isProductivityCard(content), useImagePreviewForStaticCard: true }}
      />
    )
  }
  // Those who write posts hear how long people look at its pictures.
  const url = getContentPreviewUrl(id, 'High', updatedAt) ?? ''
  return <MediaGrid postId={postId} medias={[{ id, name, type: 'Image', url, thumbnailUrl: url }]} />
}
