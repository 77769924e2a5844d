import { observer } from 'mobx-react-lite'
import { useEffect, useLayoutEffect, useState } from 'react'
import type { IconShape } from '~/kit/icons/icon'
import type { MenuItems } from '~/kit/overlays/menu-entries'
import { RowMenu } from '../rows/row-menu'
import type { RecordId } from '../store/list-record'
import type { TreeDrag } from './tree-drag'
import { TreeRows } from './tree-rows'
import { type Branches, type TreeNode, createTreeStore } from './tree-store'

export interface TreeProps<Node extends TreeNode> extends Branches<Node> {
  /** The chosen node. The tree opens the way to it and brings it into sight. */
  selectedId?: RecordId | null
  onSelect: (node: Node) => void
  iconOf?: (node: Node, isOpen: boolean) => IconShape
  /** A line below the name. */
  hintOf?: (node: Node) => string | undefined
  /** What can be done with a node: its button opens it, and so does a right click. */
  menuOf?: (node: Node) => MenuItems | null | undefined
  onMenuAction?: (node: Node, value: string) => void
  /** Whether a node is ticked. Undefined for one that can't be. */
  isTicked?: (node: Node) => boolean | undefined
  onTick?: (node: Node, isTicked: boolean) => void
  /** After the two clicks that choose it. */
  onDoubleClick?: (node: Node) => void
  /** Nodes that a mouse can carry into others. */
  drag?: TreeDrag<Node>
  /** Attributes by which others find a node's row in the page. */
  marksOf?: (node: Node) => Readonly<Record<string, string | undefined>>
  'aria-label': string
}

/**
 * Records below each other, of which people choose one. Only the rows in sight are drawn, and it scrolls with whatever
 * scrolls around it.
 *
 *     <Tree
 *       aria-label={t(…)}
 *       nodes={groups}
 *       childrenOf={(group) => group.deviceGroups}
 *       selectedId={chosen.id}
 *       onSelect={choose}
 *     />
 */
export const Tree: typeof WholeTree = observer<typeof WholeTree>(WholeTree)

function WholeTree<Node extends TreeNode>(options: TreeProps<Node>) {
  const { selectedId, menuOf, onMenuAction } = options
  const [store] = useState(createTreeStore<Node>)
  const rows = store.listRows(options)

  // Before people see it: the choice is in sight from the first moment.
  useLayoutEffect(() => store.showChoice(selectedId, options))
  useLayoutEffect(() => store.showNaming(options))
  useEffect(() => {
    for (const { node, isOpen, isUnread } of rows) if (isOpen && isUnread) void store.read(node, options)
  })

  if (rows.length === 0) return null
  return (
    <>
      <TreeRows options={options} store={store} rows={rows} />
      {menuOf && <RowMenu store={store} entriesOf={menuOf} onAction={(node, value) => onMenuAction?.(node, value)} />}
    </>
  )
}
