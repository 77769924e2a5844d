import { workspaceService } from '~/data/uploads/workspace-service'
import { libraryUploads } from './library-uploads'

/** What people may choose as their picture. */
export const pictureFiles = { acceptedExt: ['.jpeg', '.jpg', '.webp', '.png'], singleFile: true }

/** Puts a picture where other services can take it from, and answers its address there. */
export async function uploadPicture(files: readonly File[]): Promise<string> {
  const workspace = await workspaceService.createWorkspace()
  if (!workspace) throw new Error('The server made no workspace.')
  const { filesUploaded } = await libraryUploads.uploadFileToWorkspace(workspace, files, {
    ...pictureFiles,
    silent: true,
  })
  const [picture] = filesUploaded
  if (!picture) throw new Error('The picture didn’t arrive.')
  return picture.workspaceItem.remoteUrl
}
