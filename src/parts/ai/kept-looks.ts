import type { Mark, Node } from 'prosemirror-model'
import type { Transaction } from 'prosemirror-state'
import { entityOf, entityType } from '~/kit/rich-text/editor/schema'
import type { TextRange } from '~/kit/rich-text/editor/tracked-ranges'

/**
 * What the AI writes is plain. Words that are still in it keep their looks, links and mentions, and what held for all of the
 * earlier text holds for all of the new one.
 */
export function keepLooks(change: Transaction, before: Node, earlier: TextRange, now: TextRange): void {
  const pieces = readPieces(before, earlier)
  for (const { from, words, marks } of pieces) {
    const places = findWords(change.doc, now, words)
    const earlierPlaces = findWords(before, earlier, words)
    // Of words that come up more or less often than before, nobody knows which is which.
    const place = places.length === earlierPlaces.length ? places[earlierPlaces.indexOf(from)] : undefined
    for (const mark of marks) {
      if (!isName(mark) && pieces.every((piece) => mark.isInSet(piece.marks))) change.addMark(now.from, now.to, mark)
      else if (place !== undefined) change.addMark(place, place + words.length, mark)
    }
  }
}

const isName = (mark: Mark) => mark.type === entityType && entityOf(mark).type !== 'LINK'

function readPieces(doc: Node, { from, to }: TextRange) {
  const pieces: { from: number; words: string; marks: readonly Mark[] }[] = []
  doc.nodesBetween(from, to, (node, pos) => {
    if (!node.text) return
    const start = Math.max(from, pos)
    const words = node.text.slice(start - pos, to - pos)
    if (words.trim()) pieces.push({ from: start, words, marks: node.marks })
  })
  return pieces
}

function findWords(doc: Node, { from, to }: TextRange, words: string): number[] {
  const places: number[] = []
  doc.nodesBetween(from, to, (line, pos) => {
    if (!line.isTextblock) return
    const text = line.textBetween(0, line.content.size, '', '\n')
    for (let at = text.indexOf(words); at >= 0; at = text.indexOf(words, at + 1)) {
      const place = pos + 1 + at
      if (place >= from && place + words.length <= to) places.push(place)
    }
  })
  return places
}
