import type { PropertyChange } from '~/data/devices/device-configuration'
import { t } from '~/platform/texts/texts'
import type { PropertyRow } from './property-rows'

/** The columns of the spreadsheet, in their order. */
export const propertyColumns = [
  { key: 'Property', label: 'Property' },
  { key: 'Value', label: 'Value' },
  { key: 'Type', label: 'Type' },
  { key: 'Disabled', label: 'Disabled' },
] as const

export const exportProperties = (rows: readonly PropertyRow[]) =>
  rows
    .filter(({ newItem }) => !newItem)
    .map(({ key, value, type, disabled = false }) => ({ Property: key, Value: value, Type: type, Disabled: disabled }))

/**
 * What a spreadsheet says about properties. Inherited ones are left out, or they would become the display's own. Of a
 * property that stands there twice, the last row counts.
 */
export function readProperties(rows: readonly Record<string, unknown>[]): PropertyChange[] {
  const read = rows
    .filter((row) => write(row.Type).toLowerCase() !== 'inherited')
    .map((row) => ({
      key: write(row.Property),
      value: write(row.Value),
      disabled: write(row.Disabled).toLowerCase() === 'true',
    }))
    .filter(({ key, value }) => key && value)
  return [...new Map(read.map((property) => [property.key.toLowerCase(), property])).values()]
}

/** Spreadsheet programs make numbers and switches of texts. */
const write = (cell: unknown): string =>
  ['string', 'number', 'boolean'].includes(typeof cell) ? String(cell).trim() : ''

export const getExportName = (device: string): string =>
  t('DEVICES.PROPERTIES.FILE_NAME', 'Properties of {{device}}', { device: device.replaceAll(/[\\/:*?"<>|]/g, ' ') })
