/**
 * Whether an address that comes from outside (a person, a server, a document) may be used. Frames show web pages
 * only. Links may also write a mail, call, or open an app of the phone; what runs in our own page never passes.
 * Addresses without a scheme belong to this page's site and are fine.
 */
export function isAllowedAddress(address: string | null | undefined, use: 'link' | 'frame'): boolean {
  const scheme = address && schemeOf(address)
  if (!scheme) return false
  return scheme === 'https:' || scheme === 'http:' || (use === 'link' && !runsHere.has(scheme))
}

/** As the browser itself reads it, which sees through capitals and "java\nscript:". */
function schemeOf(address: string): string | undefined {
  try {
    return new URL(address, 'https://this.site').protocol
  } catch {
    return undefined
  }
}

/** An address as people type it, "intranet.example/menu" or "//intranet.example", with the scheme that it lacks. */
export function completeAddress(address: string): string {
  const typed = address.trim().replace(/^\/\//, 'https://')
  return /^([a-z][a-z\d+.-]*:\/\/|(mailto|tel|sms):|[/#])/i.test(typed) ? typed : `https://${typed}`
}

/** Whether a text can be read as an address. Some browsers take "https://two words" for one. */
export const isAddress = (text: string, base?: string): boolean =>
  URL.canParse(text, base) && !/^[a-z][a-z\d+.-]*:\/\/[^/?#]*\s/i.test(text)

/** Whether a page or a feed can be fetched from what somebody has typed. */
export const isWebAddress = (address = ''): boolean =>
  address.trim() !== '' && isAddress(completeAddress(address)) && isAllowedAddress(completeAddress(address), 'frame')

const runsHere = new Set([
  'javascript:',
  'data:',
  'vbscript:',
  'blob:',
  'filesystem:',
  'file:',
  'about:',
  'view-source:',
])

const label = '[a-zA-Z\\d](?:[a-zA-Z\\d-]{0,61}[a-zA-Z\\d])?'
const httpUrl = new RegExp(
  '^https?://' +
    '(?:[\\w-]+(?::[\\w-]+)?@)?' +
    `(?:(?:${label}\\.)+[a-zA-Z]{2,}\\.?|\\d{1,3}(?:\\.\\d{1,3}){3})` +
    '(?::\\d+)?' +
    '(?:/\\S*)?$',
)

/** Whether somebody typed a whole web address, with a host that others can reach too. Not a test for safety. */
export const isHttpUrl = (text: string | null | undefined): boolean => Boolean(text) && httpUrl.test(text ?? '')

/** The console's own name for the same test. */
export const isValidHttpUrl = isHttpUrl

/** Whether a web address stands anywhere in a text; "www.example.com" is one too. */
export const isValidUrl = (text: string | null | undefined): boolean =>
  /(?:https?:\/\/(?:www\.|(?!www))|www\.)[a-z\d]+(?:-+[a-z\d]+)*\.\S{2}/i.test(text ?? '')

/** What follows the last "."; a name without one is its own extension. */
export function getFileExtension(name: string | null | undefined): string | undefined {
  return name ? name.slice(name.lastIndexOf('.') + 1) : undefined
}

/** What follows the last ".", if anything does. */
export const getFileExt = (name: string): string | undefined => /\.([^.]+)$/s.exec(name)?.[1]
