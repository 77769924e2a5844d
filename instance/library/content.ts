import type { ServerContent } from '~/data/library/content'
import type { ContentType } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import type { SentFile } from '../core/uploads'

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
  extends Stored, Pick<ServerContent, 'description' | 'metadata' | 'nativeDuration' | 'categoryId'> {
  name: string
  type: ContentType
  libraryId: string
  folderId?: string
  tags: string[]
  /** The name of its file. */
  fileName: string
  /** What is in the file, unless that is the picture. */
  file?: SentFile | string
  /** In place of `file`: its name in `instance/files/`. */
  storedFile?: string
  /** The channels that show it. */
  channelIds?: string[]
}

/** What a new card begins as. */
export interface CardTemplate extends Stored {
  key: string
  name: string
  tags: string[]
  cardTemplateType: { id: string; key: string; name: string }
}

/** Files that belong to a record, such as a post or a floor. Nobody lists them. */
export const attachedFiles = idOf('files of posts')

/** What somebody has sent as the file of a content. */
export const asFile = (sent: SentFile): Pick<Content, 'picture' | 'file'> =>
  sent.type.startsWith('image/') ? { picture: sent } : { file: sent }
