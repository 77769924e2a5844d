import { ArrowLeftRight, Ban, Check, Undo2 } from 'lucide-react'
import type { DeviceProperty } from '~/data/devices/device-configuration'
import type { TableRecord } from '~/kit/lists/table/table-record'
import type { MenuEntry, MenuGroup } from '~/kit/overlays/menu-entries'
import { deleteAction } from '~/parts/records/usual-actions'
import { t } from '~/platform/texts/texts'

/** A property of a display in the table. */
export interface PropertyRow extends TableRecord, DeviceProperty {
  /** The key as it was read, so that the row keeps its place and the focus when all are read again. */
  id: string
  name: string
  type: 'Local' | 'Inherited'
  /** The last row, for one that isn't there yet. */
  newItem?: boolean
}

export type PropertyAction = 'copy' | 'restore' | 'enable' | 'disable' | 'delete'

export const toPropertyRow = (property: DeviceProperty, isReadOnly: boolean): PropertyRow => {
  const { key, origin } = property
  const isInherited = origin !== undefined && !origin.isOverridden
  const row: PropertyRow = {
    ...property,
    id: key,
    name: key,
    type: isInherited ? 'Inherited' : 'Local',
    tooltip: isInherited
      ? t('DEVICES.PROPERTIES.INHERITED_FROM', 'This property is inherited from ‘{{name}}’ property', {
          name: origin.name,
        })
      : undefined,
    isSelectable: !isReadOnly,
  }
  return { ...row, _ActionMenu: isReadOnly ? null : getRowMenu(row) }
}

/** No key that people can type is this one. */
const newId = '\n'

export const newPropertyRow = ({ key, value }: Pick<DeviceProperty, 'key' | 'value'>): PropertyRow => ({
  id: newId,
  name: t('DEVICES.PROPERTIES.NEW', 'New property'),
  key,
  value,
  type: 'Local',
  newItem: true,
  isSelectable: false,
  _ActionMenu: null,
})

/** What comes from elsewhere can only be copied, or get a value of the display's own. */
function getRowMenu({ type, disabled, origin }: PropertyRow): MenuGroup[] {
  const entries = getEntries()
  return [
    { items: [entries.copy, ...(origin?.isOverridden ? [entries.restore] : [])] },
    {
      insertDivider: true,
      items: type === 'Local' ? [disabled ? entries.enable : entries.disable, ...(origin ? [] : [entries.delete])] : [],
    },
  ]
}

/** What fits all of these rows. */
export function getGroupMenu(rows: readonly PropertyRow[]): MenuEntry[] {
  const entries = getEntries()
  if (rows.some(({ type }) => type !== 'Local')) return [entries.copy]
  return [
    entries.copy,
    ...(rows.some(({ disabled }) => disabled) ? [entries.enable] : []),
    ...(rows.some(({ disabled }) => !disabled) ? [entries.disable] : []),
    entries.delete,
  ]
}

const getEntries = (): Record<PropertyAction, MenuEntry & { value: PropertyAction }> => ({
  copy: { value: 'copy', label: t('DEVICES.PROPERTIES.COPY', 'Copy to other displays'), icon: ArrowLeftRight },
  restore: { value: 'restore', label: t('DEVICES.PROPERTIES.RESTORE', 'Take the inherited value'), icon: Undo2 },
  enable: { value: 'enable', label: t('COMMON.ACTIONS.ENABLE', 'Enable'), icon: Check },
  disable: { value: 'disable', label: t('COMMON.ACTIONS.DISABLE', 'Disable'), icon: Ban },
  delete: deleteAction(),
})

export const isPropertyAction = (value: string): value is PropertyAction => value in getEntries()
