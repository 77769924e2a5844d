/*
 * Turns what the server sends into the console's own records, without asking for anything or
 * keeping state. The mappers of people, groups and directory entries copy the sent fields first
 * and then set those that need a default, another name or another form, so the later ones win. A
 * directory entry sends the record inside it through the mapper for people or for groups.
 */
import type { UserPreference } from '~/data/preferences/user-preference'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isFilled } from '~/platform/records'
import { mapLoginConfiguration } from './login-configuration'
import type { ServerUser, ServerUserAttribute, ShownOrHidden, User, UserAttribute, UserRole } from './user'
import type { CustomAttributeDefinition } from './user-attribute'
import type { ServerUserDirectoryItem, UserDirectoryItem } from './user-directory'
import type { ServerRole, ServerUserGroup, UserGroup } from './user-group'

const { ResourceType } = RAZEnums

/** Makes the console's records of what the server sends. Nothing, and a record without fields, gives null. */
export const userMapper = {
  mapUser,
  mapUserGroup,
  mapUserDirectory,
  mapCustomAttributes,
  mapLoginConfiguration,
  mapUserPreference,
}

/**
 * Callers who surely have a record needn't check the result for null; the second signature is for
 * those who may have nothing.
 */
function mapUser(sent: ServerUser): User
function mapUser(sent: ServerUser | Record<string, never> | null | undefined): User | null
function mapUser(sent: ServerUser | Record<string, never> | null | undefined): User | null {
  if (!isFilled(sent)) return null
  const avatar = sent.avatar?.url ?? null
  return {
    ...sent,
    name: sent.name ?? '',
    _dtoType: 'userUser',
    email: shown(sent.email),
    jobTitle: shown(sent.jobTitle),
    avatar,
    thumbnail: avatar,
    roles: (sent.roles ?? []).map(mapRole),
    memberships: (sent.memberships ?? []).map(({ groupId, groupName, groupType, networkId }) => ({
      id: groupId,
      name: groupName,
      type: groupType ?? '',
      networkId,
    })),
    customAttributes: (sent.customAttributes ?? []).map(mapAttribute),
  }
}

/**
 * Takes `guid` out of the record and uses it as the id when `id` is missing or empty. It expects a
 * record, so `mapUserDirectory` checks for one before it calls.
 */
function mapUserGroup({ guid = '', ...sent }: ServerUserGroup): UserGroup {
  return {
    ...sent,
    name: sent.name ?? '',
    _dtoType: DTOType.User.UserGroup,
    id: sent.id || guid,
    resourceType: ResourceType.UserGroup,
    roles: (sent.roles ?? []).map(mapRole),
    libraryConfiguration: sent.libraryConfiguration ?? null,
  }
}

function mapUserDirectory({ guid, updateDate, memberOf, ...sent }: ServerUserDirectoryItem): UserDirectoryItem {
  // Only this one type makes a group. An entry with no type, or with another, is treated as a
  // person.
  const isGroup = sent.type === RAZEnums.UserDirectoryType.Group
  // The person's mapped address goes before the entry's own. A hidden one is an empty string by
  // then, which `??` keeps, so the entry's `email` doesn't bring it back.
  const user = isGroup ? null : mapUser(sent.user)
  const userGroup = isGroup && isFilled(sent.userGroup) ? mapUserGroup(sent.userGroup) : null
  const avatar = sent.avatar?.url ?? null
  return {
    ...sent,
    name: sent.name ?? '',
    _dtoType: isGroup ? DTOType.User.UserGroup : DTOType.User.User,
    id: guid,
    email: user?.email ?? sent.email,
    resourceType: isGroup ? ResourceType.UserGroup : ResourceType.User,
    updatedDate: updateDate,
    avatar,
    thumbnail: avatar,
    userGroups: (memberOf ?? []).map(({ groupId, groupName }) => ({ id: groupId, name: groupName })),
    roles: (sent.roles ?? []).map(({ name }) => name),
    user,
    userGroup,
  }
}

/** One definition, in spite of its name. */
function mapCustomAttributes(sent: CustomAttributeDefinition | null | undefined): CustomAttributeDefinition | null {
  // The copy is shallow: lists and objects inside are still shared with what was sent.
  return isFilled(sent) ? { ...sent } : null
}

function mapUserPreference(sent: UserPreference | null | undefined): UserPreference | null {
  return isFilled(sent) ? { ...sent } : null
}

function shown(field: string | ShownOrHidden | null | undefined): string | undefined {
  // Strings and undefined pass unchanged. Null has the type "object" as well, so it goes on to the
  // next line and gives an empty string, just like a field that isn't visible.
  if (typeof field !== 'object') return field
  return field?.isVisible ? field.value : ''
}

/**
 * A missing or empty value is made of the name: "Account Admin" becomes "accountadmin". A value
 * that was sent keeps its capitals, so comparisons have to ignore case.
 */
const mapRole = ({ name: sentName, value, inherited, networkId, networkName }: ServerRole): UserRole => {
  const name = sentName ?? ''
  return { name, value: value || name.toLowerCase().replaceAll(/\s+/g, ''), inherited, networkId, networkName }
}

/**
 * Picks the fields one by one, so anything else sent with an attribute is dropped. The values get
 * a list of their own.
 */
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
