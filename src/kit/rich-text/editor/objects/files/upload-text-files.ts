import type { TextFile } from '~/platform/texts/rich-text'
import { maxFileSize, type TextUploads } from '../text-uploads'

/** Begins to send files, and answers what the text says of them. */
export const uploadTextFiles = (uploads: TextUploads, chosen: readonly File[]): TextFile[] =>
  uploads.add(chosen, maxFileSize).map(({ id, file: { name, size } }) => {
    const end = name.lastIndexOf('.')
    const [filename, extension] = end > 0 ? [name.slice(0, end), name.slice(end + 1)] : [name, '']
    return { id, filename, extension, size }
  })
