import { ChevronsUp, Folder } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Tree } from '~/kit/lists/tree/tree'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { t } from '~/platform/texts/texts'
import { findPlace, isWithin, type SitemapNode } from './sitemap-nodes'

interface Props {
  node: SitemapNode
  nodes: readonly SitemapNode[]
  /** Null for the top. */
  onMove(parentId: string | null): void
  onCancel(): void
}

/** Puts an entry of a sitemap into another group, for whoever doesn't drag it there. */
export function MoveDialog({ node, nodes, onMove, onCancel }: Props) {
  const present = findPlace(nodes, node.id)?.parentId ?? top
  const [chosen, setChosen] = useState(present)
  const places = [
    { id: top, name: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.TOP', 'At the top'), children: [] },
    ...listGroups(nodes, node),
  ]
  return (
    <Modal show onClose={onCancel} size="small">
      <ModalHeader subtitle={<bdi>{node.name}</bdi>}>{t('COMMON.ACTIONS.MOVE_TO', 'Move to …')}</ModalHeader>
      <ModalBody isTall>
        <Tree<PlaceNode>
          aria-label={t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.GROUPS', 'Groups')}
          nodes={places}
          childrenOf={({ children }) => (children.length > 0 ? children : undefined)}
          openLevels={Infinity}
          selectedId={chosen}
          iconOf={({ id }) => (id === top ? ChevronsUp : Folder)}
          onSelect={({ id }) => setChosen(id)}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={onCancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={chosen === present} onClick={() => onMove(chosen === top ? null : chosen)}>
          {t('COMMON.ACTIONS.MOVE', 'Move')}
        </Button>
      </ModalFooter>
    </Modal>
  )
}

const top = 'top'

interface PlaceNode {
  id: string
  name: string
  children: PlaceNode[]
}

/** Nothing can lie within itself. */
const listGroups = (nodes: readonly SitemapNode[], moved: SitemapNode): PlaceNode[] =>
  nodes
    .filter((node) => !node.item.referenceId && !isWithin(node, moved))
    .map(({ id, name, children }) => ({ id, name, children: listGroups(children, moved) }))
