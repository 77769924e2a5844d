import { ArrowLeft, ArrowRight, CircleMinus, Plus } from 'lucide-react'
import { useRef } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { Content } from '~/data/library/content'
import { workplaceServices } from '~/data/theme/workplace-services'
import { Button } from '~/kit/buttons/button'
import { EmployeePage } from '~/kit/layout/employee-page'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { kindNameOf } from '~/parts/library/content-kinds'
import { ContentTile } from '~/parts/posts/content-post-card'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Service extends GridRecord {
  id: string
  name: string
  content: Content
  /** Those beside it, which it can pass. */
  before?: string
  after?: string
}

/** What the organisation wants its people to have at hand. Its owners arrange it here. */
export default function BrowseWorkplace() {
  const grid = useRef<GridApi<Service>>(null)
  const isOwner = permissionHelper.isAccountOwner()

  async function save(change: Promise<void>): Promise<void> {
    try {
      await change
      notificationHelper.showSuccess()
    } catch {
      notificationHelper.showError()
    }
    // Also after a failure: somebody else may have changed something.
    await grid.current?.reloadData()
  }
  const run = (action: string, { id, before, after }: Service) => {
    if (action === 'remove') void save(workplaceServices.remove(id))
    const neighbour = action === 'moveleft' ? before : after
    if (action !== 'remove' && neighbour) void save(workplaceServices.movePast(id, neighbour))
  }
  return (
    <EmployeePage
      title={t('EMPLOYEEAPP.WORKPLACE.TITLE', 'Workplace services')}
      lead={t('EMPLOYEEAPP.WORKPLACE.LEAD', 'Good to have at hand.')}
    >
      {isOwner && (
        <div>
          <Button icon={Plus} onClick={() => void add(save)}>
            {t('EMPLOYEEAPP.WORKPLACE.ACTIONS.ADD', 'Add a service')}
          </Button>
        </div>
      )}
      <ItemGrid
        ref={grid}
        aria-label={t('EMPLOYEEAPP.WORKPLACE.TITLE', 'Workplace services')}
        itemTemplate={ServiceCard}
        itemWidth={280}
        retrieveItemsAsync={readServices}
        onContextMenuClick={isOwner ? run : undefined}
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-content.svg"
            title={t('EMPLOYEEAPP.WORKPLACE.EMPTY', 'Nothing here yet')}
            text={t(
              'EMPLOYEEAPP.WORKPLACE.EMPTY_HINT',
              'Menus, forms and plans that everybody needs will appear here.',
            )}
          />
        }
      />
    </EmployeePage>
  )
}

async function readServices() {
  const contents = await workplaceServices.read()
  const items = contents.map((content, index): Service => {
    const [before, after] = [contents[index - 1]?.id, contents[index + 1]?.id]
    return { id: content.id, name: content.name, content, before, after, contextMenu: menuFor(before, after) }
  })
  return { items, totalItems: items.length }
}

function menuFor(before?: string, after?: string): MenuEntry[] {
  return [
    { value: 'remove', icon: CircleMinus, label: t('COMMON.ACTIONS.REMOVE', 'Remove') },
    ...(before
      ? [{ value: 'moveleft', icon: ArrowLeft, label: t('COMMON.ACTIONS.MOVE_FORWARD', 'Move forward') }]
      : []),
    ...(after ? [{ value: 'moveright', icon: ArrowRight, label: t('COMMON.ACTIONS.MOVE_BACK', 'Move back') }] : []),
  ]
}

/** Somebody who changes their mind has nothing to hear. */
async function add(save: (change: Promise<void>) => Promise<void>): Promise<void> {
  const selectedContents: { id: string | number }[] = []
  const title = t('EMPLOYEEAPP.WORKPLACE.ADD_TITLE', 'Add Content to Workplace Services')
  const isChosen = await modalHelper
    .openContentPicker({ selectedContents, title, options: { addFolderDisabled: true } })
    .then(
      () => true,
      () => false,
    )
  if (isChosen) await save(workplaceServices.add(selectedContents.map(({ id }) => String(id))))
}

const ServiceCard = ({ item: { content } }: { item: Service }) => {
  const { id, name, thumbnailUrl } = content
  return (
    <ContentTile
      imageSrc={thumbnailUrl ?? imagePreview(id, 'image-mid')}
      kind="document"
      title={name}
      // No post brings it along, so the viewer shows the content itself.
      to={{ state: 'browse.content', params: { cid: id } }}
      note={kindNameOf(content)}
    />
  )
}
