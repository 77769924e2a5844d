import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { getContentUrl } from '~/platform/requests/media-addresses'
import { contentTokenService } from '~/platform/session/content-token-service'
import type { Content } from './content'
import { getContentPreview, isWebPageFile } from './content-preview'
import { translateContentType } from './labels'
import { libraryService } from './library-service'

type Previewed = Pick<Content, 'id' | 'type' | 'metadata'>

/** Where a content can be seen by itself. Pages and what comes from elsewhere know that only as a whole. */
export async function findContentAddress({ id, type }: { id: string; type: string }): Promise<string> {
  const word = translateContentType(type).stringValue
  if (!['web', 'dynamic', 'external'].includes(word)) return getContentUrl(id)
  const content = await libraryService.getContent(id)
  const { mode, contentUrl = '', url, dynamicContentUrl, externalContentUrl } = content ?? {}
  const page = mode === 'Static' ? contentUrl.replace('webpage.wpg', 'webpage.html') : url
  const known = { web: page, dynamic: dynamicContentUrl, external: externalContentUrl }[word]
  // Older pages have a file that says where they lie.
  const isInFile = !known && word === 'web' && isWebPageFile(contentUrl)
  const address = isInFile ? (await getContentPreview({ id, contentUrl, typeString: word })).url : known
  if (!address) throw new Error('This content has no address.')
  return address
}

/** The page that a content stands for. Older ones have a file that says where it lies, and the library knows it of others. */
export async function findPageAddress(content: { id: string; type: string; contentUrl?: string }): Promise<string> {
  const { id, type, contentUrl = '' } = content
  const url = isWebPageFile(contentUrl)
    ? (await getContentPreview({ id, contentUrl, typeString: 'web' })).url
    : await findContentAddress({ id, type })
  return new URL(url || contentUrl, window.location.href).href
}

/** What somebody has written as a page. */
export async function readMarkup({ id, contentUrl }: { id: string; contentUrl?: string | null }): Promise<string> {
  const answer = await fetchInTime(contentUrl || getContentUrl(id))
  if (!answer.ok) throw new Error('This page can’t be had.')
  return answer.text()
}

/** The same as `findContentAddress` for a new tab, with tokens where a card asks for them: don't log it. */
export async function getPreviewLink({ id, type, metadata }: Previewed): Promise<string> {
  const word = translateContentType(type).stringValue
  const shown = { id, type: word, url: await findContentAddress({ id, type }), context: 'preview', metadata }
  return (await contentTokenService.generateTokenInfo(shown)).url
}
