import { ArrowLeft, ChevronDown, FolderOpen } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useRef, useState } from 'react'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import type { LibraryTreeStore } from '~/parts/library/tree/library-tree-store'
import { t } from '~/platform/texts/texts'
import * as styles from './place-bar.css'

interface Props {
  store: LibraryTreeStore
  /** The place in the tree, once that is there. */
  node: LibraryTreeNode | undefined
  onGo: (node: LibraryTreeNode) => void
  /** The tree in which people choose where to go. */
  renderTree: (onGo: (node: LibraryTreeNode) => void) => ReactNode
}

/** Where people are on a phone: one folder up, or with the name to any other. */
export const PlaceBar = observer(function PlaceBar({ store, node, onGo, renderTree }: Props) {
  const [isOpen, setIsOpen] = useState(false)
  const button = useRef<HTMLElement>(null)
  const above = store.findNode(node?._breadcrumbs.at(-2)?.id)
  const title = t('LIBRARY.LABELS.FOLDERS', 'Folders')
  return (
    <div className={styles.bar}>
      {above && (
        <IconButton
          category="iconNeutral"
          icon={ArrowLeft}
          iconA11yMessage={t('LIBRARY.ACTIONS.GO_UP', 'Up to {{name}}', { name: above.name })}
          onClick={() => onGo(above)}
        />
      )}
      <Pressable
        ref={button}
        className={styles.place}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
      >
        <Icon path={FolderOpen} />
        <bdi className={styles.name}>{node?.name ?? title}</bdi>
        <Icon path={ChevronDown} size={16} />
      </Pressable>
      <FloatingPanel isOpen={isOpen} onClose={() => setIsOpen(false)} triggerRef={button} title={title}>
        {renderTree((next) => {
          setIsOpen(false)
          onGo(next)
        })}
      </FloatingPanel>
    </div>
  )
})
