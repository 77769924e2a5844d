import {
  baseKeymap,
  chainCommands,
  deleteSelection,
  joinBackward,
  joinForward,
  splitBlockAs,
} from 'prosemirror-commands'
import { GapCursor } from 'prosemirror-gapcursor'
import { redo, undo } from 'prosemirror-history'
import { keymap } from 'prosemirror-keymap'
import type { Node } from 'prosemirror-model'
import {
  type Command,
  type EditorState,
  NodeSelection,
  Plugin,
  type Selection,
  TextSelection,
  type Transaction,
} from 'prosemirror-state'
import { createBlockKey } from '~/platform/texts/rich-text'
import { atomicType, blockOf, blockType, createBlock, entityType, lineBreakType } from './schema'

/** Starts a new line. Beside a picture, it is the line in which people go on writing. */
const splitLine: Command = (state, dispatch, view) => {
  const { selection } = state
  if (selection instanceof TextSelection) return splitText(state, dispatch, view)
  dispatch?.(writeBeside(state.tr, '').scrollIntoView())
  return true
}

/** The later half is a block of its own, so it needs its own key. */
const splitText = splitBlockAs((block) => ({ type: blockType, attrs: { ...block.attrs, key: createBlockKey() } }))

export const breakLine: Command = (state, dispatch) => {
  dispatch?.(state.tr.replaceSelectionWith(lineBreakType.create()).scrollIntoView())
  return true
}

/** A line below what is selected, or at the gap where the caret stands. */
function writeBeside(change: Transaction, text: string): Transaction {
  const { to } = change.selection
  const line = text ? createBlock({}, change.doc.type.schema.text(text)) : createBlock()
  return change.insert(to, line).setSelection(TextSelection.create(change.doc, to + 1 + text.length))
}

/** At the start of a heading or an item, Backspace first makes it plain, and one item after another less deep. */
const makePlain: Command = (state, dispatch) => {
  const place = findEdge(state.selection, 'start')
  if (!place) return false
  const { type, depth } = blockOf(place.block)
  if (type === 'unstyled' || (place.beside?.type === blockType && place.beside.content.size === 0)) return false
  const attributes = depth > 0 ? { depth: depth - 1 } : { type: 'unstyled' }
  dispatch?.(state.tr.setNodeMarkup(place.pos, null, { ...place.block.attrs, ...attributes }))
  return true
}

/** Nobody loses a picture by one key too many: the first selects it. An empty line beside it goes then. */
const selectBeside =
  (edge: 'start' | 'end'): Command =>
  (state, dispatch) => {
    const place = findEdge(state.selection, edge)
    if (place?.beside?.type !== atomicType) return false
    const { block, pos, beside } = place
    const picture = edge === 'start' ? pos - beside.nodeSize : pos + block.nodeSize
    const change = state.tr.setSelection(NodeSelection.create(state.doc, picture))
    if (block.content.size === 0) change.delete(pos, pos + block.nodeSize)
    dispatch?.(change.scrollIntoView())
    return true
  }

/** The block at whose edge the caret stands, and the one on the other side. */
function findEdge(selection: Selection, edge: 'start' | 'end') {
  const { $from, empty } = selection
  const block = $from.parent
  const isThere = edge === 'start' ? $from.parentOffset === 0 : $from.parentOffset === block.content.size
  if (!(selection instanceof TextSelection) || !empty || !isThere) return undefined
  const beside: Node | null = $from.doc.maybeChild($from.index(0) + (edge === 'start' ? -1 : 1))
  return { block, pos: $from.before(), beside }
}

const deleteBefore = chainCommands(deleteSelection, makePlain, selectBeside('start'), joinBackward)
const deleteAfter = chainCommands(deleteSelection, selectBeside('end'), joinForward)

/** Browsers stop at the first and the last line. A table or a picture may stand above and below these. */
const goToEdge =
  (edge: 'start' | 'end'): Command =>
  ({ doc, tr }, dispatch) => {
    const [outermost, place] = edge === 'start' ? [doc.firstChild, 0] : [doc.lastChild, doc.content.size]
    if (outermost?.type !== atomicType) return false
    dispatch?.(tr.setSelection(new GapCursor(doc.resolve(place))).scrollIntoView())
    return true
  }

/** Items of a list lie one step deeper than the one before them at most. Elsewhere, Tab leaves the text. */
const nest =
  (by: 1 | -1): Command =>
  (state, dispatch) => {
    const { $from, $to, empty } = state.selection
    if (empty && $from.parentOffset > 0) return false
    const change = state.tr
    state.doc.nodesBetween($from.pos, $to.pos, (node, pos, parent, index) => {
      if (node.type !== blockType || !isItem(node)) return false
      const before = index > 0 ? change.doc.child(index - 1) : undefined
      const deepest = before && isItem(before) ? Math.min(blockOf(before).depth + 1, 4) : 0
      const depth = Math.max(0, by > 0 ? Math.min(blockOf(node).depth + 1, deepest) : blockOf(node).depth - 1)
      if (depth !== blockOf(node).depth) change.setNodeAttribute(pos, 'depth', depth)
      return false
    })
    if (!change.docChanged) return false
    dispatch?.(change)
    return true
  }

const isItem = (node: Node) => node.type === blockType && blockOf(node).type.endsWith('list-item')

/** The keys of the platform for the same, such as Ctrl-H on a Mac. */
const ownCommands = new Map([
  [baseKeymap.Enter, splitLine],
  [baseKeymap.Backspace, deleteBefore],
  [baseKeymap.Delete, deleteAfter],
])
const platformKeys = Object.fromEntries(
  Object.entries(baseKeymap).map(([key, command]) => [key, ownCommands.get(command) ?? command]),
)

/** Phones don't say which key was pressed, but what is about to happen. Where the browser would do it wrongly, the key's command runs. */
const announcedKeys = new Plugin({
  props: {
    handleDOMEvents: {
      beforeinput(view, event) {
        const { selection } = view.state
        const isAtEdge =
          !(selection instanceof TextSelection) || (selection.empty && selection.$from.parentOffset === 0)
        const command = {
          deleteContentBackward: isAtEdge ? deleteBefore : undefined,
          historyUndo: undo,
          historyRedo: redo,
        }[event.inputType]
        if (command?.(view.state, view.dispatch, view)) {
          event.preventDefault()
          return true
        }
        return false
      },
      /** A word that is composed needs its line before it begins. */
      compositionstart(view) {
        if (view.state.selection instanceof NodeSelection) view.dispatch(writeBeside(view.state.tr, ''))
        return false
      },
    },
    handleTextInput(view, from, to, text, read) {
      const { state } = view
      // A letter typed on a selected picture would take its place.
      if (state.selection instanceof NodeSelection) view.dispatch(writeBeside(state.tr, text).scrollIntoView())
      else if (state.selection.empty && state.doc.rangeHasMark(from, to, entityType)) {
        view.dispatch(writeNewLetters(state, from, to, text, read()))
      } else return false
      return true
    },
  },
})

/**
 * Before a mention, browsers compose into its element, and hand over its words with the new ones. Only those are written, or it
 * would be no mention any more.
 */
function writeNewLetters({ doc, tr }: EditorState, from: number, to: number, text: string, read: Transaction) {
  const before = doc.textBetween(from, to, '', '\n')
  let start = 0
  while (start < before.length && before[start] === text[start]) start++
  let end = 0
  while (end < Math.min(before.length, text.length) - start && before.at(-1 - end) === text.at(-1 - end)) end++
  tr.insertText(text.slice(start, text.length - end), from + start, to - end)
  const caret = Math.min(read.selection.head, tr.doc.content.size)
  return tr
    .setSelection(TextSelection.near(tr.doc.resolve(caret)))
    .setMeta('composition', read.getMeta('composition'))
    .scrollIntoView()
}

/** What keys do after all plugins have been asked. */
export const editingKeys: readonly Plugin[] = [
  announcedKeys,
  keymap({
    'Mod-z': undo,
    'Mod-y': redo,
    'Shift-Mod-z': redo,
    'Shift-Enter': breakLine,
    'Ctrl-Home': goToEdge('start'),
    'Cmd-ArrowUp': goToEdge('start'),
    'Ctrl-End': goToEdge('end'),
    'Cmd-ArrowDown': goToEdge('end'),
    Tab: nest(1),
    'Shift-Tab': nest(-1),
  }),
  keymap(platformKeys),
]
