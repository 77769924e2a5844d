/*
 * Puts what React draws into elements that ProseMirror places: each entry of the host's view list
 * becomes a portal into its own element. The first plugin that answers for a block supplies the
 * component, and a block without one is shown by `StoredObject`. The controls handed to the
 * component ask for the editor's state when they are called, so they don't act on the state of the
 * last drawing.
 */
import { NodeSelection } from 'prosemirror-state'
import { memo, useSyncExternalStore } from 'react'
import { createPortal } from 'react-dom'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { findBlock, moveBlock, removeBlock, updateBlockEntityData } from '../block-commands'
import type { EditorHost } from '../editor-host'
import type { BlockControls } from '../editor-plugin'
import { atomicOf } from '../schema'
import type { BlockView } from './block-views'
import { StoredObject } from './stored-object'

/** Draws pictures, tables and the like into the text, each by the plugin that knows it. */
export function AtomicBlocks({ host }: { host: EditorHost }) {
  const views = useSyncExternalStore(host.blockViews.subscribe, host.blockViews.getViews)
  return views.map((view) => createPortal(<AtomicBlock host={host} view={view} />, view.element, String(view.id)))
}

const AtomicBlock = memo(function AtomicBlock({ host, view }: { host: EditorHost; view: BlockView }) {
  const { block, isFocused } = view
  const { component: Component, props } = host.findRenderer(block) ?? {}
  // The order matters: a control or `isFocused` wins over a plugin's prop of the same name.
  const blockProps = { ...props, ...controlBlock(host, view), isFocused }
  return (
    <FailsAlone record={block}>
      {Component ? <Component block={block} blockProps={blockProps} /> : <StoredObject block={block} />}
    </FailsAlone>
  )
})

function controlBlock({ access }: EditorHost, { block }: BlockView): Omit<BlockControls, 'isFocused'> {
  // Looked up at each call, since edits above the block shift its position.
  const find = () => findBlock(access.getEditorState(), block)
  return {
    setFocusToBlock() {
      const found = find()
      const state = access.getEditorState()
      if (found) access.setEditorState(state.apply(state.tr.setSelection(NodeSelection.create(state.doc, found.pos))))
      access.getEditorRef()?.focus()
    },
    getEntityData: () => atomicOf(find()?.node ?? block).entity.data ?? {},
    setEntityData: (entityData, allowUndo = true) => updateBlockEntityData({ block, entityData, allowUndo, ...access }),
    removeBlock() {
      access.setEditorState(removeBlock(access.getEditorState(), block))
      access.getEditorRef()?.focus()
    },
    moveBlock: (by) => access.setEditorState(moveBlock(access.getEditorState(), block, by)),
    canMoveBlock(by) {
      const { index = -1 } = find() ?? {}
      // `maybeChild` answers null beyond either end, so the first block can't move by -1 nor the
      // last by 1. A block that is gone has index -1 and can't move at all.
      return index >= 0 && access.getEditorState().doc.maybeChild(index + by) !== null
    },
  }
}
