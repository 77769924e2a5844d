import { playlistHelper } from '~/data/playlists/playlist-helper'
import type { PlayoutChoice } from '~/data/playlists/write-playout'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { generateGuid } from '~/platform/guids'
import { notificationPaneService } from '~/platform/panes'
import { isFilled } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { createOnce, isWithoutAnswer } from '~/platform/requests/lost-answers'
import { isGone, isNotFound } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { clmMapper } from './clm-mapper'
import type { Content, ContentFields } from './content'
import type { Folder, FolderPermission, LibraryItem } from './library'
import { libraryEvents, type LibraryEvent } from './library-events'
import { isAtTop } from './library-places'
import { libraryService, type ContentChanges } from './library-service'
import { type FolderNode, type LibraryTreeNode, LIMIT, stepTo } from './library-tree'
import { fillInPlace, findNewContent } from './new-contents'

declare module '~/platform/panes' {
  interface Panes {
    /** Copies contents one by one, and tells of the new ones with `ContentCopy`. */
    clmCopyNotificationPane: { items: readonly Content[]; folderId: string | null; libraryId: string | null }
  }
}

/** What is to change about contents. Tags are added or taken off, and never replaced. */
export interface ContentEdits extends Omit<ContentFields, 'tags' | 'expiryDate' | 'resetExpiryDate'> {
  addedTags?: readonly string[]
  removedTags?: readonly string[]
  /** Null takes it away. */
  expiryDate?: string | null
}

interface ChosenChannel {
  id: string | number
  name?: string
  /** The part of its screen that gets the contents. */
  zoneId?: string | null
}

const { Library } = ConsoleEventEnums

/** Changes to the library. Every screen hears how they go, and lists show them before the server has answered. */
export const libraryActions = {
  async createContent(content: ContentFields): Promise<Content> {
    const folderId = isAtTop(content.folderId) ? null : content.folderId
    try {
      const item = fillInPlace(await createContentOnce({ ...content, folderId }), content)
      tell(Library.ContentCreate, 'success', { items: [item] })
      return item
    } catch (error) {
      tell(Library.ContentCreate, 'error', { item: content, error })
      throw error
    }
  },

  /** Rejects with what the server says about a name, if it says something; with the failure itself when it is gone. */
  async updateContent(content: Content, edits: ContentEdits): Promise<Content> {
    tell(Library.ContentUpdate, 'start', { items: [preview(content, edits)] })
    try {
      const item = await save(content, edits)
      tell(Library.ContentUpdate, 'success', { items: [item] })
      return item
    } catch (failure) {
      const error = readFailure(failure) ?? failure
      tell(Library.ContentUpdate, 'error', { item: content, error })
      throw isGone(failure) ? failure : error
    }
  },

  /** What has worked stays, also when one of them fails. */
  async updateContents(contents: readonly Content[], edits: ContentEdits): Promise<void> {
    tell(Library.ContentUpdate, 'start', { items: contents.map((content) => preview(content, edits)) })
    await all(
      contents.map((content) => save(content, edits)),
      (items) => tell(Library.ContentUpdate, 'success', { items }),
      (error) => tell(Library.ContentUpdate, 'error', { items: contents, error: readFailure(error) ?? error }),
    )
  },

  /** A pane shows how far it is, and goes on while people do something else. */
  copyContents(contents: readonly Content[], folderId: string | null, libraryId: string | null): void {
    const model = { items: contents, folderId, libraryId }
    notificationPaneService.addPane({ id: generateGuid(), component: 'clmCopyNotificationPane', model })
  },

  /** Within a library. Rejects for a folder that would come to lie in itself. */
  async moveItemsToFolder(destination: LibraryTreeNode, items: readonly LibraryItem[]): Promise<void> {
    const [contents, folders] = split(items)
    if (folders.some(({ id }) => destination._breadcrumbs.some((step) => step.id === id))) {
      throw t('LIBRARY.ERRORS.INTO_ITSELF', 'A folder can’t be moved into itself.')
    }
    tell(Library.ContentMove, 'start', { items, item: destination })
    const parentId = isLibrary(destination) ? RAZEnums.Guid.Empty : destination.id
    const { libraryId } = destination
    const ids = contents.map(({ id }) => id)
    await all(
      [
        ...(ids.length > 0 ? [libraryService.moveContents(libraryId, parentId, ids)] : []),
        ...folders.map(({ id }) => libraryService.updateFolder({ id, parentId })),
      ],
      () => tell(Library.ContentMove, 'success', { items, item: destination }),
      (error) => tell(Library.ContentMove, 'error', { items, item: destination, error }),
    )
  },

  /** For good. A folder goes with all that is in it, and channels lose the contents too. */
  async removeItems(items: readonly LibraryItem[]): Promise<void> {
    tell(Library.ContentDelete, 'start', { items })
    const [contents, folders] = split(items).map((some) => some.map(({ id }) => id))
    await all(
      [
        ...(contents?.length ? [deleteAll(contents, libraryService.deleteContents, libraryService.deleteContent)] : []),
        ...(folders?.length ? [deleteAll(folders, libraryService.deleteFolders, libraryService.deleteFolder)] : []),
      ],
      () => tell(Library.ContentDelete, 'success', { items }),
      (error) => tell(Library.ContentDelete, 'error', { items, error }),
    )
  },

  /** Rejects with what the server says about the name, if it says something. */
  async createFolder(parent: LibraryTreeNode, name: string): Promise<FolderNode> {
    const request = { libraryGuid: parent.libraryId, name, parentId: isLibrary(parent) ? null : parent.id }
    try {
      const created = await createFolderOnce(request)
      const item: FolderNode = {
        ...created,
        folders: [],
        _sharedWithMe: created.isSharedWithMe ?? false,
        _breadcrumbs: [...parent._breadcrumbs, stepTo(created)],
      }
      tell(Library.FolderCreate, 'success', { item })
      return item
    } catch (failure) {
      const error = readFailure(failure) ?? failure
      tell(Library.FolderCreate, 'error', { item: request, error })
      throw error
    }
  },

  /** Rejects like `createFolder`. */
  async renameFolder(folder: Pick<Folder, 'id' | 'name'>): Promise<void> {
    tell(Library.FolderUpdate, 'start', { item: folder })
    try {
      await libraryService.updateFolder({ id: folder.id, name: folder.name })
      tell(Library.FolderUpdate, 'success', { item: folder })
    } catch (failure) {
      const error = readFailure(failure) ?? failure
      tell(Library.FolderUpdate, 'error', { item: folder, error })
      throw error
    }
  },

  async updateSharedFolderPermissions(
    folder: Folder,
    permissions: readonly { action: 'remove' | 'edit'; target: FolderPermission }[],
  ): Promise<void> {
    tell(Library.FolderSharing, 'start', { item: folder })
    const having = (isRemoved: boolean) =>
      permissions.filter(({ action }) => (action === 'remove') === isRemoved).map(({ target }) => target)
    const [removedItems, edited] = [having(true), having(false)]
    await all(
      [
        ...removedItems.map(({ targetId }) => libraryService.deleteSharedFolderPermission(folder.id, targetId)),
        ...(edited.length > 0 ? [libraryService.upsertSharedFolderPermissions(folder.id, edited)] : []),
      ],
      () => tell(Library.FolderSharing, 'success', { item: folder, removedItems }),
      (error) => tell(Library.FolderSharing, 'error', { item: folder, error }),
    )
  },

  /** Where only some of the channels have taken them, it rejects with a text that names the others. */
  async addContentsToChannels(
    channels: readonly ChosenChannel[],
    items: readonly LibraryItem[],
    playoutProperties?: PlayoutChoice,
  ): Promise<void> {
    const sources = items.map((item) => ({ ...item, playoutProperties }))
    const failures = new Map<ChosenChannel, unknown>()
    await Promise.all(
      channels.map((channel) =>
        playlistHelper
          .addContentToPlaylist(String(channel.id), sources, channel.zoneId ?? undefined)
          .catch((failure: unknown) => failures.set(channel, failure)),
      ),
    )
    if (failures.size < channels.length) tell(Library.ContentPublish, 'success', { item: items })
    if (failures.size === 0) return
    throw failures.size === channels.length
      ? [...failures.values()][0]
      : t('LIBRARY.ERRORS.SOME_CHANNELS', 'Not added to {{channels}}. The other channels have it.', {
          channels: arrayToLabel([...failures.keys()].map(({ name = '' }) => name)),
        })
  },
}

const createContentOnce = createOnce<ContentFields, Content>(libraryService.createContent, findNewContent)

const createFolderOnce = createOnce(libraryService.createFolder, async ({ libraryGuid, parentId, name }, isNew) => {
  const criteria = { maxResults: LIMIT, sortBy: '-createdAt' }
  const { items } = await (parentId
    ? libraryService.getSubfolders(parentId, criteria)
    : libraryService.getLibraryFolders(libraryGuid, criteria))
  return items.find((folder) => folder.name === name && isNew(folder))
})

/**
 * A colleague may have been faster with some of them. Then the server refuses the whole list, so the rest goes one by one.
 * Without an answer, this finds out what is gone.
 */
async function deleteAll(
  ids: string[],
  deleteTogether: (ids: string[]) => Task<unknown>,
  deleteOne: (id: string) => Task<unknown>,
): Promise<void> {
  try {
    await deleteTogether(ids)
  } catch (failure) {
    if (!isNotFound(failure) && !isWithoutAnswer(failure)) throw failure
    await Promise.all(ids.map(deleteOne))
  }
}

const tell = (type: LibraryEvent['type'], state: string, event: Partial<LibraryEvent>) =>
  libraryEvents.fireEvent({ type, state, ...event })

/** Waits for every request, also when one fails, and tells once how it went. The first failure rejects. */
async function all<Answer>(
  requests: readonly PromiseLike<Answer>[],
  succeed: (answers: Answer[]) => void,
  fail: (failure: unknown) => void,
): Promise<void> {
  const outcomes = await Promise.allSettled(requests)
  const failed = outcomes.find((outcome) => outcome.status === 'rejected')
  if (failed) {
    fail(failed.reason)
    throw failed.reason
  }
  succeed(outcomes.flatMap((outcome) => (outcome.status === 'fulfilled' ? [outcome.value] : [])))
}

const isLibrary = ({ _dtoType }: LibraryTreeNode) => _dtoType === DTOType.ContentLibrary.Library

const isContent = (item: LibraryItem): item is Content => item._dtoType === DTOType.ContentLibrary.Content

const split = (items: readonly LibraryItem[]): [Content[], Folder[]] => [
  items.filter(isContent),
  items.filter((item) => !isContent(item)),
]

const changeTags = (tags: readonly string[], { addedTags = [], removedTags = [] }: ContentEdits) => [
  ...new Set([...tags.filter((tag) => !removedTags.includes(tag)), ...addedTags]),
]

const hasTags = ({ addedTags, removedTags }: ContentEdits) => Boolean(addedTags?.length || removedTags?.length)

/** What the content will be, as far as one knows here. */
function preview(content: Content, edits: ContentEdits) {
  const { name = content.name, expiryDate } = edits
  return {
    ...content,
    name,
    tags: changeTags(content.tags, edits),
    ...(expiryDate && { expiryDate }),
    ...(expiryDate === null && { expiryDate: undefined, resetExpiryDate: true }),
  }
}

/** Sends only what is to change: a list may have read the rest long ago, and colleagues go on working. */
async function save(content: Content, edits: ContentEdits): Promise<Content> {
  const { id, type, origins } = content
  const { addedTags: _, removedTags: __, expiryDate, ...fields } = edits
  const changes: ContentChanges = {
    id,
    type,
    origins,
    ...fields,
    ...(hasTags(edits) && { tags: changeTags((await libraryService.getContent(id))?.tags ?? [], edits) }),
    ...(expiryDate && { expiryDate }),
    ...(expiryDate === null && { resetExpiryDate: true }),
  }
  const saved = await libraryService.updateContent(changes)
  // Not every server answers with the record.
  return isFilled(saved) ? clmMapper.mapContent(saved) : preview(content, edits)
}
