import { useEffect, useEffectEvent, useRef } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { libraryEvents, type LibraryEvent } from '~/data/library/library-events'
import { libraryService } from '~/data/library/library-service'
import { isDialogRegistered, modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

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
  const follow = useEffectEvent(({ type, state, item }: LibraryEvent) => {
    if (type === CreateBrowseModal) isChoosing.current = state === 'open'
    if (type !== ContentEditorModal || isChoosing.current) return
    if (state === 'open') onChange(isRecord(item) && item.id !== undefined ? String(item.id) : undefined)
    // Whoever goes on to another page has its address already.
    else if (state !== 'transition') onChange(undefined)
  })
  useEffect(() => libraryEvents.subscribe((event) => follow(event)), [])

  const open = useEffectEvent(async () => {
    if (!contentId) return
    const [, action] = /^create-(.+)/.exec(contentId) ?? []
    if (contentId === 'upload' || action) {
      onChange(undefined)
      // Browsers open a file chooser only after a tap.
      const isWanted = action || isDialogRegistered('clmContentEditor') || (await askForFiles())
      if (isWanted) onCreate(action ?? contentId)
    } else if (isDialogRegistered('clmContentEditor')) {
      await clmLibraryService.openContentEditor({ content: { id: contentId } })
    } else {
      await showPreview(contentId)
      onChange(undefined)
    }
  })
  useEffect(() => void open(), [])
}

const askForFiles = (): Promise<boolean> =>
  modalService
    .openConfirmation({
      title: t('LIBRARY.ACTIONS.ADD_FILES', 'Add files'),
      content: t('LIBRARY.LABELS.CHOOSE_FILES', 'Choose pictures, films or documents from this device.'),
      confirmLabel: t('LIBRARY.ACTIONS.CHOOSE_FILES', 'Choose files'),
    })
    .catch(() => false)

async function showPreview(id: string): Promise<void> {
  const content = await libraryService.getContent(id).catch(() => null)
  if (!content) {
    notificationHelper.showWarning(t('LIBRARY.ERRORS.CONTENT_GONE', 'This content is gone, or you can’t see it.'))
    return
  }
  await modalService.ask({ component: 'clmFullPreviewModal', resolve: { content } })
}
