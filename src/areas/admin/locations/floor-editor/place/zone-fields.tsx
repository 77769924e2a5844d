import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { wideStack } from '~/kit/styles/arranging.css'
import { emptyGuid, isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import type { EditedPoi, EditedZone } from '../store/edited-floor'

interface Props {
  /** Null for several places that differ. */
  assignment: 'Auto' | 'Manual' | null
  zoneId: string | null | undefined
  zones: readonly EditedZone[]
  onChange(changes: Partial<EditedPoi>): void
}

/** Which zone a place belongs to: the one that it lies in, or one that people choose. */
export function ZoneFields({ assignment, zoneId, zones, onChange }: Props) {
  const onZoneAssignmentAuto = () => onChange({ assignment: { zone: 'Auto' } })
  const onZoneAssignmentManual = () => onChange({ assignment: { zone: 'Manual' } })
  const onManualZoneAssignmentChange = (chosen: string) =>
    onChange({ assignment: { zone: 'Manual' }, zoneId: isEmpty(chosen) ? null : chosen })
  return (
    <div className={wideStack}>
      <RadioGroup
        aria-label={t('MAPS.EDITOR.ZONE', 'Zone')}
        options={[
          {
            value: 'Auto',
            label: t('MAPS.EDITOR.ZONE_BY_PLACE', 'The one that it lies in'),
            hint: t('MAPS.EDITOR.ZONE_BY_PLACE_HINT', 'It follows when you move either.'),
          },
          { value: 'Manual', label: t('MAPS.EDITOR.ZONE_CHOSEN', 'One that you choose') },
        ]}
        value={assignment}
        onChange={(chosen) => (chosen === 'Auto' ? onZoneAssignmentAuto() : onZoneAssignmentManual())}
      />
      {assignment === 'Manual' && (
        <Select
          aria-label={t('MAPS.EDITOR.ZONE_CHOSEN', 'One that you choose')}
          options={[
            { value: emptyGuid(), label: t('MAPS.EDITOR.NO_ZONE', 'None') },
            ...zones.map(({ id, name }) => ({ value: id, label: name })),
          ]}
          value={zones.some(({ id }) => id === zoneId) ? (zoneId ?? null) : emptyGuid()}
          onChange={onManualZoneAssignmentChange}
        />
      )}
    </div>
  )
}
