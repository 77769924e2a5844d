import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { libraryEvents, type LibraryEvent } from '~/data/library/library-events'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import type { LibraryTreeStore } from '~/parts/library/tree/library-tree-store'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isRecord } from '~/platform/records'
import type { ShownNode } from '~/parts/library/list/shown-node'
import { sayInAddress, showInLibrary, useLibraryAddress } from './library-address'

/** What the library page shows, and the ways to something else. All of it stands in the address. */
export function useLibraryPlace(store: LibraryTreeStore) {
  const address = useLibraryAddress()
  const { loaded } = store.tree
  const [first] = loaded?.libraries ?? []
  const shown = address.place ?? first
  const placeId = shown?.id
  const node = store.findNode(placeId)
  const place: ShownNode | undefined = node ?? shown
  const isGone = useIsGone(store, shown) || (loaded !== undefined && placeId !== undefined && !node)

  const goTo = (next: ShownNode, location: 'replace' | true = true) =>
    void showInLibrary({ place: store.findNode(next.id) ?? next }, { location })
  const goToFirst = () => {
    if (first) goTo(first, 'replace')
  }

  const { contentId } = address
  const isUnsaid = !address.place && first !== undefined
  const sayPlace = useEffectEvent(() => sayInAddress({ place: first, contentId }))
  useEffect(() => {
    if (isUnsaid) sayPlace()
  }, [isUnsaid])

  /** Where people were before they searched. */
  const before = useRef<ShownNode>(undefined)
  const { searchQueries } = address
  useEffect(() => {
    if (!searchQueries) before.current = place
  })
  const search = (words: string | null) => {
    if (words) void showInLibrary({ searchQueries: words }, { location: searchQueries ? 'replace' : true })
    else if (before.current) goTo(before.current)
    else goToFirst()
  }

  const leaveDeleted = useEffectEvent((event: LibraryEvent) => {
    const above = findAbove(event, node)
    if (above) goTo(above, 'replace')
  })
  useEffect(() => libraryEvents.subscribe((event) => leaveDeleted(event)), [])

  return { ...address, place, node, isGone, goTo, goToFirst, search }
}

/** Whoever opens a folder that a colleague has deleted meanwhile would see an empty one. */
function useIsGone(store: LibraryTreeStore, { folderId }: Partial<ShownNode> = {}): boolean {
  const [goneId, setGoneId] = useState<string>()
  useEffect(() => {
    if (!folderId) return undefined
    let isLeft = false
    void store.refreshFolder(folderId).then((isThere) => {
      if (!isLeft) setGoneId(isThere ? undefined : folderId)
    })
    return () => void (isLeft = true)
  }, [store, folderId])
  return folderId !== undefined && goneId === folderId
}

/** Of a place that was deleted, by itself or with a folder around it, the nearest one that is still there. */
function findAbove({ type, state, items = [] }: LibraryEvent, node: LibraryTreeNode | undefined) {
  if (type !== ConsoleEventEnums.Library.ContentDelete || state !== 'success' || !node) return undefined
  const way = node._breadcrumbs
  const deleted = way.findIndex(({ id }) => items.some((item) => isRecord(item) && item.id === id))
  return way[deleted - 1]
}
