import { contentHelper } from '~/data/library/content-helper'
import { change } from '~/platform/records'
import type { UploadedFile } from './uploaded-file'

let last: Promise<unknown> = Promise.resolve()

/** Gives a file its picture. */
export const takePreview = (file: UploadedFile): Promise<void> =>
  previewFile(file.file, () => file.status !== 'cancelled').then((thumbnailUrl) => {
    // Without one, the pane has a stand-in.
    if (thumbnailUrl) change(file, { thumbnailUrl })
  })

/**
 * A small picture of a file, or the icon of its type. One after the other, since twenty photos at once are too much for a
 * phone. Nothing for a file that can't be read, or that nobody wants any more when its turn comes.
 */
export function previewFile(file: File, isWanted = () => true): Promise<string | undefined> {
  const preview = last.then(() => (isWanted() ? makePreview(file).catch(() => undefined) : undefined))
  last = preview
  return preview
}

/** Small, since twenty photos as they are fill a phone's memory. */
async function makePreview(file: File): Promise<string> {
  if (file.type.startsWith('image/') && file.size > smallPicture) {
    const address = URL.createObjectURL(file)
    const small = await contentHelper.resizeImage(address).catch(() => undefined)
    URL.revokeObjectURL(address)
    if (small) return small.img
    return contentHelper.getMediaIconByFilename(file.name)
  }
  return (await contentHelper.getFilePreview(file)).url
}

/** Bytes. Drawings and logos stay as they are, and keep what one can see through. */
const smallPicture = 50_000
