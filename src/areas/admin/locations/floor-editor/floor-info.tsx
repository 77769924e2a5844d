import { Download, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { mapApiService } from '~/data/maps/map-api-service'
import { mapService } from '~/data/maps/map-service'
import { Button } from '~/kit/buttons/button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import { bold, soft } from '~/kit/styles/text.css'
import { modalService } from '~/platform/dialogs'
import { router } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'
import type { FloorStore } from './store/floor-store'

/** Facts about the floor itself, whatever is drawn on it. */
export const MapFloorInfo = observer(function MapFloorInfo({ store }: { store: FloorStore }) {
  const { floor } = store
  const { result: building } = useLoaded(async () => (floor ? mapApiService.getBuilding(floor.buildingId) : null))
  const [isExporting, setIsExporting] = useState(false)
  if (!floor) return null
  const facts = [
    { label: t('MAPS.EDITOR.CREATED', 'Created'), value: datetime(floor.createdAt) },
    { label: t('MAPS.EDITOR.MODIFIED', 'Modified'), value: datetime(floor.updatedAt) },
    ...(building ? [{ label: t('MAPS.EDITOR.BUILDING', 'Building'), value: building.name }] : []),
  ]
  const exportFloor = async () => {
    setIsExporting(true)
    await mapService.exportFloor(floor.id)
    setIsExporting(false)
  }
  return (
    <div className={wideStack}>
      <dl className={wideStack}>
        {facts.map(({ label, value }) => (
          <div key={label}>
            <dt className={soft}>{label}</dt>
            <dd className={bold}>
              <bdi>{value}</bdi>
            </dd>
          </div>
        ))}
      </dl>
      <div className={stack}>
        <Button category="blind" icon={Download} loading={isExporting} onClick={() => void exportFloor()}>
          {t('MAPS.EDITOR.EXPORT', 'Export floor')}
        </Button>
        <Button category="blindSubtle" icon={Trash2} isNegative onClick={() => void deleteFloor(store)}>
          {t('MAPS.EDITOR.DELETE', 'Delete floor')}
        </Button>
      </div>
    </div>
  )
})

async function deleteFloor(store: FloorStore): Promise<void> {
  const { name = '' } = store.floor ?? {}
  const isSure = await modalService.confirm({
    title: t('MAPS.EDITOR.CONFIRMATION', 'Confirmation'),
    content: t(
      'MAPS.EDITOR.DELETE_QUESTION',
      'You are about to delete <b>{{name}}</b> with its places. Once deleted it will be removed from your map and cannot be restored, and coming reservations there are canceled. Do you wish to proceed?',
      { name: escapeHtml(name) },
    ),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    isDestructive: true,
  })
  if (!isSure) return
  try {
    await mapService.deleteFloor(store.floorId)
  } catch {
    notificationHelper.showError()
    return
  }
  // Nothing of it is left to save.
  store.cancelClick()
  await router.stateService.go('^')
}
