import { useEffectEvent, useLayoutEffect } from 'react'
import type { Content } from '~/data/library/content'
import type { Folder, LibraryItem } from '~/data/library/library'
import { libraryEvents, type LibraryEvent } from '~/data/library/library-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { change, isRecord } from '~/platform/records'
import { parentIdOf } from './list-place'
import { changeShownLists, type ShownLists } from './shown-lists'
import type { ShownNode } from './shown-node'

const { Library } = ConsoleEventEnums

/** Shows what happens to contents and folders, whoever does it. */
export function useLibraryChanges(shown: ShownLists): void {
  const { folders, node } = shown
  const lists = changeShownLists(shown)
  // What takes the server a while is heard of twice: the list may have been read in between, as it was before.
  const follow = useEffectEvent(({ type, state, item, items = [], itemsSuccess }: LibraryEvent) => {
    const contents = items.filter(isContent)
    switch (`${type} ${state}`) {
      case `${Library.ContentCreate} success`:
      case `${Library.ContentCopy} success`:
        return lists.addContents(contents)
      case `${Library.ContentUpdate} start`:
        return lists.updateContents(contents.map(({ id, name, tags, expiryDate }) => ({ id, name, tags, expiryDate })))
      case `${Library.ContentUpdate} success`:
        return lists.updateContents(contents)
      case `${Library.ContentUpdate} error`:
        return void lists.putBack([item, ...items].filter(isContent))

      case `${Library.ContentMove} start`:
        return isNode(item) ? lists.letGo(items.filter(isItem), item) : undefined
      case `${Library.ContentMove} success`:
        if (!isNode(item)) return undefined
        return item.id === node.id ? lists.reload() : lists.letGo(items.filter(isItem), item)
      case `${Library.ContentDelete} start`:
        return lists.remove(items.filter(isItem))
      case `${Library.ContentDelete} success`:
        lists.remove(items.filter(isItem))
        // All that was in a folder has gone with it.
        return lists.isDeep && items.some((one) => !isContent(one)) ? lists.reload() : undefined
      case `${Library.ContentMove} error`:
      case `${Library.ContentDelete} error`:
        return lists.reload()

      case `${Library.FolderCreate} success`:
        if (isFolderRecord(item) && parentIdOf(item) === node.id) folders.current?.putItem(item)
        return undefined
      case `${Library.FolderUpdate} start`: {
        const folder = folders.current?.getItems().find(({ id }) => isNode(item) && id === item.id)
        return folder && isRecord(item) && typeof item.name === 'string'
          ? change(folder, { name: item.name })
          : undefined
      }
      case `${Library.FolderUpdate} error`:
      case `${Library.FolderSharing} success`:
        return void folders.current?.reloadData()

      case `${Library.FileUpload} complete`:
        // Files that become contents in the library have been told one by one.
        return itemsSuccess?.every((file) => isRecord(file) && file.contentId) ? undefined : lists.reload()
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
