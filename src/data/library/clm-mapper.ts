/*
 * Reshapes libraries, folders, contents, tags, categories, templates and permissions from the
 * server into the records that the console works with. Typically a mapper copies what was sent,
 * then lays a type mark and the console's own field names over the copy. The mappers build on one
 * another: a library maps its folders, a folder its subfolders, and channels and users go to the
 * mappers of their own areas. Nothing is kept between calls.
 */
import { razMapper } from '~/data/channels/raz-mapper'
import { userMapper } from '~/data/users/user-mapper'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { mapItems } from '~/platform/requests/list-page'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { CardTemplate, Content, ContentCategory, ContentTag, ServerCardTemplate, ServerContent } from './content'
import type {
  CommonLibrarySettings,
  ContentAllocation,
  Folder,
  FolderPermission,
  Library,
  ServerContentAllocation,
  ServerFolder,
  ServerFolderPermission,
  ServerLibrary,
  ServerLibrarySettings,
} from './library'

const kinds = DTOType.ContentLibrary

/** Makes the console's records of what the server sends. */
export const clmMapper = {
  mapLibrary: (sent: ServerLibrary): Library => ({
    ...sent,
    _dtoType: kinds.Library,
    libraryId: sent.id,
    folders: (sent.folders ?? []).map(mapFolder),
  }),

  mapFolder,

  // The fields named here are taken out of the copy because the record carries them under other
  // names, or, for `contentDescription`, only as a substitute for an empty `description`.
  mapContent({
    fileName,
    userName,
    contentDescription,
    createdByUserId,
    updatedByUserId,
    ...sent
  }: ServerContent): Content {
    const { metadata = [], tags = [] } = sent
    // An empty `contentURL` gives way to `contentUrl`, and the winner is written under both
    // spellings below, so the two can't differ.
    const contentUrl = sent.contentURL || sent.contentUrl
    const thumbnailUrl = imagePreview(sent.id, RAZEnums.ImageProfile.Medium, sent.updatedAt)
    // Without such an entry `isPost` and `subType` are left out altogether, not set to false or
    // undefined.
    const postType = metadata.findLast(({ key }) => key === 'PostType')
    return {
      ...sent,
      _dtoType: kinds.Content,
      description: sent.description || contentDescription,
      contentUrl,
      contentURL: contentUrl,
      thumbnailUrl,
      thumbnailURL: thumbnailUrl,
      tags,
      metadata,
      createdById: createdByUserId,
      updatedById: updatedByUserId,
      baseFile: fileName,
      ...(userName !== undefined && { username: userName }),
      ...(postType && { isPost: true, subType: postType.value }),
    }
  },

  mapContentAllocation: (sent: ServerContentAllocation): ContentAllocation => ({
    ...sent,
    channelSources: (sent.channelSources ?? []).map(razMapper.mapChannel),
  }),

  mapContentTag: ({ value }: { value: string }): ContentTag => ({ _dtoType: kinds.Tag, id: value, name: value, value }),

  // The sent colour comes first, then the one listed for a built-in id, then grey. Null and an
  // empty text count as no colour, because `||` passes over them.
  mapContentCategory: (
    sent: Omit<ContentCategory, '_dtoType' | 'color'> & { color?: string | null },
  ): ContentCategory => ({
    ...sent,
    _dtoType: kinds.ContentCategory,
    color: sent.color || colorsOfBuiltInCategories[sent.id] || '#A8BCCD',
  }),

  // The server wraps each tag in an object, of which only the value is kept. A template without a
  // type gets null, not undefined.
  mapCardTemplate: ({
    templateUrl,
    tags = [],
    cardTemplateType = null,
    ...sent
  }: ServerCardTemplate): CardTemplate => ({
    ...sent,
    _dtoType: kinds.CardTemplate,
    tags: tags.map(({ value }) => value),
    cardTemplateUrl: templateUrl,
    cardTemplateType,
  }),

  /** Templates are chosen by tags without regard to case. */
  mapCardTemplateTag: ({ value }: { value: string }): ContentTag => ({
    ...clmMapper.mapContentTag({ value }),
    id: value.toLowerCase(),
  }),

  mapFolderPermission,

  mapCommonLibrarySettings: ({ permissionType, customAccess }: ServerLibrarySettings): CommonLibrarySettings => ({
    permissionType,
    customAccess: mapItems(customAccess, mapFolderPermission),
  }),
}

/**
 * Calls itself for the subfolders, so the whole tree is mapped, and a folder without any gets an
 * empty list. It has to be a function declaration: `clmMapper` refers to it while the module
 * loads, when a const down here would have no value yet.
 */
function mapFolder(sent: ServerFolder): Folder {
  return {
    ...sent,
    _dtoType: kinds.Folder,
    folderId: sent.id,
    libraryId: sent.libraryGuid,
    folders: (sent.folders ?? []).map(mapFolder),
  }
}

/**
 * The type parameter keeps whatever further fields the caller's record has. An absent or null
 * `user` leaves no key behind.
 */
function mapFolderPermission<Sent extends ServerFolderPermission>({
  user,
  ...sent
}: Sent): Omit<Sent, 'user'> & FolderPermission {
  return { ...sent, ...(user && { user: userMapper.mapUser(user) }) }
}

/** Culture and values, goals and performance, productivity and engagement, safety and compliance. */
const colorsOfBuiltInCategories: Readonly<Record<string, string>> = {
  'bedb5a61-1df7-4981-8bff-501ef965d15c': '#70429D',
  '1ade9891-c84b-4cf5-bcb0-c5183c3dbb32': '#2DB88A',
  '6e377936-4143-4a47-a8bc-eff1236665d6': '#E14340',
  '8005ccf3-4336-4d85-8ca8-cdbaecda2e12': '#F29B18',
}
