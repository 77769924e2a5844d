import { Download, Upload } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ListBar, type ListFilter } from '~/kit/lists/bar/list-bar'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { EditableCell } from '~/kit/lists/table/editable-cell'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { modalService } from '~/platform/dialogs'
import { exportToExcel } from '~/platform/files/exports'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useNewReading, useOpenDevice } from '../open-device'
import * as styles from './properties.css'
import { exportProperties, getExportName } from './property-files'
import { createPropertyList } from './property-list'
import { getGroupMenu, isPropertyAction, type PropertyRow } from './property-rows'

type PropertyList = ReturnType<typeof createPropertyList>

/** What is settled for a display by a key: by itself, or by its location and those above. */
export function DvcEditDeviceProperties() {
  const { shown: device } = useOpenDevice()
  const isReadOnly = device.readOnly === true
  const [list] = useState(() => createPropertyList(device.id, isReadOnly))
  useNewReading(list.reload)
  const [selection] = useState(createSelection<PropertyRow>)
  const [query, setQuery] = useState<ListQuery>({ sortBy: 'key' })

  const act = async (rows: PropertyRow[], action: string) => {
    if (isPropertyAction(action) && (await list.act(action, rows))) selection.clear()
  }
  const onImportClick = async () => {
    const resolve = { deviceId: device.id }
    const isDone = await modalService.openCustom({ component: 'dvcImportPropertiesModal', size: 'md', resolve }).then(
      () => true,
      () => false,
    )
    if (!isDone) return
    notificationHelper.showSuccess()
    list.reload()
  }
  const save = () =>
    exportToExcel(exportProperties(list.getRows()), getExportName(device.name)).catch(() =>
      notificationHelper.showError(),
    )
  const name = t('DEVICES.EDITOR.PROPERTIES', 'Properties')
  return (
    <>
      <ListBar aria-label={name} value={query} onChange={setQuery} filters={[propertyOrigin()]}>
        {!isReadOnly && (
          <Button category="blind" size="small" icon={Upload} onClick={() => void onImportClick()}>
            {t('COMMON.ACTIONS.IMPORT', 'Import')}
          </Button>
        )}
        <Button category="blind" size="small" icon={Download} onClick={() => void save()}>
          {t('COMMON.ACTIONS.EXPORT', 'Export')}
        </Button>
      </ListBar>
      <ItemTable
        ref={list.follow}
        aria-label={name}
        columns={getColumns(list, isReadOnly)}
        selection={selection}
        query={query}
        onSortChange={(sortBy) => setQuery({ ...query, sortBy })}
        retrieveItemsAsync={list.getItems}
        paging={{ type: 'virtual', itemsPerPage: 100 }}
        checkBox={isReadOnly ? 'none' : 'onhover'}
        showHeader
        sortable
        onActionMenuItemClick={isReadOnly ? undefined : (row, action) => void act([row], action)}
      />
      <ChosenBar selection={selection} onAction={(rows, action) => void act(rows, action)} />
    </>
  )
}

/** By itself, so that the table isn't drawn again with every tick. */
const ChosenBar = observer(function ChosenBar({
  selection,
  onAction,
}: {
  selection: ListSelection<PropertyRow>
  onAction(rows: PropertyRow[], action: string): void
}) {
  return <BatchBar selection={selection} entries={getGroupMenu(selection.getItems())} onAction={onAction} />
})

const propertyOrigin = (): ListFilter<'origin'> => ({
  name: 'origin',
  isSpread: true,
  items: [
    { value: 'all', label: t('COMMON.LABELS.ALL', 'All') },
    { value: 'Local', label: t('DEVICES.PROPERTIES.LOCAL', 'Local') },
    { value: 'Inherited', label: t('DEVICES.PROPERTIES.INHERITED', 'Inherited') },
  ],
})

const getColumns = (list: PropertyList, isReadOnly: boolean): TableColumn<PropertyRow>[] => [
  {
    name: 'key',
    label: t('DEVICES.PROPERTIES.KEY', 'Property'),
    template: ({ item }) =>
      isReadOnly || item.disabled || item.type !== 'Local' ? (
        <bdi className={item.disabled ? styles.disabled : undefined}>{item.key}</bdi>
      ) : (
        <EditableCell
          label={t('DEVICES.PROPERTIES.KEY', 'Property')}
          value={item.key}
          placeholder={
            item.newItem
              ? t('DEVICES.PROPERTIES.TYPE_NEW_KEY', 'Enter new property')
              : t('DEVICES.PROPERTIES.TYPE_KEY', 'Enter property')
          }
          onSave={(key) => list.onKeyChange(key, item)}
        />
      ),
  },
  {
    name: 'value',
    label: t('COMMON.LABELS.VALUE', 'Value'),
    width: '2fr',
    template: ({ item }) =>
      isReadOnly || item.disabled ? (
        <bdi className={item.disabled ? styles.disabled : undefined}>{item.value}</bdi>
      ) : (
        <EditableCell
          label={item.newItem ? t('COMMON.LABELS.VALUE', 'Value') : `${t('COMMON.LABELS.VALUE', 'Value')}, ${item.key}`}
          value={item.value}
          placeholder={
            item.newItem
              ? t('DEVICES.PROPERTIES.TYPE_NEW_VALUE', 'Enter new value')
              : t('DEVICES.PROPERTIES.TYPE_VALUE', 'Enter value')
          }
          onSave={(value) => list.onValueChange(value, item)}
        />
      ),
  },
  {
    name: 'type',
    label: t('COMMON.LABELS.TYPE', 'Type'),
    width: 112,
    template: ({ item }) =>
      !item.newItem && (
        <span title={item.tooltip}>
          {item.type === 'Local'
            ? t('DEVICES.PROPERTIES.LOCAL', 'Local')
            : t('DEVICES.PROPERTIES.INHERITED', 'Inherited')}
        </span>
      ),
  },
]
