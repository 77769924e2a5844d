import { razMapper } from '~/data/channels/raz-mapper'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import { contentTokenService } from '~/platform/session/content-token-service'
import type {
  CardTemplate,
  CardTemplateType,
  Content,
  ContentArticle,
  ContentCategory,
  ContentFields,
  ContentPreview,
  ContentTag,
  ServerCardTemplate,
  ServerContent,
} from './content'
import { translateContentType } from './labels'
import type {
  ChannelAllocation,
  CommonLibrarySettings,
  ContentAllocation,
  Folder,
  FolderPermission,
  Library,
  LibraryPage,
  LibraryStats,
  NewFolder,
  ServerChannelAllocation,
  ServerContentAllocation,
  ServerFolder,
  ServerFolderPermission,
  ServerLibrary,
  ServerLibrarySettings,
} from './library'
import { clmMapper } from './clm-mapper'

type Id = string | number

/** Only what is to change: whatever stands here replaces what colleagues have done meanwhile. */
export type ContentChanges = ContentFields & { id: Id }

/** Libraries with their folders and contents. Screens that tell others of a change go through `clmLibraryService`. */
export const libraryService = {
  getLibraries: (criteria?: Criteria): Task<LibraryPage<Library>> =>
    readPage(address`${base()}`, criteria, clmMapper.mapLibrary).map(sayHowItGoesOn),
  getLibrary: (id: Id): Task<Library> =>
    sendHttpRequest<ServerLibrary>({ url: address`${base()}/${id}` }).map(clmMapper.mapLibrary),
  getLibraryStats: (id: Id): Task<LibraryStats> => sendHttpRequest({ url: address`${base()}/${id}/stats` }),
  /** With the libraries that were there before folders could be shared. */
  getContentLibrariesLegacy: (criteria?: Criteria): Task<ListPage<Library>> =>
    readPage(address`${base()}`, criteriaHelper.withFilters(criteria, { uselegacy: true }), clmMapper.mapLibrary),
  /** The first library there is; undefined when there is none. */
  getDefaultContentFolder: (criteria?: Criteria): Task<Library | undefined> =>
    readPage(address`${base()}`, criteria, clmMapper.mapLibrary).map(({ items }) => items[0]),

  getCommonLibrarySettings: (): Task<CommonLibrarySettings> =>
    sendHttpRequest<ServerLibrarySettings>({ url: address`${base()}/common/settings` }).map(
      clmMapper.mapCommonLibrarySettings,
    ),
  updateCommonLibrarySettings: (settings: object): Task<void> =>
    send('PUT', address`${base()}/common/settings`, settings).map(() => {}),

  getFolder: (id: Id): Task<Folder> =>
    sendHttpRequest<ServerFolder>({ url: address`${base()}/folders/${id}` }).map(clmMapper.mapFolder),
  /** Of one library, or of all. */
  getLibraryFolders: (libraryId?: Id, criteria?: Criteria): Task<LibraryPage<Folder>> =>
    getFolders(libraryId ? address`${base()}/${libraryId}/folders` : address`${base()}/folders`, criteria),
  /** All below a folder when the criteria say `isincludesubfolders`, else only those directly in it. */
  getSubfolders: (folderId: Id, criteria?: Criteria): Task<LibraryPage<Folder>> =>
    getFolders(address`${base()}/folders`, criteriaHelper.withFilters(criteria, { parentfolderids: folderId })),
  getSharedFolders: (criteria?: Criteria): Task<LibraryPage<Folder>> =>
    getFolders(address`${base()}/folders/shared`, criteria),
  /** The filters "folderId" and "libraryId" say which folder is meant. */
  getFolderPath: (criteria: Criteria): Task<{ path: string }> =>
    sendHttpRequest<{ path: string } | ''>({
      url: withQuery(address`${base()}/folders/path`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map((sent) => sent || Promise.reject()),
  createFolder: (folder: NewFolder): Task<Folder> =>
    send<ServerFolder>('POST', address`${base()}/folders`, folder).map(clmMapper.mapFolder),
  /**
   * An empty GUID as the `parentId` moves the folder to the top of its library. The server may drop what it doesn't get, so
   * the rest goes along as it is now.
   */
  updateFolder: ({ id, ...changes }: Partial<ServerFolder> & { id: string }): Task<unknown> =>
    sendHttpRequest<ServerFolder>({ url: address`${base()}/folders/${id}` }).map((folder) =>
      send('PUT', address`${base()}/folders/${id}`, { ...folder, ...changes }),
    ),
  /** @deprecated Use `updateFolder`: this empties what isn’t sent. */
  updateFolders: (folders: ServerFolder[]): Task<unknown> => send('PUT', address`${base()}/folders`, folders),
  deleteFolder: (id: Id): Task<true> =>
    deleteOnce(remove('DELETE', address`${base()}/folders/${id}`), () => libraryService.getFolder(id)),
  deleteFolders: (folderIds: Id[]): Task<true> => remove('POST', address`${base()}/folders/delete`, { folderIds }),

  getSharedFolderPermissions: (folderId: Id, criteria?: Criteria): Task<ListPage<FolderPermission>> =>
    readPage<ServerFolderPermission, FolderPermission>(
      address`${base()}/folders/${folderId}/permissions`,
      criteria,
      clmMapper.mapFolderPermission,
    ),
  upsertSharedFolderPermissions: (
    folderId: Id,
    permissions: Pick<FolderPermission, 'permission' | 'targetId' | 'targetType'>[],
  ): Task<unknown> => send('PUT', address`${base()}/folders/${folderId}/permissions`, permissions),
  deleteSharedFolderPermission: (folderId: Id, targetId: Id): Task<true> =>
    remove('DELETE', address`${base()}/folders/${folderId}/permissions/${targetId}`),
  deleteSharedFolderPermissions: (folderId: Id, targetIds: Id[]): Task<true> =>
    remove('POST', address`${base()}/folders/${folderId}/permissions/delete`, targetIds),

  /** Of one library, or of all that the person may see. */
  getContents: (criteria?: Criteria, libraryId?: Id): Task<ListPage<Content>> =>
    readPage(
      libraryId ? address`${base()}/${libraryId}/contents` : address`${base()}/contents`,
      criteria,
      clmMapper.mapContent,
    ),
  getSharedContents: (criteria?: Criteria): Task<ListPage<Content>> =>
    readPage(address`${base()}/contents/shared`, criteria, clmMapper.mapContent),
  /** Null when the server has nothing to say about it. */
  getContent: (id: Id): Task<Content | null> =>
    sendHttpRequest<ServerContent | Record<string, never>>({ url: address`${base()}/contents/${id}` }).map((sent) =>
      isContent(sent) ? clmMapper.mapContent(sent) : null,
    ),
  /** What a viewer needs. Rejects when the content, or the tokens that it asks for, can't be had. */
  getContentPreview: (id: Id): Task<ContentPreview> =>
    libraryService.getContent(id).map(async (content) => {
      if (!content) throw new Error('This content doesn’t exist.')
      const { contentUrl, updatedAt, metadata } = content
      const type = translateContentType(content.type).stringValue
      const shown = { id: content.id, type, url: contentUrl, context: 'preview', metadata }
      const { url } = await contentTokenService.generateTokenInfo(shown)
      return { id: content.id, contentUrl: url, updatedAt, metadata, type }
    }),
  /** Some servers refuse with 404 while there is none. */
  getContentArticle: (id: Id): Task<ContentArticle> =>
    sendHttpRequest({ url: address`${base()}/contents/${id}/article`, expectedRefusal: 404 }),

  /** The channels that show a content. */
  getContentChannels: (id: Id, criteria?: Criteria): Task<ListPage<ChannelAllocation>> =>
    readPage<ServerChannelAllocation, ChannelAllocation>(
      address`${base()}/contents/${id}/allocations`,
      criteria,
      ({ channel, ...sent }) => ({ ...sent, ...(channel && { channel: razMapper.mapChannel(channel) }) }),
    ),
  /** The contents that reach somebody or something. */
  getContentAllocations: (targetId: Id, targetType?: Id, criteria?: Criteria): Task<ListPage<ContentAllocation>> =>
    readPage<ServerContentAllocation, ContentAllocation>(
      withQuery(
        address`${base()}/contents/allocations?targetid=${targetId}`,
        criteriaHelper.createQueryParamsURL(targetType ? { targettype: targetType } : {}),
      ),
      criteria,
      clmMapper.mapContentAllocation,
    ),

  createContent: (content: object): Task<Content> =>
    send<ServerContent>('POST', address`${base()}/contents`, { origins: [], ...content }).map(clmMapper.mapContent),
  /** Makes a content of a file that lies in an upload workspace, whose address is the `contentUrl`. */
  uploadWorkspaceContent: (content: object): Task<ServerContent> =>
    send('POST', address`${base()}/contents`, { origins: [], ...content }),
  copyContent: (sourceContentId: Id, folderId?: Id, libraryId?: Id): Task<Content> =>
    send<ServerContent>('POST', address`${base()}/contents`, { sourceContentId, folderId, libraryId }).map(
      clmMapper.mapContent,
    ),
  updateContent: (content: ContentChanges): Task<ServerContent> =>
    send('PUT', address`${base()}/contents/${content.id}`, content),
  /** An empty GUID as the folder stands for the top of the library. */
  moveContents: (libraryId: Id, folderId: Id, contentIds: Id[]): Task<unknown> =>
    send('POST', address`${base()}/contents/move`, { contentIds, folderId, libraryId }),
  /** Takes it off all channels too. */
  deleteContent: (id: Id): Task<true> =>
    deleteOnce(remove('DELETE', address`${base()}/contents/${id}?isincludeallallocations=${true}`), () =>
      libraryService.getContent(id),
    ),
  deleteContents: (contentIds: Id[]): Task<true> =>
    remove('POST', address`${base()}/contents/delete`, { contentIds, isincludeallallocations: true }),

  /** A folder counts only together with its library. */
  getAllContentTags: (libraryId?: Id, folderId?: Id, criteria?: Criteria): Task<ListPage<ContentTag>> =>
    readPage(
      libraryId
        ? withQuery(
            address`${base()}/${libraryId}/contents/tags`,
            criteriaHelper.createQueryParamsURL(folderId ? { folderid: folderId } : {}),
          )
        : address`${base()}/tags`,
      criteria,
      clmMapper.mapContentTag,
    ),
  getContentCategories: (criteria?: Criteria): Task<ListPage<ContentCategory>> =>
    readPage(address`${base()}/contents/categories`, criteria, clmMapper.mapContentCategory),

  getCardTemplates: (criteria?: Criteria): Task<ListPage<CardTemplate>> =>
    readPage(address`${base()}/cardtemplates`, criteria, clmMapper.mapCardTemplate),
  getCardTemplate: (id: Id): Task<CardTemplate> =>
    sendHttpRequest<ServerCardTemplate>({ url: address`${base()}/cardtemplates/${id}` }).map(clmMapper.mapCardTemplate),
  getCardTemplateTags: (criteria?: Criteria): Task<ListPage<ContentTag>> =>
    readPage(address`${base()}/cardtemplates/tags`, criteria, clmMapper.mapCardTemplateTag),
  getCardTemplateTypes: (criteria?: Criteria): Task<ListPage<CardTemplateType>> =>
    readPage<CardTemplateType>(address`${base()}/cardtemplatetypes`, criteria),
  getCardTemplateCategories: (criteria?: Criteria): Task<ListPage<{ value: string }>> =>
    readPage(address`${base()}/cardtemplatetypes/categories`, criteria, ({ value }: { value: string }) => ({ value })),

  /** Makes a content of a file that lies at an address, and answers its id. The console's own pictures count too. */
  uploadContentViaUrl(fileAddress: string, name?: string, folderId?: Id): Task<string> {
    const fileName = name || fileAddress.split('/').at(-1) || ''
    const url = address`${configurationService.getInstanceBaseUrl()}/api/v1/core/libraries/contents/stream/uploadurl?alloc=true&filename=${fileName}`
    const source = /https?:\/\//.test(fileAddress) ? fileAddress : `${window.location.origin}/console/${fileAddress}`
    return sendHttpRequest<{ Contents?: { Guid: string }[]; Errors?: { Message: string }[] }>({
      url: withQuery(url, criteriaHelper.createQueryParamsURL(folderId ? { groupid: folderId } : {})),
      method: 'POST',
      data: JSON.stringify(source),
      headers: { 'Content-Type': 'application/json' },
    }).map(
      ({ Contents: contents, Errors: errors }) => contents?.[0]?.Guid ?? Promise.reject(errors?.[0]?.Message ?? ''),
    )
  },

  /** Where files of a folder, or of the top of a library, are uploaded in chunks. */
  getUploadTarget(folderId?: Id, libraryId?: Id): Address {
    const target = address`${configurationService.getLibraryExtensionBaseUrl()}/library/api/v1/libraries/${folderId || '-1'}/upload?type=guid`
    return withQuery(target, criteriaHelper.createQueryParamsURL(libraryId ? { libraryid: libraryId } : {}))
  },
}

const base = configurationService.getLibraryBaseUrl

const getFolders = (url: Address, criteria?: Criteria): Task<LibraryPage<Folder>> =>
  readPage(url, criteria, clmMapper.mapFolder).map(sayHowItGoesOn)

const sayHowItGoesOn = <Item>(page: ListPage<Item>): LibraryPage<Item> => ({
  hasMoreResults: false,
  isCursorPagedResult: false,
  ...page,
})

const send = <Answer = unknown>(method: HttpRequest['method'], url: Address, data?: unknown): Task<Answer> =>
  sendHttpRequest({ url, method, data })

const remove = (method: HttpRequest['method'], url: Address, data?: unknown): Task<true> =>
  send(method, url, data).map(() => true as const)

const isContent = (sent: ServerContent | Record<string, never>): sent is ServerContent => 'id' in sent
