import type { PointerEvent, RefObject } from 'react'
import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import type { LibraryItem } from '~/data/library/library'
import { type DragItem, type DragResult, dragItemsService } from '~/kit/lists/drag/drag-items'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { lookOf } from '../content-kinds'
import { findNodeIdAt } from '../tree/library-tree-store'
import { notificationHelper } from '~/platform/toasts'
import { type ListPlace, isTopOfShared, nodeOf } from './list-place'
import { bring, findMoveObstacle } from './moving'

interface Lists {
  contents: RefObject<GridApi<Content> | null>
  folders: RefObject<GridApi<Folder> | null>
}

/** Somebody may be about to drag a card, and with it all that are ticked, onto a folder: a card or a row of the tree. */
export async function dragFrom(event: PointerEvent<HTMLElement>, lists: Lists, place: ListPlace): Promise<void> {
  const { target, currentTarget: list } = event
  const isPlain =
    event.pointerType === 'mouse' && event.button === 0 && !event.shiftKey && !event.metaKey && !event.ctrlKey
  if (!isPlain || isTopOfShared(place.node) || !(target instanceof Element) || target.closest('button, input')) return
  const pressed = findItem(target, lists)
  if (!pressed) return

  const others = place.selection.getItems().filter(({ id }) => id !== pressed.id)
  const cards = new Map([...list.querySelectorAll<HTMLElement>(`[${idMark}]`)].map((card) => [idOf(card), card]))
  const items = [pressed, ...others].map((item): DragItem<LibraryItem> => ({
    item,
    element: cards.get(item.id),
    ...(item._dtoType === 'libraryContent' && { picture: item.thumbnailUrl, kind: lookOf(item).standIn }),
  }))
  const findDestination = (above: Element | null) => above && destinationAt(above, lists, place)
  const carried = items.map(({ item }) => item)
  try {
    const drop = await dragItemsService.startDrag(items, {
      isValidDropTarget(above) {
        const destination = findDestination(above)
        return destination ? destination.id !== pressed.id && !findMoveObstacle(destination, carried, place) : false
      },
    })
    const destination = findDestination(drop.target)
    if (!destination) return
    place.selection.clear()
    await bring(carried, destination, place.nodeLookup)
  } catch (refused) {
    const destination = isDrop(refused) && findDestination(refused.target)
    const obstacle = destination && destination.id !== pressed.id && findMoveObstacle(destination, carried, place)
    if (obstacle) notificationHelper.showWarning(obstacle)
  }
}

/** A press that never became a drag has no target, and another drag that begins gives no reason at all. */
const isDrop = (refused: unknown): refused is DragResult<LibraryItem> =>
  typeof refused === 'object' && refused !== null && 'target' in refused

/** Cards of every grid have it. */
const idMark = 'ovui-grid-item-id'
const idOf = (card: Element | null) => card?.getAttribute(idMark) ?? undefined

function findItem(element: Element, { contents, folders }: Lists): LibraryItem | undefined {
  const id = idOf(element.closest(`[${idMark}]`))
  const isThis = (item: LibraryItem) => item.id === id
  return folders.current?.getItems().find(isThis) ?? contents.current?.getItems().find(isThis)
}

function destinationAt(element: Element, lists: Lists, { nodeLookup }: ListPlace) {
  const item = findItem(element, lists)
  if (item) return item._dtoType === 'libraryFolder' ? nodeOf(item, nodeLookup) : undefined
  return nodeLookup.get(findNodeIdAt(element) ?? '')
}
