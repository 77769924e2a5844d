import { RAZEnums } from '~/platform/enums/raz-enums'
import { getContentUrl, imagePreview } from '~/platform/requests/media-addresses'
import { configurationService } from '~/platform/requests/configuration-service'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { isAllowedAddress } from '~/platform/texts/addresses'
import type { Content } from './content'
import { getContentExtension, getContentType } from './file-types'

interface ShownContent {
  type: 'video' | 'web_page' | 'card' | 'dynamic_media' | 'image'
  url: string
}

/** What to show of a content, and where it lies. Rejects when the file that names a web page can't be read. */
export async function getContentPreview(
  content: Pick<Content, 'id' | 'contentUrl'> & { type?: string; typeString?: string },
): Promise<ShownContent> {
  const { Video, Web_Page, Card, Dynamic_Media } = RAZEnums.ContentType
  const { id, contentUrl = '' } = content
  switch (getContentType(content.typeString || content.type)) {
    case Video:
      return { type: 'video', url: getContentUrl(id) }
    case Web_Page:
      return {
        type: 'web_page',
        url: isWebPageFile(contentUrl) ? await readWebPageFile(contentUrl) : getContentUrl(id),
      }
    case Card:
      return { type: 'card', url: contentUrl }
    case Dynamic_Media:
      return { type: 'dynamic_media', url: contentUrl }
    default:
      return { type: 'image', url: imagePreview(id, RAZEnums.ImageProfile.High) ?? '' }
  }
}

/**
 * The page's address in the second row of such a file. Some begin with a folder of an older server, whose files the
 * instance has now. Empty when there is none that a frame may show.
 */
export function parseWpg([, page = '']: readonly string[]): string {
  if (page.startsWith(olderFolder)) {
    const path = page.slice(olderFolder.length).replaceAll('\\', '/')
    return `${configurationService.getInstanceBaseUrl()}/app/dorrowdata/ug%20media${path}`
  }
  return isAllowedAddress(page, 'frame') ? page : ''
}

const olderFolder = 'C:\\DorrowV2\\UG Media'

/** A file that only says where a page lies. */
export const isWebPageFile = (address: string) => getContentExtension(address).toLowerCase() === 'wpg'

/** Answers the file's own address when it isn't what it should be. */
async function readWebPageFile(address: string): Promise<string> {
  const response = await fetchInTime(address)
  if (!response.ok) throw new Error('This web page can’t be found.')
  const [, page, ...others] = readRows(await response.text())
  return page && others.length === 0 ? parseWpg(page) : address
}

/** Values may stand in quotes, in which a quote is written twice. */
function readRows(csv: string): string[][] {
  const rows: string[][] = [[]]
  for (const [, before, quoted, plain = ''] of csv.trim().matchAll(/(^|,|\r?\n)(?:"((?:[^"]|"")*)"|([^,\r\n]*))/g)) {
    if (before?.endsWith('\n')) rows.push([])
    rows.at(-1)?.push(quoted?.replaceAll('""', '"') ?? plain)
  }
  return rows
}
