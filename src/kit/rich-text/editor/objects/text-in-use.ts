import { NodeSelection } from 'prosemirror-state'
import { type MouseEvent, useState } from 'react'
import { findBlock } from '../block-commands'
import { useEditor } from '../editor-context'
import type { BlockComponentProps } from '../editor-plugin'
import { putCaretBehind } from './insert-object'

/** Where somebody has tapped. */
export interface TappedPoint {
  left: number
  top: number
}

/**
 * In which text of an object somebody writes. While the object itself is selected it is none: Chromium forgets a selected
 * object between two others if it holds an editor.
 */
export function useTextInUse({ block, blockProps: { isFocused } }: BlockComponentProps) {
  const { getEditorState, setEditorState } = useEditor()
  const [used, setUsed] = useState<string>()
  const [wasFocused, setWasFocused] = useState(isFocused)
  if (wasFocused !== isFocused) {
    setWasFocused(isFocused)
    if (isFocused) setUsed(undefined)
  }
  const use = (id: string | undefined) => {
    const state = getEditorState()
    const found = findBlock(state, block)
    if (found && state.selection instanceof NodeSelection && state.selection.from === found.pos) {
      setEditorState(state.apply(putCaretBehind(state.tr, found.pos + found.node.nodeSize)))
    }
    setUsed(id)
  }
  return [used, use] as const
}

/** For the element that shows a text as long as nobody writes in it. */
export const opensOnUse = (open: (point?: TappedPoint) => void) => ({
  // Only the keyboard gives it the focus; a finger opens it where it taps.
  onMouseDown: (event: MouseEvent) => event.preventDefault(),
  onFocus: () => open(),
  onClick: ({ clientX, clientY }: MouseEvent) => open(clientX || clientY ? { left: clientX, top: clientY } : undefined),
})
