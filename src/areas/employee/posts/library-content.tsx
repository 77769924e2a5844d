import type { FeedPost } from '~/data/posts/post'
import { CardPreview } from '~/parts/embeds/card-preview'
import { MediaGrid } from '~/parts/posts/media/media-grid'
import { getContentPreviewUrl, getContentUrl } from '~/platform/requests/media-addresses'
import * as styles from './post-detail.css'

/** What a channel shows on displays: a card, which is a small page, a film or a picture. */
export function LibraryContent({ post: { id: postId, content, updatedAt } }: { post: FeedPost }) {
  if (!content) return null
  const { id, name = '', type, contentUrl = '' } = content
  if (contentUrl.endsWith('index.html')) {
    return (
      <div className={styles.card}>
        <CardPreview content={{ id, contentUrl, updatedAt, aspect: 'uniform' }} />
      </div>
    )
  }
  const isFilm = type === 'Video'
  const preview = getContentPreviewUrl(id, 'High', updatedAt) ?? ''
  return (
    <MediaGrid
      postId={postId}
      medias={[
        {
          id,
          name,
          type: isFilm ? 'Video' : 'Image',
          url: isFilm ? contentUrl || getContentUrl(id) : preview,
          thumbnailUrl: preview,
        },
      ]}
    />
  )
}
