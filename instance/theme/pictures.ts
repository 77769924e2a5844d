import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import { keepUpload } from '../library/keep-upload'

/** Whatever has just come into a workspace becomes a content, in the field of the same beginning. */
export const keepPictures = <Sent>(sent: Sent, call: Call): Sent =>
  changeRecords(sent, (record) =>
    Object.entries(record).map(([key, value]) =>
      /workspaceUrl$/i.test(key) && value
        ? [
            key.replace('workspaceUrl', 'contentId').replace('WorkspaceUrl', 'ContentId'),
            keepUpload(String(value), call),
          ]
        : [key, value],
    ),
  )

/** Adds to each picture what clients need for drawing it. */
export const showPictures = <Kept>(kept: Kept, call: Call): Kept =>
  changeRecords(kept, ({ contentId, coverContentId, ...others }) => {
    const content = call.data.contents.find(String(contentId))
    const url = content && pictureOf(content, call, 'image-large')?.url
    return Object.entries({
      ...others,
      ...(contentId !== undefined && { contentId }),
      ...(content && { contentType: content.type, contentUrl: url, thumbnailUrl: url }),
      ...(coverContentId !== undefined && { cover: { contentId: coverContentId } }),
    })
  })

/** Goes through the records in a record too, the innermost first. */
const changeRecords = <Value>(
  value: Value,
  change: (record: Record<string, unknown>) => (readonly [key: string, value: unknown])[],
): Value =>
  JSON.parse(JSON.stringify(value), (_, inner) =>
    typeof inner === 'object' && inner !== null && !Array.isArray(inner) ? Object.fromEntries(change(inner)) : inner,
  )
