/*
 * Checks editor helpers on real editor states and on a page with faked parts. Positions are
 * ProseMirror's: a block's opening takes one, so the first letter of the document stands after
 * position 1. States are never changed in place, so a test can go back to an earlier one.
 */
import { TextSelection } from 'prosemirror-state'
import { afterEach, expect, test, vi } from 'vitest'
import { removeBlock, undoEditorState } from './block-commands'
import { createEditorHost } from './editor-host'
import { pastePlainText } from './paste-plain-text'
import { scrollSelectionIntoView } from './scroll-selection'
import { contentOf } from './stored-text'
import { findTrackedRange, trackRange } from './tracked-ranges'

const open = (text: string) => createEditorHost(text, []).access.getEditorState()

test('a removed block leaves the caret in the one before, and comes back unless it is gone for good', () => {
  const state = open('one\ntwo\nthree')
  const removed = removeBlock(state, state.doc.child(1))
  // The start of "one", the block before the removed one.
  expect(removed.selection.from).toBe(1)
  expect(contentOf(undoEditorState(removed)!).blocks?.map(({ text }) => text)).toEqual(['one', 'two', 'three'])
  // Kept out of the history, the removal leaves nothing to undo.
  expect(undoEditorState(removeBlock(state, state.doc.child(1), false))).toBeUndefined()

  const only = open('one')
  // The only block is replaced by an empty one, so the document always has a place for the caret.
  expect(contentOf(removeBlock(only, only.doc.child(0))).blocks).toMatchObject([{ text: '', type: 'unstyled' }])
})

test('words under a name are found again while people type on around them', () => {
  // From 5 to 9 is "kiln".
  let state = trackRange(open('The kiln is warm'), 'ai', { from: 5, to: 9 })
  state = state.apply(state.tr.insertText('Today: ', 1))
  state = state.apply(state.tr.insertText('s', 16))
  // Seven letters put in before it move the range from 5–9 to 12–16, and the "s" typed right at
  // its end stays outside.
  expect(findTrackedRange(state, 'ai')).toEqual({ from: 12, to: 16 })
  state = state.apply(state.tr.delete(10, 20))
  // With all its words deleted, the range is kept as an empty one where they stood.
  expect(findTrackedRange(state, 'ai')).toEqual({ from: 10, to: 10 })
  expect(findTrackedRange(trackRange(state, 'ai', undefined), 'ai')).toBeUndefined()
  expect(state.selection).toBeInstanceOf(TextSelection)
})

afterEach(() => {
  vi.useRealTimers()
  document.body.replaceChildren()
})

// Scrolling begins when the caret is 80% of the way down the window.
test.each([
  [0.79, 0],
  [0.8, 1],
])('with the caret at %d of the page, it scrolls %d times', (place, times) => {
  vi.useFakeTimers()
  document.body.append('words')
  window.getSelection()?.setPosition(document.body.firstChild, 1)
  const top = window.innerHeight * place
  // The caret's text stands right in the body, so the body's faked box decides where the caret
  // seems to be.
  document.body.getBoundingClientRect = () => new DOMRect(0, top, 0, 0)
  document.body.scrollIntoView = vi.fn()
  scrollSelectionIntoView()
  // The scrolling waits for a timer, so nothing may have happened yet.
  expect(document.body.scrollIntoView).not.toHaveBeenCalled()
  vi.runAllTimers()
  expect(document.body.scrollIntoView).toHaveBeenCalledTimes(times)
})

test('markup that is pasted into a simple field is only words', () => {
  document.execCommand = vi.fn(() => true)
  // Offers only plain text; any other format comes back empty.
  const clipboardData = { getData: (format: string) => (format === 'text/plain' ? ' <b>Kiln</b> ' : '') }
  // It has to be cancelable, or preventDefault would leave no trace to check.
  const event = Object.assign(new Event('paste', { cancelable: true }), { clipboardData })
  pastePlainText(event as unknown as ClipboardEvent, (text) => text.trim())
  expect(event.defaultPrevented).toBe(true)
  // The given function has trimmed the spaces, while the tags stay as typed letters.
  expect(document.execCommand).toHaveBeenCalledWith('insertText', false, '<b>Kiln</b>')
})
