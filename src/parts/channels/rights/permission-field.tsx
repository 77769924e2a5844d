import { Plus } from 'lucide-react'
import { resourceTagType } from '~/data/publishing/labels'
import type { UserTagsOptions } from '~/data/targets/user-tags'
import type { Permission } from '~/data/users/permission'
import { userService } from '~/data/users/user-service'
import { TextButton } from '~/kit/buttons/text-button'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { RecordIcon } from '~/parts/records/record-icon'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import * as styles from './permission-field.css'
import { changeHolders, findHolders, getCommonTags, type Holder, nameHolder, type Role } from './permission-list'

export interface PermissionsProps {
  /** Also those that are inherited. They can be seen, but not changed. */
  permissions: readonly Permission[]
  /** With only that changed which people have changed. */
  onChange: (permissions: Permission[]) => void
  /** Whom people can find. */
  options?: UserTagsOptions
  disabled?: boolean
}

interface Props extends PermissionsProps {
  label: string
  hint: string
  role: Role
}

/** The people and groups who have one role. */
export function PermissionField({ permissions, onChange, role, options, ...field }: Props) {
  const holders = findHolders(permissions, role)
  const tags = holders.map(tagOf)
  const tagsChanged = (changed: readonly Parameters<typeof changeHolders>[2][number][]) =>
    onChange(changeHolders(permissions, role, changed))
  const commonTagClick = (tag: ReturnType<typeof getCommonTags>[number]) => tagsChanged([...tags, tag])
  const isThere = (id: string) =>
    holders.some(({ permission, others }) => others.length === 0 && String(permission.entitledToId) === id)
  return (
    <div>
      <UserTagsInput {...field} model={tags} onChange={tagsChanged} options={options} />
      <div className={`${wrappingRow} ${styles.common}`}>
        {getCommonTags().map((tag) => {
          const isMe = tag.id === permissionHelper.getCurrentUserId()
          const name = isMe ? t('USERS.LABELS.ME', 'Me') : tag.name
          return (
            <TextButton
              key={tag.id}
              icon={Plus}
              disabled={field.disabled || isThere(tag.id)}
              aria-label={t('CHANNELS.PERMISSIONS.ADD_TO', '{{name}}, add to {{list}}', { name, list: field.label })}
              onClick={() => commonTagClick(tag)}
            >
              {name}
            </TextButton>
          )
        })}
      </div>
    </div>
  )
}

function tagOf({ id, name, permission, others }: Holder) {
  const { entitledTo, entitledToId, action, readOnly } = permission
  const tagType = others.length > 0 ? 'user-group' : resourceTagType(entitledTo)
  const mayOnlyLook = !permissionHelper.canWrite(action)
  return {
    id,
    tagType,
    readOnly,
    name:
      others.length > 0
        ? `${name} (+${others.length})`
        : mayOnlyLook
          ? t('CHANNELS.PERMISSIONS.READER', '{{name}} (can only look)', { name })
          : name,
    icon: tagType === 'user' ? { name, thumbnail: userService.getUserAvatar(String(entitledToId)) } : undefined,
    tooltip: others.length > 0 ? <OtherHolders permissions={others} /> : readOnly && explain(permission),
  }
}

/** "This permission is inherited from the channel group and cannot be removed." */
function explain({ origin }: Permission): string {
  const scope = nameScope(origin?.scope)
  return scope
    ? t(
        'CHANNELS.PERMISSIONS.INHERITED_FROM',
        'This permission is inherited from the {{scope}} and cannot be removed.',
        {
          scope,
        },
      )
    : t('CHANNELS.PERMISSIONS.INHERITED', 'This permission is inherited and cannot be removed.')
}

const OtherHolders = ({ permissions }: { permissions: readonly Permission[] }) => (
  <>
    <p className={styles.intro}>{t('CHANNELS.PERMISSIONS.ALSO', 'Also inherited, and so not to be removed here:')}</p>
    <ul className={styles.others}>
      {permissions.map((permission) => {
        const { entitledTo, entitledToId, origin } = permission
        const name = nameHolder(permission)
        return (
          <li key={`${entitledTo} ${entitledToId}`} className={styles.other}>
            {resourceTagType(entitledTo) === 'user' ? (
              <RecordIcon
                kind="user"
                size="xxs"
                icon={{ name, thumbnail: userService.getUserAvatar(String(entitledToId)) }}
              />
            ) : (
              <RecordIcon kind="user-group" size="xxs" />
            )}
            <span>
              <bdi>{name}</bdi>
              {origin?.scope && <span className={styles.origin}> {nameOrigin(origin)}</span>}
            </span>
          </li>
        )
      })}
    </ul>
  </>
)

/** "(Inherited from channel group Salt & Sail)" */
function nameOrigin({ scope, scopeName }: NonNullable<Permission['origin']>): string {
  const isAccount = scope?.toLowerCase() === 'accounts'
  const place = [nameScope(scope), !isAccount && scopeName].filter(Boolean).join(' ')
  return t('CHANNELS.PERMISSIONS.FROM', '(Inherited from {{place}})', { place })
}

function nameScope(scope = ''): string {
  const word = scope.toLowerCase()
  if (word === 'accounts') return t('COMMON.RESOURCES.ACCOUNT_WORD', 'account')
  if (word === 'channelgroup') return t('COMMON.RESOURCES.CHANNEL_GROUP_WORD', 'channel group')
  return word
}
