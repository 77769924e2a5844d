import { contentHelper } from '~/data/library/content-helper'
import { change } from '~/platform/records'
import type { UploadedFile } from './uploaded-file'

let last: Promise<void> = Promise.resolve()

/** Gives a file its picture. One after the other, since twenty photos at once are too much for a phone. */
export function takePreview(file: UploadedFile): Promise<void> {
  last = last.then(async () => {
    if (file.status === 'cancelled') return
    try {
      const { url } = await contentHelper.getFilePreview(file.file)
      change(file, { thumbnailUrl: url })
    } catch {
      // The pane has a stand-in.
    }
  })
  return last
}
