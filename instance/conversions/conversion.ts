import type { ContentConversion } from '~/data/library/content-conversion-service'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    conversions: Conversion
  }
}

/** A document that becomes a file which displays can play. */
export interface Conversion extends Stored, Pick<ContentConversion, 'convertedFileUrl' | 'executionInformation'> {
  personId: string
  /** How often somebody has asked for it. */
  polls: number
}
