import { EmptyState } from '~/kit/lists/states/empty-state'
import { TextLink } from '~/kit/buttons/text-link'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { useListQuery } from '~/parts/records/use-list-query'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { type ActiveToken, authenticationService } from '~/platform/session/authentication-service'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { logTable } from './log-table'
import { useAccountFilter } from './use-account-filter'

/** Who is signed in now. Each leads to the calls that they made. */
export default function DgmUsers() {
  const { bar, list } = useListQuery('diagnostics.users', [useAccountFilter()], [], '-lastaccess')
  const name = t('DIAGNOSTICS.TABS.USERS', 'Users')
  return (
    <>
      <ListBar {...bar} aria-label={name} searchPlaceholder={t('DIAGNOSTICS.USERS.SEARCH', 'Search users')} />
      <ItemTable
        {...logTable}
        {...list}
        aria-label={name}
        columns={getColumns()}
        retrieveItemsAsync={readRows}
        emptyState={<EmptyState title={t('DIAGNOSTICS.USERS.NONE', 'Nobody is signed in')} />}
      />
    </>
  )
}

interface Row {
  id: string
  token: ActiveToken
}

const readRows = async (criteria: ListCriteria) => {
  const { items, size } = await authenticationService.getActiveJWTs(criteria)
  // Somebody may be signed in on several devices, and logins have no ids.
  return { size, items: items.map((token, index): Row => ({ id: `${(criteria.start ?? 0) + index}`, token })) }
}

const getColumns = (): TableColumn<Row>[] => [
  {
    name: 'lastaccess',
    label: t('DIAGNOSTICS.COLUMNS.LAST_ACCESS', 'Last Access'),
    width: '1fr',
    template: ({ item }) => datetime(item.token.lastAccessedAt),
  },
  {
    name: 'username',
    label: t('DIAGNOSTICS.COLUMNS.USERNAME', 'Username'),
    template: ({ item: { token } }) => (
      <TextLink
        text={token.username}
        href={routerService.getHref('diagnostics.transactions', { user_id: token.userId }) ?? undefined}
      />
    ),
  },
  {
    name: 'role',
    label: t('DIAGNOSTICS.COLUMNS.ROLE', 'Role'),
    sortable: false,
    template: ({ item }) => permissionHelper.getUserRole(item.token.permissions),
  },
  {
    name: 'accountName',
    label: t('DIAGNOSTICS.COLUMNS.ACCOUNT', 'Account'),
    template: ({ item }) => <bdi>{item.token.accountName}</bdi>,
  },
]
