import { UserPlus, X } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { PassportPermission } from '~/data/passports/passport'
import { passportEvents } from '~/data/passports/passport-events'
import { passportService } from '~/data/passports/passport-service'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { useUnsettledFields } from '~/kit/fields/saved-together'
import { Select } from '~/kit/fields/select'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { RecordIcon } from '~/parts/records/record-icon'
import type { PickedUser } from '~/parts/targets/dialogs'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { askToDelete } from '~/platform/ask-to-delete'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Props {
  passportId: string
  isReadOnly: boolean
}

/** Who may use a passport, and who may change it. */
export function PassportPermissions({ passportId, isReadOnly }: Props) {
  const table = useRef<TableApi<Row>>(null)
  useEffect(
    () => passportEvents.subscribe(({ item }) => void (item.id === passportId && table.current?.reloadData())),
    [passportId],
  )
  const remove = async (rows: Row[]) => {
    if (await removePermissions(passportId, rows)) table.current?.toggleCheckAll(false)
  }
  const title = t('PASSPORTS.PEOPLE.TITLE', 'Who may use it')
  return (
    <>
      {!isReadOnly && <NewPermissions passportId={passportId} />}
      <PageSection title={title}>
        <ItemTable
          ref={table}
          aria-label={title}
          columns={getColumns()}
          checkBox={isReadOnly ? 'none' : 'onhover'}
          selectAll="all"
          paging={{ type: 'virtual', itemsPerPage: 25 }}
          retrieveItemsAsync={(criteria: ListCriteria) =>
            passportService.getPermissions(passportId, criteria).map(({ items, size }) => ({
              items: items.map((permission): Row => ({ id: permission.targetId, ...permission })),
              size,
            }))
          }
          onDataFailure={() =>
            notificationHelper.showError(
              t('PASSPORTS.ERRORS.PEOPLE', 'An error has occurred while retrieving permissions. Please try again.'),
            )
          }
          emptyState={<EmptyState text={t('PASSPORTS.PEOPLE.NONE', 'Only owners, so far.')} />}
          {...(!isReadOnly && {
            actionMenus: [{ items: [removeAction()] }],
            onActionMenuItemClick: (row: Row) => void remove([row]),
            groupActionMenus: [{ items: [removeAction()] }],
            onGroupActionMenuItemClick: (rows: Row[]) => void remove(rows),
          })}
        />
      </PageSection>
    </>
  )
}

type Row = PassportPermission & { id: string }

const removeAction = () => ({
  value: 'remove',
  label: t('COMMON.ACTIONS.REMOVE', 'Remove'),
  icon: X,
  isNegative: true,
})

const getColumns = (): TableColumn<Row>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item: { name, description, targetType, avatar = null } }) => (
      <ListItem size="cell" title={name} subtitle={description}>
        <RecordIcon
          kind={targetType === 'user' ? 'user' : 'user-group'}
          icon={targetType === 'user' ? { name, thumbnail: avatar } : null}
        />
      </ListItem>
    ),
  },
  {
    name: 'permission',
    label: t('PASSPORTS.LABELS.PERMISSIONS', 'Permissions'),
    template: ({ item }) => (permissionHelper.canWrite(item.permission) ? canManage() : canView()),
  },
]

const canManage = () => t('PASSPORTS.PEOPLE.CAN_MANAGE', 'Can Manage')
const canView = () => t('PASSPORTS.PEOPLE.CAN_VIEW', 'Can View')

/** Several people and groups at once, all with the same right. */
function NewPermissions({ passportId }: { passportId: string }) {
  const [people, setPeople] = useState<TargetTag[]>([])
  const [permission, setPermission] = useState<'r' | 'rw'>('r')
  const [isAdding, setIsAdding] = useState(false)
  const { onceSettled } = useUnsettledFields()

  const findUserClick = async () => {
    const selectedItems: PickedUser[] = []
    try {
      await modalHelper.openUserPicker({ selectedItems, options: { type: 'user,usergroup' } })
    } catch {
      return
    }
    const picked = selectedItems.map(({ id, name, type }) => targetTag({ id, name, type }))
    // A name that was typed before may be known only since.
    setPeople((people) => [...people, ...picked.filter(({ id }) => !people.some((one) => one.id === id))])
  }
  const addPermissionsClick = async () => {
    setIsAdding(true)
    try {
      await passportService.addPermissions(
        passportId,
        people.map(({ id, name, tagType }) => ({ name, permission, targetId: id, targetType: tagType })),
      )
      setPeople([])
      setPermission('r')
    } catch {
      notificationHelper.showError(
        t('PASSPORTS.ERRORS.NOT_ADDED', 'An error has occurred while adding permissions. Please try again.'),
      )
    }
    setIsAdding(false)
  }
  return (
    <PageSection title={t('PASSPORTS.PEOPLE.ADD', 'Add people')}>
      <FieldPair>
        <UserTagsInput
          label={t('PASSPORTS.PEOPLE.WHO', 'People or groups')}
          options={{ searchType: 'user,usergroup' }}
          model={people}
          onChange={setPeople}
        />
        <Select
          label={t('PASSPORTS.PEOPLE.RIGHT', 'What they can do')}
          options={[
            { value: 'r', label: canView(), hint: t('PASSPORTS.PEOPLE.VIEW_HINT', 'Use it, without its password.') },
            {
              value: 'rw',
              label: canManage(),
              hint: t('PASSPORTS.PEOPLE.MANAGE_HINT', 'Also change the account, and say who uses it.'),
            },
          ]}
          value={permission}
          onChange={setPermission}
        />
      </FieldPair>
      <div className={wrappingRow}>
        <Button
          category="secondary"
          icon={UserPlus}
          {...onceSettled({
            disabled: people.length === 0,
            loading: isAdding,
            onClick: () => void addPermissionsClick(),
          })}
        >
          {t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
        <TextButton onClick={() => void findUserClick()}>{t('PASSPORTS.PEOPLE.FIND', 'Choose from a list')}</TextButton>
      </div>
    </PageSection>
  )
}

/** Answers whether they are gone. */
async function removePermissions(passportId: string, list: readonly Row[]): Promise<boolean> {
  const [first] = list
  if (!first) return false
  const subject =
    list.length === 1
      ? `<strong>${escapeHtml(first.name)}</strong>`
      : t('PASSPORTS.PEOPLE.COUNT', '{{count}} permissions', { count: list.length })
  const isSure = await askToDelete(
    t('PASSPORTS.PEOPLE.CONFIRM', 'You are about to remove {{subject}}. Do you wish to proceed?', {
      subject,
    }),
    t('COMMON.ACTIONS.REMOVE', 'Remove'),
  )
  if (!isSure) return false
  try {
    await passportService.deletePermissions(
      passportId,
      list.map(({ targetId }) => targetId),
    )
    return true
  } catch {
    notificationHelper.showError(
      t('PASSPORTS.ERRORS.PEOPLE_NOT_REMOVED', 'An error has occurred while removing permissions. Please try again.'),
    )
    return false
  }
}
