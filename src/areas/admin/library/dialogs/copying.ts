import { observable, runInAction } from 'mobx'
import type { Content } from '~/data/library/content'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { libraryService } from '~/data/library/library-service'
import { fillInPlace, findNewContent } from '~/data/library/new-contents'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { PaneProps } from '~/platform/panes'
import { change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { createOnce } from '~/platform/requests/lost-answers'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface FailedCopy {
  content: Content
  /** In the server's words, where it has some. */
  reason?: string
}

/**
 * Copies contents one after the other into a folder, or to the top of a library. Lists hear of each new one. Calls `leave`
 * when all are there.
 */
export function createCopying(
  { items, folderId, libraryId }: PaneProps<'clmCopyNotificationPane'>['model'],
  leave: () => void,
) {
  const state = observable({ waiting: [...items], failed: [] as FailedCopy[], isCancelled: false }, {}, { deep: false })
  let isRunning = false
  const copyOnce = createOnce(
    ({ id }: Content) => libraryService.copyContent(id, folderId ?? undefined, libraryId ?? undefined),
    ({ id, name }, isNew) => findNewContent({ name, folderId, libraryId }, (one) => one.id !== id && isNew(one)),
  )

  async function copy(content: Content): Promise<void> {
    try {
      const item = fillInPlace(await copyOnce(content), { libraryId, folderId })
      clmLibraryService.fireLibraryEvent({
        type: ConsoleEventEnums.Library.ContentCopy,
        state: 'success',
        items: [item],
      })
    } catch (failure) {
      runInAction(() => (state.failed = [...state.failed, { content, reason: readFailure(failure) }]))
    }
  }

  async function run(): Promise<void> {
    if (isRunning) return
    isRunning = true
    for (let next = state.waiting[0]; next && !state.isCancelled; next = state.waiting[0]) {
      // In turn, so that the copies stand in the order of what they were made of.
      // oxlint-disable-next-line no-await-in-loop
      await copy(next)
      runInAction(() => (state.waiting = state.waiting.slice(1)))
    }
    isRunning = false
    if (state.isCancelled || state.failed.length > 0) return
    leave()
    notificationHelper.showSuccess(t('LIBRARY.LABELS.COPIED', 'Copied: {{number}}', { number: items.length }))
  }

  return {
    state,
    totalCount: items.length,
    run,
    tryAgain(): void {
      runInAction(() => {
        state.waiting = [...state.waiting, ...state.failed.map(({ content }) => content)]
        state.failed = []
      })
      void run()
    },
    /** What has been copied stays. */
    cancel(): void {
      change(state, { isCancelled: true })
      leave()
    },
  }
}
