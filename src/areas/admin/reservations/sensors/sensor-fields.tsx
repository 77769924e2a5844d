import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { FieldPair } from '~/kit/layout/page-parts'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { ReservationPlaceField } from '~/parts/reservations/place-field'
import { t } from '~/platform/texts/texts'
import { moveSensor, placeSensor, type SensorDraft } from './sensor-draft'

interface Props {
  draft: SensorDraft
  onChange(draft: SensorDraft): void
  /** In place of what several sensors don't have in common. */
  placeholder?: string
}

interface PlaceProps extends Props {
  isLocationNeeded?: boolean
}

/** Where it is, and for which place it speaks. */
export function SensorPlaceFields({ draft, onChange, placeholder, isLocationNeeded }: PlaceProps) {
  const { location, place } = draft
  return (
    <>
      <NetworkPickerInput
        label={t('COMMON.LABELS.LOCATION', 'Location')}
        labelRequired={isLocationNeeded}
        placeholder={placeholder}
        allowEmptyValue
        options={{ networkAdminOnly: true }}
        network={location}
        onChange={({ network }) =>
          onChange(moveSensor(draft, network?.id ? { id: network.id, name: network.name } : null))
        }
      />
      <ReservationPlaceField
        label={t('RESERVATIONS.SENSORS.PLACE', 'Place')}
        hint={
          location
            ? t('RESERVATIONS.SENSORS.PLACE_HINT', 'People read there what it measures.')
            : t('RESERVATIONS.SENSORS.LOCATION_FIRST', 'Choose a location first.')
        }
        disabled={!location}
        networkId={location?.id}
        value={place}
        onChange={(chosen) => onChange(placeSensor(draft, chosen))}
      />
    </>
  )
}

/** What is good to know when somebody has to look for it, or buys another. */
export function SensorDetailFields({ draft, onChange, placeholder }: Props) {
  const { description, manufacturer, model, serialNumber } = draft
  return (
    <>
      <TextArea
        label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
        placeholder={placeholder}
        value={description}
        onChange={(event) => onChange({ ...draft, description: event.target.value })}
      />
      <FieldPair>
        <Input
          label={t('RESERVATIONS.SENSORS.MANUFACTURER', 'Manufacturer')}
          placeholder={placeholder}
          value={manufacturer}
          onChange={(event) => onChange({ ...draft, manufacturer: event.target.value })}
        />
        <Input
          label={t('RESERVATIONS.SENSORS.MODEL', 'Model')}
          placeholder={placeholder}
          value={model}
          onChange={(event) => onChange({ ...draft, model: event.target.value })}
        />
      </FieldPair>
      {placeholder === undefined && (
        <Input
          label={t('RESERVATIONS.SENSORS.SERIAL_NUMBER', 'Serial Number')}
          value={serialNumber}
          onChange={(event) => onChange({ ...draft, serialNumber: event.target.value })}
        />
      )}
    </>
  )
}
