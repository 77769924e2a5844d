import { knownContentTypes } from '~/data/library/content-types'
import { describeWrongTypes, isFileTypeAccepted } from '~/data/uploads/file-checks'
import { getFileExtension } from '~/platform/texts/addresses'
import { escapeHtml } from '~/platform/texts/markup'
import { filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { offeredExtensions } from './file-kinds'

/** The most files that one post may have, shown and offered ones together. */
export const maxAttachmentCount = 10
const attachmentMaxSize = 250_000_000

interface Refusals {
  onErrorFileSize(): void
  onErrorFileExtension(): void
  onErrorFileCount(): void
}

/**
 * Those of the files that a post can take besides what it has. Each of the others is reported once; how many are too many
 * isn't said. With a list of extensions, without their dots, all others are taken; without one, only known kinds of files.
 */
export function filterAttachmentFiles<Chosen extends Pick<File, 'name' | 'size'>>(
  files: readonly Chosen[],
  maxSize: number,
  { onErrorFileSize, onErrorFileExtension, onErrorFileCount }: Refusals,
  existingCount: number,
  excludedExtensions?: readonly string[],
): Chosen[] {
  const excluded = excludedExtensions?.map((extension) => extension.toLowerCase())
  const accepted = files.filter(({ name, size }) => {
    const extension = getFileExtension(name)?.toLowerCase() ?? ''
    const isTooLarge = size > maxSize
    const isAllowed = excluded ? !excluded.includes(extension) : isKnown(extension)
    if (isTooLarge) onErrorFileSize()
    else if (!isAllowed) onErrorFileExtension()
    return !isTooLarge && isAllowed
  })
  const room = Math.max(maxAttachmentCount - existingCount, 0)
  if (accepted.length > room) onErrorFileCount()
  return accepted.slice(0, room)
}

const isKnown = (extension: string) =>
  Object.values(knownContentTypes).some((extensions) => Object.hasOwn(extensions, extension))

/** The same for people, who can offer archives too: says why some can't be taken, each reason once. */
export function takeAttachmentFiles(files: readonly File[], existingCount: number): File[] {
  const accepted = { acceptedExt: offeredExtensions }
  const refused = files.filter((file) => !isFileTypeAccepted(file, accepted))
  const problems = new Set<string>()
  const taken = filterAttachmentFiles(
    files,
    attachmentMaxSize,
    {
      onErrorFileSize: () =>
        problems.add(
          t('UPLOADS.ERRORS.TOO_LARGE', 'Files can be up to {{size}}.', { size: filesize(attachmentMaxSize) }),
        ),
      onErrorFileExtension: () => problems.add(escapeHtml(describeWrongTypes(refused, accepted))),
      onErrorFileCount: () =>
        problems.add(
          t('EMPLOYEEAPP.POSTS.ERRORS.MAX_ATTACHMENTS', 'A post can have up to {{number}} files.', {
            number: maxAttachmentCount,
          }),
        ),
    },
    existingCount,
    refused.map(({ name }) => getFileExtension(name)?.toLowerCase() ?? ''),
  )
  problems.forEach((problem) => notificationHelper.showWarning(problem))
  return taken
}
