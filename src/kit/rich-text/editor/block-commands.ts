import { closeHistory, undo } from 'prosemirror-history'
import type { Node } from 'prosemirror-model'
import { type EditorState, NodeSelection, Selection, TextSelection, type Transaction } from 'prosemirror-state'
import type { EntityData } from '~/platform/texts/rich-text'
import type { EditorAccess } from './editor-plugin'
import { EntityDataStep } from './entity-data-step'
import { atomicOf, atomicType, createBlock } from './schema'

interface ChangeOptions {
  /** Without it, an undo leaves the change alone. */
  allowUndo?: boolean
}

/** The state after a change, which is one undo step of its own. */
export function applyChange(
  state: EditorState,
  write: (change: Transaction) => void,
  { allowUndo = true }: ChangeOptions = {},
): EditorState {
  const change = allowUndo ? closeHistory(state.tr) : state.tr.setMeta('addToHistory', false)
  write(change)
  const next = state.apply(change)
  return allowUndo ? next.apply(closeHistory(next.tr)) : next
}

/** Where a block stands now. It may have changed since: its key tells which it is. */
export function findBlock({ doc }: EditorState, block: Node): { pos: number; index: number; node: Node } | undefined {
  const exact = doc.children.indexOf(block)
  const index = exact >= 0 ? exact : doc.children.findIndex(({ attrs }) => attrs.key && attrs.key === block.attrs.key)
  const node = doc.children[index]
  return node && { pos: startOfBlock(doc, index), index, node }
}

export const startOfBlock = (doc: Node, index: number): number =>
  doc.children.slice(0, index).reduce((sum, { nodeSize }) => sum + nodeSize, 0)

/** The caret goes to the start of the block before. */
export function removeBlock(state: EditorState, block: Node, allowUndo = true): EditorState {
  const found = findBlock(state, block)
  if (!found) return state
  const { pos, index, node } = found
  const write = (change: Transaction) => {
    if (state.doc.childCount === 1) change.replaceWith(pos, pos + node.nodeSize, createBlock())
    else change.delete(pos, pos + node.nodeSize)
    selectBlock(change, Math.max(index - 1, 0))
  }
  return applyChange(state, write, { allowUndo })
}

/** Puts the caret at the start of a block, or selects an atomic one. */
export function selectBlock(change: Transaction, index: number): Transaction {
  const pos = startOfBlock(change.doc, index)
  return change.setSelection(
    change.doc.child(index).type === atomicType
      ? NodeSelection.create(change.doc, pos)
      : TextSelection.create(change.doc, pos + 1),
  )
}

/** Puts a block before or after its neighbour. */
export function moveBlock(state: EditorState, block: Node, by: 1 | -1): EditorState {
  const found = findBlock(state, block)
  const neighbour = found && state.doc.maybeChild(found.index + by)
  if (!neighbour) return state
  const { pos, index, node } = found
  return applyChange(state, (change) => {
    change.delete(pos, pos + node.nodeSize).insert(by > 0 ? pos + neighbour.nodeSize : pos - neighbour.nodeSize, node)
    selectBlock(change, index + by)
  })
}

interface EntityChange extends Pick<EditorAccess, 'getEditorState' | 'setEditorState'>, ChangeOptions {
  block: Node
  entityData: EntityData
}

/** Gives an atomic block other data: the whole record, of which only what differs is changed. */
export function updateBlockEntityData({ block, entityData, getEditorState, setEditorState, allowUndo }: EntityChange) {
  const state = getEditorState()
  const next = changeEntityData(state, block, entityData, { allowUndo })
  if (next !== state) setEditorState(next)
}

/** The same from state to state. */
export function changeEntityData(
  state: EditorState,
  block: Node,
  entityData: EntityData,
  options?: ChangeOptions,
): EditorState {
  const found = findBlock(state, block)
  if (found?.node.type !== atomicType) return state
  const before = atomicOf(found.node).entity.data ?? {}
  const write = (change: Transaction) => change.step(new EntityDataStep(found.pos, { before, after: entityData }))
  return applyChange(state, write, options)
}

/** Nothing where there is nothing to take back. */
export function undoEditorState(state: EditorState): EditorState | undefined {
  let earlier: EditorState | undefined
  undo(state, (change) => (earlier = state.apply(change)))
  return earlier
}

/** Puts the caret at the end of the text. */
export const moveToEnd = (state: EditorState): EditorState =>
  state.apply(state.tr.setSelection(Selection.atEnd(state.doc)))
