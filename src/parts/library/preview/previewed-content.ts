import type { ContentMetadata } from '~/data/library/content'
import { translateContentType } from '~/data/library/labels'
import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** A content of the library as a viewer gets it, whether it came with a post or by itself. */
export interface PreviewedContent {
  id: string
  name?: string
  /** Where its file lies, with a token where it needs one. */
  contentUrl?: string
  /** The small type word, such as "video". Without it, the `type` says the same. */
  typeString?: string
  type?: string | number
  updatedAt?: string
  metadata?: ContentMetadata[]
  thumbnailUrl?: string
  /** Bytes. */
  size?: number
  /** How a card takes its place: see `placeCard`. */
  aspect?: string
  /** The server couldn't make anything of it to show. */
  errorCode?: ValueOf<typeof RAZEnums.ContentErrorType>
}

export const typeWordOf = ({ typeString, type }: Pick<PreviewedContent, 'typeString' | 'type'>): string =>
  translateContentType(typeString || type).stringValue

/** A card that is a tool for people. Live it would ask them to sign in, so its picture is shown. */
export const isProductivityCard = (content: Pick<PreviewedContent, 'typeString' | 'type'> & { tags?: string[] }) =>
  typeWordOf(content) === 'card' && (content.tags ?? []).some((tag) => tag.toLowerCase() === 'productivity')
