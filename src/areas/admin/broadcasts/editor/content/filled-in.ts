import { useRef } from 'react'
import { getFilenameWithoutExt } from '~/data/library/file-types'
import { libraryService } from '~/data/library/library-service'
import { type MediaFile, nameOfMedia } from '~/data/uploads/media-file'
import { change } from '~/platform/records'
import type { BroadcastEditContent } from '../broadcast-session'
import { isMessage } from '../session-mapper'

/**
 * Takes new files, and fills in what nobody has written: the title from the first file's name, the message from an article in
 * the library. Without files, only what they had filled in goes again.
 */
export function useFilledIn(edit: BroadcastEditContent): (files: MediaFile[]) => void {
  const filled = useRef({ title: '', message: '' })
  const isReading = useRef(false)

  const fillMessage = async (contentId: string) => {
    if (isMessage(edit.message) || isReading.current) return
    isReading.current = true
    const article = await libraryService.getContentArticle(contentId).then(
      ({ text = '' }) => text,
      () => '',
    )
    isReading.current = false
    // People may have written something, or thought better of the file.
    if (isMessage(edit.message) || !isMessage(article) || !edit.contents.some(({ id }) => id === contentId)) return
    filled.current.message = article
    change(edit, { message: article })
  }

  return (files) => {
    const added = files.filter(({ id }) => !edit.contents.some((one) => one.id === id))
    change(edit, { contents: files })
    const [first] = files
    if (!first) {
      const { title, message } = filled.current
      if (title && edit.title === title) change(edit, { title: '' })
      if (message && edit.message === message) change(edit, { message: '' })
      return
    }
    if (!edit.title.trim()) {
      const title = getFilenameWithoutExt(nameOfMedia(first)).slice(0, 100)
      filled.current.title = title
      change(edit, { title })
    }
    const content = added.find(({ source }) => source === 'library')
    if (content) void fillMessage(content.id)
  }
}
