import { TextSelection } from 'prosemirror-state'
import { expect, test } from 'vitest'
import { undoEditorState } from './block-commands'
import { createEditorHost } from './editor-host'
import { exchangeText } from './exchange-text'
import { contentOf } from './stored-text'

const text = (...lines: string[]) => ({
  blocks: lines.map((line, index) => ({ key: `k${index}`, text: line })),
  entityMap: {},
})

test('somebody else’s words come in around the caret, and can be undone', () => {
  const start = createEditorHost(text('The kilns', 'go first'), []).access.getEditorState()
  const writing = start.apply(start.tr.setSelection(TextSelection.create(start.doc, 15)))
  const words = (state: typeof start) => contentOf(state).blocks?.map((block) => block.text)

  const next = exchangeText(writing, text('All the kilns', 'go first', 'The cat stays'))
  expect(words(next)).toEqual(['All the kilns', 'go first', 'The cat stays'])
  const undone = undoEditorState(next)
  expect(undone && words(undone)).toEqual(['The kilns', 'go first'])
  expect(exchangeText(next, contentOf(next))).toBe(next)
})
