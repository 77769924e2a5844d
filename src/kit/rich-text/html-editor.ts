import { baseKeymap, chainCommands, exitCode, setBlockType, toggleMark } from 'prosemirror-commands'
import { history, redo, undo } from 'prosemirror-history'
import { inputRules, wrappingInputRule } from 'prosemirror-inputrules'
import { keymap } from 'prosemirror-keymap'
import { type MarkType, type NodeType, Slice } from 'prosemirror-model'
import { liftListItem, splitListItem, wrapInList } from 'prosemirror-schema-list'
import { type Command, EditorState, type Plugin } from 'prosemirror-state'
import type { EditorView, NodeViewConstructor } from 'prosemirror-view'
import { completeAddress, isAllowedAddress } from '~/platform/texts/addresses'
import { markupCleaner } from '~/platform/texts/markup'
import { htmlSchema, readHtml } from './html-document'

const { nodes, marks } = htmlSchema

export type Format = 'heading' | 'bold' | 'italic' | 'underlined' | 'bulletList' | 'orderedList'

export const createEditorState = (html: string): EditorState => EditorState.create({ doc: readHtml(html), plugins })

/** What the text at the cursor, or all that is selected, is formatted as. */
export function isFormatted(state: EditorState, format: Format): boolean {
  if (format === 'heading') return state.selection.$from.parent.type === nodes.heading
  if (format === 'bulletList' || format === 'orderedList') return findList(state) === nodes[format]
  return hasMark(state, marks[format])
}

export function switchFormat(format: Format): Command {
  if (format === 'heading') {
    return (state, dispatch) =>
      setBlockType(isFormatted(state, format) ? nodes.paragraph : nodes.heading)(state, dispatch)
  }
  return format === 'bulletList' || format === 'orderedList' ? switchList(nodes[format]) : toggleMark(marks[format])
}

/** The address of the link at the cursor. */
export function findLink({ selection, doc }: EditorState): string | undefined {
  const { $from, from, to } = selection
  const isLink = ({ type }: { type: MarkType }) => type === marks.link
  let link = $from.marks().find(isLink) ?? $from.nodeAfter?.marks.find(isLink)
  doc.nodesBetween(from, to, (node) => {
    link ??= node.marks.find(isLink)
  })
  return link && String(link.attrs.href)
}

/** Makes a link of what is selected, or writes the address. An empty one takes the link away. */
export const setLink =
  (typed: string): Command =>
  (state, dispatch) => {
    const { from, to } = widenToLink(state)
    const change = state.tr.removeMark(from, to, marks.link)
    const address = typed.trim() && completeAddress(typed)
    if (address && !isAllowedAddress(address, 'link')) return false
    if (address && from === to)
      change.insert(from, htmlSchema.text(typed.trim(), [marks.link.create({ href: address })]))
    else if (address) change.addMark(from, to, marks.link.create({ href: address }))
    dispatch?.(change)
    return true
  }

/** Shows what people can't change here. They can only take it out. */
export const keptView: NodeViewConstructor = ({ attrs }) => {
  const dom = document.createElement('div')
  dom.inert = true
  void markupCleaner.load().then(({ cleanMarkup }) => {
    dom.innerHTML = cleanMarkup(String(attrs.html))
  })
  const frame = document.createElement('div')
  frame.className = 'kept'
  frame.contentEditable = 'false'
  frame.append(dom)
  return { dom: frame, ignoreMutation: () => true }
}

/** An address that is pasted becomes a link, on what is selected. */
export function pasteLink(view: EditorView, event: ClipboardEvent): boolean {
  const pasted = event.clipboardData?.getData('text/plain').trim() ?? ''
  return /^https?:\/\/\S+$/i.test(pasted) && setLink(pasted)(view.state, view.dispatch)
}

/** Lines that are pasted without markup each become a paragraph. */
export function readPastedText(text: string): Slice {
  const lines = text.split(/\r?\n/).filter((line) => line.trim())
  const paragraphs = lines.map((line) => htmlSchema.node('paragraph', null, [htmlSchema.text(line)]))
  return Slice.maxOpen(
    htmlSchema.node('doc', null, paragraphs.length > 0 ? paragraphs : [nodes.paragraph.create()]).content,
  )
}

const breakLine: Command = chainCommands(exitCode, (state, dispatch) => {
  dispatch?.(state.tr.replaceSelectionWith(nodes.lineBreak.create()).scrollIntoView())
  return true
})

const plugins: Plugin[] = [
  history(),
  inputRules({
    rules: [
      wrappingInputRule(/^\s*[-*]\s$/, nodes.bulletList),
      wrappingInputRule(/^(\d+)\.\s$/, nodes.orderedList, ([, first]) => ({ order: Number(first) })),
    ],
  }),
  keymap({
    'Mod-b': toggleMark(marks.bold),
    'Mod-i': toggleMark(marks.italic),
    'Mod-u': toggleMark(marks.underlined),
    'Mod-z': undo,
    'Mod-y': redo,
    'Shift-Mod-z': redo,
    'Shift-Enter': breakLine,
    Enter: splitListItem(nodes.listItem),
  }),
  keymap(baseKeymap),
]

function hasMark({ selection, storedMarks, doc }: EditorState, mark: MarkType): boolean {
  const { from, to, empty, $from } = selection
  return empty ? mark.isInSet(storedMarks ?? $from.marks()) !== undefined : doc.rangeHasMark(from, to, mark)
}

function findList({ selection: { $from } }: EditorState): NodeType | undefined {
  for (let depth = $from.depth; depth > 0; depth--) {
    const { type } = $from.node(depth)
    if (type === nodes.bulletList || type === nodes.orderedList) return type
  }
  return undefined
}

const switchList =
  (list: NodeType): Command =>
  (state, dispatch) => {
    const current = findList(state)
    if (!current) return wrapInList(list)(state, dispatch)
    if (current === list) return liftListItem(nodes.listItem)(state, dispatch)
    const { $from } = state.selection
    const depth = Array.from({ length: $from.depth }, (_, index) => $from.depth - index).find(
      (level) => $from.node(level).type === current,
    )
    dispatch?.(state.tr.setNodeMarkup($from.before(depth), list))
    return true
  }

/** All of the link in which the cursor stands; else what is selected. */
function widenToLink(state: EditorState): { from: number; to: number } {
  const { from, to, empty, $from } = state.selection
  if (!empty || !findLink(state)) return { from, to }
  const range = { from, to }
  $from.parent.forEach((node, offset) => {
    const start = $from.start() + offset
    const end = start + node.nodeSize
    if (start <= from && from <= end && marks.link.isInSet(node.marks)) Object.assign(range, { from: start, to: end })
  })
  return range
}
