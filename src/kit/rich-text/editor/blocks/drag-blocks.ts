/*
 * Starts a drag for the block whose element holds the grabbed handle: it selects the block, fills
 * the clipboard data and tells the view what is being dragged.
 */
import { NodeSelection, Plugin } from 'prosemirror-state'
import type { BlockViews } from './block-views'

/** Takes a whole block along when somebody drags it by its handle. */
export const dragBlocks = ({ getViews }: BlockViews): Plugin =>
  new Plugin({
    props: {
      handleDOMEvents: {
        dragstart(view, event) {
          const { target, dataTransfer } = event
          const handle = target instanceof Element && target.closest('[draggable=true]')
          const pos =
            handle &&
            getViews()
              .find(({ element }) => element.contains(handle))
              ?.getPos()
          // Position 0 is a valid one, the first block, so the empty answers are ruled out one by
          // one.
          if (!dataTransfer || pos === undefined || pos === false || pos === null) return false
          const selection = NodeSelection.create(view.state.doc, pos)
          // A drop that moves takes away what is selected, so the block must be selected before
          // `dragging` is set.
          view.dispatch(view.state.tr.setSelection(selection))
          const { dom, text } = view.serializeForClipboard(selection.content())
          dataTransfer.setData('text/html', dom.innerHTML)
          dataTransfer.setData('text/plain', text)
          dataTransfer.effectAllowed = 'copyMove'
          view.dragging = { slice: selection.content(), move: true }
          return true
        },
      },
    },
  })
