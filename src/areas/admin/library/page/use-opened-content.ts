import { useEffect, useEffectEvent, useRef } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { libraryEvents, type LibraryEvent } from '~/data/library/library-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isRecord } from '~/platform/records'
import { routerService } from '~/platform/router/router'

interface Options {
  /** What the address says is open. */
  contentId: string | undefined
  onChange: (contentId: string | undefined) => void
  /** Makes something new: "upload", "folder", "card", … */
  onCreate: (action: string) => void
}

const { ContentEditorModal, CreateBrowseModal } = ConsoleEventEnums.Library

/**
 * Keeps the content whose editor is open in the page's address, and opens what an address from elsewhere names. While
 * people choose or make something in a dialog around the editor, the address stays as it is.
 */
export function useOpenedContent({ contentId, onChange, onCreate }: Options): void {
  const isChoosing = useRef(false)
  /** What the editor has put into the address itself. */
  const openedId = useRef<string>(undefined)
  const follow = useEffectEvent(({ type, state, item }: LibraryEvent) => {
    if (type === CreateBrowseModal) isChoosing.current = state === 'open'
    if (type !== ContentEditorModal || isChoosing.current) return
    openedId.current = state === 'open' && isRecord(item) && item.id !== undefined ? String(item.id) : undefined
    // Whoever goes on to another page, by a link in the editor or on their own, has its address already.
    if (state !== 'transition' && !routerService.isLeaving()) onChange(openedId.current)
  })
  useEffect(() => libraryEvents.subscribe((event) => follow(event)), [])

  const open = useEffectEvent((id: string) => {
    if (id === openedId.current) return
    const [, action] = /^create-(.+)/.exec(id) ?? []
    if (id !== 'upload' && !action) return void clmLibraryService.openContentEditor({ content: { id } })
    onChange(undefined)
    onCreate(action ?? id)
  })
  useEffect(() => {
    if (contentId) open(contentId)
  }, [contentId])
}
