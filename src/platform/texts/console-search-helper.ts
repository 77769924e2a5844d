/** What somebody searches for: free words, and parameters such as "type:Image". */
export interface SearchQuery {
  /** Missing when there are only parameters. */
  keywords?: string
  params: SearchParameter[]
}

export interface SearchParameter {
  key: string
  value: string
  /** What people read. */
  label: string
}

export const consoleSearchHelper = {
  /**
   * Reads one line of text, as it stands in the `q` of an address. Pieces lie between spaces, so a "|" stands for a
   * space inside a value. Nothing for an empty text.
   */
  processSearchQueryString(text: string | null | undefined): SearchQuery | undefined {
    if (!text) return undefined
    const pieces = text.split(' ').filter(Boolean)
    const keywords = pieces.filter((piece) => !readParameter(piece)).join(' ')
    return { ...(keywords && { keywords }), params: pieces.flatMap((piece) => readParameter(piece) ?? []) }
  },
}

/** Only what has one colon is a parameter, with something before it: "10:30:00" and ":)" are words. */
function readParameter(piece: string): SearchParameter | undefined {
  const [key, written, ...more] = piece.split(':')
  if (!key || written === undefined || more.length > 0) return undefined
  const value = written.replaceAll('|', ' ')
  return { key, value, label: value }
}
