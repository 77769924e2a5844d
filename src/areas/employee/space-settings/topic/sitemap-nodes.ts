import type { CollectionItem } from '~/data/feeds/topic-collection'

/** An entry of a sitemap, as the tree shows it. */
export interface SitemapNode {
  id: string
  name: string
  item: CollectionItem
  children: SitemapNode[]
}

export const toNodes = (items: readonly CollectionItem[]): SitemapNode[] =>
  items.map((item) => ({
    id: item.id ?? item.referenceId ?? item.name,
    name: item.name,
    item,
    children: toNodes(item.children),
  }))

interface Place {
  node: SitemapNode
  parentId: string | null
  siblings: readonly SitemapNode[]
  index: number
}

export function findPlace(
  nodes: readonly SitemapNode[],
  id: string,
  parentId: string | null = null,
): Place | undefined {
  const index = nodes.findIndex((node) => node.id === id)
  const node = nodes[index]
  if (node) return { node, parentId, siblings: nodes, index }
  for (const one of nodes) {
    const found = findPlace(one.children, id, one.id)
    if (found) return found
  }
  return undefined
}

/** Whether it is the other one, or lies somewhere below it. */
export const isWithin = (node: SitemapNode, other: SitemapNode): boolean => findPlace([other], node.id) !== undefined
