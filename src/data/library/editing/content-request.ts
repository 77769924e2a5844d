import type { ContentFields } from '~/data/library/content'
import { isAtTop } from '~/data/library/library-places'
import type { EditModel } from './content-editing'

/** What people have changed on the tabs of the content editor, as the server takes it. The rest isn't in it. */
export function convertContentModel({ name, info, article }: EditModel): ContentFields {
  const { thumbnailUrl, expiryDate, tags, folderId, libraryId, ...others } = info ?? {}
  const fields: ContentFields = {
    ...others,
    name,
    tags: tags && [...tags],
    expiryDate: expiryDate ?? undefined,
    resetExpiryDate: expiryDate === null ? true : undefined,
    customThumbnailUrl: thumbnailUrl,
    libraryId: libraryId ?? undefined,
    folderId: folderId === undefined || !isAtTop(folderId) ? folderId : null,
    article: article?.article,
    description: article?.caption,
    referralLink: article?.referralLink,
  }
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined))
}
