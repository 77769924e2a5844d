import { libraryUploads } from '~/data/library/library-uploads'
import { readWorkspaceItem } from '~/data/uploads/uploaded-file'
import { workspaceService } from '~/data/uploads/workspace-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

export const driverExtension = '.oviotdriver'

/**
 * Lets people choose the package of a driver, and brings it to the server. `take` gets the address from which other services
 * can take it. The upload pane says how far it has come, and offers another try for whatever has failed, `take` included.
 */
export async function uploadDriver(take: (address: string) => PromiseLike<unknown>): Promise<void> {
  const accepted = { acceptedExt: [driverExtension], singleFile: true }
  try {
    const files = await libraryUploads.openFileBrowser({ ...accepted, strictExtCheck: true })
    if (files.length === 0) return
    const workspace = await workspaceService.createWorkspace()
    if (!workspace) throw new Error('The server made no workspace.')
    const upload = libraryUploads.uploadFileToUrl(workspace.uploadUrl, {
      ...accepted,
      files,
      showUploadPanel: true,
      silent: true,
      processFileCallback: async (file) => take(readWorkspaceItem(file).remoteUrl),
    })
    // The pane has said so.
    await upload.catch(() => {})
  } catch (reason) {
    notificationHelper.showError(
      typeof reason === 'string'
        ? escapeHtml(reason)
        : t('PROFILE.ERRORS.UPLOAD', 'Failed to upload the file. Please try again.'),
    )
  }
}
