import type { CardModel } from '~/data/cards/card'
import type { ContentType } from '~/platform/enums/raz-enums'
import type { Stamps } from '~/platform/requests/stamps'

/** A file, a card or a page in one of the organisation's libraries. */
export interface Content extends Omit<ServerContent, 'fileName' | 'userName' | 'contentDescription'> {
  _dtoType: 'libraryContent'
  tags: string[]
  metadata: ContentMetadata[]
  /** The address of its file; some screens know it as `contentURL`. */
  contentUrl?: string
  contentURL?: string
  /** A picture of it; some screens know it as `thumbnailURL`. */
  thumbnailUrl?: string
  thumbnailURL?: string
  createdById?: string
  updatedById?: string
  /** The name that the file had when it came. */
  baseFile?: string
  /** Whom a content with a login of its own signs in. */
  username?: string
  /** Set when it was made of a post, whose type is the `subType`. */
  isPost?: true
  subType?: string
}

export interface ContentMetadata {
  key: string
  value: string
}

/** A content as the server sends it. Only some types have the fields at the end. */
export interface ServerContent extends Stamps {
  id: string
  name: string
  type: ContentType
  categoryId?: string
  description?: string
  contentDescription?: string
  contentUrl?: string
  contentURL?: string
  libraryId?: string
  libraryName?: string
  /** Missing at the top of the library. */
  folderId?: string
  path?: string
  tags?: string[]
  metadata?: ContentMetadata[]
  /** The signed-in person's rights: "r" or "rw". */
  permission?: string
  expiryDate?: string
  /** Milliseconds; 0 when only playing it tells. */
  nativeDuration?: number
  naturalDuration?: number
  format?: string
  /** Pixels. */
  width?: number
  height?: number
  /** Bytes. */
  size?: number
  fileName?: string
  referralLink?: string
  /** Of a card: what it was made from. */
  templateId?: string
  templateType?: string
  origins?: unknown[]
  article?: ContentArticle

  dynamicContentType?: string
  dynamicContentUrl?: string
  /** A time span: "1.02:30:00" is a day, two hours and a half. */
  updateFrequencyDuration?: string
  isAuthenticationRequired?: boolean
  userName?: string
  /** "Static" for a page that the library keeps itself. */
  mode?: string
  url?: string
  content?: unknown
  /** The markup of a rich text. */
  text?: string
  externalContentType?: string
  externalContentUrl?: string
}

/** What the server takes for a new content, or of changes to one. It leaves alone what isn't there, or is null. */
export interface ContentFields extends Omit<Partial<ServerContent>, 'id' | 'article' | 'libraryId' | 'folderId'> {
  libraryId?: string | null
  /** Nothing, or 0, for the top of the library. */
  folderId?: string | number | null
  /** Markup. An empty text takes it away. */
  article?: string
  /** A new date can't say that there is none. */
  resetExpiryDate?: true
  /** The address of a picture that takes the place of the usual one. */
  customThumbnailUrl?: string
  resetCustomThumbnail?: true
  /** What a card shows. Who reads a card finds it in its package. */
  model?: CardModel
  /** Of the login that goes with `userName`. Nobody reads it again. */
  password?: string
}

/** What stands beside a content for its readers. */
export interface ContentArticle {
  id: string
  version?: number
  /** Markup. */
  text?: string
  createdAt?: string
  createdBy?: string
  updatedAt?: string
  updatedBy?: string
}

/** What viewers need to show a content. The address carries tokens where a card asks for them: don't log it. */
export interface ContentPreview {
  id: string
  contentUrl?: string
  updatedAt?: string
  metadata?: ContentMetadata[]
  /** The small type word, such as "card". */
  type: string
}

export interface ContentTag {
  _dtoType: 'libraryTag'
  id: string
  name: string
  value: string
}

export interface ContentCategory {
  _dtoType: 'libraryContentCategory'
  id: string
  name: string
  color: string
  createdAt?: string
  updatedAt?: string
}

/** What a new card begins as. */
export interface CardTemplate extends TemplateDetails {
  _dtoType: 'libraryCardTemplate'
  tags: string[]
  /** Where the template's own files lie. */
  cardTemplateUrl?: string
  cardTemplateType: CardTemplateType | null
}

export interface ServerCardTemplate extends TemplateDetails {
  tags?: { value: string }[]
  templateUrl?: string
  cardTemplateType?: CardTemplateType | null
}

interface TemplateDetails {
  id: string
  key: string
  name: string
  iconUrl?: string
  categoryId?: string
  createdAt?: string
  createdBy?: string
  updatedAt?: string
  updatedBy?: string
}

/** What cards of a template can do; several templates share one. */
export interface CardTemplateType {
  id: string
  key: string
  name: string
  developer?: string
  iconUrl?: string
  version?: string
}
