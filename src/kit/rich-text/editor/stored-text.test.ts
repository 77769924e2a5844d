/*
 * Checks that stored texts survive being opened, changed and undone. The tests work on the
 * editor's access alone, without mounting a view: they set a new state, then read it back with
 * `contentOf`.
 */
import { undo } from 'prosemirror-history'
import { expect, test } from 'vitest'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { applyChange, undoEditorState, updateBlockEntityData } from './block-commands'
import { createEditorHost } from './editor-host'
import { contentOf, isEmptyText } from './stored-text'

const open = (content: string | RichTextContent) => createEditorHost(content, []).access

/** With everything that this client doesn't know. */
const stored: RichTextContent = {
  blocks: [
    { key: 'a', text: 'The kiln 🌾 is warm\nuntil ten', type: 'unstyled', depth: 0, data: { note: 1 } },
    {
      key: 'b',
      text: '@Maya@Maya knows',
      type: 'header-nine',
      depth: 0,
      inlineStyleRanges: [
        { offset: 0, length: 9, style: 'BOLD' },
        { offset: 4, length: 8, style: 'GLITTER' },
      ],
      entityRanges: [
        { offset: 0, length: 5, key: 0 },
        { offset: 5, length: 5, key: 1 },
      ],
      data: {},
    },
    {
      key: 'c',
      text: '📷',
      type: 'atomic',
      depth: 0,
      inlineStyleRanges: [],
      entityRanges: [{ offset: 0, length: 1, key: 2 }],
      data: { kept: true },
    },
  ],
  entityMap: {
    0: { type: 'mention', mutability: 'SEGMENTED', data: { mention: { resource: { name: 'Maya' } } } },
    1: { type: 'mention', mutability: 'SEGMENTED', data: { mention: { resource: { name: 'Maya' } } } },
    2: { type: 'hologram', mutability: 'IMMUTABLE', data: { url: 'https://kiln.example' } },
  },
}

test('a text that nobody has changed is saved as it was, and one that was changed keeps what nobody knows', () => {
  const editor = open(stored)
  // `toBe` asks for the very object that was opened, not for an equal one.
  expect(contentOf(editor.getEditorState())).toBe(stored)

  // Position 0 lies before the first block and 1 before its first letter.
  editor.setEditorState(applyChange(editor.getEditorState(), (change) => change.insertText('Today, ', 1)))
  const changed = contentOf(editor.getEditorState())
  // The changed block is written anew and so gains empty ranges. The others must keep their
  // unknown type, style and data.
  const [first, ...others] = stored.blocks ?? []
  expect(changed.blocks).toEqual([
    { ...first, text: `Today, ${first?.text}`, inlineStyleRanges: [], entityRanges: [] },
    ...others,
  ])
  // The two mentions touch and say the same, yet stay two entities, because the marks differ in
  // their `id`.
  expect(changed.entityMap).toEqual(stored.entityMap)

  editor.setEditorState(undoEditorState(editor.getEditorState())!)
  expect(contentOf(editor.getEditorState())).toBe(stored)
  expect(undoEditorState(editor.getEditorState())).toBeUndefined()
})

// Stored texts come as plain words, JSON or HTML. Angle brackets alone don't make HTML: "<b and
// c>" stays as typed.
test.each([
  ['nothing', '', ''],
  ['blanks', ' \n ', ' \n '],
  ['plain words', 'Warm\n5 <b and c> 6', 'Warm\n5 <b and c> 6'],
  ['JSON', JSON.stringify({ blocks: [{ text: 'Warm' }] }), 'Warm'],
  ['HTML', '<p>Warm &amp; <b>dry</b></p>', 'Warm & dry'],
])('%s can be opened', (_, content, text) => {
  const state = open(content).getEditorState()
  expect(
    contentOf(state)
      .blocks?.map((block) => block.text)
      .join('\n'),
  ).toBe(text)
  expect(isEmptyText(state)).toBe(text.trim() === '')
})

const cell = (id: string, text: string) => ({ id, content: { blocks: [{ text }], entityMap: {} } })

test('undoing one change of a table leaves the others alone', () => {
  const rows = [
    { id: '1', columns: [cell('1', 'Monday'), cell('2', 'warm')] },
    { id: '2', columns: [cell('3', 'Tuesday'), cell('4', 'cold')] },
  ]
  const editor = open({
    blocks: [{ key: 't', text: ' ', type: 'atomic', entityRanges: [{ offset: 0, length: 1, key: 0 }] }],
    entityMap: { 0: { type: 'table', data: { id: 't', rows } } },
  })
  // Reads the current state each time, so the second update builds on the data that the first one
  // left.
  const dataNow = () => contentOf(editor.getEditorState()).entityMap?.[0]?.data
  // Taken before both updates and passed to each, though the first has already put another node in
  // its place.
  const block = editor.getEditorState().doc.child(0)

  updateBlockEntityData({ block, entityData: { ...dataNow(), rows: rows.slice(0, 1) }, ...editor })
  // Made outside the history, like a change that the undo below must not touch.
  updateBlockEntityData({
    block,
    entityData: {
      ...dataNow(),
      alignment: 'wide',
      rows: [{ id: '1', columns: [cell('1', 'Monday'), cell('2', 'hot')] }],
    },
    allowUndo: false,
    ...editor,
  })
  // No view is there to dispatch to, so the transaction is applied by hand.
  undo(editor.getEditorState(), (change) => editor.setEditorState(editor.getEditorState().apply(change)))

  // Only the removed second row returns. The alignment and "hot" came after its removal, and stay.
  expect(dataNow()).toEqual({
    id: 't',
    alignment: 'wide',
    rows: [{ id: '1', columns: [cell('1', 'Monday'), cell('2', 'hot')] }, rows[1]],
  })
})
