import type { UserPreference } from '~/data/preferences/user-preference'
import { mapLoginConfiguration } from './login-configuration'
import type { ServerUser, ServerUserAttribute, ShownOrHidden, User, UserAttribute, UserRole } from './user'
import type { CustomAttributeDefinition } from './user-attribute'

/** Makes the console's records of what the server sends. Nothing, and a record without fields, gives null. */
export const userMapper = { mapUser, mapCustomAttributes, mapLoginConfiguration, mapUserPreference }

function mapUser(sent: ServerUser): User
function mapUser(sent: ServerUser | Record<string, never> | null | undefined): User | null
function mapUser(sent: ServerUser | Record<string, never> | null | undefined): User | null {
  if (!isUser(sent)) return null
  const avatar = sent.avatar?.url ?? null
  return {
    ...sent,
    _dtoType: 'userUser',
    email: shown(sent.email),
    jobTitle: shown(sent.jobTitle),
    avatar,
    thumbnail: avatar,
    roles: (sent.roles ?? []).map(mapRole),
    memberships: (sent.memberships ?? []).map(({ groupId, groupName, groupType, networkId }) => ({
      id: groupId,
      name: groupName,
      type: groupType,
      networkId,
    })),
    customAttributes: (sent.customAttributes ?? []).map(mapAttribute),
  }
}

/** One definition, in spite of its name. */
function mapCustomAttributes(sent: CustomAttributeDefinition | null | undefined): CustomAttributeDefinition | null {
  return sent && Object.keys(sent).length > 0 ? { ...sent } : null
}

function mapUserPreference(sent: UserPreference | null | undefined): UserPreference | null {
  return sent && Object.keys(sent).length > 0 ? { ...sent } : null
}

const isUser = (sent: object | null | undefined): sent is ServerUser => Object.keys(sent ?? {}).length > 0

function shown(field: string | ShownOrHidden | null | undefined): string | undefined {
  if (typeof field !== 'object') return field
  return field?.isVisible ? field.value : ''
}

const mapRole = ({
  name,
  value,
  inherited,
  networkId,
  networkName,
}: Partial<UserRole> & { name: string }): UserRole => ({
  name,
  value: value || name.toLowerCase().replaceAll(/\s+/g, ''),
  inherited,
  networkId,
  networkName,
})

const mapAttribute = (sent: ServerUserAttribute): UserAttribute => ({
  id: sent.id,
  displayName: sent.displayName,
  propertyName: sent.propertyName,
  inputType: sent.inputType,
  values: [...(sent.values ?? [])],
  icon: sent.icon,
  isEditable: sent.isEditable,
  isVisible: sent.isVisible,
})
