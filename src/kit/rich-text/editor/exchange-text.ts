import type { EditorState } from 'prosemirror-state'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { applyChange } from './block-commands'
import { loadContent } from './load-content'

/**
 * Makes a text what somebody else has made of it. Only what differs is changed, so the caret stays where people write, and
 * their own undo still knows what stood there.
 */
export function exchangeText(state: EditorState, content: RichTextContent | undefined): EditorState {
  const before = state.doc.content
  const after = loadContent(content).content
  const start = before.findDiffStart(after)
  const ends = before.findDiffEnd(after)
  if (start === null || !ends) return state
  // Where something is said twice, both may be found in the same place.
  const overlap = Math.max(0, start - Math.min(ends.a, ends.b))
  return applyChange(state, (change) => {
    const lines = state.doc.type.create(null, after)
    change.replace(start, ends.a + overlap, lines.slice(start, ends.b + overlap))
  })
}
