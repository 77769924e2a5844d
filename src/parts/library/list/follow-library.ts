import { runInAction } from 'mobx'
import { type RefObject, useEffectEvent, useLayoutEffect } from 'react'
import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import { libraryEvents, type LibraryEvent } from '~/data/library/library-events'
import type { LibraryItem } from '~/data/library/library'
import { placeIds } from '~/data/library/library-places'
import { libraryService } from '~/data/library/library-service'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { type ListQuery, isNarrowing } from '~/kit/lists/store/list-record'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { change, isRecord } from '~/platform/records'
import { isGone } from '~/platform/requests/request-service'
import { byName } from '~/platform/texts/order'
import { parentIdOf } from './list-place'
import { newestFirst, type ShownNode } from './shown-node'

interface Lists {
  contents: RefObject<GridApi<Content> | null>
  folders: RefObject<GridApi<Folder> | null>
  node: ShownNode
  filters: ListQuery | undefined
}

const { Library } = ConsoleEventEnums

/** Shows what happens to contents and folders, whoever does it, without reading the lists again where that can be helped. */
export function useLibraryChanges({ contents, folders, node, filters }: Lists): void {
  const isSearch = node.id === placeIds.search
  /** Lists that show all of a library, at any depth, or of several. */
  const isDeep = !node.folderId

  const reload = () => {
    void contents.current?.reloadData()
    void folders.current?.reloadData()
  }

  const addContents = (items: readonly Content[]) => {
    const belongs = ({ libraryId, folderId }: Content) =>
      node.id === placeIds.recent || (node.folderId ? folderId === node.id : libraryId === node.id)
    // Whether it is found, or shared, the server knows.
    if (isSearch || node.id === placeIds.shared || isNarrowing(filters)) return void contents.current?.reloadData()
    for (const item of items.filter(belongs)) contents.current?.putItem(item, (shown) => placeFor(item, shown, filters))
  }

  const updateContents = (items: readonly (Partial<Content> & { id: string })[]) => {
    for (const { id, ...news } of items) {
      const shown = contents.current?.getItems().find((one) => one.id === id)
      if (shown) runInAction(() => Object.assign(shown, news))
    }
  }

  /** They leave only the view of their old folder: a library and a search still have them. */
  const letGo = (items: readonly LibraryItem[], destination: ShownNode) => {
    if (destination.id === node.id) return
    for (const { id, _dtoType } of items) {
      if (_dtoType === 'libraryFolder' && !isSearch) folders.current?.removeItem(id)
      if (_dtoType === 'libraryContent' && !isDeep) contents.current?.removeItem(id)
    }
    updateContents(items.map(({ id }) => ({ id, folderId: destination.folderId })))
  }

  const remove = (items: readonly LibraryItem[]) => {
    for (const { id } of items) {
      contents.current?.removeItem(id)
      folders.current?.removeItem(id)
    }
  }

  /** A change was refused. The server knows what the contents are now, and whether they are still there. */
  const putBack = async (before: readonly Content[]) => {
    updateContents(before)
    const read = await Promise.allSettled(before.map(({ id }) => libraryService.getContent(id)))
    read.forEach((one, index) => {
      const content = before[index]
      if (one.status === 'fulfilled') updateContents(one.value ? [one.value] : [])
      else if (content && isGone(one.reason)) remove([content])
    })
  }

  // What takes the server a while is heard of twice: the list may have been read in between, as it was before.
  const follow = useEffectEvent(({ type, state, item, items = [], itemsSuccess }: LibraryEvent) => {
    const contentsIn = items.filter(isContent)
    switch (`${type} ${state}`) {
      case `${Library.ContentCreate} success`:
      case `${Library.ContentCopy} success`:
        return addContents(contentsIn)
      case `${Library.ContentUpdate} start`:
        return updateContents(contentsIn.map(({ id, name, tags, expiryDate }) => ({ id, name, tags, expiryDate })))
      case `${Library.ContentUpdate} success`:
        return updateContents(contentsIn)
      case `${Library.ContentUpdate} error`:
        return void putBack([item, ...items].filter(isContent))
      case `${Library.ContentMove} start`:
        return isNode(item) ? letGo(items.filter(isItem), item) : undefined
      case `${Library.ContentMove} success`:
        if (!isNode(item)) return undefined
        return item.id === node.id ? reload() : letGo(items.filter(isItem), item)
      case `${Library.ContentDelete} start`:
        return remove(items.filter(isItem))
      case `${Library.ContentDelete} success`:
        remove(items.filter(isItem))
        // All that was in a folder has gone with it.
        return isDeep && items.some((one) => !isContent(one)) ? reload() : undefined
      case `${Library.ContentMove} error`:
      case `${Library.ContentDelete} error`:
        return reload()
      case `${Library.FolderCreate} success`:
        if (isFolderRecord(item) && parentIdOf(item) === node.id) folders.current?.putItem(item)
        return undefined
      case `${Library.FolderUpdate} start`: {
        const shown = folders.current?.getItems().find(({ id }) => isNode(item) && id === item.id)
        return shown && isRecord(item) && typeof item.name === 'string' ? change(shown, { name: item.name }) : undefined
      }
      case `${Library.FolderUpdate} error`:
      case `${Library.FolderSharing} success`:
        return void folders.current?.reloadData()
      case `${Library.FileUpload} complete`:
        // Files that become contents in the library have been told one by one.
        return itemsSuccess?.every((file) => isRecord(file) && file.contentId) ? undefined : reload()
      default:
        return undefined
    }
  })
  // In time for what happens once the lists have asked for their rows, which they do as soon as they are drawn.
  useLayoutEffect(() => libraryEvents.subscribe((event) => follow(event)), [])
}

const isContent = (item: unknown): item is Content => isRecord(item) && item._dtoType === 'libraryContent'
const isFolderRecord = (item: unknown): item is Folder => isRecord(item) && item._dtoType === 'libraryFolder'
const isItem = (item: unknown): item is LibraryItem => isContent(item) || isFolderRecord(item)
const isNode = (item: unknown): item is ShownNode => isRecord(item) && typeof item.id === 'string'

/** Where a new content belongs among those that are here. */
function placeFor(content: Content, items: readonly Content[], filters: ListQuery | undefined): number {
  const order = filters?.sortBy ?? newestFirst
  if (order === newestFirst) return 0
  const place = items.findIndex((other) =>
    order === 'name' ? byName(content, other) < 0 : order === '-size' && (content.size ?? 0) > (other.size ?? 0),
  )
  return place < 0 ? items.length : place
}
