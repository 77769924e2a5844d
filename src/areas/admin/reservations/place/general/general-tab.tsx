import { Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { FieldPair } from '~/kit/layout/page-parts'
import { HtmlField } from '~/kit/rich-text/html-field'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { ReservationFacilitiesTagsInput } from '~/parts/reservations/reservation-facilities-tags-input'
import { t } from '~/platform/texts/texts'
import { QrCodeSection } from '../../qr-codes/qr-code-section'
import type { PlaceEditor } from '../place-editor'
import { determineType, explainNoCapacity, listPlaceStatuses } from '../place-kind'
import { CalendarSourceFields } from './calendar-source-fields'
import { FloorFields } from './floor-fields'
import { KindFields } from './kind-fields'
import { OfficeHours } from './office-hours-field'
import { PlacePhoto } from './place-photo-field'
import { Position } from './position-fields'
import { Sensitivity } from './sensitivity-field'

interface Props {
  editor: PlaceEditor
  /** Only for places that people may delete. */
  onDelete?: () => void
}

/** What a place is, where it lies, and how it is booked. */
export const ReservationResourceGeneral = observer(function ReservationResourceGeneral({ editor, onDelete }: Props) {
  const { place, isNew, change } = editor
  const kind = determineType(place.type)
  const isWorkspace = kind === 'workspace'
  return (
    <div className={widerStack}>
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired
        value={place.name}
        autoFocus
        error={
          place.name.trim() || isNew ? undefined : t('MAPS.EDITOR.NAME_MISSING', 'People look for it by its name.')
        }
        onChange={({ target }) => change({ name: target.value })}
      />
      {isWorkspace && <KindFields editor={editor} />}
      {kind === 'location' || kind === 'floor' ? <Status editor={editor} /> : <Booked editor={editor} />}
      {isWorkspace && (
        <ReservationFacilitiesTagsInput model={place.facilities} onChange={(facilities) => change({ facilities })} />
      )}
      {isWorkspace && <Position editor={editor} />}
      {kind === 'floor' && <FloorFields editor={editor} />}
      {(kind === 'building' || (isWorkspace && place.floorId)) && <PlacePhoto editor={editor} />}
      <HtmlField
        label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
        value={{ html: place.description ?? '', text: '' }}
        onChange={({ html }) => change({ description: html || undefined })}
      />
      <div className={stack}>
        {isWorkspace && <CalendarSourceFields editor={editor} />}
        <OfficeHours editor={editor} />
        <Sensitivity place={place} onChange={change} />
        {kind !== 'location' && <QrCodeSection place={place} onChange={change} />}
      </div>
      {onDelete && (
        <div>
          <Button category="blindSubtle" size="small" icon={Trash2} onClick={onDelete}>
            {t('RESERVATIONS.PLACE.DELETE', 'Delete this place')}
          </Button>
        </div>
      )}
    </div>
  )
})

/** Whether it can be booked now, and for how many. */
const Booked = observer(function Booked({ editor }: Props) {
  const { place, change } = editor
  const { subType, capacity, isReservable = true } = place
  return (
    <>
      <FieldPair>
        <NumberField
          label={t('RESERVATIONS.PLACE.CAPACITY', 'Capacity')}
          hint={explainNoCapacity(subType)}
          min={0}
          step={1}
          value={capacity ?? null}
          onChange={(typed) => change({ capacity: typed ?? undefined })}
        />
        <Status editor={editor} />
      </FieldPair>
      <Switch
        label={t('MAPS.EDITOR.CAN_BE_BOOKED', 'Can be booked')}
        hint={t('MAPS.EDITOR.CAN_BE_BOOKED_HINT', 'People find it when they look for a place.')}
        checked={isReservable}
        onChange={(isOn) => change({ isReservable: isOn })}
      />
    </>
  )
})

/** A floor that is closed takes all places on it along that go by it. */
const Status = observer(function Status({ editor: { place, change } }: Props) {
  return (
    <Select
      label={t('RESERVATIONS.PLACE.STATUS', 'Status')}
      options={listPlaceStatuses()}
      value={place.status ?? 'Inherit'}
      onChange={(status) => change({ status })}
    />
  )
})
