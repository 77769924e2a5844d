import { GapCursor } from 'prosemirror-gapcursor'
import type { Node, ResolvedPos } from 'prosemirror-model'
import { type EditorState, TextSelection, type Transaction } from 'prosemirror-state'
import { useEffect, useEffectEvent } from 'react'
import type { EntityData } from '~/platform/texts/rich-text'
import { applyChange, startOfBlock } from '../block-commands'
import { blockType, createAtomic, createBlock } from '../schema'

/**
 * Puts a picture, a table or the like where the caret stands, as one undo step. Words before and after it stay, on lines of
 * their own; an empty line makes room, unless it is the first or the last. The caret goes behind the object.
 */
export const insertObject = (
  state: EditorState,
  type: string,
  data: EntityData,
  $at: ResolvedPos = state.selection.$to,
): EditorState => {
  const object = createAtomic({ type, mutability: 'IMMUTABLE', data: { ...data } })
  newObjects.add(object)
  return applyChange(state, (change) => {
    const behind = makeRoom(change, $at) + object.nodeSize
    change.insert(behind - object.nodeSize, object)
    if (behind === change.doc.content.size) change.insert(behind, createBlock())
    putCaretBehind(change, behind).scrollIntoView()
  })
}

/** In the line that begins there, or in the gap before another object. */
export const putCaretBehind = (change: Transaction, behind: number): Transaction =>
  change.setSelection(
    change.doc.nodeAt(behind)?.type === blockType
      ? TextSelection.create(change.doc, behind + 1)
      : new GapCursor(change.doc.resolve(behind)),
  )

/** Answers the place between two lines. */
function makeRoom(change: Transaction, $at: ResolvedPos): number {
  if ($at.depth === 0) return $at.pos
  const line = $at.parent
  const [start, end] = [$at.before(), $at.after()]
  const isBehindWords = hasWords(line, 0, $at.parentOffset)
  const isBeforeWords = hasWords(line, $at.parentOffset, line.content.size)
  if (isBehindWords && isBeforeWords) {
    // The later half is a line of its own, with a key of its own.
    const { key } = createBlock().attrs
    change.split($at.pos, 1, [{ type: blockType, attrs: { ...line.attrs, key } }])
    return $at.pos + 1
  }
  const isFirst = start === 0
  if (isBehindWords) return end
  if (isBeforeWords) {
    if (isFirst) change.insert(0, createBlock())
    return isFirst ? createBlock().nodeSize : start
  }
  if (isFirst) return end
  if (end < change.doc.content.size) change.delete(start, end)
  return start
}

const hasWords = (line: Node, from: number, to: number) => line.textBetween(from, to).trim() !== ''

export const insertImageBlock = (state: EditorState, data: EntityData): EditorState =>
  insertObject(state, 'image', (data.images?.length ?? 0) > 1 ? { ...data, alignment: 'wide' } : data)

/** With the key of another block than the one at the caret, it stands before that one's words. */
export const insertEmbedBlock = (state: EditorState, data: EntityData, blockKey?: string): EditorState =>
  insertObject(state, 'embed', data, findStart(state, blockKey))

export const insertVideoBlock = (state: EditorState, data: EntityData, blockKey?: string): EditorState =>
  insertObject(state, 'video', data, findStart(state, blockKey))

function findStart({ doc, selection }: EditorState, blockKey: string | undefined): ResolvedPos | undefined {
  const index = doc.children.findIndex(({ attrs }) => blockKey && attrs.key === blockKey)
  if (index < 0 || index === selection.$from.index(0)) return undefined
  return doc.resolve(startOfBlock(doc, index) + (doc.child(index).type === blockType ? 1 : 0))
}

/** Those that somebody has just added. */
const newObjects = new WeakSet<Node>()

/** Begins what people do first with such an object, when it appears on the page. */
export function useNewObject(block: Node, begin: () => void): void {
  const start = useEffectEvent(begin)
  useEffect(() => {
    if (newObjects.delete(block)) start()
  }, [block])
}
