import { AlignHorizontalJustifyCenter, AlignVerticalJustifyCenter } from 'lucide-react'
import type { PlanShape } from '~/data/maps/map-item'
import { getSubTypesList, listPlaceTypes, type PlaceType } from '~/data/maps/place-kinds'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Select } from '~/kit/fields/select'
import { alignShapesHorizontalGeoJson, alignShapesVerticalGeoJson } from '~/kit/floor-plan/editing/plan-geometry'
import { FoldingSection } from '~/kit/layout/folding-section'
import { wideStack } from '~/kit/styles/arranging.css'
import { findShared } from '~/platform/lists'
import { t } from '~/platform/texts/texts'
import { DisplayFields } from '../display-properties'
import * as styles from '../panels.css'
import type { EditedPoi, EditedZone } from '../store/edited-floor'
import { changeSubType, isBookedHere } from './place-changes'
import { readSharedZone } from './shared-zone'
import { ZoneFields } from './zone-fields'

interface Props {
  /** In the order in which they were chosen. */
  places: readonly EditedPoi[]
  zones: readonly EditedZone[]
  /** Each place gets what the function answers for it: only what somebody has touched. */
  onChange(change: (place: EditedPoi) => Partial<EditedPoi>): void
  onMove(shapes: ReadonlyMap<string, PlanShape>): void
}

/** Several places at once. A field in which they differ stays empty, and as it is until somebody chooses. */
export function MapPoiEditorBatch({ places, zones, onChange, onMove }: Props) {
  const types = listPlaceTypes().filter(({ value }) => value !== 'POI' || !places.some(isBookedHere))
  const type = findShared(places, (place) => place.type)
  const subTypes = getSubTypesList(type ?? '')
  const align = (arrange: (shapes: PlanShape[]) => void) => {
    const drawn = places.flatMap(({ id, geoJSON }) => (geoJSON ? [{ id, geoJSON }] : []))
    const shapes = drawn.map(({ geoJSON }) => geoJSON)
    arrange(shapes)
    onMove(new Map(drawn.flatMap(({ id }, index) => (shapes[index] ? [[id, shapes[index]] as const] : []))))
  }
  return (
    <div className={wideStack}>
      <div className={styles.two}>
        <Select
          label={t('COMMON.LABELS.TYPE', 'Type')}
          placeholder={t('MAPS.EDITOR.DIFFERENT', 'Different')}
          options={types}
          value={types.find(({ value }) => value === type)?.value ?? null}
          onChange={(chosen: PlaceType) => {
            const [first] = getSubTypesList(chosen)
            onChange((place) => ({
              type: chosen,
              ...(chosen === 'POI' && { facilities: [] }),
              ...changeSubType(place, first?.value ?? ''),
            }))
          }}
        />
        {type && (
          <Select
            label={t('MAPS.EDITOR.KIND', 'Subtype')}
            placeholder={t('MAPS.EDITOR.DIFFERENT', 'Different')}
            options={subTypes}
            value={findShared(places, ({ subType }) => subType) ?? null}
            onChange={(subType) => onChange((place) => changeSubType(place, subType))}
          />
        )}
      </div>
      <FieldFrame label={t('MAPS.EDITOR.LINE_UP', 'Line up in a')} isGroup>
        {(names) => (
          <div {...names} role="group" className={styles.two}>
            <Button
              category="blind"
              icon={AlignVerticalJustifyCenter}
              onClick={() => align(alignShapesHorizontalGeoJson)}
            >
              {t('MAPS.EDITOR.ROW', 'Row')}
            </Button>
            <Button
              category="blind"
              icon={AlignHorizontalJustifyCenter}
              onClick={() => align(alignShapesVerticalGeoJson)}
            >
              {t('MAPS.EDITOR.COLUMN', 'Column')}
            </Button>
          </div>
        )}
      </FieldFrame>
      <FoldingSection title={t('MAPS.EDITOR.ZONE', 'Zone')}>
        <ZoneFields {...readSharedZone(places)} zones={zones} onChange={(changes) => onChange(() => changes)} />
      </FoldingSection>
      <FoldingSection title={t('MAPS.EDITOR.DISPLAY', 'On the plan')}>
        <div className={wideStack}>
          <DisplayFields
            styles={places.map(({ style }) => style)}
            onChange={(changeStyle) => onChange(({ style }) => ({ style: changeStyle(style) }))}
          />
        </div>
      </FoldingSection>
    </div>
  )
}
