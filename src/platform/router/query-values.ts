/**
 * Sets one value in an address's query. A console address has its query behind the route, as in "#!/devices?x=1". The
 * value stands there as it is given: encode what people typed, and addresses.
 */
export function appendQueryParam(address: string, key: string, value: string | number | null | undefined): string {
  if (!address || !key || !value) return address
  const pair = `${key}=${value}`
  const pieces = /(?<=[?&])([^=&#]*)[^&#]*/g
  const isSame = (name: string) => name.toLowerCase() === key.toLowerCase()
  if ([...address.matchAll(pieces)].some(([, name = '']) => isSame(name)))
    return address.replaceAll(pieces, (piece: string, name: string) => (isSame(name) ? pair : piece))

  const query = /[^#]*$/.exec(address)?.[0].split('?')[1]
  if (query === undefined) return `${address}?${pair}`
  return query ? `${address}&${pair}` : address + pair
}

/**
 * One value of an address, decoded, wherever in it a query stands; capitals in its name don't count. The last value
 * goes on to the end, since it may be an address with a route of its own.
 */
export function getQueryParamValue(address: string, name: string): string {
  const pairs = [...address.matchAll(/[?&]+([^=&]+)=([^&]*)/g)]
  const [, , value = ''] = pairs.findLast(([, one = '']) => one.toLowerCase() === name.toLowerCase()) ?? []
  return decode(value)
}

/** The fields of a form as browsers send them. */
export function convertFormToJson(form: string): Record<string, string | undefined> {
  const pairs = decode(form, decodeURI).split('&')
  return Object.fromEntries(pairs.map((pair) => pair.split('=')).map(([name = '', value]) => [name, value]))
}

/** Matches exactly this text, with any query behind it. */
export const detectQueryStrings = (text: string): RegExp =>
  new RegExp(`^${text.replaceAll(/[\\^$.*+?()[\]{}|/-]/g, '\\$&')}(?:\\?.*)?$`, 's')

/** Puts pieces of a path together, with one "/" between them. */
export const joinPaths = (...parts: (string | null | undefined)[]): string =>
  parts.map((part) => (part ?? '').replaceAll(/^\/+|\/+$/g, '')).join('/')

/** The name of the file that lies at an address. */
export const getFileName = (address: string): string => decode(address.split(/[?#]/)[0]?.split('/').at(-1) ?? '')

/** People change addresses by hand: what can't be decoded stays as it is. */
function decode(text: string, decoder = decodeURIComponent): string {
  try {
    return decoder(text)
  } catch {
    return text
  }
}
