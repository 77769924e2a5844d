import { isNotFound } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { insist } from './bad-line'
import type { UploadedFile } from './uploaded-file'
import type { Workspace } from './workspace'
import { workspaceService } from './workspace-service'

/** Milliseconds. The server drops a workspace after a while, with all that is in it. */
const neededTime = 60 * 60 * 1000

/** Places for files on their way. A workspace has only so much room, so fifty films need several. */
export function createUploadWorkspaces() {
  const workspaceIds = new Map<string, string>()
  let current: Workspace | undefined
  let room = 0
  let begin: string | undefined

  return {
    /** For the `setTarget` of an uploader, which asks for one file after the other. */
    async findTarget(file: UploadedFile): Promise<string> {
      const isNew = !workspaceIds.has(file.id)
      // What is tried again may have failed since its workspace is gone.
      const fits = current && isNew && file.size <= room && Date.parse(current.expiredAt) - Date.now() > neededTime
      if (!current || !fits) {
        current = await insist(workspaceService.createWorkspace)
        if (!current) throw t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.')
        begin ??= current.createdAt
        room = (current.maxSize || Infinity) - (current.currentSize || 0)
      }
      room -= file.size
      workspaceIds.set(file.id, current.id)
      return current.uploadUrl
    },

    findWorkspaceId: (file: UploadedFile): string | undefined => workspaceIds.get(file.id),

    /** Whether the server still has a file that has gone up. */
    isStillThere: (file: UploadedFile): Promise<boolean> =>
      workspaceService.getWorkspace(workspaceIds.get(file.id) ?? '').then(
        () => true,
        (failure: unknown) => !isNotFound(failure),
      ),

    /** When the first workspace was made, by the server's clock. */
    findBegin: () => begin,
  }
}
