import type { DeviceProperty, PropertyChange } from '~/data/devices/device-configuration'
import { deviceService } from '~/data/devices/device-service'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import type { TableApi } from '~/kit/lists/table/table-options'
import { askToDelete } from '~/platform/ask-to-delete'
import { change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { chooseDisplays } from '../choose-displays'
import { newPropertyRow, type PropertyAction, type PropertyRow, toPropertyRow } from './property-rows'

type Table = Pick<TableApi<PropertyRow>, 'getItems' | 'reloadData'>

/** The properties of one display: what the table shows, and all that people do with them. Each change is saved at once. */
export function createPropertyList(deviceId: string, isReadOnly: boolean) {
  let table: Table | null = null
  /** What somebody has typed so far of a new one. It stays when the others are read again. */
  let begun = { key: '', value: '' }

  /** Rejects with the text that a cell shows. */
  const save = (properties: PropertyChange[]): Promise<void> =>
    deviceService.upsertDeviceProperties(deviceId, properties).then(
      () => void notificationHelper.showSuccess(),
      (failure: unknown) => Promise.reject(readFailure(failure)),
    )
  const reload = () => void table?.reloadData()

  async function begin(row: PropertyRow, typed: Partial<typeof begun>): Promise<void> {
    const next = { ...begun, ...typed }
    if (next.key.trim() && next.value.trim()) {
      await save([{ key: next.key.trim(), value: next.value }])
      begun = { key: '', value: '' }
      reload()
    } else begun = next
    change(row, begun)
  }

  return {
    /** The `ref` of the table that shows them. */
    follow: (shown: Table | null) => void (table = shown),
    getRows: () => table?.getItems() ?? [],
    reload,

    /** All at once, with a row for a new one at the end, which doesn't count. */
    getItems: ({ sortBy, filters }: ListCriteria) =>
      deviceService.getDeviceProperties(deviceId, { sortBy, filters, maxResults: -1 }).map(({ items }) => ({
        items: [
          ...items.map((property: DeviceProperty) => toPropertyRow(property, isReadOnly)),
          ...(isReadOnly ? [] : [newPropertyRow(begun)]),
        ],
        totalItems: items.length,
      })),

    async onKeyChange(newKey: string, row: PropertyRow): Promise<void> {
      const key = newKey.trim()
      if (!key && !row.newItem) throw t('DEVICES.PROPERTIES.KEY_REQUIRED', 'Error: Property key is required.')
      const others = table?.getItems().filter(({ id }) => id !== row.id) ?? []
      if (key && others.some((other) => other.key.toLowerCase() === key.toLowerCase()))
        throw t('DEVICES.PROPERTIES.KEY_TAKEN', 'Error: duplicate property key.')
      if (row.newItem) return begin(row, { key })
      await save([{ originalKey: row.key, key, value: row.value }])
      change(row, { key, name: key })
      // What it stood in for may apply again.
      if (row.origin) reload()
    },

    async onValueChange(value: string, row: PropertyRow): Promise<void> {
      if (row.newItem) return begin(row, { value })
      if (!value.trim()) throw t('DEVICES.PROPERTIES.VALUE_REQUIRED', 'Error: Property value is required.')
      await save([{ key: row.key, value }])
      change(row, { value })
      // What was inherited is the display's own now.
      reload()
    },

    /** Answers whether the rows have been dealt with. */
    async act(action: PropertyAction, rows: readonly PropertyRow[]): Promise<boolean> {
      const keys = rows.map(({ key }) => key)
      const toChange = (disabled?: boolean) =>
        rows.map((row) => ({ key: row.key, value: row.value, disabled: disabled ?? row.disabled }))
      if (action === 'copy') return copyToOthers(toChange())
      if (action === 'delete' && !(await isSureToDelete(keys))) return false
      const isSwitch = action === 'enable' || action === 'disable'
      const isDone = await tellOutcome(
        isSwitch
          ? deviceService.upsertDeviceProperties(deviceId, toChange(action === 'disable'))
          : deviceService.deleteDeviceProperties(deviceId, keys),
      )
      if (isDone) reload()
      return isDone
    },
  }
}

async function copyToOthers(properties: PropertyChange[]): Promise<boolean> {
  const ids = await chooseDisplays(t('DEVICES.PROPERTIES.COPY_TITLE', 'Copy properties to the following displays'))
  return ids.length > 0 && tellOutcome(deviceService.batchUpsertDeviceProperties(ids, properties))
}

const isSureToDelete = ([key = '', ...others]: readonly string[]): Promise<boolean> =>
  askToDelete(
    others.length > 0
      ? t('DEVICES.PROPERTIES.DELETE_MANY', 'You are about to delete the selected properties. Do you wish to proceed?')
      : t(
          'DEVICES.PROPERTIES.DELETE_ONE',
          'You are about to delete the property <b>{{key}}</b>. Do you wish to proceed?',
          { key: escapeHtml(key) },
        ),
  )
