import type { MouseEvent } from 'react'
import { dragItemsService } from '../drag/drag-items'
import type { TreeNode } from './tree-store'

/** What a mouse can carry out of the tree. Targets are elements, since others than the tree's rows may take it too. */
export interface TreeDrag<Node extends TreeNode> {
  canDrag: (node: Node) => boolean
  canDrop: (node: Node, target: Element) => boolean
  onDrop: (node: Node, target: Element) => void
  /** It was let go where it can't be. */
  onRefuse?: (node: Node, target: Element) => void
}

/** Call it while the button is down. */
export function startTreeDrag<Node extends TreeNode>(
  { button, currentTarget }: MouseEvent<HTMLElement>,
  node: Node,
  { canDrag, canDrop, onDrop, onRefuse }: TreeDrag<Node>,
): void {
  if (button !== 0 || !canDrag(node)) return
  const isValidDropTarget = (target: Element | null) => target !== null && canDrop(node, target)
  dragItemsService.startDrag([{ item: node, element: currentTarget }], { isValidDropTarget }).then(
    ({ target }) => target && onDrop(node, target),
    // A press alone ends without a target, and one that another drag takes over without a record.
    (refused?: { target: Element | null }) => refused?.target && onRefuse?.(node, refused.target),
  )
}

/** Milliseconds over a closed node, after which people want to see what lies in it. */
const longEnough = 700

/** Opens a node while something is carried over it. */
export function openUnderDrag({ currentTarget }: MouseEvent<HTMLElement>, open: () => void): void {
  if (!dragItemsService.isDragging()) return
  const timer = setTimeout(open, longEnough)
  const stop = () => clearTimeout(timer)
  currentTarget.addEventListener('mouseleave', stop, { once: true })
  window.addEventListener('mouseup', stop, { once: true })
}
