import { observer } from 'mobx-react-lite'
import { deviceRegistrationUIService } from '~/data/devices/registration/device-registration-ui-service'
import type { RegistrationRow } from '~/data/devices/registration/registration'
import { Button } from '~/kit/buttons/button'
import { SpreadsheetDrop } from '~/kit/fields/spreadsheet-drop'
import { TagInput } from '~/kit/fields/tag-input'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { change } from '~/platform/records'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { FleetForm } from './fleet-form'

/** What is built into displays: a few numbers that somebody types, or a file with many. */
export const SerialNumbers = observer(function SerialNumbers({ state }: Pick<FleetForm, 'state'>) {
  const { serialTags, importSerialNumbers: rows } = state
  if (rows.length > 0) {
    return (
      <div className={wrappingRow} role="status">
        <span>
          {t('DEVICES.SERIAL.ROWS', '{{devices}} in the file. Each goes where the file says.', {
            devices: itemCount(rows.length, 'display'),
          })}
        </span>
        <Button category="blind" size="small" onClick={() => change(state, { importSerialNumbers: [] })}>
          {t('COMMON.ACTIONS.REMOVE', 'Remove')}
        </Button>
      </div>
    )
  }
  return (
    <>
      <TagInput
        label={t('DEVICES.SERIAL.LABEL', 'Serial numbers, MAC addresses or vendor IDs')}
        labelRequired
        placeholder={t('DEVICES.SERIAL.ADD', 'Type or paste some')}
        tags={serialTags}
        onChange={(tags) => change(state, { serialTags: tags })}
        checkTag={async ({ value = '' }) =>
          (await deviceRegistrationUIService.validateSerialNumber({ serialNumber: value })).valid
        }
        invalidText={t('DEVICES.REGISTRATION.OFFLINE', 'Display is offline')}
      />
      <SpreadsheetDrop
        label={t('DEVICES.SERIAL.FILE', 'Or a spreadsheet')}
        hint={t(
          'DEVICES.SERIAL.FILE_HINT',
          'With the columns “SerialNumber”, “Location”, “Channel” and “DeviceGroup”. The last three hold ids.',
        )}
        columns={columns}
        onRead={(sheet) => {
          const found = readRows(sheet)
          if (found.length > 0) change(state, { importSerialNumbers: found })
          else
            notificationHelper.showError(
              t('DEVICES.REGISTRATION.FILE_EMPTY', 'File contains no data. Please check and try again.'),
            )
        }}
      />
    </>
  )
})

const columns = [
  { key: 'serialNumber', label: 'SerialNumber' },
  { key: 'location', label: 'Location' },
  { key: 'channel', label: 'Channel' },
  { key: 'devicegroup', label: 'DeviceGroup' },
]

/** Numbers of nothing but digits come as such. */
const readRows = (sheet: readonly Record<string, unknown>[]): RegistrationRow[] =>
  sheet
    .map(({ serialNumber, location, channel, devicegroup }) => ({
      serialNumber: readCell(serialNumber),
      location: readCell(location),
      channel: readCell(channel),
      devicegroup: readCell(devicegroup),
    }))
    .filter((row) => row.serialNumber !== '')

const readCell = (cell: unknown): string =>
  typeof cell === 'string' || typeof cell === 'number' ? String(cell).trim() : ''
