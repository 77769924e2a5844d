import { readWorkspaceItem } from './uploaded-file'
import { createUploadWorkspaces } from './upload-workspaces'
import { createUploader } from './uploader'

/**
 * For the `sendFile` of an editor. Files go to a workspace at once; when the text is saved, the server makes contents of them.
 * Rejects with a text for people.
 */
export function createTextFileSender(): (file: File, onProgress: (fraction: number) => void) => Promise<string> {
  const { findTarget } = createUploadWorkspaces()
  return (file, onProgress) =>
    new Promise((resolve, reject) => {
      const uploader = createUploader({
        onFileProgress: onProgress,
        onFileUpload: (sent) => resolve(readWorkspaceItem(sent).remoteUrl),
        onFileError: (_, problem) => reject(problem),
        // Refused, before anything went up.
        onFileAdded: (added) => added.file.status === 'error' && reject(added.file.error),
      })
      uploader.setTarget(findTarget)
      uploader.addFiles([file])
    })
}
