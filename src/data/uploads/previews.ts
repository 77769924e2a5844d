import { contentHelper } from '~/data/library/content-helper'
import { change } from '~/platform/records'
import type { UploadedFile } from './uploaded-file'

let last: Promise<void> = Promise.resolve()

/** Gives a file its picture. One after the other, since twenty photos at once are too much for a phone. */
export function takePreview(file: UploadedFile): Promise<void> {
  last = last.then(async () => {
    if (file.status === 'cancelled') return
    try {
      change(file, { thumbnailUrl: await makePreview(file.file) })
    } catch {
      // The pane has a stand-in.
    }
  })
  return last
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
