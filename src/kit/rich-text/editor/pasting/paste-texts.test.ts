/*
 * Sends copy, cut and paste events to a mounted editor and checks the outcome as stored blocks,
 * not as DOM. Each test opens an editor with the caret at its end, lets `act` play the clipboard,
 * and reads the text back through `contentOf`. What a copy wrote can be handed to a later paste,
 * since `act` returns all that the clipboard then holds. `leave` keeps what the latest mount
 * returned, and is called after each test.
 */
import { AllSelection, NodeSelection, TextSelection } from 'prosemirror-state'
import type { EditorView } from 'prosemirror-view'
import { afterEach, expect, test, vi } from 'vitest'
import type { BaseAddress } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { undoEditorState } from '../block-commands'
import { createEditorHost } from '../editor-host'
import type { EditorPlugin } from '../editor-plugin'
import { atomicOf } from '../schema'
import { contentOf } from '../stored-text'

let leave = () => {}
afterEach(() => leave())

function open(content: string, ...plugins: EditorPlugin[]) {
  const host = createEditorHost(content, plugins)
  leave = host.mount(document.createElement('div'))
  const view = host.access.getEditorRef()!
  view.dispatch(view.state.tr.setSelection(TextSelection.atEnd(view.state.doc)))
  return view
}

/** What the clipboard holds then. jsdom knows none. */
function act(view: EditorView, type: 'copy' | 'cut' | 'paste', given: { files?: File[]; [format: string]: unknown }) {
  const held = new Map(Object.entries(given))
  const clipboardData = {
    files: given.files ?? [],
    // A missing format reads as an empty string, as in browsers. `take` trims the plain text
    // without a check, so undefined would throw there.
    getData: (format: string) => held.get(format) ?? '',
    setData: (format: string, value: string) => held.set(format, value),
  }
  const event = Object.assign(new Event(type, { bubbles: true, cancelable: true }), { clipboardData })
  view.dom.dispatchEvent(event)
  return Object.fromEntries(held)
}

const linesOf = (view: EditorView) =>
  contentOf(view.state).blocks?.map(({ text, type }) => (type === 'unstyled' ? text : `${type}: ${text}`))

/** Draws tables, as the editor for pages does. */
const drawsTables: EditorPlugin = {
  // Any answer here lets a table stay a block of its own. Without this plugin its rows turn into
  // lines.
  blockRendererFn: (block) => (atomicOf(block).entity.type === 'table' ? { component: () => null } : undefined),
}

test('a line joins the sentence, several lines stand by themselves, and one undo takes all back', () => {
  const view = open('<h1>Kiln</h1>')
  act(view, 'paste', { 'text/html': '<p>s</p>' })
  // One unstyled paragraph gives only its words to the line of the caret, so the heading stays a
  // heading.
  expect(linesOf(view)).toEqual(['header-one: Kilns'])

  const bold = open('<p><b>Kiln</b></p>')
  act(bold, 'paste', { 'text/plain': 's' })
  // Plain text takes the marks at the caret, so the one range grows from 4 to 5 characters. Pasted
  // HTML would bring its own looks instead.
  expect(contentOf(bold.state).blocks?.[0]?.inlineStyleRanges).toEqual([{ offset: 0, length: 5, style: 'BOLD' }])

  const other = open('')
  act(other, 'paste', { 'text/html': '<h1>Kiln</h1><ul><li>Gloves</li></ul>' })
  // The leading line break makes an empty first line. It merges into "Gloves" and adds nothing to
  // it, and the other two become paragraphs of their own.
  act(other, 'paste', { 'text/plain': '\r\nand\r\ngoggles' })
  expect(linesOf(other)).toEqual(['header-one: Kiln', 'unordered-list-item: Gloves', 'and', 'goggles'])
  // Each paste closes the history group before it, so this undo takes back the second paste and
  // leaves the first.
  other.updateState(undoEditorState(other.state)!)
  expect(linesOf(other)).toEqual(['header-one: Kiln', 'unordered-list-item: Gloves'])
})

test('a spreadsheet arrives as a table where there are some, else as lines, and never as its picture', () => {
  const picture = new File(['x'], 'image.png', { type: 'image/png' })
  const sheet = {
    'text/plain': 'Monday\t900\nTuesday\t20',
    'text/html': '<table><tr><td>Monday</td><td>900</td></tr><tr><td>Tuesday</td><td>20</td></tr></table>',
    files: [picture],
  }
  // It would accept any file, so only the plain text beside the picture keeps it from being asked.
  const handlePastedFiles = vi.fn(() => 'handled' as const)
  const lite = open('', { handlePastedFiles })
  act(lite, 'paste', sheet)
  expect(linesOf(lite)).toEqual(['Monday\t900', 'Tuesday\t20'])
  const full = open('', { handlePastedFiles }, drawsTables)
  act(full, 'paste', sheet)
  // The second blank is the text of the atomic block itself, a single space.
  expect(linesOf(full)).toEqual(['atomic:  '])
  expect(handlePastedFiles).not.toHaveBeenCalled()

  // With no plain text the files are offered first. Once a plugin has handled them, the HTML is
  // not read at all.
  act(full, 'paste', { files: [picture], 'text/html': '<img src="https://kiln.example/a.png">' })
  expect(handlePastedFiles).toHaveBeenCalledWith([picture], expect.anything())
})

// Everything is drawn here, so what goes missing was dropped for its address or size, not for want
// of a plugin. The picture of one pixel and the one from the other device's disk leave neither a
// block nor a file.
test('pictures written into a pasted text become files, and foreign frames links', () => {
  const handlePastedFiles = vi.fn<(files: File[]) => 'handled'>(() => 'handled')
  const view = open('', { handlePastedFiles, blockRendererFn: () => ({ component: () => null }) })
  act(view, 'paste', {
    'text/plain': 'Kiln',
    'text/html': `<p>Kiln</p><img src="data:image/svg+xml;base64,${btoa('<svg/>')}"><img src="file:///C:/kiln.png">
      <img src="https://stranger.example/who-reads-it.gif" width="1" height="1">
      <iframe src="https://stranger.example/"></iframe>`,
  })
  expect(linesOf(view)).toEqual(['Kiln', 'https://stranger.example/'])
  const [[file]] = handlePastedFiles.mock.lastCall!
  // The name drops what follows the plus: "image/svg+xml" gives "picture.svg". The six bytes are
  // the letters of `<svg/>`.
  expect([file?.name, file?.type, file?.size]).toEqual(['picture.svg', 'image/svg+xml', 6])
})

test('where a text has no place for pictures, those of our own pages come along as files', async () => {
  // `readPicture` compares origins, so this has to be a bare origin without a path.
  vi.spyOn(configurationService, 'getBaseUrl').mockReturnValue('https://own.example' as BaseAddress)
  const fetched = vi.spyOn(window, 'fetch').mockImplementation(async () => {
    return new Response('kiln', { headers: { 'Content-Type': 'image/webp' } })
  })
  const handlePastedFiles = vi.fn<(files: File[]) => 'handled'>(() => 'handled')
  const pictures = '<img src="https://own.example/contents/7"><img src="https://stranger.example/a.png">'
  act(open('', { handlePastedFiles }), 'paste', { 'text/plain': 'Kiln', 'text/html': `<p>Kiln</p>${pictures}` })
  // Own pictures are fetched after the paste has returned, so the files come later than the text.
  await vi.waitFor(() => expect(handlePastedFiles).toHaveBeenCalled())
  expect(handlePastedFiles.mock.lastCall![0].map(({ name }) => name)).toEqual(['picture.webp'])
  // One call for two pictures: the foreign address is turned down before any request.
  expect(fetched).toHaveBeenCalledOnce()
})

test('what is copied here comes back whole, and other programs get its words', () => {
  const view = open('<h1>Kiln</h1><table><tr><td>Monday</td><td>900</td></tr></table>', drawsTables)
  view.dispatch(view.state.tr.setSelection(new AllSelection(view.state.doc)))
  const held = act(view, 'copy', {})
  expect(held['text/plain']).toBe('Kiln\nMonday\t900')
  expect(held['text/html']).toBe(
    '<h1>Kiln</h1><table><tbody><tr><td><p>Monday</p></td><td><p>900</p></td></tr></tbody></table>',
  )

  const before = contentOf(view.state)
  // The heading takes positions 0 to 5, four letters and its two borders, so the table starts at
  // 6.
  view.dispatch(view.state.tr.setSelection(NodeSelection.create(view.state.doc, 6)))
  // With the table selected as a node, the copied heading and table take its place as whole
  // blocks. The fragment comments around the HTML must not keep `findCopied` from recognising it.
  act(view, 'paste', {
    ...held,
    'text/html': `<html><body><!--StartFragment-->${held['text/html']}<!--EndFragment--></body></html>`,
  })
  const { blocks = [] } = contentOf(view.state)
  expect(blocks.map(({ type }) => type)).toEqual(['header-one', 'header-one', 'atomic'])
  // The pasted heading is a copy of one that still stands there, so it needs a new key.
  expect(new Set(blocks.map(({ key }) => key)).size).toBe(3)
  expect(Object.values(contentOf(view.state).entityMap ?? {})).toEqual(Object.values(before.entityMap ?? {}))

  view.dispatch(view.state.tr.setSelection(new AllSelection(view.state.doc)))
  act(view, 'cut', {})
  // The schema asks for at least one block, so cutting everything leaves an empty paragraph.
  expect(linesOf(view)).toEqual([''])
})
