import { Refusal } from '../core/refusal'
import { readXmlText } from '../core/xml'

/** A warning in the Common Alerting Protocol, as far as it matters here. */
export interface Alert {
  identifier: string
  /** Only an "Actual" one is meant: the others are exercises and tests. */
  status: string
  /** "Alert", "Update" of earlier ones, or "Cancel". */
  msgType: string
  /** Whom it is for, in words that sender and receiver have settled. */
  addresses: string[]
  /** The identifiers of earlier ones. */
  references: string[]
  headline: string
  description: string
  instruction: string
  /** "Extreme", "Severe", "Moderate", "Minor" or "Unknown". */
  severity: string
  responseType: string
  expires?: string
}

export function readAlert(xml: string): Alert {
  const read = (tag: string): string => {
    const [, content = ''] = new RegExp(`<(?:\\w+:)?${tag}(?:\\s[^>]*)?>([^<]*)</`).exec(xml) ?? []
    return readXmlText(content)
  }
  const identifier = read('identifier')
  if (!identifier) throw new Refusal(400, 'This is no alert.')
  return {
    identifier,
    status: read('status'),
    msgType: read('msgType'),
    // Those with spaces in them stand in quotes.
    addresses: [...read('addresses').matchAll(/"([^"]+)"|(\S+)/g)].map(([, quoted, plain = '']) => quoted ?? plain),
    references: read('references')
      .split(/\s+/)
      .flatMap((reference) => reference.split(',')[1] ?? []),
    headline: read('headline'),
    description: read('description'),
    instruction: read('instruction'),
    severity: read('severity'),
    responseType: read('responseType'),
    expires: read('expires') || undefined,
  }
}
