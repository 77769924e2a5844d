import { contentHelper } from '~/data/library/content-helper'
import { arrayToLabel, filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { UploadedFile, UploadOptions } from './uploaded-file'

/** Why a file can't be taken, beside those that an element has taken already. Nothing when it can. */
export function findRefusal(
  file: File,
  options: UploadOptions,
  { taken, together }: { taken: readonly UploadedFile[]; together: readonly UploadedFile[] },
): string | undefined {
  const isThere = ({ status }: UploadedFile) => status === 'uploading' || status === 'success'
  const isFull = options.maxFiles !== undefined && taken.filter(isThere).length >= options.maxFiles
  if (isFull || (options.singleFile && together.some(isThere)))
    return t('UPLOADS.ERRORS.TOO_MANY', 'Max file upload limit reached.')
  if (!isFileTypeAccepted(file, options)) return describeWrongTypes([file], options)
  if (file.size === 0) return t('UPLOADS.ERRORS.EMPTY', 'There is nothing in this file.')
  const { maxFileSize = Infinity } = options
  return file.size > maxFileSize
    ? t('UPLOADS.ERRORS.TOO_LARGE', 'Files can be up to {{size}}.', { size: filesize(maxFileSize) })
    : undefined
}

/** Extensions decide alone where there are any. A file whose type the browser doesn't know is of none. */
export function isFileTypeAccepted(
  { name, type }: Pick<File, 'name' | 'type'>,
  { acceptedExt = [], acceptedFileTypes = [] }: UploadOptions,
): boolean {
  if (acceptedExt.length > 0) {
    const extension = `.${contentHelper.getContentExtension(name)}`.toLowerCase()
    return acceptedExt.some((accepted) => accepted.toLowerCase() === extension)
  }
  return acceptedFileTypes.length === 0 || acceptedFileTypes.some((word) => isOfType(type.toLowerCase(), word))
}

/** Says which files can't be taken, and which types can where there are only a few. */
export function describeWrongTypes(
  refused: readonly Pick<File, 'name'>[],
  { acceptedExt = [], acceptedFileTypes = [] }: Pick<UploadOptions, 'acceptedExt' | 'acceptedFileTypes'>,
): string {
  const names = arrayToLabel(refused.map(({ name }) => name))
  if (acceptedExt.length === 0 && acceptedFileTypes.join().toLowerCase() === 'image') {
    return t('UPLOADS.ERRORS.ONLY_PICTURES', '{{names}} can’t be taken. Choose a picture.', { names })
  }
  return acceptedExt.length > 0 && acceptedExt.length <= few
    ? t('UPLOADS.ERRORS.ONLY_TYPES', '{{names}} can’t be taken. Choose a file that ends in {{types}}.', {
        names,
        types: arrayToLabel(acceptedExt, 'or'),
      })
    : t('UPLOADS.ERRORS.TYPES', 'Files of this type can’t be taken: {{names}}', { names })
}

/** More types than this, nobody reads. */
const few = 6

function isOfType(type: string, word: string): boolean {
  const wanted = word.toLowerCase()
  if (wanted === 'pdf') return type.includes('/pdf')
  // Files that are picked from the library call themselves "img/jpeg".
  return type.includes(`${wanted}/`) || (wanted === 'image' && type === 'img/jpeg')
}

/** What a file chooser should offer. */
export const toAcceptFilter = ({ acceptedExt = [], acceptedFileTypes = [] }: UploadOptions): string =>
  [...acceptedFileTypes.map(toMediaType), ...withCamera(acceptedExt)].join(',').toLowerCase()

/**
 * Phones offer camera and gallery only where no extensions are asked for. Of pictures and films they get the type instead,
 * and beside documents nothing at all: whoever takes the files looks at their extensions anyway.
 */
function withCamera(extensions: readonly string[]): readonly string[] {
  const lowerCase = extensions.map((extension) => extension.toLowerCase())
  const types = contentHelper.convertFileExtensionsToContentTypes(lowerCase)
  const isOfCamera = (type: string) => type === 'image' || type === 'video'
  if (!navigator.maxTouchPoints || !types.some(isOfCamera)) return extensions
  return types.every(isOfCamera) ? types.map(toMediaType) : []
}

const toMediaType = (word: string) => (word.toLowerCase() === 'pdf' ? 'application/pdf' : `${word}/*`)
