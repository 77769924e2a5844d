/*
 * Tests objects from insertion to undo, first on an editor host without a page and then in the
 * full editor. The helper open turns a text with a caret mark into an editor, and read draws its
 * blocks as lines with a dash for each object, so expectations look like the text itself. Uploads
 * are driven by promises that the tests settle themselves.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { TextSelection } from 'prosemirror-state'
import { createRef } from 'react'
import { expect, test, vi } from 'vitest'
import type { EntityData, RichTextContent } from '~/platform/texts/rich-text'
import { drawWithTexts } from '~/testing/texts'
import { startOfBlock, undoEditorState } from '../block-commands'
import type { EditorHandle } from '../editor'
import { createEditorHost } from '../editor-host'
import { FullEditor } from '../full-editor'
import { atomicType } from '../schema'
import { contentOf } from '../stored-text'
import { insertEmbedBlock, insertImageBlock, insertVideoBlock } from './insert-object'
import { createObjectPlugins } from './object-plugins'

/** "|" is the caret. */
function open(text: string, plugins = createObjectPlugins({}).plugins) {
  const lines = text.split('\n')
  const index = lines.findIndex((line) => line.includes('|'))
  const host = createEditorHost(text.replace('|', ''), plugins)
  host.initialize()
  const { getEditorState, setEditorState } = host.access
  const { doc, tr } = getEditorState()
  // Positions count a block's opening and closing too. In "Soup\n|\nCake" the first line takes 0
  // to 6, so the second begins at 6 and the caret stands at 7.
  const caret = startOfBlock(doc, index) + 1 + (lines[index]?.indexOf('|') ?? 0)
  setEditorState(getEditorState().apply(tr.setSelection(TextSelection.create(doc, caret))))
  const read = () =>
    getEditorState()
      .doc.children.map((node) => (node.type === atomicType ? '–' : node.textContent))
      .join('\n')
  // What the objects hold, read from the stored form rather than from the document's nodes.
  const objects = () => Object.values(contentOf(getEditorState()).entityMap ?? {}).map(({ data }) => data)
  return { getEditorState, setEditorState, read, objects }
}

// One case for each way of making room: an only empty line, the start and end of a first line, an
// empty line between others, which the object replaces, the start of a later line, and the middle
// of words, where the line is split.
test.each([
  ['|', '\n–\n'],
  ['|Soup', '\n–\nSoup'],
  ['Soup|', 'Soup\n–\n'],
  ['Soup\n|\nCake', 'Soup\n–\nCake'],
  ['Soup\n|Leek soup\nCake', 'Soup\n–\nLeek soup\nCake'],
  ['Soup\nLeek |soup\nCake', 'Soup\nLeek \n–\nsoup\nCake'],
])('a picture at the caret of %j takes no words with it, and one Undo takes it back', (text, shown) => {
  const editor = open(text)
  editor.setEditorState(insertImageBlock(editor.getEditorState(), { images: [{ id: '1', url: '/a.png' }] }))
  expect(editor.read()).toBe(shown)
  // The caret has to be at the very start of the line behind the object.
  expect(editor.getEditorState().selection.$from.parentOffset).toBe(0)
  // A single undo must also take back the lines that were added, split or removed to make room.
  editor.setEditorState(undoEditorState(editor.getEditorState())!)
  expect(editor.read()).toBe(text.replace('|', ''))
})

test('several follow each other, also before a picture, or stand where a block’s key says', () => {
  const editor = open('Soup\n|\nCake')
  const add = (insert: typeof insertVideoBlock, data: EntityData, key?: string) =>
    editor.setEditorState(insert(editor.getEditorState(), data, key))
  // The gallery replaces the empty line and gets the wide alignment, because it has more than one
  // picture.
  add(insertImageBlock, { images: [{ id: '1' }, { id: '2' }] })
  // This key is the gallery's, so the video goes before it and the caret stays in the gap between
  // the two. The next video has no key and lands in that gap, after "a" and still before the
  // gallery.
  add(insertVideoBlock, { url: 'a' }, editor.getEditorState().doc.child(1).attrs.key)
  add(insertVideoBlock, { url: 'b' })
  // The last block is the line "Cake", so this one goes between the gallery and those words.
  add(insertEmbedBlock, { url: 'c' }, editor.getEditorState().doc.lastChild?.attrs.key)
  expect(editor.read()).toBe('Soup\n–\n–\n–\n–\nCake')
  expect(editor.objects()).toEqual([
    { url: 'a' },
    { url: 'b' },
    { images: [{ id: '1' }, { id: '2' }], alignment: 'wide' },
    { url: 'c' },
  ])
})

test('pictures stand in the text while they go up, one that fails stops no other, and an Undo loses no address', async () => {
  // Holds the two ends of each sending by file name, so the test decides when and how it finishes.
  const arrivals = new Map<string, { resolve(address: string): void; reject(problem: string): void }>()
  const onUploadingFile = vi.fn()
  const onUploadFileError = vi.fn()
  const { plugins, images, uploads } = createObjectPlugins({
    sendFile: ({ name }) => new Promise((resolve, reject) => void arrivals.set(name, { resolve, reject })),
    onUploadingFile,
    onUploadFileError,
  })
  const editor = open('Soup|', plugins)
  const fileOf = (name: string, size = 1) => new File(['.'.repeat(size)], name)
  // Only claims its size, which spares the test from building so large a file.
  const film = Object.defineProperty(fileOf('film.gif'), 'size', { value: 25_000_001 })
  images.addFiles([fileOf('a.png'), film, fileOf('b.png'), fileOf('c.png')])
  expect(onUploadFileError).toHaveBeenCalledWith(expect.stringContaining('MB'), film)
  // Four files were given, and the refused one is neither counted nor put into the gallery.
  expect(onUploadingFile).toHaveBeenLastCalledWith(3)
  const addresses = () => editor.objects()[0]?.images?.map(({ url }) => url)
  expect(addresses()).toEqual([undefined, undefined, undefined])

  arrivals.get('a.png')?.reject('Too dark')
  arrivals.get('b.png')?.resolve('/b')
  // The third can be settled only once sendFile has been called for it; before that, the optional
  // call below would silently do nothing.
  await waitFor(() => expect(arrivals.has('c.png')).toBe(true))
  expect(addresses()).toEqual([undefined, '/b', undefined])
  // Keeps the state with the gallery, takes the gallery out of the text, and lets "/c" arrive
  // meanwhile. When the kept state returns, the address must be there although that state is older
  // than it.
  const shown = editor.getEditorState()
  editor.setEditorState(undoEditorState(shown)!)
  arrivals.get('c.png')?.resolve('/c')
  await waitFor(() => expect(onUploadingFile).toHaveBeenLastCalledWith(0))
  editor.setEditorState(shown)
  expect(addresses()).toEqual([undefined, '/b', '/c'])

  const { id = '' } = editor.objects()[0]?.images?.[0] ?? {}
  expect(uploads.find(id)?.problem).toBe('Too dark')
  // Sends the file again, which puts a new promise under the same name; the next line settles that
  // one, not the rejected one.
  uploads.tryAgain(id)
  arrivals.get('a.png')?.resolve('/a')
  await waitFor(() => expect(addresses()).toEqual(['/a', '/b', '/c']))
})

test('a film is played where it stands, and other files are there to download', async () => {
  // The test environment may not offer this, and a preview needs some address.
  URL.createObjectURL = () => 'blob:film'
  const { plugins, takeFiles } = createObjectPlugins({ sendFile: async ({ name }) => `/files/${name}` })
  const editor = open('Soup|', plugins)
  takeFiles([new File(['.'], 'menu.pdf'), new File(['.'], 'kiln.MP4', { type: 'video/mp4' })])
  // The film comes first although it was given last, because takeFiles handles films before other
  // files.
  await waitFor(() =>
    expect(editor.objects()).toEqual([
      { id: expect.any(String), url: '/files/kiln.MP4' },
      { files: [expect.objectContaining({ filename: 'menu', url: '/files/menu.pdf' })] },
    ]),
  )
})

const cell = (text: string) => ({ content: { blocks: [{ text }] } })
/**
 * The picture, rows and cells have no ids on purpose: the editor names them when it reads them,
 * and the test checks that this alone writes nothing.
 */
const content: RichTextContent = {
  blocks: [0, 1].map((key) => ({
    key: `${key}`,
    type: 'atomic',
    text: ' ',
    entityRanges: [{ offset: 0, length: 1, key }],
  })),
  entityMap: {
    0: { type: 'image', data: { images: [{ url: '/a.png', alt: 'Bowls' }] } },
    1: { type: 'table', data: { rows: [{ columns: [cell('Soup'), cell('Cake')] }, { columns: [cell('Leek')] }] } },
  },
}

test('opening a text changes nothing; a caption is one step to undo, and so is a removed row', async () => {
  const user = userEvent.setup()
  const editor = createRef<EditorHandle>()
  drawWithTexts(<FullEditor ref={editor} content={content} ariaLabel="Article" />)
  const choose = async (button: RegExp | string, entry: string) => {
    await user.click(await screen.findByRole('button', { name: button }))
    await user.click(await screen.findByRole('menuitem', { name: entry }))
  }
  const data = () => Object.values(contentOf(editor.current!.getEditorState()).entityMap ?? {}).map((one) => one.data)
  const undo = () => act(() => editor.current?.setEditorState(undoEditorState(editor.current.getEditorState())!))
  // Compares by identity, so even an equal copy would fail.
  expect(contentOf(editor.current!.getEditorState())).toBe(content)

  await choose('More about this: Picture', 'Add caption')
  const caption = await screen.findByRole('textbox', { name: 'Caption' })
  await waitFor(() => expect(document.activeElement).toBe(caption))
  // Four letters are four changes, yet the undo below must remove the caption as a whole.
  await user.type(caption, 'Warm')
  expect(data()[0]).toMatchObject({ caption: 'Warm', alignment: 'center' })
  await user.tab()
  undo()
  expect(screen.queryByRole('textbox', { name: 'Caption' })).toBeNull()

  // With no cell in use the menus mean the last row and column, so "Leek" goes.
  await choose('Row', 'Remove the row')
  expect(screen.queryByText('Leek')).toBeNull()
  // Added without a step of its own, so the undo brings the row back and keeps the new column. The
  // row returns as it was, with one cell, while the first has a third without content.
  await choose('Column', 'Add a column after it')
  undo()
  const words = data()[1]?.rows?.map(({ columns }) => columns?.map((one) => one.content?.blocks?.[0]?.text))
  expect(words).toEqual([['Soup', 'Cake', undefined], ['Leek']])
})
