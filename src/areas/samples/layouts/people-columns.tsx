/*
 * Defines the columns of a people table and the orders that go with them. Both lists are built by
 * functions, so labels and permissions are read at the time of the call. One check decides about
 * the last visit in both, which keeps basic users from getting an order for a column that they
 * don't see.
 */
import type { User } from '~/data/users/user'
import { Badge } from '~/kit/feedback/badge'
import type { ListChoice } from '~/kit/lists/bar/list-bar'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { Avatar } from '~/kit/media/avatar'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from './people-columns.css'

/** When somebody was last here concerns only those who administer something. */
const seesLastHere = () => !permissionHelper.isBasicUser()

/** The orders of the columns that sort. */
export const peopleOrders = (): ListChoice[] => [
  { value: 'name', label: t('SAMPLES.PEOPLE.BY_NAME', 'Name, A to Z') },
  { value: '-name', label: t('SAMPLES.PEOPLE.BY_NAME_BACKWARDS', 'Name, Z to A') },
  ...(seesLastHere()
    ? [
        { value: '-lastLogin', label: t('SAMPLES.PEOPLE.BY_LAST_HERE', 'Here most recently') },
        { value: 'lastLogin', label: t('SAMPLES.PEOPLE.BY_LAST_HERE_BACKWARDS', 'Longest away') },
      ]
    : []),
]

/**
 * Department and location are marked as not sortable, in line with peopleOrders, which offers no
 * order for them. A column that does sort needs its name there too, with a leading minus for the
 * reverse, as in name and -name.
 */
export const peopleColumns = (): TableColumn<User>[] => [
  {
    name: 'name',
    label: t('SAMPLES.PEOPLE.NAME', 'Name'),
    template: ({ item: { name, jobTitle, avatar } }) => (
      <span className={styles.person}>
        <Avatar url={avatar} text={name} size={44} isDecorative />
        <span className={styles.words}>
          <bdi>{name}</bdi>
          <span className={styles.jobTitle}>{jobTitle}</span>
        </span>
      </span>
    ),
  },
  { name: 'department', label: t('SAMPLES.PEOPLE.DEPARTMENT', 'Department'), sortable: false },
  { name: 'homeNetworkName', label: t('SAMPLES.PEOPLE.LOCATION', 'Location'), sortable: false },
  ...(seesLastHere() ? [lastHere()] : []),
]

const lastHere = (): TableColumn<User> => ({
  name: 'lastLogin',
  label: t('SAMPLES.PEOPLE.LAST_HERE', 'Last here'),
  // Pending and suspended people get a badge in place of a time, even if they have a last login;
  // everybody else gets the time since then.
  template({ item: { status, lastLogin } }) {
    if (status === 'pending') return <Badge tone="warn">{t('SAMPLES.PEOPLE.INVITED', 'Invited')}</Badge>
    if (status === 'suspended') return <Badge>{t('SAMPLES.PEOPLE.SUSPENDED', 'Suspended')}</Badge>
    return timeago(lastLogin)
  },
})
