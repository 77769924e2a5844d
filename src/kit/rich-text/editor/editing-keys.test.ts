/*
 * Checks the editing keys on a mounted editor, with texts written as short lines in which signs
 * stand for block types and "|" for the caret. `open` turns such lines into stored blocks, mounts
 * them and sets the selection; `press` hands a key to the plugins, and `lines` writes the result
 * in the same signs, so before and after can be compared. Tests that mount an editor put its
 * removal into `leave`, which runs after each test.
 */
import { NodeSelection, TextSelection } from 'prosemirror-state'
import { afterEach, expect, test } from 'vitest'
import type { RichTextBlock, RichTextContent } from '~/platform/texts/rich-text'
import { createBlockBreakoutPlugin } from './block-breakout'
import { createEditorHost } from './editor-host'
import { contentOf } from './stored-text'

let leave = () => {}
afterEach(() => leave())

const marks: Record<string, Partial<RichTextBlock>> = {
  '#': { type: 'header-two' },
  '-': { type: 'unordered-list-item' },
  '--': { type: 'unordered-list-item', depth: 1 },
  '>': { type: 'blockquote' },
}

/** A line for each block, "- Gloves" for an item and "[]" for a picture. "|" is the caret. */
function open(...lines: string[]) {
  const blocks = lines.map((line, index): RichTextBlock => {
    // The caret is taken out first: "- |Blue" gives the sign "-" and the text "Blue". A line
    // without a sign gives "", for which `marks` has nothing, so it stays unstyled.
    const [, sign = '', text = ''] = /^(#|-{1,2}|>)? ?(.*)$/.exec(line.replace('|', '')) ?? []
    const key = `key${index}`
    return line.includes('[]')
      ? { key, type: 'atomic', text: ' ', entityRanges: [{ offset: 0, length: 1, key: 0 }] }
      : { key, text, type: 'unstyled', ...marks[sign] }
  })
  const content: RichTextContent = { blocks, entityMap: { 0: { type: 'image', data: {} } } }
  const host = createEditorHost(content, [createBlockBreakoutPlugin()])
  const place = document.createElement('div')
  leave = host.mount(place)
  const view = host.access.getEditorRef()!

  // One line has to hold the caret, or `lines[row]` is undefined below.
  const row = lines.findIndex((line) => line.includes('|'))
  // Positions count the blocks before, each with its two borders. For "Mill" and "# |Kiln",
  // `start` is 6, and the 1 added below steps into the heading, so the caret stands at 7.
  const start = view.state.doc.children.slice(0, row).reduce((sum, { nodeSize }) => sum + nodeSize, 0)
  const offset = lines[row]!.replace(/^(#|-{1,2}|>) /, '').indexOf('|')
  const isObject = lines[row]!.includes('[]')
  view.dispatch(
    view.state.tr.setSelection(
      isObject ? NodeSelection.create(view.state.doc, start) : TextSelection.create(view.state.doc, start + 1 + offset),
    ),
  )
  return {
    view,
    press(key: string, more: KeyboardEventInit = {}) {
      const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true, ...more })
      // Asks the plugins in their order until one takes the key. No event reaches the page, so
      // nothing happens that a browser would do by itself, and false means that nobody wanted the
      // key.
      return view.someProp('handleKeyDown', (handle) => handle(view, event)) ?? false
    },
    /** The same signs again. */
    lines: () => {
      const { selection } = view.state
      return (contentOf(view.state).blocks ?? []).map(({ text, type = '', depth = 0 }, index) => {
        // Type and depth both have to match, or "-" and "--" would look the same. Unstyled blocks
        // match no sign and are written as bare words.
        const sign = Object.keys(marks).find((one) => marks[one]?.type === type && (marks[one]?.depth ?? 0) === depth)
        const isHere = selection.$from.index(0) === index
        // Only a text or node selection is written as "|". A gap cursor leaves no trace in these
        // lines.
        if (type === 'atomic') return isHere && selection instanceof NodeSelection ? '[]|' : '[]'
        const at = isHere && selection instanceof TextSelection ? selection.$from.parentOffset : undefined
        const words = at === undefined ? text : `${text.slice(0, at)}|${text.slice(at)}`
        return sign ? `${sign} ${words}` : words
      })
    },
    keys: () => (contentOf(view.state).blocks ?? []).map(({ key }) => key),
  }
}

// Some rows depend on a command declining. With an empty line above "# |Kiln", `makePlain` steps
// back so that joining gets its turn and the heading survives. For "-- |Blue" it lowers the depth
// from 1 to 0 and keeps the type.
test.each([
  ['a heading is followed by a paragraph', 'Enter', ['# Kiln|'], ['# Kiln', '|']],
  ['a paragraph comes before a heading', 'Enter', ['# |Kiln'], ['', '# |Kiln']],
  ['an empty heading stays', 'Enter', ['# |'], ['# ', '|']],
  ['words are split', 'Enter', ['> War|m'], ['> War', '> |m']],
  ['a list goes on', 'Enter', ['- Gloves|'], ['- Gloves', '- |']],
  ['an empty item ends its list', 'Enter', ['- Gloves', '- |', '- Cup'], ['- Gloves', '|', '- Cup']],
  ['people write on below a picture', 'Enter', ['[]|'], ['[]', '|']],
  ['a heading becomes plain', 'Backspace', ['Mill', '# |Kiln'], ['Mill', '|Kiln']],
  ['an item moves up a level', 'Backspace', ['- Cup', '-- |Blue'], ['- Cup', '- |Blue']],
  ['an empty line above a heading goes', 'Backspace', ['', '# |Kiln'], ['# |Kiln']],
  ['lines join', 'Backspace', ['Mill', '|Yard'], ['Mill|Yard']],
  ['a picture is selected first', 'Backspace', ['[]', '|Yard'], ['[]|', 'Yard']],
  ['an empty line below a picture goes', 'Backspace', ['[]', '|', 'Yard'], ['[]|', 'Yard']],
  ['a selected picture goes', 'Backspace', ['Mill', '[]|'], ['Mill|']],
  ['a picture behind is selected first', 'Delete', ['Mill|', '[]'], ['Mill', '[]|']],
  ['an item moves below the one before', 'Tab', ['- Cup', '- |Blue'], ['- Cup', '-- |Blue']],
])('%s', (_, key, before, after) => {
  const editor = open(...before)
  expect(editor.press(key)).toBe(true)
  expect(editor.lines()).toEqual(after)
  // As many different keys as blocks: a split that gave both halves the same key would fail here.
  expect(new Set(editor.keys()).size).toBe(after.length)
})

test('Return keeps the key of a heading below it, and one undo takes the new line back', () => {
  const editor = open('Mill', '# |Kiln')
  editor.press('Enter')
  // The empty line has the new key. The heading keeps `key1`, although it is now the later of the
  // two.
  expect(editor.keys()).toEqual(['key0', expect.any(String), 'key1'])
  editor.press('z', { ctrlKey: true })
  expect(editor.lines()).toEqual(['Mill', '# |Kiln'])
})

test('Tab leaves the text where it can do nothing, and a modifier only breaks the line', () => {
  // Here the caret is not at the start of its block. In the next line it is, but a first item has
  // none before it to lie below, so its depth stays 0 and the command declines.
  expect(open('Mill|').press('Tab')).toBe(false)
  expect(open('- |Gloves').press('Tab')).toBe(false)
  const editor = open('Mill|Yard')
  editor.press('Enter', { shiftKey: true })
  // The break counts as one character, so the caret is at offset 5, behind "Mill" and the break.
  expect(editor.lines()).toEqual(['Mill\n|Yard'])
})

test.each([
  ['End', ['Mill|', '[]'], ['Mill', '[]', '|']],
  ['Home', ['[]', 'Mill|'], ['|', '[]', 'Mill']],
])('Ctrl and %s lead past what stands at the edge of the text', (key, before, after) => {
  const editor = open(...before)
  expect(editor.press(key, { ctrlKey: true })).toBe(true)
  // The first key leaves a gap cursor, which `lines` can't show. Return turns the gap into a line
  // with a caret in it.
  editor.press('Enter')
  expect(editor.lines()).toEqual(after)
})

test('a letter typed on a selected picture begins a line below it', () => {
  const { view, lines } = open('[]|', 'Yard')
  const { from, to } = view.state.selection
  // The last argument would make the browser's own change. With a picture selected, it is not
  // asked for.
  view.someProp('handleTextInput', (handle) => handle(view, from, to, 'W', () => view.state.tr))
  expect(lines()).toEqual(['[]', 'W|', 'Yard'])
})

test('a word composed before a mention leaves it one, though browsers write into it', () => {
  const host = createEditorHost(
    {
      blocks: [{ text: 'D@Maya', entityRanges: [{ offset: 1, length: 5, key: 0 }] }],
      entityMap: { 0: { type: 'mention', data: {} } },
    },
    [],
  )
  leave = host.mount(document.createElement('div'))
  const view = host.access.getEditorRef()!
  // "D" lies between 1 and 2 and the mention between 2 and 7, so the caret is right before the
  // mention.
  view.dispatch(view.state.tr.setSelection(TextSelection.create(view.state.doc, 2)))
  const read = () => {
    const change = view.state.tr.insertText('e@Maya', 2, 7)
    return change.setSelection(TextSelection.create(change.doc, 3))
  }
  view.someProp('handleTextInput', (handle) => handle(view, 2, 7, 'e@Maya', read))
  expect(contentOf(view.state).blocks).toMatchObject([{ text: 'De@Maya', entityRanges: [{ offset: 2, length: 5 }] }])
  expect(view.state.selection.from).toBe(3)
})
