import type { SearchHit } from './global-search-mapper'

/** A part of a text, and whether people have searched for it. */
export interface TextPiece {
  text: string
  isMatch: boolean
}

/** Splits what the server has highlighted. In it, `<em>` marks what was found; everything else is plain text. */
export const splitHighlight = (fragment: string): TextPiece[] =>
  fragment
    .split(/<em>(.*?)<\/em>/s)
    .map((text, index) => ({ text, isMatch: index % 2 === 1 }))
    .filter(({ text }) => text !== '')

export const withoutMarks = (fragment: string): string => fragment.replaceAll(/<\/?em>/g, '')

/**
 * The first highlighted piece of a field. The server may have found several languages of it: the one that belongs to `shown`
 * counts, if that is given.
 */
export function findHighlight(
  { highlights }: Pick<SearchHit, 'highlights'>,
  field: string,
  shown?: string,
): string | undefined {
  const ofField = Object.entries(highlights).filter(([path]) => path === field || path.startsWith(`${field}.`))
  const fragments = ofField.flatMap(([, [first]]) => first ?? [])
  return shown === undefined ? fragments[0] : fragments.find((one) => shown.includes(withoutMarks(one)))
}

/** The first highlighted piece of what somebody has written, other than its title. */
export const findTextHighlight = (hit: Pick<SearchHit, 'highlights'>): string | undefined =>
  ['caption', 'article', 'summary', 'options', 'bestAnswer'].map((field) => findHighlight(hit, field)).find(Boolean)

/** At most so many letters, with the first match among them. An ellipsis stands for what is left out. */
export function cutAround(pieces: readonly TextPiece[], maxLength: number): TextPiece[] {
  const text = pieces.map((piece) => piece.text).join('')
  if (text.length <= maxLength) return [...pieces]
  const match = pieces.findIndex(({ isMatch }) => isMatch)
  const before = pieces.slice(0, Math.max(match, 0)).reduce((sum, piece) => sum + piece.text.length, 0)
  // A few words before the match say what it is about.
  const wanted = before + (pieces[match]?.text.length ?? 0) <= maxLength ? 0 : before - Math.floor(maxLength / 4)
  const start = wanted === 0 ? 0 : text.indexOf(' ', wanted) + 1 || wanted
  const end = start + maxLength

  let position = 0
  const kept = pieces.flatMap(({ text: whole, isMatch }) => {
    const from = Math.max(start - position, 0)
    const part = whole.slice(from, Math.max(end - position, from))
    position += whole.length
    return part ? [{ text: part, isMatch }] : []
  })
  const ellipsis = { text: '…', isMatch: false }
  return [...(start > 0 ? [ellipsis] : []), ...kept, ...(end < text.length ? [ellipsis] : [])]
}
