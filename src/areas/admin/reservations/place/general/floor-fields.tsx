import { observer } from 'mobx-react-lite'
import { NumberField } from '~/kit/fields/number-field'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { PlaceEditor } from '../place-editor'

/** Which floor it is, and its plan. What lies on the plan is drawn elsewhere. */
export const FloorFields = observer(function FloorFields({ editor }: { editor: PlaceEditor }) {
  const { saved, onMap, changeOnMap } = editor
  const { floorNumber, floorPlanContentId } = saved.sourceObject ?? {}
  const { floorPlanUrl } = onMap
  return (
    <>
      <NumberField
        label={t('MAPS.LABELS.LEVEL', 'Level')}
        hint={t('MAPS.FLOOR.NUMBER_HINT', '0 is the ground floor. Floors stand in this order.')}
        step={1}
        value={onMap.floorNumber ?? floorNumber ?? null}
        onChange={(typed) => changeOnMap({ floorNumber: typed === null || typed === floorNumber ? undefined : typed })}
      />
      <ClmImageUploader
        label={t('RESERVATIONS.PLACE.FLOOR_PLAN', 'Floor plan')}
        hint={
          floorPlanUrl
            ? t(
                'RESERVATIONS.PLACE.FLOOR_PLAN_HINT',
                'If it is larger or smaller than the last one, move rooms and desks in the floor’s editor.',
              )
            : undefined
        }
        contentUrl={floorPlanUrl}
        contentId={floorPlanUrl === undefined ? floorPlanContentId : undefined}
        onStart={() => change(editor, { isUploading: true })}
        onError={() => change(editor, { isUploading: false })}
        onSuccess={({ contentUrl }) => {
          change(editor, { isUploading: false })
          changeOnMap({ floorPlanUrl: contentUrl ?? undefined })
        }}
        onDelete={() => changeOnMap({ floorPlanUrl: floorPlanContentId ? '' : undefined })}
      />
    </>
  )
})
