import { observer } from 'mobx-react-lite'
import { useMemo, useState } from 'react'
import { OvuiFloorplanEditorV2 } from '~/kit/floor-plan/floor-plan'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readDefaultView, readPlanOptions } from './default-view'
import { pickItem } from './picked-item'
import { type ViewerFloor, planOf } from './viewer-floor'
import type { ViewerStore } from './viewer-store'

interface Props {
  viewer: ViewerStore
  floor: ViewerFloor
}

/** The plan itself. Each floor and layer begins with a view of its own. */
export const PlanCanvas = observer(function PlanCanvas({ viewer, floor }: Props) {
  const [attempt, setAttempt] = useState(0)
  const { metadata, floorPlanUrl } = planOf(floor)
  const { isStill } = viewer.getHost().options
  const options = useMemo(() => ({ ...readPlanOptions(metadata), isStill }), [metadata, isStill])
  const defaultView = useMemo(() => readDefaultView(metadata), [metadata])
  const sayThatPictureFailed = () =>
    change(viewer.state, {
      pictureTrouble: {
        message: t('EMPLOYEEAPP.RESERVATIONS.MAP.PICTURE_FAILED', 'The picture of this floor didn’t load.'),
        tryAgain() {
          change(viewer.state, { pictureTrouble: undefined })
          setAttempt(attempt + 1)
        },
      },
    })
  return (
    <OvuiFloorplanEditorV2
      key={`${floor.id} ${floor.currentLayer?.id} ${attempt}`}
      aria-label={t('EMPLOYEEAPP.RESERVATIONS.MAP.PLAN_OF', 'Plan: {{floor}}', { floor: floor.name })}
      url={floorPlanUrl}
      options={options}
      items={viewer.fpeItems.get()}
      defaultView={defaultView}
      onApiReady={viewer.setFpeApi}
      onFloorPlanFailed={sayThatPictureFailed}
      onZoomChange={viewer.updateZoneRendering}
      onItemClick={(item) => pickItem(viewer, item)}
    />
  )
})
