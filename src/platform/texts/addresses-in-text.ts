/** An address that somebody typed into a text, and where it stands there. */
interface AddressInText {
  offset: number
  length: number
  /** With its scheme, also where the text leaves it out. */
  url: string
}

/** Web and mail addresses in plain text. What looks like a file's name or a sentence without a blank isn't one. */
export function findAddresses(text: string): AddressInText[] {
  return [...text.matchAll(typedAddress)].map(({ 0: found, index: offset }) => {
    const address = withoutPunctuation(found)
    return { offset, length: address.length, url: withScheme(address) }
  })
}

const typedAddress =
  /(?<![\w@./-])(?:https?:\/\/[^\s<>"]+|www\.[^\s<>"]+\.[^\s<>"]+|(?<!\+)[\w.+-]+@[\w-]+(?:\.[\w-]+)+)/gi

/**
 * The full stop behind an address ends the sentence, and a bracket belongs to it only if it was opened there. Goes
 * through the text once: thousands of them in one comment would hold up everybody who reads it.
 */
function withoutPunctuation(found: string): string {
  const ending = found.includes('(') ? ".,;:!?'’”…" : ".,;:!?'’”…)"
  let { length } = found
  while (length > 0 && ending.includes(found.charAt(length - 1))) length--
  return found.slice(0, length)
}

export const isMailAddress = (text: string): boolean => /^[\w.+-]+@[\w-]+(\.[\w-]+)+$/.test(text.trim())

const withScheme = (address: string): string => {
  if (isMailAddress(address)) return `mailto:${address}`
  return /^https?:/i.test(address) ? address : `https://${address}`
}
