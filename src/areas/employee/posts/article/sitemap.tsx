import { FileText, Folder, FolderOpen } from 'lucide-react'
import type { CollectionEntry } from '~/data/feeds/topic-collection'
import type { FeedPost } from '~/data/posts/post'
import type { FeedContext } from '~/data/posts/post-links'
import { Tree } from '~/kit/lists/tree/tree'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { usePagePost } from '~/parts/posts/cache/post-queries'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface PageNode {
  id: string
  name: string
  disabled?: boolean
  /** Those without one only group others. */
  pageId?: string
  children: PageNode[]
}

/** The pages of the topic that a page belongs to. Nothing where it is the only one. */
export function useSitemap({ id, postType }: FeedPost, feedContext: FeedContext | undefined) {
  const isPage = postType === FeedEnums.PostType.Page
  const { data } = usePagePost(isPage ? id : '', { feedContext, includeSitemap: true })
  const topic = data?.feeds.find(({ sitemap }) => sitemap)
  const nodes = topic?.sitemap?.items.map(toNode) ?? []
  const hasOthers = nodes.length > 1 || nodes.some(({ children }) => children.length > 0)
  return topic && hasOthers ? { name: topic.name, nodes } : undefined
}

const toNode = ({ name, children = [], isDisabled, item }: CollectionEntry): PageNode => ({
  id: item.id ?? item.referenceId ?? name,
  name,
  disabled: isDisabled || item.isInactive,
  pageId: item.referenceId,
  children: children.map(toNode),
})

interface Props {
  name: string
  nodes: PageNode[]
  /** The page on show. */
  pageId: string
  isOpen: boolean
  onClose(): void
}

export function Sitemap({ name, nodes, pageId, isOpen, onClose }: Props) {
  const open = async (node: PageNode) => {
    if (!node.pageId) return
    onClose()
    await modalService.dismissAll()
    await routerService.navigate('browse.page', { id: node.pageId })
  }
  return (
    <Modal show={isOpen} onClose={onClose} size="small">
      <ModalHeader>
        <bdi>{name}</bdi>
      </ModalHeader>
      <ModalBody>
        <Tree
          aria-label={t('EMPLOYEEAPP.POSTS.SITEMAP.PAGES', 'Pages')}
          nodes={nodes}
          childrenOf={(node) => (node.children.length > 0 ? node.children : undefined)}
          openLevels={Infinity}
          selectedId={findNode(nodes, pageId)?.id}
          iconOf={(node, isExpanded) => (node.pageId ? FileText : isExpanded ? FolderOpen : Folder)}
          onSelect={(node) => void open(node)}
        />
      </ModalBody>
    </Modal>
  )
}

function findNode(nodes: PageNode[], pageId: string): PageNode | undefined {
  for (const node of nodes) {
    const found = node.pageId === pageId ? node : findNode(node.children, pageId)
    if (found) return found
  }
  return undefined
}
