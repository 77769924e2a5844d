import type { ContentFields } from '~/data/library/content'
import type { Data } from '../core/data'
import { pick } from '../core/table'
import { findSentFile } from '../workspaces/workspace'
import { asFile, type Content } from './content'
import { readFolderId } from './folder-tree'

type Settable = Exclude<keyof Content & keyof ContentFields, 'libraryId' | 'folderId'>

/** What clients may set as it is. */
const settable: Settable[] = [
  'name',
  'description',
  'article',
  'referralLink',
  'tags',
  'origins',
  'categoryId',
  'metadata',
  'expiryDate',
  'model',
  'templateId',
  'templateType',
  'url',
  'mode',
  'text',
  'externalContentType',
  'externalContentUrl',
  'dynamicContentType',
  'dynamicContentUrl',
  'updateFrequencyDuration',
  'isAuthenticationRequired',
  'userName',
  'password',
]

/** What becomes of a content with what somebody has sent for it. Null changes nothing. */
export function readChanges(sent: ContentFields, content: Content, data: Data): Partial<Content> {
  const given: ContentFields = Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== null))
  const file = findSentFile(given.contentUrl ?? '', data)
  const thumbnail = findSentFile(given.customThumbnailUrl ?? '', data)
  const usualPicture = content.usualPicture === undefined ? (content.picture ?? null) : content.usualPicture
  return {
    ...pick<Pick<ContentFields, Settable>>(given, settable),
    ...('folderId' in given && { folderId: readFolderId(given.folderId) ?? undefined }),
    ...(given.resetExpiryDate && { expiryDate: undefined }),
    ...(file && { storedFile: undefined, fileName: file.name, ...asFile(file) }),
    ...(thumbnail && { picture: thumbnail, usualPicture }),
    ...(given.resetCustomThumbnail && { picture: usualPicture ?? undefined, usualPicture: undefined }),
  }
}
