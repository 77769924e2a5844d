import { UsersRound } from 'lucide-react'
import type { ReactNode } from 'react'
import type { ListedPerson } from '~/data/users/user-list-helper'
import { Badge } from '~/kit/feedback/badge'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { Avatar } from '~/kit/media/avatar'
import { cardWithPicture } from '~/kit/styles/surfaces.css'
import { cutOff } from '~/kit/styles/text.css'
import { FirstOfSeveral } from '~/parts/records/first-of-several'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { getUserMenu } from '../user-menu'
import * as styles from './user-list.css'

export type UserListRow = GridRecord & TableRecord & { id: string; name: string; person: ListedPerson }

export function toUserRow(person: ListedPerson): UserListRow {
  const { id, name, email = '', readOnly = false } = person
  const menu = readOnly ? [] : getUserMenu([person])
  return {
    id,
    name: name || email,
    person,
    isSelectable: !readOnly,
    tooltip: readOnly
      ? t('USERS.DIRECTORY.READ_ONLY', 'You can look at their details, and change nothing.')
      : undefined,
    rowClass: readOnly ? 'read-only-row' : undefined,
    contextMenu: menu,
    _ActionMenu: [{ items: menu }],
  }
}

/** Somebody in the grid. */
export const UmUserCard = ({ item: { name, person } }: { item: UserListRow }) => (
  <article className={cardWithPicture}>
    <Face name={name} person={person} size={56} />
    <div className={styles.words}>
      <bdi className={styles.name}>{readableName(name)}</bdi>
      <span className={styles.note}>{person.status === 'requested' ? person.email : person.role}</span>
      {drawStatus(person) ?? <Groups memberships={person.memberships} />}
    </div>
  </article>
)

export const getUserColumns = (groupId: string): TableColumn<UserListRow>[] => [
  {
    name: 'name',
    label: t('USERS.COLUMNS.NAME', 'Name'),
    // Requests may have none, and then can't be sorted by it.
    sortable: groupId !== 'requests',
    template: ({ item: { name, person } }) => (
      <span className={styles.nameCell}>
        <Face name={name} person={person} size={44} />
        <span className={styles.words}>
          <bdi className={styles.name}>{readableName(name)}</bdi>
          {person.email !== name && <bdi className={styles.note}>{person.email}</bdi>}
        </span>
      </span>
    ),
  },
  ...(groupId === 'requests' ? [] : [roleColumn(), groupsColumn()]),
  {
    name: 'homeNetworkName',
    label: t('COMMON.LABELS.LOCATION', 'Location'),
    sortable: false,
    template: ({ item }) => <bdi className={cutOff}>{item.person.homeNetworkName}</bdi>,
    cellClass: 'hide-column-sm',
  },
  groupId === 'pending' || groupId === 'requests' ? createdColumn(groupId) : lastHereColumn(),
]

const roleColumn = (): TableColumn<UserListRow> => ({
  name: 'role',
  label: t('USERS.FILTERS.ROLE', 'Role'),
  sortable: false,
  template: ({ item }) => item.person.role,
})

const groupsColumn = (): TableColumn<UserListRow> => ({
  name: 'memberships',
  label: t('USERS.COLUMNS.GROUPS', 'Groups'),
  sortable: false,
  template: ({ item }) => <Groups memberships={item.person.memberships} />,
  cellClass: 'hide-column-sm',
})

const createdColumn = (groupId: string): TableColumn<UserListRow> => ({
  name: 'createdAt',
  label: groupId === 'pending' ? t('USERS.STATUS.PENDING', 'Invited') : t('USERS.COLUMNS.ASKED', 'Asked'),
  width: 140,
  template: ({ item }) => timeago(item.person.createdAt),
})

const lastHereColumn = (): TableColumn<UserListRow> => ({
  name: 'lastLogin',
  label: t('USERS.COLUMNS.LAST_HERE', 'Last here'),
  width: 140,
  template: ({ item: { person } }) => drawStatus(person) ?? timeago(person.lastLogin),
})

/** The face, with a dot while somebody is here. */
const Face = ({ name, person, size }: Pick<UserListRow, 'name' | 'person'> & { size: number }) => (
  <span className={styles.face}>
    <Avatar url={person.thumbnail} text={name} size={size} isDecorative />
    {person.activeNow && (
      <span role="img" aria-label={t('USERS.LABELS.ACTIVE_NOW', 'Active now')} className={styles.here} />
    )}
  </span>
)

/** Most people are active, and that goes without saying. */
function drawStatus({ status }: ListedPerson): ReactNode {
  if (status === 'pending') return <Badge tone="warn">{t('USERS.STATUS.PENDING', 'Invited')}</Badge>
  return status === 'suspended' ? <Badge>{t('USERS.STATUS.SUSPENDED', 'Suspended')}</Badge> : undefined
}

const Groups = ({ memberships }: Pick<ListedPerson, 'memberships'>) => (
  <FirstOfSeveral icon={UsersRound} names={memberships.map(({ name }) => name)} />
)
