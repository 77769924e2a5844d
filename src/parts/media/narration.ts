import { digestClient } from '~/data/posts/digest-client'
import type { NarratedPost } from './media-player'

interface Narrated extends Pick<NarratedPost, 'title' | 'feedIds'> {
  postId: string
  /** Of another language than the first. */
  variationId?: string | undefined
}

/** A post that is read aloud. The server may take a while to record it, and begins when its turn comes. */
export const narrationOf = ({ postId, variationId, ...item }: Narrated): NarratedPost => ({
  ...item,
  id: postId,
  itemContext: variationId,
  source: () => digestClient.generateDigestNarration(postId, variationId).map(({ contentUrl = '' }) => contentUrl),
})
