import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'

/** How many characters the server takes. */
export const longestPayload = 10_000

/** JSON often comes on one long line, in which nobody finds anything, and which is slow to write in. */
export const layOut = (payload: string): string => {
  try {
    return JSON.stringify(JSON.parse(payload), null, 2)
  } catch {
    return payload.trim()
  }
}

/** As it is sent: blanks and lines between the parts of JSON count for nothing. */
export const pack = (text: string): string => {
  const trimmed = text.trim()
  const isJson = editConnectorHelper.validateAndGetPayloadType(trimmed) === 'JSON'
  return isJson ? trimmed.replaceAll(/("(?:[^"\\]|\\.)*")|\s+/g, '$1') : trimmed
}

/** What an address answers may be long. A few of its items show as well which fields there are. */
export function shortenPayload(payload: string): string {
  const lengths = [20, 5, 2, 1]
  const shortened = lengths.map((length) => takeItems(payload, length))
  return [payload, ...shortened].find((one) => pack(one).length <= longestPayload) ?? payload
}

function takeItems(payload: string, length: number): string {
  if (editConnectorHelper.validateAndGetPayloadType(payload) === 'JSON') {
    return JSON.stringify(
      JSON.parse(payload, (_, value: unknown) => (Array.isArray(value) ? value.slice(0, length) : value)),
    )
  }
  const page = new DOMParser().parseFromString(payload.trim(), 'application/xml')
  for (const element of page.querySelectorAll('*')) {
    const alike = [...element.children].filter(({ tagName }, index, all) => {
      return all.slice(0, index).filter((one) => one.tagName === tagName).length >= length
    })
    alike.forEach((one) => one.remove())
  }
  return new XMLSerializer().serializeToString(page)
}
