import { runInAction } from 'mobx'
import type { RefObject } from 'react'
import type { Content } from '~/data/library/content'
import type { Folder, LibraryItem } from '~/data/library/library'
import { placeIds } from '~/data/library/library-places'
import { libraryService } from '~/data/library/library-service'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { isNarrowing, type ListQuery } from '~/kit/lists/store/list-record'
import { isGone } from '~/platform/requests/request-service'
import { byName } from '~/platform/texts/order'
import { newestFirst, type ShownNode } from './shown-node'

export interface ShownLists {
  contents: RefObject<GridApi<Content> | null>
  folders: RefObject<GridApi<Folder> | null>
  node: ShownNode
  filters: ListQuery | undefined
}

/** Changes the lists of a place as their records change, without reading them again where that can be helped. */
export function changeShownLists({ contents, folders, node, filters }: ShownLists) {
  const isSearch = node.id === placeIds.search
  /** Lists that show all of a library, at any depth, or of several. */
  const isDeep = !node.folderId

  const lists = {
    isDeep,

    reload(): void {
      void contents.current?.reloadData()
      void folders.current?.reloadData()
    },

    addContents(items: readonly Content[]): void {
      const belongs = ({ libraryId, folderId }: Content) =>
        node.id === placeIds.recent || (node.folderId ? folderId === node.id : libraryId === node.id)
      // Whether it is found, or shared, the server knows.
      if (isSearch || node.id === placeIds.shared || isNarrowing(filters)) return void contents.current?.reloadData()
      for (const item of items.filter(belongs)) {
        contents.current?.putItem(item, (shown) => placeFor(item, shown, filters))
      }
    },

    updateContents(items: readonly (Partial<Content> & { id: string })[]): void {
      for (const { id, ...news } of items) {
        const shown = contents.current?.getItems().find((one) => one.id === id)
        if (shown) runInAction(() => Object.assign(shown, news))
      }
    },

    /** They leave only the view of their old folder: a library and a search still have them. */
    letGo(items: readonly LibraryItem[], destination: ShownNode): void {
      if (destination.id === node.id) return
      for (const { id, _dtoType } of items) {
        if (_dtoType === 'libraryFolder' && !isSearch) folders.current?.removeItem(id)
        if (_dtoType === 'libraryContent' && !isDeep) contents.current?.removeItem(id)
      }
      lists.updateContents(items.map(({ id }) => ({ id, folderId: destination.folderId })))
    },

    remove(items: readonly LibraryItem[]): void {
      for (const { id } of items) {
        contents.current?.removeItem(id)
        folders.current?.removeItem(id)
      }
    },

    /** A change was refused. The server knows what the contents are now, and whether they are still there. */
    async putBack(before: readonly Content[]): Promise<void> {
      lists.updateContents(before)
      const read = await Promise.allSettled(before.map(({ id }) => libraryService.getContent(id)))
      read.forEach((one, index) => {
        const content = before[index]
        if (one.status === 'fulfilled') lists.updateContents(one.value ? [one.value] : [])
        else if (content && isGone(one.reason)) lists.remove([content])
      })
    },
  }
  return lists
}

/** Where a new content belongs among those that are here. */
function placeFor(content: Content, items: readonly Content[], filters: ListQuery | undefined): number {
  const order = filters?.sortBy ?? newestFirst
  if (order === newestFirst) return 0
  const place = items.findIndex((other) =>
    order === 'name' ? byName(content, other) < 0 : order === '-size' && (content.size ?? 0) > (other.size ?? 0),
  )
  return place < 0 ? items.length : place
}
