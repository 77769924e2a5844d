import type { Content } from '~/data/library/content'
import { contentHelper } from '~/data/library/content-helper'
import { translateContentType } from '~/data/library/labels'
import type { Folder, LibraryItem } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import type { FileListingEntry } from '~/data/uploads/workspace'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ListPage } from '~/platform/requests/list-page'
import { contentDownloadUrl, getContentUrl } from '~/platform/requests/media-addresses'
import { allTasks, createTask, type Task } from '~/platform/requests/task'
import { serviceUtils } from '~/platform/requests/service-utils'
import { authorizationService } from '~/platform/session/authorization-service'

/**
 * What an archive of these contents and folders holds, and where each file comes from. Its progress counts the files
 * found so far. Rejects when one of the folders can't be listed, since its files would be missing.
 */
export function buildFileListing(items: readonly LibraryItem[]): Task<FileListingEntry[]> {
  const chosen = items.filter(isContent)
  const folders = items.filter((item) => !isContent(item))
  return createTask((work) => {
    let loaded = chosen.length
    const note = <Item>(page: ListPage<Item>, files = 0): Item[] => {
      loaded += files
      work.report({ loaded })
      return page.items
    }
    const subfolders = allTasks(folders.map((folder) => getSubfolders(folder).map((page) => note(page))))
    const contents = allTasks(folders.map((folder) => getContents(folder).map((page) => note(page, page.items.length))))
    const listing = allTasks([subfolders, contents])
    listing.then(([below, found]) => {
      const paths = findPaths(folders, below.flat())
      work.resolve(contentToFileListing([...chosen, ...found.flat()], paths))
    }, work.reject)
    return listing.cancel
  })
}

const isContent = (item: LibraryItem): item is Content => item._dtoType === 'libraryContent'

const everythingBelow = { key: 'isincludesubfolders', value: true }

const getSubfolders = ({ id }: Folder) =>
  serviceUtils.getAllItemsPaged(libraryService.getSubfolders, id, {
    limit: 100,
    sortBy: 'name',
    filters: [everythingBelow, { key: 'minPermission', value: RAZEnums.PermissionType.ReadOnly }],
  })

const getContents = ({ id, libraryId }: Folder) =>
  serviceUtils.getAllItemsPaged(
    libraryService.getContents,
    { limit: 100, filters: [everythingBelow, { key: 'folderid', value: id }] },
    libraryId,
  )

/** Where each folder lies in the archive, by its id, with a "/" at the end. */
export function findPaths(
  chosen: readonly Pick<Folder, 'id' | 'name'>[],
  below: readonly Pick<Folder, 'id' | 'name' | 'parentId'>[],
): Map<string, string> {
  const paths = new Map<string, string>()
  const children = new Map<string, Pick<Folder, 'id' | 'name'>[]>()
  for (const folder of below) {
    const parentId = folder.parentId ?? ''
    children.set(parentId, [...(children.get(parentId) ?? []), folder])
  }
  const place = (level: readonly Pick<Folder, 'id' | 'name'>[], parentPath: string) => {
    const taken = new Set<string>()
    for (const { id, name } of level) {
      const path = `${parentPath}${findFreeName(taken, contentHelper.getSafeFilename(name))}/`
      paths.set(id, path)
      place(children.get(id) ?? [], path)
    }
  }
  place(chosen, '')
  return paths
}

/** Contents of a folder that has no path lie at the top. */
export function contentToFileListing(
  contents: readonly Pick<Content, 'id' | 'name' | 'type' | 'folderId' | 'contentUrl'>[],
  paths: ReadonlyMap<string, string>,
): FileListingEntry[] {
  const token = authorizationService.getCurrentUser()?.accessToken
  const taken = new Set<string>()
  return contents.map(({ id, name, type, folderId = '', contentUrl }) => {
    const word = translateContentType(type).stringValue
    const extension = contentHelper.getContentExtension(contentUrl)
    // A card is a page with files of its own, so it comes packed.
    const ending = word === 'card' && extension.toLowerCase() === 'html' ? 'zip' : extension
    const path = `${paths.get(folderId) ?? ''}${contentHelper.getSafeFilename(name)}`
    return {
      sourcePath: ['image', 'video', 'audio'].includes(word) ? getContentUrl(id) : contentDownloadUrl(id, token),
      destinationPath: findFreeName(taken, path, ending && `.${ending}`),
    }
  })
}

/** Numbers a name until nothing else has it: "menu.png", "menu(1).png". */
function findFreeName(taken: Set<string>, name: string, ending = ''): string {
  let free = name + ending
  for (let number = 1; taken.has(free); number++) free = `${name}(${number})${ending}`
  taken.add(free)
  return free
}
