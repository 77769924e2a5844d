import type { Node } from 'prosemirror-model'
import { type EditorState, TextSelection, type Transaction } from 'prosemirror-state'
import type { TextMention } from '~/platform/texts/rich-text'
import { applyChange } from '../block-commands'
import type { EditorAccess, EditorPlugin } from '../editor-plugin'
import { createEntityMark, entityOf, entityType, textSchema } from '../schema'
import type { TextRange } from '../tracked-ranges'
import { marksNow } from './formats'

interface Chosen {
  trigger: string
  mention: TextMention
  /** What was typed to find it. */
  range: TextRange
}

/** Writes a name in place of what was typed to find it. At the end of a line, a blank follows. One undo step. */
export function insertMention(state: EditorState, { trigger, mention, range: { from, to } }: Chosen): EditorState {
  const type = trigger === '@' ? 'mention' : `${trigger}mention`
  const looks = marksNow(state).filter((mark) => mark.type !== entityType)
  const entity = createEntityMark({ type, mutability: 'SEGMENTED', data: { mention } })
  const name = textSchema.text(`${trigger}${mention.resource?.name ?? ''}`, entity.addToSet(looks))
  const isAtEnd = to === state.doc.resolve(to).end()
  return applyChange(state, (change) => {
    change.replaceWith(from, to, isAtEnd ? [name, textSchema.text(' ', looks)] : name)
    const caret = from + name.nodeSize + Number(isAtEnd)
    change.setSelection(TextSelection.create(change.doc, caret)).setStoredMarks(looks).scrollIntoView()
  })
}

/**
 * A mention that somebody deletes loses whole words: of "@Hannah Vogt" first "Vogt" goes, then all. One in which somebody
 * writes becomes plain words.
 */
export function createMentionPlugin(): EditorPlugin {
  let editor: EditorAccess | undefined
  let known: Node | undefined
  return {
    initialize(access) {
      editor = access
      known = access.getEditorState().doc
    },
    onChange(state) {
      if (editor?.getEditorRef()?.composing) return state
      const next = known && known !== state.doc ? repairMentions(known, state) : state
      known = next.doc
      return next
    },
  }
}

function repairMentions(before: Node, state: EditorState): EditorState {
  const earlier = findMentions(before, state.doc)
  if (earlier.size === 0) return state
  const change = state.tr
  for (const [id, pieces] of findMentions(state.doc, before)) {
    const [whole, ...others] = earlier.get(id) ?? []
    if (whole && others.length === 0) repair(change, whole.words, pieces)
  }
  // Undo takes it back together with what broke the mention.
  return change.docChanged ? state.apply(change.setMeta('appendedTransaction', state.tr)) : state
}

interface Piece extends TextRange {
  words: string
}

/** In the blocks that the other version doesn't have. A mention that was cut in two has several pieces. */
function findMentions(doc: Node, other: Node): Map<unknown, Piece[]> {
  const known = new Set(other.children)
  const found = new Map<unknown, Piece[]>()
  let start = 0
  for (const block of doc.children) {
    if (!known.has(block)) {
      block.forEach((node, offset) => {
        const mark = node.marks.find((one) => one.type === entityType && entityOf(one).type.endsWith('mention'))
        if (!mark) return
        const from = start + 1 + offset
        const pieces = found.get(mark.attrs.id) ?? []
        const last = pieces.at(-1)
        if (last?.to === from)
          Object.assign(last, { to: from + node.nodeSize, words: last.words + (node.text ?? '\n') })
        else pieces.push({ from, to: from + node.nodeSize, words: node.text ?? '\n' })
        found.set(mark.attrs.id, pieces)
      })
    }
    start += block.nodeSize
  }
  return found
}

function repair(change: Transaction, whole: string, pieces: readonly Piece[]): void {
  const [piece] = pieces
  // Longer at its end, it is one that Undo has brought back.
  if (!piece || (pieces.length === 1 && piece.words.startsWith(whole))) return
  const from = change.mapping.map(piece.from)
  const to = change.mapping.map(piece.to, -1)
  if (pieces.length === 1 && isShortened(whole, piece.words)) {
    const kept = keepWholeWords(whole, piece.words)
    const end = from + kept.length
    change.delete(end, to).removeMark(from + kept.trimEnd().length, end, entityType)
    return
  }
  for (const { from: start, to: end } of pieces) {
    change.removeMark(change.mapping.map(start), change.mapping.map(end), entityType)
  }
}

/** Without its "@", a name is only a name. */
function isShortened(whole: string, left: string): boolean {
  if (left.length >= whole.length || left === whole.slice(1)) return false
  const start = countCommon(whole, left)
  return whole.endsWith(left.slice(start))
}

function keepWholeWords(whole: string, left: string): string {
  const common = countCommon(whole, left)
  const isBetweenWords = whole[common] === ' '
  return isBetweenWords ? whole.slice(0, common) : whole.slice(0, common).replace(/\S+$/, '')
}

function countCommon(one: string, other: string): number {
  let count = 0
  while (count < other.length && one[count] === other[count]) count++
  return count
}
