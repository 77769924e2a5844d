import type { LibraryItem } from '~/data/library/library'
import type { Workspace, ZipTask } from '~/data/uploads/workspace'
import { workspaceService } from '~/data/uploads/workspace-service'
import { createTask, type Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { buildFileListing } from './file-listing'

/** An archive that the server has begun to pack. Ask `getZipTaskStatus` of `workspaceService` how far it has come. */
export interface PreparedDownload {
  workspace: Workspace
  task: ZipTask
}

/**
 * Has contents and folders packed. Each step reports progress, whose `loaded` counts the files found so far. Once it has
 * resolved, the workspace belongs to the caller; cancelled before, it is deleted. Rejects with a text for people.
 */
export function processDownloadContents(items: readonly LibraryItem[]): Task<PreparedDownload> {
  return createTask((work) => {
    let loaded = 0
    let isPrepared = false
    const listing = buildFileListing(items).onProgress((progress) => {
      ;({ loaded } = progress)
      work.report(progress)
    })
    const creation = workspaceService.createWorkspace()
    const step = async <T>(doing: Promise<T>, complaint: string): Promise<T> => {
      const result = await doing.catch((cause: unknown) => {
        throw new Error(complaint, { cause })
      })
      work.report({ loaded })
      return result
    }

    async function prepare(): Promise<PreparedDownload> {
      const noWorkspace = t('DOWNLOADS.ERRORS.WORKSPACE', 'Error creating download workspace')
      const [files, workspace] = await Promise.all([
        step(listing, t('DOWNLOADS.ERRORS.LISTING', 'Error generating the download file listing')),
        step(creation, noWorkspace),
      ])
      if (!workspace) throw new Error(noWorkspace)
      if (files.length === 0) {
        throw new Error(t('DOWNLOADS.ERRORS.EMPTY', 'You can not download a folder that has no files'))
      }
      await step(
        workspaceService.addFilesToWorkspace(workspace.id, files),
        t('DOWNLOADS.ERRORS.FILES', 'Error adding files to the workspace'),
      )
      const task = await step(
        workspaceService.createZipTask(workspace.id),
        t('DOWNLOADS.ERRORS.ARCHIVE', 'Error creating the zip '),
      )
      isPrepared = true
      return { workspace, task }
    }

    prepare().then(work.resolve, work.reject)
    return () => {
      listing.cancel()
      if (!isPrepared) void discard(creation)
    }
  })
}

/** Waits for the workspace, which the server may be making just now. */
async function discard(creation: Promise<Workspace | undefined>): Promise<void> {
  try {
    const workspace = await creation
    if (workspace) await workspaceService.deleteWorkspace(workspace.id)
  } catch {
    // The server drops it after a while.
  }
}
