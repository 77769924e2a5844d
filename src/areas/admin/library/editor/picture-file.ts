import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import { getContentExtension, getFilenameWithoutExt } from '~/data/library/file-types'
import { workspaceService } from '~/data/uploads/workspace-service'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { getContentUrl } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { drawLook, type PictureLook } from './picture-look'

/** Drawings have no pixels to change, and moving pictures would stand still. */
export const canBeChanged = ({ baseFile, contentUrl }: Content): boolean =>
  !['svg', 'gif'].includes(getContentExtension(baseFile || contentUrl).toLowerCase())

/** The stored picture. It is fetched as a file: browsers let nobody read what another site has drawn on a canvas. */
export async function readPicture({ id, contentUrl }: Content): Promise<HTMLImageElement> {
  const answer = await fetchInTime(contentUrl || getContentUrl(id))
  if (!answer.ok) throw new Error('This picture can’t be had.')
  const picture = new Image()
  picture.src = URL.createObjectURL(await answer.blob())
  try {
    await picture.decode()
  } finally {
    URL.revokeObjectURL(picture.src)
  }
  return picture
}

/** Draws the picture anew, and answers where the server can take it from. Rejects with a text for people. */
export async function sendPicture(source: HTMLImageElement, look: PictureLook, content: Content): Promise<string> {
  try {
    const file = await writeFile(source, look, content)
    const workspace = await workspaceService.createWorkspace()
    if (!workspace) throw new Error('There is no place for the picture.')
    const { filesUploaded } = await clmLibraryService.uploadFileToWorkspace(workspace, [file], { silent: true })
    const [sent] = filesUploaded
    if (!sent) throw new Error('The picture has not arrived.')
    return sent.workspaceItem.remoteUrl
  } catch (failure) {
    console.error('A changed picture could not be sent', failure)
    throw t('LIBRARY.ERRORS.PICTURE', 'The changed picture didn’t reach the library. Please try again.')
  }
}

/** Photos stay photos, unless round corners let something through. */
async function writeFile(source: HTMLImageElement, look: PictureLook, { baseFile, name }: Content): Promise<File> {
  const isPhoto = /\.jpe?g$/i.test(baseFile ?? '') && look.borderRadius === 0
  const [type, extension] = isPhoto ? ['image/jpeg', 'jpg'] : ['image/png', 'png']
  const canvas = drawLook(source, look)
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, 0.92))
  if (!blob) throw new Error('The picture could not be written.')
  return new File([blob], `${getFilenameWithoutExt(baseFile || name)}.${extension}`, { type })
}
