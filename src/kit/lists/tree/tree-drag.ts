import type { MouseEvent } from 'react'
import { dragItemsService } from '../drag/drag-items'
import type { TreeNode } from './tree-store'

export interface TreeDrag<Node extends TreeNode> {
  canDrag: (node: Node) => boolean
  /** Whether what is carried may lie in the node with this row, or elsewhere in the page. */
  canDrop: (node: Node, target: Element) => boolean
  onDrop: (node: Node, target: Element) => void
}

/** Call it while the button is down. */
export function startTreeDrag<Node extends TreeNode>(
  { button, currentTarget }: MouseEvent<HTMLElement>,
  node: Node,
  { canDrag, canDrop, onDrop }: TreeDrag<Node>,
): void {
  if (button !== 0 || !canDrag(node)) return
  const isValidDropTarget = (target: Element | null) => target !== null && canDrop(node, target)
  dragItemsService.startDrag([{ item: node, element: currentTarget }], { isValidDropTarget }).then(
    ({ target }) => target && onDrop(node, target),
    () => {},
  )
}
