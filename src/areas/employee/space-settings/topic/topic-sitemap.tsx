import {
  ArrowDown,
  ArrowUp,
  Eye,
  EyeOff,
  FileText,
  Folder,
  FolderInput,
  FolderOpen,
  FolderPlus,
  Pencil,
  Plus,
  Trash2,
} from 'lucide-react'
import { useState } from 'react'
import type { CollectionItem } from '~/data/feeds/topic-collection'
import { Button } from '~/kit/buttons/button'
import { PageSection } from '~/kit/layout/page-parts'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Tree } from '~/kit/lists/tree/tree'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { useTopicCollection } from '~/parts/feeds/topic-queries'
import { LoadFailure } from '~/parts/screens/load-failure'
import { PostEnums } from '~/platform/enums/post-enums'
import { t } from '~/platform/texts/texts'
import { MoveDialog } from './move-dialog'
import { findPlace, isWithin, type SitemapNode, toNodes } from './sitemap-nodes'
import { createSitemapActions } from './sitemap-actions'
import type { TopicTabProps } from './topic-tabs'

const { Draft, Scheduled, Expired } = PostEnums.Status

/** The pages of a topic, in their groups and in their order. Each change is saved at once. */
export default function TopicSitemap({ topic }: TopicTabProps) {
  const { data: items, error, refetch } = useTopicCollection(topic.id)
  const [selectedId, setSelectedId] = useState<string>()
  const [moved, setMoved] = useState<SitemapNode>()
  if (!items) {
    return error ? (
      <LoadFailure
        text={t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.NOT_LOADED', 'The pages of this topic didn’t load.')}
        onTryAgain={() => void refetch()}
      />
    ) : (
      <TreeSkeleton />
    )
  }
  const nodes = toNodes(items)
  const actions = createSitemapActions(topic.id, nodes)
  const act = (node: SitemapNode, action: string) => {
    if (action === 'move') setMoved(node)
    else void actions.run(node, action)
  }
  return (
    <PageSection>
      <div className={wrappingRow}>
        <Button icon={Plus} onClick={() => void actions.addPages()}>
          {t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.ADD_PAGES', 'Add pages')}
        </Button>
        <Button category="blind" icon={FolderPlus} onClick={() => void actions.addGroup()}>
          {t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.NEW_GROUP', 'New group')}
        </Button>
      </div>
      {nodes.length === 0 && (
        <EmptyState
          title={t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.NONE', 'No pages yet')}
          text={t(
            'EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.NONE_TEXT',
            'Add some, and arrange them as people would look for them.',
          )}
        />
      )}
      <Tree<SitemapNode>
        aria-label={t('EMPLOYEEAPP.POSTS.SITEMAP.PAGES', 'Pages')}
        nodes={nodes}
        childrenOf={({ children }) => (children.length > 0 ? children : undefined)}
        openLevels={Infinity}
        selectedId={selectedId}
        onSelect={({ id }) => setSelectedId(id)}
        iconOf={(node, isOpen) => (node.item.referenceId ? FileText : isOpen ? FolderOpen : Folder)}
        hintOf={({ item }) => describeAbsence(item)}
        menuOf={(node) => menuOf(node, nodes)}
        onMenuAction={act}
        marksOf={({ id }) => ({ 'data-entry': id })}
        drag={{
          canDrag: () => true,
          canDrop: (node, target) => {
            const onto = findDropped(target, nodes)
            return onto !== undefined && !isWithin(onto, node)
          },
          onDrop: (node, target) => {
            const onto = findDropped(target, nodes)
            if (onto) void actions.drop(node, onto)
          },
        }}
      />
      {moved && (
        <MoveDialog
          node={moved}
          nodes={nodes}
          onMove={(parentId) => {
            setMoved(undefined)
            void actions.moveTo(moved, parentId)
          }}
          onCancel={() => setMoved(undefined)}
        />
      )}
    </PageSection>
  )
}

/** Why readers don't find it there. */
function describeAbsence({ isDisabled, isInactive, status }: CollectionItem): string | undefined {
  const hidden = t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.HIDDEN', 'Hidden')
  if (isDisabled) return hidden
  if (!isInactive) return undefined
  if (status === Draft) return t('EMPLOYEEAPP.PAGES.STATES.DRAFT', 'Draft')
  if (status === Scheduled) return t('EMPLOYEEAPP.PAGES.STATES.SCHEDULED', 'Scheduled')
  return status === Expired ? t('EMPLOYEEAPP.PAGES.STATES.EXPIRED', 'Expired') : hidden
}

const findDropped = (target: Element, nodes: readonly SitemapNode[]): SitemapNode | undefined =>
  findPlace(nodes, target.closest('[data-entry]')?.getAttribute('data-entry') ?? '')?.node

function menuOf({ id, item }: SitemapNode, nodes: readonly SitemapNode[]): MenuGroup[] {
  const isPage = item.referenceId !== undefined
  const { index = 0, siblings = [] } = findPlace(nodes, id) ?? {}
  return [
    {
      items: [
        ...(isPage ? [] : [{ value: 'rename', label: t('COMMON.ACTIONS.RENAME', 'Rename'), icon: Pencil }]),
        item.isDisabled
          ? { value: 'show', label: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.SHOW', 'Show'), icon: Eye }
          : { value: 'hide', label: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.HIDE', 'Hide'), icon: EyeOff },
      ],
    },
    {
      insertDivider: true,
      items: [
        { value: 'up', label: t('COMMON.ACTIONS.MOVE_UP', 'Move up'), icon: ArrowUp, isDisabled: index === 0 },
        {
          value: 'down',
          label: t('COMMON.ACTIONS.MOVE_DOWN', 'Move down'),
          icon: ArrowDown,
          isDisabled: index === siblings.length - 1,
        },
        { value: 'move', label: t('COMMON.ACTIONS.MOVE_TO', 'Move to …'), icon: FolderInput },
      ],
    },
    {
      insertDivider: true,
      items: [
        isPage
          ? {
              value: 'remove',
              label: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.REMOVE', 'Remove from the topic'),
              icon: Trash2,
              isNegative: true,
            }
          : {
              value: 'delete',
              label: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.DELETE_GROUP', 'Delete the group'),
              hint: t('EMPLOYEEAPP.TOPIC_PAGE.SITEMAP.DELETE_GROUP_HINT', 'Its pages stay.'),
              icon: Trash2,
              isNegative: true,
            },
      ],
    },
  ]
}
