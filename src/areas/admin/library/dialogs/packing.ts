import { observable } from 'mobx'
import type { PreparedDownload } from '~/data/downloads/archive'
import { downloadService } from '~/data/downloads/download-service'
import { getSafeFilename } from '~/data/library/file-types'
import { workspaceService } from '~/data/uploads/workspace-service'
import type { PaneProps } from '~/platform/panes'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { change } from '~/platform/records'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Packing {
  step: 'preparing' | 'packing' | 'ready' | 'failed'
  /** How many files have been found so far. */
  fileCount: number
  /** In percent. */
  progress: number
  /** Why it failed, where somebody knows. */
  error?: string
}

/** Milliseconds. */
const pauseBetweenQuestions = 1000
const pauseBeforeSaving = 500
/** Requests without an answer in a row. The server goes on packing meanwhile. */
const mostFailures = 10

/** Has the server pack contents and folders into one file, and saves that. */
export function createPacking(
  { downloadItems, folderName }: PaneProps<'clmDownloadNotificationPane'>['model'],
  leave: () => void,
) {
  const state = observable<Packing>({ step: 'preparing', fileCount: 0, progress: 0 })
  let preparation: Task<PreparedDownload> | undefined
  let question: Task<unknown> | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let workspaceId: string | undefined
  let failures = 0

  async function discardWorkspace(): Promise<void> {
    if (workspaceId === undefined) return
    const id = workspaceId
    workspaceId = undefined
    await workspaceService
      .deleteWorkspace(id)
      .catch((failure: unknown) => console.error('The workspace of a download stays until it expires', failure))
  }

  function stop(): void {
    preparation?.cancel()
    question?.cancel()
    clearTimeout(timer)
    void discardWorkspace()
  }

  const fail = (error?: string) => change(state, { step: 'failed', progress: 100, error })

  function ask({ workspace, task }: PreparedDownload): void {
    const askLater = () => {
      timer = setTimeout(() => ask({ workspace, task }), pauseBetweenQuestions)
    }
    const asking = workspaceService.getZipTaskStatus(workspace.id, task.id)
    question = asking
    asking.then(
      ({ status, fileUrl, totalBytes, totalReadBytes }) => {
        failures = 0
        if (totalBytes > 0) change(state, { progress: 30 + (70 * totalReadBytes) / totalBytes })
        if (status === 'InProgress') return askLater()
        if (status === 'Success' && fileUrl) return finish(fileUrl)
        fail()
        return notificationHelper.showError(failureText())
      },
      (failure: unknown) => {
        console.error('Nobody knows how far a download is', failure)
        if (++failures <= mostFailures) return askLater()
        fail()
        return stop()
      },
    )
  }

  function finish(fileUrl: string): void {
    change(state, { step: 'ready', progress: 100 })
    timer = setTimeout(() => {
      leave()
      save(fileUrl, nameOf(folderName)).catch(() => notificationHelper.showError(failureText()))
    }, pauseBeforeSaving)
  }

  function start(): void {
    const fileCount = downloadItems.filter(({ _dtoType }) => _dtoType === 'libraryContent').length
    change(state, { step: 'preparing', fileCount, progress: 0, error: undefined })
    failures = 0
    preparation = downloadService.processDownloadContents(downloadItems).onProgress(({ loaded }) => {
      const { progress } = state
      const step = progress < 15 ? 4 : progress < 30 ? 2 : 0
      change(state, { progress: progress + step, fileCount: Math.max(state.fileCount, loaded) })
    })
    preparation.then(
      (prepared) => {
        workspaceId = prepared.workspace.id
        change(state, { step: 'packing', progress: 30 })
        ask(prepared)
      },
      (failure: unknown) => fail(failure instanceof Error ? failure.message : undefined),
    )
  }

  return {
    state,
    /** The pane may be drawn more than once. */
    startOnce: () => {
      if (!preparation) start()
    },
    tryAgain: () => {
      stop()
      start()
    },
    cancel: () => {
      stop()
      leave()
    },
  }
}

const failureText = () => t('DOWNLOADS.ERRORS.CONTENT', 'Error downloading the content. Please try again.')

const nameOf = (folderName = '') => `${folderName.trim() ? getSafeFilename(folderName.trim()) : 'Archive'}.zip`

async function save(fileUrl: string, name: string): Promise<void> {
  const place = await downloadService.downloadFile(fileUrl, name)
  if (place) await mobileAppHelper.openLocalFile(place)
}
