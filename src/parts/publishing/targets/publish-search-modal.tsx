import { translateDeviceType } from '~/data/devices/labels'
import { networkService } from '~/data/locations/network-service'
import { findDeviceTargets, findUserTargets } from '~/data/targets/target-directory'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { tableHelper } from '~/parts/records/table-options'
import { TargetPicker } from '~/parts/targets/target-picker'
import { type PickedDeviceRow, type PickedUserRow, deviceRow, userRow } from '~/parts/targets/target-rows'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { type ListPage, mapListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'

/** Whom or what to publish to, with groups and places that stand for several. */
export default function PublishSearchModal({ resolve, ...frame }: DialogProps<'publishSearchModal'>) {
  const { type, selectedItems } = resolve.model
  if (type === 'user') {
    return (
      <TargetPicker<PickedUserRow>
        {...frame}
        selectedItems={selectedItems}
        title={t('PUBLISHING.SEARCH.USERS', 'Browse users and user groups')}
        searchPlaceholder={t('PUBLISHING.SEARCH.USERS_HINT', 'Search for users and user groups')}
        typeLabel="entry"
        filters={[{ name: 'roles', items: roles() }]}
        tableOptions={tableHelper.getUserTableOptions(['thumbnail', 'name', 'desc'])}
        findRows={(criteria) =>
          findUserTargets(criteria).map((page) =>
            mapListPage(page, (item) => userRow(item.resourceType, item, item.user ?? item.userGroup)),
          )
        }
      />
    )
  }
  return (
    <TargetPicker<PickedDeviceRow>
      {...frame}
      selectedItems={selectedItems}
      title={t('PUBLISHING.SEARCH.DEVICES', 'Browse displays and display groups')}
      searchPlaceholder={t('PUBLISHING.SEARCH.DEVICES_HINT', 'Search displays and display groups')}
      typeLabel="entry"
      filters={[{ name: 'devicetype', items: deviceTypes() }]}
      tableOptions={tableHelper.getDeviceTableOptions(['thumbnail', 'name', 'desc'])}
      findRows={findDisplays}
    />
  )
}

/** Also below the place where people work. Only displays have a type, and their list has those that show a single channel, too. */
function findDisplays(criteria: ListCriteria): Task<ListPage<PickedDeviceRow>> {
  if (criteriaHelper.getFilterValue(criteria, 'devicetype')) {
    const { currentNetworkId: networkid } = sessionService.getUserSession()
    return networkService
      .getDevices(criteriaHelper.withFilters(criteria, { networkid, includesubnetwork: true }))
      .map((page) => mapListPage(page, (device) => deviceRow(RAZEnums.ResourceType.Device, device)))
  }
  return findDeviceTargets(criteria, { includeSubnetworks: true, publishMode: 'multiple' }).map((page) =>
    mapListPage(page, (item) => deviceRow(item.resourceType, item.device ?? item.deviceGroup ?? item.network ?? item)),
  )
}

/** As the server calls them. */
const roles = () => [
  { label: t('PUBLISHING.SEARCH.ALL_ROLES', 'All user roles'), value: 'all' },
  { label: t('USERS.ROLES.PORTAL_ADMIN', 'Portal Admin'), value: 'Portal Administrator' },
  { label: t('USERS.ROLES.ACCOUNT_OWNER', 'Account Owner'), value: 'Account Owner' },
  { label: t('USERS.ROLES.ACCOUNT_ADMIN', 'Account Admin'), value: 'Account Administrator' },
  { label: t('USERS.ROLES.LOCATION_ADMIN', 'Location Admin'), value: 'Network Administrator' },
  { label: t('USERS.ROLES.CONTENT_ADMIN', 'Content Admin'), value: 'Content Administrator' },
]

const deviceTypes = () => [
  { label: t('PUBLISHING.SEARCH.ALL_DEVICE_TYPES', 'All display types'), value: 'all' },
  ...[
    'Android',
    'Brightsign',
    'ChromeOS',
    'DMP-4310',
    'DMP-4400',
    'Edge340',
    'Edge300',
    'HTML5Client',
    'IEC',
    'iOS',
    'LGWebOS',
    'SamsungTV',
    'UWP',
  ].map((value) => ({ label: translateDeviceType(value), value })),
]
