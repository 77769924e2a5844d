import { observable } from 'mobx'
import type { PreparedDownload } from '~/data/downloads/archive'
import { downloadService } from '~/data/downloads/download-service'
import { getSafeFilename } from '~/data/library/file-types'
import type { ZipTask } from '~/data/uploads/workspace'
import { workspaceService } from '~/data/uploads/workspace-service'
import type { PaneProps } from '~/platform/panes'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { change } from '~/platform/records'
import { askPatiently } from '~/platform/requests/ask-patiently'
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
const pauseBeforeSaving = 500

/** Has the server pack contents and folders into one file, and saves that. */
export function createPacking(
  { downloadItems, folderName }: PaneProps<'clmDownloadNotificationPane'>['model'],
  leave: () => void,
) {
  const state = observable<Packing>({ step: 'preparing', fileCount: 0, progress: 0 })
  let preparation: Task<PreparedDownload> | undefined
  let stopAsking = () => {}
  let timer: ReturnType<typeof setTimeout> | undefined
  let workspaceId: string | undefined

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
    stopAsking()
    clearTimeout(timer)
    void discardWorkspace()
  }

  const fail = (error?: string) => change(state, { step: 'failed', progress: 100, error })

  function hear({ status, fileUrl, totalBytes, totalReadBytes }: ZipTask): void {
    if (totalBytes > 0) change(state, { progress: 30 + (70 * totalReadBytes) / totalBytes })
    if (status === 'InProgress') return
    if (status === 'Success' && fileUrl) return finish(fileUrl)
    fail()
    notificationHelper.showError(failureText())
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
    preparation = downloadService.processDownloadContents(downloadItems).onProgress(({ loaded }) => {
      const { progress } = state
      const step = progress < 15 ? 4 : progress < 30 ? 2 : 0
      change(state, { progress: progress + step, fileCount: Math.max(state.fileCount, loaded) })
    })
    preparation.then(
      (prepared) => {
        workspaceId = prepared.workspace.id
        change(state, { step: 'packing', progress: 30 })
        stopAsking = askPatiently({
          ask: () => workspaceService.getZipTaskStatus(prepared.workspace.id, prepared.task.id),
          onNews: hear,
          onLost() {
            fail()
            stop()
          },
        })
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
