import { knownContentTypes } from '~/data/library/content-types'
import { createFileChooser } from '~/data/uploads/file-chooser'

const extensionsOf = (words: readonly string[]) =>
  words.flatMap((word) => Object.keys(knownContentTypes[word] ?? {}).map((extension) => `.${extension}`))

/** What a post shows. Drawings can hold scripts, so those are only offered as files. */
export const shownExtensions = extensionsOf(['image', 'video']).filter((extension) => extension !== '.svg')

/** What a post offers to be opened. */
export const offeredExtensions = [...extensionsOf(Object.keys(knownContentTypes)), '.zip']

/**
 * Lets people choose files, and answers none when they change their mind. Call it while a tap is handled: a few seconds
 * later browsers refuse.
 */
export const chooseFiles = (kind: 'pictures' | 'media' | 'files'): Promise<File[]> =>
  new Promise((resolve) => {
    const chooser = createFileChooser(resolve)
    chooser.addEventListener('cancel', () => resolve([]))
    // With extensions in place of these, many phones offer neither camera nor gallery.
    chooser.accept = { pictures: 'image/*', media: 'image/*,video/*', files: offeredExtensions.join(',') }[kind]
    chooser.multiple = kind !== 'pictures'
    chooser.click()
  })
