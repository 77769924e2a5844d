declare const brand: unique symbol

/** The address of a service, without a "/" at its end. Only `configurationService` makes them. */
export type BaseAddress = string & { [brand]: 'base' }
/** A whole address in which every value has been encoded. */
export type Address = string & { [brand]: 'address' }

type Value = string | number | boolean | readonly (string | number)[]

/**
 * Builds an address from a service's base and values of any origin:
 * address`${configurationService.getDeviceBaseUrl()}/devices/${id}`
 */
export function address(texts: TemplateStringsArray, base: BaseAddress, ...values: Value[]): Address {
  return `${base}${texts[1]}${encodeValues(texts.slice(2), values, texts[1]?.includes('?'))}` as Address
}

/** An address that a server has told, for a file of its own. It is whole: nothing in it is encoded again. */
export const readAddress = (told: string): Address => new URL(told, window.location.href).href as Address

/** Each value followed by the text behind it. */
export function encodeValues(texts: readonly string[], values: readonly Value[], isInQuery = false): string {
  let encoded = ''
  values.forEach((value, index) => {
    const isPath = !isInQuery && !encoded.includes('?')
    encoded += (isPath ? encodePathValue(value) : encodeValue(value)) + (texts[index] ?? '')
  })
  return encoded
}

/** The address with a query text behind it, as the criteria helper writes it; an empty text adds nothing. */
export function withQuery<Target extends string>(target: Target, query: string): Target {
  if (!query) return target
  return `${target}${target.includes('?') ? '&' : '?'}${query}` as Target
}

export const encodeValue = (value: Value): string =>
  encodeURIComponent(Array.isArray(value) ? value.join(',') : String(value))

/** "." and ".." would climb the path, also when encoded once; encoded twice they are a name that nobody has. */
export function encodePathValue(value: Value): string {
  const encoded = encodeValue(value)
  return encoded === '.' || encoded === '..' ? encoded.replaceAll('.', '%252E') : encoded
}
