import { Plus, Trash2 } from 'lucide-react'
import { useRef, useState } from 'react'
import type { User } from '~/data/users/user'
import type { UserGroup } from '~/data/users/user-group'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Menu } from '~/kit/overlays/menu'
import { soft } from '~/kit/styles/text.css'
import { wideStack } from '~/kit/styles/arranging.css'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { DTOType } from '~/platform/enums/dto-type'
import { isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import {
  type EditedRole,
  findPlaceForRole,
  getRolesToAdd,
  hasPlace,
  isPlain,
  type ListedRole,
  listRoles,
  nameOfRole,
  reportRoles,
} from './role-list'
import * as styles from './roles.css'

interface Props {
  /** Somebody, or a group. */
  user: User | UserGroup
  readOnly: boolean
  onChange(roles: EditedRole[]): void
}

/** What somebody may do, and where; also what comes with groups. */
export function UmEditUserRoles({ user, readOnly, onChange }: Props) {
  const [list, setList] = useState(() => listRoles(user))
  const addButton = useRef<HTMLElement>(null)
  const update = (next: ListedRole[]) => {
    setList(next)
    onChange(reportRoles(next))
  }
  const items = getRolesToAdd(list.map(({ role }) => role))
  const add = (value: string) => {
    const name = items.find((item) => item.value === value)?.name ?? value
    const role: EditedRole = { name, value, _isNew: true, ...(hasPlace({ value }) && findPlaceForRole(user)) }
    const key = Math.max(-1, ...list.map((one) => one.key)) + 1
    update([...list, { key, role, readOnly: false }])
  }
  const shown = list.filter(({ role }) => !isPlain(role))
  const isGroup = user._dtoType === DTOType.User.UserGroup
  return (
    <div className={wideStack}>
      {shown.length > 0 ? (
        <ul className={styles.list}>
          {shown.map((one) => (
            <RoleRow
              key={one.key}
              role={one.role}
              readOnly={readOnly || one.readOnly || one.role.inherited === true}
              onPlaceChange={(place) =>
                update(list.map((other) => (other === one ? { ...one, role: { ...one.role, ...place } } : other)))
              }
              onRemove={() => {
                // The button that had the focus goes with its role.
                addButton.current?.focus()
                update(list.filter((other) => other !== one))
              }}
            />
          ))}
        </ul>
      ) : (
        <p className={soft}>
          {isGroup
            ? t('USERS.ROLES.NONE_OF_GROUP', 'This user group gives its members no role.')
            : t('USERS.ROLES.NONE_OF_USER', 'This user has no role: they see what is meant for them.')}
        </p>
      )}
      {!readOnly && items.length > 0 && (
        <div>
          <Menu items={items} onAction={add} title={t('USERS.ROLES.ADD', 'Add a role')}>
            <Button ref={addButton} category="secondary" size="small" icon={Plus}>
              {t('USERS.ROLES.ADD', 'Add a role')}
            </Button>
          </Menu>
        </div>
      )}
    </div>
  )
}

interface RowProps {
  role: EditedRole
  readOnly: boolean
  onPlaceChange(place: Pick<EditedRole, 'networkId' | 'networkName'>): void
  onRemove(): void
}

function RoleRow({ role, readOnly, onPlaceChange, onRemove }: RowProps) {
  const { networkId, networkName, inherited } = role
  const name = nameOfRole(role)
  const isPlaceMissing = isEmpty(networkId)
  return (
    <li className={styles.role}>
      <div className={styles.words}>
        <span className={styles.name}>{name}</span>
        {readOnly && networkName && <bdi className={soft}>{networkName}</bdi>}
        {inherited && <span className={soft}>{t('USERS.ROLES.INHERITED', 'Comes with a group')}</span>}
      </div>
      {!readOnly && (
        <IconButton
          icon={Trash2}
          category="iconNeutral"
          size="small"
          iconA11yMessage={t('USERS.ROLES.REMOVE', 'Remove the role “{{role}}”', { role: name })}
          onClick={onRemove}
        />
      )}
      {!readOnly && hasPlace(role) && (role._isNew || !isPlaceMissing) && (
        <div className={styles.place}>
          <NetworkPickerInput
            aria-label={t('USERS.ROLES.PLACE', 'Where “{{role}}” counts', { role: name })}
            network={isPlaceMissing ? null : { id: networkId, name: networkName }}
            options={{
              networkAdminOnly: true,
              disabledTooltip: t('USERS.ROLES.NOT_ADMIN', 'You are not a location admin of this location.'),
            }}
            allowEmptyValue={isPlaceMissing}
            onChange={({ network }) => network && onPlaceChange({ networkId: network.id, networkName: network.name })}
          />
        </div>
      )}
    </li>
  )
}
