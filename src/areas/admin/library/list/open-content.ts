import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { isDialogRegistered } from '~/platform/dialogs'

/** In the editor, which can go on to the contents beside it. Where that isn't there yet, over the whole screen. */
export function openContent(content: Content, getContents: () => readonly Content[]): void {
  if (!isDialogRegistered('clmContentEditor')) {
    void modalHelper.openFullContentPreviewModal(content).catch(() => {})
    return
  }
  const beside = (id: string, step: number) => {
    const contents = getContents()
    const index = contents.findIndex((one) => one.id === id)
    return index < 0 ? undefined : contents[index + step]
  }
  const options = { getNext: (id: string) => beside(id, 1), getPrevious: (id: string) => beside(id, -1) }
  void clmLibraryService.openContentEditor({ content, options })
}
