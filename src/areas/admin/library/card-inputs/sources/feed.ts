import { isRecord } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendDirectly } from '~/platform/requests/request-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'

/** A news feed, as a card reads it. */
export interface RssFeedValue {
  url: string
  /** Name and password with a colon between them, in Base64. Null for a feed that everybody can read. */
  authentication: string | null
}

/** Older cards have only the address. */
export function readFeed(value: unknown): RssFeedValue {
  if (typeof value === 'string') return { url: value, authentication: null }
  const { url, authentication } = isRecord(value) ? value : {}
  return {
    url: typeof url === 'string' ? url : '',
    authentication: typeof authentication === 'string' ? authentication : null,
  }
}

export interface FeedLogin {
  username: string
  password: string
}

/** Passwords may have colons, names can't. */
export function readLogin(authentication: string | null): FeedLogin | undefined {
  const text = authentication ? decode(authentication) : ''
  const colon = text.indexOf(':')
  return colon < 0 ? undefined : { username: text.slice(0, colon), password: text.slice(colon + 1) }
}

export const writeLogin = ({ username, password }: FeedLogin): string =>
  btoa(String.fromCodePoint(...new TextEncoder().encode(`${username}:${password}`)))

function decode(base64: string): string {
  try {
    const letters = atob(base64)
    const bytes = Uint8Array.from(letters, (letter) => letter.codePointAt(0) ?? 0)
    // Older cards have one byte for each letter.
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes)
  } catch {
    return decodeOld(base64)
  }
}

function decodeOld(base64: string): string {
  try {
    return atob(base64)
  } catch {
    return ''
  }
}

/**
 * Reads a feed once, through the organisation's server. Answers what is wrong with it, in words; undefined when nothing
 * is. A 401 is the feed's own, so this doesn't go the way on which it would sign people out.
 */
export async function checkFeed({ url, authentication }: RssFeedValue): Promise<string | undefined> {
  const token = authorizationService.getCurrentUser()?.accessToken ?? ''
  const proxy = address`${configurationService.getBaseUrl()}/api/v1/core/proxy/jsonprequest?objresponse=false&escapestring=false&session=${token}&url=${url}`
  const headers: Record<string, string> = { Token: token }
  if (authentication !== null) headers['RequestForward-Authorization'] = `Basic ${authentication}`
  const answer = await sendDirectly<string>({ url: proxy, headers, responseType: 'text' }).catch(() => undefined)
  if (!answer) return t('LIBRARY.CARDS.NOT_REACHED', 'Server not reachable')
  if (answer.status >= 200 && answer.status < 300) return isFeed(answer.data) ? undefined : notAFeed()
  if (answer.status === 404) return t('LIBRARY.CARDS.INVALID_URL', 'Invalid URL.')
  if (answer.status !== 401) return answer.data || t('LIBRARY.CARDS.UNKNOWN_ERROR', 'Unknown error')
  return authentication === null
    ? needsLogin()
    : t('LIBRARY.CARDS.WRONG_LOGIN', 'Invalid credentials. Please try again.')
}

export const needsLogin = () => t('LIBRARY.CARDS.NEEDS_LOGIN', 'Authentication is required.')
const notAFeed = () => t('LIBRARY.CARDS.NO_FEED', 'Not a valid RSS feed')

function isFeed(text: string): boolean {
  const page = new DOMParser().parseFromString(text, 'text/xml')
  return ['rss', 'feed', 'rdf', 'channel'].some((name) => page.getElementsByTagName(name).length > 0)
}
