import { useState } from 'react'
import { getSubTypesList, listPlaceTypes, type PlaceType } from '~/data/maps/place-kinds'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { FoldingSection } from '~/kit/layout/folding-section'
import { wideStack } from '~/kit/styles/arranging.css'
import { ReservationFacilitiesTagsInput } from '~/parts/reservations/reservation-facilities-tags-input'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { isMultiLayerPlanEnabled } from '~/parts/floor-plan/viewer-floor'
import { t } from '~/platform/texts/texts'
import { NameField } from '../name-field'
import * as styles from '../panels.css'
import type { EditedPoi, EditedZone } from '../store/edited-floor'
import { BookingWayFields } from './booking-way-fields'
import * as changes from './place-changes'
import { VerticalNavigationField } from './vertical-navigation-field'
import { ZoneFields } from './zone-fields'

interface Props {
  place: EditedPoi
  zones: readonly EditedZone[]
  buildingId: string | undefined
  onChange(changes: Partial<EditedPoi>): void
  /** For a place that was just drawn: it starts with its name. */
  onNamed?(isLast: boolean): void
}

/** All that people settle about one place, but where it lies and how it looks. */
export function MapPoiEditor({ place, zones, buildingId, onChange, onNamed }: Props) {
  // From then on, its kind says whether it can be booked.
  const [isNewlyBookedHere, setIsNewlyBookedHere] = useState(false)
  const { name = '', type = 'Room', subType = '', facilities = [] } = place
  const types = listPlaceTypes()
  const isPoi = type === 'POI'
  const photo = changes.findRoomPhoto(place)
  const way = changes.readBookingWay(place)
  const onTypeChange = (type: PlaceType) => onChange(changes.changeType(place, type, isNewlyBookedHere))
  const onSubTypeChange = (subType: string) => onChange(changes.changeSubType(place, subType))
  const onVerticalNavigationChange = (verticalNavigationId: string | null) => onChange({ verticalNavigationId })
  const onUploadSuccess = (address: string | null) => onChange(changes.changePhoto(place, address))
  const onDeletePhoto = () => onChange(changes.changePhoto(place, null))
  return (
    <div className={wideStack}>
      <NameField
        name={name}
        onNamed={onNamed}
        error={name.trim() ? undefined : t('MAPS.EDITOR.NAME_MISSING', 'People look for it by its name.')}
        onChange={(name) => onChange({ name })}
      />
      <div className={styles.two}>
        <Select
          label={t('COMMON.LABELS.TYPE', 'Type')}
          options={types}
          value={types.find(({ value }) => value === type)?.value ?? null}
          onChange={onTypeChange}
        />
        {!isPoi && (
          <NumberField
            label={t('MAPS.EDITOR.SEATS', 'Seats')}
            min={0}
            step={1}
            value={changes.readCapacity(place)}
            onChange={(capacity) => onChange({ metadata: changes.withCapacity(place.metadata, capacity) })}
          />
        )}
      </div>
      <Select
        label={t('MAPS.EDITOR.KIND', 'Subtype')}
        options={getSubTypesList(type)}
        value={subType}
        onChange={onSubTypeChange}
      />
      {isMultiLayerPlanEnabled() && changes.leadsToOtherFloors(place) && (
        <VerticalNavigationField
          buildingId={buildingId}
          value={place.verticalNavigationId}
          onChange={onVerticalNavigationChange}
        />
      )}
      {(!isPoi || way !== 'none' || place.isBookable) && (
        <Switch
          label={t('MAPS.EDITOR.CAN_BE_BOOKED', 'Can be booked')}
          hint={t('MAPS.EDITOR.CAN_BE_BOOKED_HINT', 'People find it when they look for a place.')}
          checked={place.isBookable === true}
          onChange={(isBookable) => onChange({ isBookable })}
        />
      )}
      <FoldingSection title={t('MAPS.EDITOR.BOOKINGS', 'Whose calendar')} summary={describeWay(way)}>
        <BookingWayFields
          place={place}
          onChange={onChange}
          onWayChange={(way) => setIsNewlyBookedHere(way === 'reservations')}
        />
      </FoldingSection>
      <FoldingSection title={t('MAPS.EDITOR.ZONE', 'Zone')} summary={place.zoneName}>
        <ZoneFields
          assignment={place.assignment?.zone ?? 'Auto'}
          zoneId={place.zoneId}
          zones={zones}
          onChange={onChange}
        />
      </FoldingSection>
      {!isPoi && (
        <ReservationFacilitiesTagsInput model={facilities} onChange={(chosen) => onChange({ facilities: chosen })} />
      )}
      <ClmImageUploader
        label={t('MAPS.EDITOR.PHOTO', 'Photo')}
        contentUrl={photo?.workspaceUrl}
        contentId={photo?.contentId}
        onSuccess={({ contentUrl }) => onUploadSuccess(contentUrl)}
        onDelete={onDeletePhoto}
      />
    </div>
  )
}

const describeWay = (way: changes.BookingWay) => changes.listBookingWays().find(({ value }) => value === way)?.label
