import { observable, runInAction } from 'mobx'
import type { IconShape } from '~/kit/icons/icon'
import { change } from '~/platform/records'
import type { RecordId } from '../store/list-record'

export interface TreeNode {
  id: RecordId
  name: string
  /** It only holds others: a press opens and closes it. */
  isHeading?: boolean
  /** People see it but can't choose it. */
  disabled?: boolean
  /** Tells them why. */
  disabledTooltip?: string
}

/** How the nodes hang together. */
export interface Branches<Node extends TreeNode> {
  /** Those at the top. */
  nodes: readonly Node[]
  /** What lies below a node. Nothing while nobody has read it. */
  childrenOf: (node: Node) => readonly Node[] | undefined
  /** Reads what lies below a node when it is opened, and puts it where `childrenOf` finds it. */
  readChildren?: (node: Node) => PromiseLike<unknown>
  /** So many levels are open at first: 1 opens the top nodes, `Infinity` all. What is still to be read stays closed. */
  openLevels?: number
  /** What lies below the chosen node is shown with it. */
  opensChoice?: boolean
  /** A row to type a name in. */
  naming?: Naming
}

/** A name that people type right in the tree. */
export interface Naming {
  /** The node that gets the name, or the one in which a new node will lie. */
  id: RecordId
  isNew: boolean
  icon?: IconShape
  label: string
  /** The present one. */
  name?: string
  maxLength?: number
  /** Gets a name without blanks around it, and never an empty one. The row stays while this rejects, and says why. */
  onSubmit: (name: string) => PromiseLike<unknown>
  /** It is saved, or people have changed their mind. */
  onEnd: () => void
}

/** A line of the tree: a node, or the news that what lies below it didn't load. */
export interface TreeRow<Node extends TreeNode> {
  /** Says the way from the top, since a node may stand in two places. */
  key: string
  node: Node
  /** 0 at the top. */
  depth: number
  /** Among those with the same parent, from 1. */
  place: number
  siblingCount: number
  /** Missing for a node with nothing below. */
  isOpen?: boolean
  /** What lies below is still to be read. */
  isUnread?: boolean
  hasFailed?: boolean
  /** A name is typed here. With a new node, the row's own node is the one around it. */
  naming?: Naming
}

export type TreeStore<Node extends TreeNode> = ReturnType<typeof createTreeStore<Node>>

/** What is open in a tree, and where people are in it. */
export function createTreeStore<Node extends TreeNode>() {
  const list = observable(
    {
      /** The row that Tab leads to. */
      current: undefined as string | undefined,
      /** The row that is to be brought into sight. */
      wanted: undefined as string | undefined,
      menu: undefined as { item: Node; trigger: Element } | undefined,
    },
    undefined,
    { deep: false },
  )
  /** What people have opened and closed, against how it was at first. */
  const toggled = observable.map<RecordId, boolean>()
  const reading = observable.set<RecordId>()
  const failed = observable.set<RecordId>()
  let shown: { id: RecordId; nodes: readonly Node[]; key: string } | undefined
  let shownNaming: string | undefined

  const isOpenAt = ({ id }: Node, depth: number, isUnread: boolean, { openLevels = 1 }: Branches<Node>) =>
    toggled.get(id) ?? (!isUnread && depth < openLevels)

  const openWay = (way: Node[], opensEnd: boolean): void =>
    runInAction(() => {
      for (const node of opensEnd ? way : way.slice(0, -1)) toggled.set(node.id, true)
      change(list, { current: keyOf(way), wanted: keyOf(way) })
    })

  return {
    list,
    isReading: ({ id }: Node) => reading.has(id),

    /** The rows of all that is open, from top to bottom. */
    listRows(branches: Branches<Node>): TreeRow<Node>[] {
      const rows: TreeRow<Node>[] = []
      const { naming } = branches
      const add = (nodes: readonly Node[], depth: number, above: string) => {
        nodes.forEach((node, index) => {
          const key = `${above}/${node.id}`
          const below = branches.childrenOf(node)
          const isUnread = below === undefined && branches.readChildren !== undefined
          const isNamed = naming?.id === node.id
          const isGrowing = isNamed && naming.isNew
          const canOpen = isUnread || isGrowing || Boolean(below?.length)
          const isOpen = canOpen ? isGrowing || isOpenAt(node, depth, isUnread, branches) : undefined
          const row = { key, node, depth, place: index + 1, siblingCount: nodes.length, isOpen, isUnread }
          rows.push({ ...row, ...(isNamed && !isGrowing && { naming }) })
          if (!isOpen) return
          if (isGrowing) rows.push({ key: `${key}/+`, node, depth: depth + 1, place: 1, siblingCount: 1, naming })
          if (below) add(below, depth + 1, key)
          else if (failed.has(node.id))
            rows.push({ key: `${key}/`, node, depth: depth + 1, place: 1, siblingCount: 1, hasFailed: true })
        })
      }
      add(branches.nodes, 0, '')
      return rows
    },

    toggle: ({ id }: Node, isOpen: boolean) =>
      runInAction(() => {
        toggled.set(id, isOpen)
        // Whoever opens it again wants to see whether it loads now.
        if (!isOpen) failed.delete(id)
      }),

    /**
     * Opens the way to the chosen node, as soon as it is in the tree. From then on people may close it, until something
     * else is chosen or it comes to lie elsewhere.
     */
    showChoice(id: RecordId | null | undefined, branches: Branches<Node>): void {
      const { nodes, childrenOf, opensChoice = false } = branches
      if (id === undefined || id === null || (shown?.id === id && shown.nodes === nodes)) return
      const way = findWay(id, nodes, childrenOf)
      if (!way) return
      const key = keyOf(way)
      const isWhereItWas = shown?.id === id && shown.key === key
      shown = { id, nodes, key }
      if (!isWhereItWas) openWay(way, opensChoice)
    },
    /** Opens the way to where a name is typed, once. A new node is then in sight when it comes. */
    showNaming(branches: Branches<Node>): void {
      const { naming } = branches
      const place = naming && `${naming.id} ${naming.isNew}`
      if (place === shownNaming) return
      shownNaming = place
      if (!naming) return
      const way = findWay(naming.id, branches.nodes, branches.childrenOf)
      if (way) openWay(way, naming.isNew)
    },

    /** Reads what lies below an open node, once at a time. */
    async read(node: Node, { childrenOf, readChildren }: Branches<Node>): Promise<void> {
      const { id } = node
      if (!readChildren || reading.has(id) || failed.has(id)) return
      runInAction(() => void reading.add(id))
      const hasCome = await readChildren(node).then(
        () => childrenOf(node) !== undefined,
        () => false,
      )
      runInAction(() => {
        reading.delete(id)
        if (!hasCome) failed.add(id)
      })
    },
    tryAgain: ({ id }: Node) => runInAction(() => void failed.delete(id)),

    goTo: (key: string) => change(list, { current: key }),
    hasShown: () => change(list, { wanted: undefined }),

    openMenu: (item: Node, trigger: Element) => change(list, { menu: { item, trigger } }),
    closeMenu: () => change(list, { menu: undefined }),
  }
}

/** Of the row where a way ends. */
const keyOf = (way: readonly TreeNode[]) => way.map(({ id }) => `/${id}`).join('')

/** From the top down to the node itself. */
function findWay<Node extends TreeNode>(
  id: RecordId,
  nodes: readonly Node[],
  childrenOf: Branches<Node>['childrenOf'],
): Node[] | undefined {
  for (const node of nodes) {
    if (node.id === id) return [node]
    const way = findWay(id, childrenOf(node) ?? [], childrenOf)
    if (way) return [node, ...way]
  }
  return undefined
}
