import { closeHistory } from 'prosemirror-history'
import { Fragment, type Mark, type Node, Slice } from 'prosemirror-model'
import { NodeSelection, Plugin, Selection, TextSelection, type Transaction } from 'prosemirror-state'
import type { EditorView } from 'prosemirror-view'
import { type RichTextContent, type RichTextEntity, createBlockKey, writeLines } from '~/platform/texts/rich-text'
import { isKnownSite } from '../../known-embeds'
import type { ViewerParts } from '../../viewer-context'
import type { EditorAccess, EditorPlugin } from '../editor-plugin'
import { atomicType, blockOf, blockType, createAtomic, createEntityMark, entityOf, entityType } from '../schema'
import { readStoredText } from '../stored-text'
import { convertHtmlToContent } from './convert-html'
import { copySelected, findCopied } from './copied-text'
import { readOwnPictures, takePictures } from './pasted-pictures'
import { writeObjectsPlain } from './plain-objects'

/** Copies, pastes and drops. Objects that no plugin draws arrive as plain lines, and pictures as files to upload. */
export function pasteTexts(plugins: readonly EditorPlugin[], editor: EditorAccess, viewer: ViewerParts): Plugin {
  const ask = (find: (plugin: EditorPlugin) => string | undefined) =>
    plugins.some((plugin) => find(plugin) === 'handled')
  const isDrawn = (entity: RichTextEntity) =>
    plugins.some((plugin) => plugin.blockRendererFn?.(createAtomic(entity), editor))

  function take(view: EditorView, data: DataTransfer): boolean {
    const [text, html, files] = [data.getData('text/plain'), data.getData('text/html'), [...data.files]]
    // Spreadsheets also bring a picture of their cells.
    if (!text.trim() && files.length > 0 && ask((plugin) => plugin.handlePastedFiles?.(files, editor))) return true
    if (!text && !html) return false
    if (ask((plugin) => plugin.handlePastedText?.(text, html || undefined, view.state, editor))) return true

    const copied = html ? findCopied(html) : undefined
    const pasted = copied
      ? { text: copied.content, files: [] }
      : takePictures(html ? convertHtmlToContent(html) : writeLines(text.replaceAll('\r\n', '\n')))
    const canStay = (entity: RichTextEntity) =>
      // Whatever already stood in this text may come back to it.
      copied?.editor === editor || (isDrawn(entity) && (copied !== undefined || !isForeignFrame(entity, viewer)))
    const content = writeObjectsPlain(pasted.text, canStay)
    const { storedMarks, selection } = view.state
    const looks = html ? [] : (storedMarks ?? selection.$from.marks())
    view.dispatch(insertText(closeHistory(view.state.tr), content, looks))
    const addFiles = (added: File[]) => added.length > 0 && ask((plugin) => plugin.handlePastedFiles?.(added, editor))
    addFiles(pasted.files)
    const withoutPlace = Object.values(pasted.text.entityMap ?? {}).filter((entity) => !canStay(entity))
    void readOwnPictures(withoutPlace).then(addFiles)
    return true
  }

  const copy = (view: EditorView, event: ClipboardEvent) => {
    const { selection } = view.state
    if (selection.empty || !event.clipboardData) return false
    const { html, text } = copySelected(selection.content(), editor)
    event.clipboardData.setData('text/html', html)
    event.clipboardData.setData('text/plain', text)
    event.preventDefault()
    return true
  }

  return new Plugin({
    props: {
      handleDOMEvents: {
        copy,
        cut(view, event) {
          if (!copy(view, event)) return false
          if (view.editable) view.dispatch(closeHistory(view.state.tr).deleteSelection().scrollIntoView())
          return true
        },
        paste(view, event) {
          if (!view.editable || !event.clipboardData) return false
          take(view, event.clipboardData)
          event.preventDefault()
          return true
        },
      },
      handleDrop(view, event, _slice, isMoved) {
        if (isMoved || view.dragging || !event.dataTransfer) return false
        const place = view.posAtCoords({ left: event.clientX, top: event.clientY })
        if (!place) return false
        const { doc } = view.state
        const selection =
          place.inside >= 0 && doc.nodeAt(place.inside)?.type === atomicType
            ? NodeSelection.create(doc, place.inside)
            : Selection.near(doc.resolve(place.pos))
        const files = [...event.dataTransfer.files]
        if (files.length > 0) {
          ask((plugin) => plugin.handleDroppedFiles?.(selection, files, editor))
          // Or the browser would open the file in place of the page.
          return true
        }
        view.dispatch(view.state.tr.setSelection(selection))
        return take(view, event.dataTransfer)
      },
      /** Of blocks that are dragged or copied within the text, each keeps a key of its own. */
      transformPasted: (slice) => new Slice(renewKeys(slice.content), slice.openStart, slice.openEnd),
    },
  })
}

/** Pages that nobody here knows how to show stay out of our own: an address is left of them. */
const isForeignFrame = ({ data }: RichTextEntity, viewer: ViewerParts): boolean =>
  data?.type === 'embed' && !isKnownSite(data.url ?? '', viewer)

/**
 * Puts a text in place of what is selected. A single line joins the one in which the caret stands; of several, the first does,
 * unless that one is empty. Plain words take the `looks` of those around them.
 */
export function insertText(change: Transaction, content: RichTextContent, looks: readonly Mark[] = []): Transaction {
  const blocks = renewKeys(readStoredText(content).content)
  const [first, last] = [blocks.firstChild, blocks.lastChild]
  if (!content.blocks?.length || !first || !last) return change
  const isInLine = change.selection instanceof TextSelection
  if (isInLine && !change.selection.empty) change.deleteSelection()
  const { $from, from, to } = change.selection
  const earlier = change.steps.length
  const isEmptyLine = isInLine && $from.parent.content.size === 0
  const isOneLine = blocks.childCount === 1 && first.type === blockType

  if (isInLine && isOneLine && (!isEmptyLine || blockOf(first).type === 'unstyled')) {
    change.replaceWith(from, to, first.content)
  } else if (isEmptyLine) {
    change.replaceWith($from.before(), $from.after(), blocks)
  } else {
    const openAt = (block: Node) => (isInLine && block.type === blockType ? 1 : 0)
    change.replace(from, to, new Slice(blocks, openAt(first), openAt(last)))
  }
  const end = change.mapping.slice(earlier).map(to)
  for (const look of looks) change.addMark(from, end, look)
  return change.setSelection(Selection.near(change.doc.resolve(end), -1)).scrollIntoView()
}

/** Copies of blocks, links and mentions are things of their own. */
function renewKeys(blocks: Fragment): Fragment {
  const marks = new Map<unknown, ReturnType<typeof createEntityMark>>()
  const renew = (node: Node): Node => {
    const mark = node.marks.find(({ type }) => type === entityType)
    if (!mark) return node
    const own = marks.get(mark.attrs.id) ?? createEntityMark(entityOf(mark))
    marks.set(mark.attrs.id, own)
    return node.mark(own.addToSet(node.marks))
  }
  return Fragment.from(
    blocks.content.map((block) =>
      block.type === atomicType || block.type === blockType
        ? block.type.create({ ...block.attrs, key: createBlockKey() }, block.content.content.map(renew), block.marks)
        : renew(block),
    ),
  )
}
