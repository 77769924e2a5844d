import type { CardModel } from '~/data/cards/card'
import type { LibraryPermission } from '~/data/feeds/community-library'
import type { ServerContent } from '~/data/library/content'
import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import type { SentFile } from '../core/uploads'
import { madeDaysAgo } from '../core/times'
import { measure } from './measure'

declare module '../core/data' {
  interface Records {
    libraries: Library
    folders: Folder
    contents: Content
    cardTemplates: CardTemplate
  }
}

export interface Library extends Stored {
  name: string
  /** Whose files they are, unless they are the whole organisation's, and whether its members may change them. */
  communityId?: string
  membersMay?: LibraryPermission
}

export interface Folder extends Stored {
  name: string
  libraryId: string
  /** Null at the top of the library. */
  parentId: string | null
  /** Its disk is broken: nobody can list what is in it. */
  isDamaged?: boolean
  /** Whom it is shared with. */
  grants?: { targetId: string; targetType: string; permission: string }[]
}

/** A file, a card or a page. */
export interface Content
  extends
    Stored,
    Pick<
      ServerContent,
      | 'description'
      | 'metadata'
      | 'nativeDuration'
      | 'categoryId'
      | 'expiryDate'
      | 'referralLink'
      | 'origins'
      | 'size'
      | 'width'
      | 'height'
      | keyof OfSomeTypes
    > {
  name: string
  type: ContentType
  libraryId: string
  folderId?: string
  tags: string[]
  /** What a card shows that somebody has edited. */
  model?: CardModel
  /** Who has added it. */
  createdById?: string
  /** The name of its file. */
  fileName: string
  /** What is in the file, unless that is the picture. */
  file?: SentFile | string
  /** In place of `file`: its name in `instance/files/`. */
  storedFile?: string
  /** Markup that stands beside it. */
  article?: string
  /** Of the login that goes with `userName`. Nobody reads it again. */
  password?: string
  /** Its picture before somebody chose another one for it. */
  usualPicture?: Stored['picture'] | null
}

/** Settings that only one type of content has. */
type OfSomeTypes = Pick<
  ServerContent,
  | 'templateId'
  | 'templateType'
  | 'url'
  | 'mode'
  | 'text'
  | 'externalContentType'
  | 'externalContentUrl'
  | 'dynamicContentType'
  | 'dynamicContentUrl'
  | 'updateFrequencyDuration'
  | 'isAuthenticationRequired'
  | 'userName'
>

/** What a new card begins as. */
export interface CardTemplate extends Stored {
  key: string
  name: string
  tags: string[]
  cardTemplateType: { id: string; key: string; name: string }
  /** What it is for. */
  category?: string
  /** Of contents: what they are about. */
  categoryId?: string
}

/** A card of this name, of the type with this key. */
export const cardTemplate = ({ name, type }: { name: string; type: string }): CardTemplate => ({
  id: idOf(`card template ${name}`),
  key: name,
  name,
  tags: [],
  cardTemplateType: { id: idOf(`card type ${type}`), key: type, name: type },
  ...madeDaysAgo(700),
})

/** Files that belong to a record, such as a post or a floor. Nobody lists them. */
export const attachedFiles = idOf('files of posts')

/** What somebody has sent as the file of a content. */
export const asFile = (sent: SentFile): Pick<Content, 'picture' | 'file' | 'size' | 'width' | 'height'> => ({
  ...(sent.type.startsWith('image/') ? { picture: sent } : { file: sent }),
  size: sent.content.length,
  ...measure(sent.content),
})

export const library = (details: Pick<Library, 'name'> & Partial<Library>): Library => ({
  id: idOf(`library ${details.name}`),
  ...madeDaysAgo(900),
  ...details,
})

/** A folder of this name, at the top of its library unless it's said where. */
export const folder = (details: Pick<Folder, 'name' | 'libraryId'> & Partial<Folder>): Folder => ({
  id: idOf(`folder ${details.name}`),
  parentId: null,
  ...madeDaysAgo(400),
  ...details,
})

/** A content of this name: a picture, unless it's said to be something else. */
export const content = (details: Pick<Content, 'name'> & Partial<Content>): Content => ({
  id: idOf(`content ${details.name}`),
  type: RAZEnums.ContentType.Image,
  libraryId: attachedFiles,
  tags: [],
  fileName: `${details.name}.svg`,
  ...madeDaysAgo(120),
  ...details,
})
