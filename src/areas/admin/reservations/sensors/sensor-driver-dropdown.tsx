import { useState } from 'react'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import { type DriverItem, reservationIotHelper } from '~/data/sensors/reservation-iot-helper'
import type { SensorDriver } from '~/data/sensors/sensor'
import { ComboBox } from '~/kit/fields/combo-box'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { words } from '~/kit/fields/list-entry.css'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'
import { cutOff } from '~/kit/styles/text.css'
import { row } from '~/kit/styles/arranging.css'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { DriverPicture } from './driver-picture'

interface Props extends FieldTexts {
  /** Chosen at first. */
  defaultDriver?: SensorDriver
  onChange(driver: SensorDriver): void
  disabled?: boolean
  placeholder?: string
  /** Only those by which sensors can report now. */
  installedOnly?: boolean
}

/** By which driver the server understands a sensor. */
export function SensorDriverDropdown({
  defaultDriver,
  onChange,
  installedOnly = false,
  placeholder = t('RESERVATIONS.SENSORS.SELECT_DRIVER', 'Select Driver'),
  ...field
}: Props) {
  const [chosen, setChosen] = useState(() =>
    defaultDriver ? toRow(reservationIotHelper.mapDriverToDropdownItems(defaultDriver)) : null,
  )
  return (
    <ComboBox<DriverRow>
      {...field}
      placeholder={placeholder}
      value={chosen}
      onChange={(item) => {
        if (!item || !('driver' in item)) return
        setChosen(item)
        onChange(item.driver)
      }}
      retrieveItemsAsync={(keywords, range) => findDrivers(keywords, range, installedOnly)}
      renderItem={({ name, driver }, typed) => (
        <span className={row}>
          <DriverPicture driver={driver} size={32} />
          <span className={words}>
            <bdi className={cutOff}>
              <MatchedText text={name} typed={typed} />
            </bdi>
          </span>
        </span>
      )}
    />
  )
}

interface DriverRow extends SuggestionRow {
  name: string
  driver: SensorDriver
}

const toRow = ({ value: driver, label: name }: DriverItem): DriverRow => ({ id: driver.id, name, driver })

const findDrivers = (keywords: string, { start, limit }: RowRange, installedOnly: boolean) => {
  const filters = { ...(installedOnly && { status: 'Installed' }) }
  return reservationIotApiService.sensors
    .getIotSensorDrivers(criteriaHelper.createCriteria({ start, limit, keywords, sortBy: 'name', filters }))
    .map(({ items = [], size }) => ({
      items: reservationIotHelper.mapDriversToDropdownItems(items).map(toRow),
      size,
    }))
}
