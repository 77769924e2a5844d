/*
 * Sets up the shared target picker for displays, display groups and locations. One option, the
 * type, decides both the wording and which kinds people can filter by, while the rows come page by
 * page from the directory search. Each record found is turned into a row of the shape the picker's
 * table takes.
 */
import { findDeviceTargets } from '~/data/targets/target-directory'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { mapListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { tableHelper } from '../records/table-options'
import { type PickerTexts, TargetPicker } from './target-picker'
import { type PickedDeviceRow, deviceRow } from './target-rows'

const { Device, DeviceGroup, Network } = RAZEnums.NetworkDirectoryType

/** Displays, their groups and locations to choose from. */
export default function DevicePickerModal({ resolve, ...frame }: DialogProps<'dvcDevicePickerModal'>) {
  const { selectedItems, options = {} } = resolve.model
  // These texts are spread into the picker before the title is set, so a title from the caller
  // wins over the one that belongs to the type.
  const texts = textsFor(options.type)
  return (
    <TargetPicker<PickedDeviceRow>
      {...frame}
      {...texts}
      title={options.title ?? texts.title}
      selectedItems={selectedItems}
      types={typesFor(options.type)}
      tableOptions={tableHelper.getDeviceTableOptions(['thumbnail', 'name', 'desc'])}
      findRows={(criteria) =>
        findDeviceTargets(criteria, options).map((page) =>
          mapListPage(page, (item) =>
            deviceRow(item.resourceType, item.device ?? item.deviceGroup ?? item.network ?? item),
          ),
        )
      }
    />
  )
}

/**
 * Compares the whole string, so order and spacing matter: "devicegroup,device" gets the texts of
 * the default case.
 */
function textsFor(type: string | undefined): PickerTexts {
  switch (type) {
    case 'device':
      return {
        title: t('DEVICES.PICKER.DEVICE', 'Browse display'),
        searchPlaceholder: t('DEVICES.PICKER.SEARCH_DEVICE', 'Search display'),
        typeLabel: 'display',
      }
    case 'devicegroup':
      return {
        title: t('DEVICES.PICKER.GROUP', 'Browse display group'),
        searchPlaceholder: t('DEVICES.PICKER.SEARCH_GROUP', 'Search display group'),
        typeLabel: 'display group',
      }
    case 'device,devicegroup':
      return {
        title: t('DEVICES.PICKER.DEVICE_AND_GROUP', 'Browse display and display group'),
        searchPlaceholder: t('DEVICES.PICKER.SEARCH_DEVICE_AND_GROUP', 'Search display and display group'),
        typeLabel: 'entry',
      }
    case 'network':
      return {
        title: t('DEVICES.PICKER.LOCATION', 'Browse location'),
        searchPlaceholder: t('DEVICES.PICKER.SEARCH_LOCATION', 'Search location'),
        typeLabel: 'location',
      }
    // Also for a missing type, which stands for all three kinds.
    default:
      return {
        title: t('DEVICES.PICKER.ALL', 'Browse displays, groups and locations'),
        searchPlaceholder: t('DEVICES.PICKER.SEARCH_ALL', 'Search displays, groups and locations'),
        typeLabel: 'entry',
      }
  }
}

/** None for a single kind. */
function typesFor(type = 'device,devicegroup,network') {
  // A comma marks several kinds. "device" has none and gives an empty list, whereas a missing type
  // becomes "device,devicegroup,network" and gets past this line.
  if (!type.includes(',')) return []
  const types = [
    { label: t('COMMON.LABELS.ALL_TYPES', 'Show all types'), value: 'all' },
    { label: t('DEVICES.PICKER.ONLY_DEVICES', 'Show displays'), value: Device },
    { label: t('DEVICES.PICKER.ONLY_GROUPS', 'Show display groups'), value: DeviceGroup },
    { label: t('DEVICES.PICKER.ONLY_LOCATIONS', 'Show locations'), value: Network },
  ]
  // The order above matters here: for "device,devicegroup" the first three entries stay, "all"
  // among them, and the locations at the end drop out.
  return type === 'device,devicegroup' ? types.slice(0, 3) : types
}
