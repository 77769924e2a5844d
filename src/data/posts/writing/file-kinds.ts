import { knownContentTypes } from '~/data/library/content-types'
import { askForFiles } from '~/platform/files/file-chooser'

const extensionsOf = (words: readonly string[]) =>
  words.flatMap((word) => Object.keys(knownContentTypes[word] ?? {}).map((extension) => `.${extension}`))

/** What a post shows. Drawings can hold scripts, so those are only offered as files. */
export const shownExtensions = extensionsOf(['image', 'video']).filter((extension) => extension !== '.svg')

/** What a post offers to be opened. */
export const offeredExtensions = [...extensionsOf(Object.keys(knownContentTypes)), '.zip']

/** Call it while a tap is handled, as `askForFiles`. */
export const chooseFiles = (kind: 'pictures' | 'media' | 'files'): Promise<File[]> =>
  askForFiles({
    // With extensions in place of these, many phones offer neither camera nor gallery.
    accept: { pictures: 'image/*', media: 'image/*,video/*', files: offeredExtensions.join(',') }[kind],
    multiple: kind !== 'pictures',
  })
