import { Plus } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import type { Passport } from '~/data/passports/passport'
import { passportEvents } from '~/data/passports/passport-events'
import { passportService } from '~/data/passports/passport-service'
import { PageAction } from '~/kit/layout/admin-page'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { ListItem } from '~/kit/lists/items/list-item'
import { NameGroup } from '~/kit/lists/items/name-group'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { ItemTableProps, TableApi } from '~/kit/lists/table/table-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { EditorAction } from '~/parts/editing/editor-page'
import { PassportIcon } from '~/parts/passports/passport-icon'
import { PassportStatus } from '~/parts/passports/passport-status'
import { useListQuery } from '~/parts/records/use-list-query'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { modalService } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { deletePassport } from './delete-passport'
import { describeAccess } from './passport-access'

/** The organisation's sign-ins to applications elsewhere. */
export default function PassportHome() {
  return <PassportList {...useListQuery('integrations.passport', [], [], usualPassportOrder)} />
}

export const usualPassportOrder = '-createdAt'

interface Props {
  bar: ListBarProps
  list: Pick<ItemTableProps<Row>, 'query' | 'onSortChange' | 'onClearSearch'>
}

export function PassportList({ bar, list }: Props) {
  const table = useRef<TableApi<Row>>(null)
  const [totalPassports, setTotalPassports] = useState<number>()
  useEffect(() => passportEvents.subscribe(() => void table.current?.reloadData()), [])
  const title = t('PASSPORTS.HOME.TITLE', 'Passports')
  const add = t('PASSPORTS.HOME.ADD', 'Add passport')
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void onCreatePassport()}>
          {add}
        </PageAction>
      </EditorAction>
      <ListBar {...bar} searchPlaceholder={t('PASSPORTS.HOME.SEARCH', 'Name or account')} totalItems={totalPassports} />
      <ItemTable
        {...list}
        ref={table}
        aria-label={title}
        columns={getColumns()}
        showHeader
        checkBox="none"
        paging={{ type: 'virtual', itemsPerPage: 25 }}
        retrieveItemsAsync={getPassports}
        onDataLoad={(_, found) => setTotalPassports(found)}
        onDataFailure={() =>
          notificationHelper.showError(
            t('PASSPORTS.ERRORS.LIST', 'An error has occurred while retrieving the passports. Please try again.'),
          )
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            title={t('PASSPORTS.HOME.NONE', 'No account is connected yet')}
            text={t(
              'PASSPORTS.HOME.NONE_HINT',
              'Sign in to an application once, and colleagues can use it without its password.',
            )}
            buttonText={add}
            onButtonClick={() => void onCreatePassport()}
          />
        }
        onActionMenuItemClick={({ passport }, action) =>
          void (action === 'delete' ? deletePassport(passport) : open(passport))
        }
      />
    </>
  )
}

interface Row extends TableRecord {
  id: string
  name: string
  accountName: string
  category: string
  passport: Passport
}

const open = ({ id, name }: Passport) => void routerService.navigate('integrations.passport.edit', { id, name })

const getPassports = (criteria: ListCriteria) =>
  passportService.getPassports(criteria).map(({ items, size }) => ({ items: items.map(toRow), size }))

/** Whoever may only use it finds nothing to open. */
function toRow(passport: Passport): Row {
  const { id, name, accountName, categoryName: category } = passport
  const row = { id, name, accountName, category, passport }
  if (!permissionHelper.canWrite(passport.permission)) return { ...row, _ActionMenu: null }
  const items = [editAction(), ...(passport.allowDeletePassport ? [deleteAction()] : [])]
  return { ...row, _ActionMenu: [{ items }], onItemClick: () => open(passport) }
}

const getColumns = (): TableColumn<Row>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item: { name, passport } }) => (
      <ListItem
        size="cell"
        title={
          <TextTooltip onlyShowOnOverflow={false} tooltipText={describeAccess(passport)}>
            {name}
          </TextTooltip>
        }
        subtitle={passport.applicationDisplayName === name ? undefined : passport.applicationDisplayName}
      >
        <PassportIcon category={passport.category} />
      </ListItem>
    ),
  },
  {
    name: 'accountName',
    label: t('PASSPORTS.LABELS.ACCOUNT_ID', 'Account ID'),
    width: '1.5fr',
    template: ({ item }) => <TextTooltip>{item.accountName}</TextTooltip>,
  },
  { name: 'category', label: t('PASSPORTS.LABELS.APP_TYPE', 'App Type'), class: 'hide-column-sm' },
  {
    name: 'permissions',
    label: t('PASSPORTS.LABELS.PERMISSIONS', 'Permissions'),
    class: 'hide-column-sm',
    template: ({ item: { passport } }) =>
      passport.permissions.length === 0 ? (
        '-'
      ) : (
        <NameGroup title={t('PASSPORTS.LABELS.PERMISSIONS', 'Permissions')} items={passport.permissions} />
      ),
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    template: ({ item }) => <PassportStatus isActive={item.passport.isActive} />,
  },
]

async function onCreatePassport(): Promise<void> {
  const answer = await modalService.ask({
    component: 'passportCreateModal',
    size: 'md',
    resolve: { model: { categories: [], application: null } },
  })
  if (answer?.status === 'success') open(answer.passport)
  if (answer?.status === 'failed')
    notificationHelper.showError(
      t('PASSPORTS.ERRORS.NOT_CREATED', 'An error has occurred while creating the passport. Please try again.'),
    )
}
