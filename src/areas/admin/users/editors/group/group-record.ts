import { userAttributesService } from '~/data/users/user-attributes-service'
import type { UserGroupRule } from '~/data/users/user-attribute'
import type { LibraryConfiguration, UserGroup, WrittenUserGroup } from '~/data/users/user-group'
import { userService } from '~/data/users/user-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isNotFound } from '~/platform/requests/request-service'
import { sessionService } from '~/platform/session/session-service'
import { joinRoles } from '../rights/join-roles'
import { type Change, byField, byItem, repeatChange } from '~/platform/changes'

/** A group while it is edited, with the rules that choose its members. A new one has no id yet. */
export interface EditedGroup extends UserGroup {
  rules: UserGroupRule[]
}

export interface ReadGroup {
  group: EditedGroup
  /** Undefined when they couldn't be read: then nobody may replace them. */
  hasRules: boolean | undefined
}

/** Everything that is kept for good: how libraries begin. */
export const noExpiry: LibraryConfiguration = {
  isContentExpiryEnabled: false,
  contentExpiryType: 'Undefined',
  contentExpiryDuration: 0,
}

export async function readGroup(id: string): Promise<ReadGroup> {
  const [group, rules] = await Promise.all([userService.getUserGroup(id), readRules(id)])
  if (!group) throw new Error('The group isn’t there.')
  return { group: { ...group, rules: rules?.list ?? [] }, hasRules: rules?.hasRules }
}

export function newGroup({ networkId, networkName }: Partial<Pick<UserGroup, 'networkId' | 'networkName'>>): ReadGroup {
  const { currentNetworkId, currentNetworkName } = sessionService.getUserSession()
  const place = networkId
    ? { networkId, networkName }
    : {
        networkId: currentNetworkId === undefined ? undefined : String(currentNetworkId),
        networkName: currentNetworkName,
      }
  const group: EditedGroup = {
    _dtoType: 'userUserGroup',
    id: '',
    name: '',
    resourceType: RAZEnums.ResourceType.UserGroup,
    roles: [],
    libraryConfiguration: null,
    rules: [],
    ...place,
  }
  return { group, hasRules: false }
}

/** The group as it is now, with one's own changes: groups are written whole, and colleagues may have changed it meanwhile. */
export function joinGroup(current: UserGroup, { before, after }: Change<UserGroup>): WrittenUserGroup {
  const group = repeatChange(current, { before, after }, byField())
  return { ...writeGroup(group), roles: joinRoles(current, { before, after }) }
}

export const joinRules = (current: readonly UserGroupRule[], change: Change<readonly UserGroupRule[]>) =>
  repeatChange(
    current.map(writeRule),
    { before: change.before.map(writeRule), after: change.after.map(writeRule) },
    byItem((rule) => JSON.stringify(rule)),
  ).map(writeRule)

const writeGroup = ({ name, networkId, description, isLibraryEnabled = false, libraryConfiguration }: UserGroup) => ({
  name: name.trim(),
  networkId,
  description,
  isLibraryEnabled,
  ...(isLibraryEnabled && { libraryConfiguration: libraryConfiguration ?? noExpiry }),
})

const writeRule = ({ customAttributeId, operator, property, type, values }: UserGroupRule): UserGroupRule => ({
  customAttributeId,
  operator,
  property,
  type,
  values,
})

async function readRules(id: string): Promise<{ list: UserGroupRule[]; hasRules: boolean } | undefined> {
  try {
    const { rules } = await userAttributesService.getUserGroupRules(id)
    return { list: rules?.length ? await nameRules(rules) : [], hasRules: rules !== undefined }
  } catch (failure) {
    return isNotFound(failure) ? { list: [], hasRules: false } : undefined
  }
}

/** The server keeps only the keys of the attributes. */
async function nameRules(rules: readonly UserGroupRule[]): Promise<UserGroupRule[]> {
  const known = await userAttributesService.getCustomAttributes().catch(() => undefined)
  const attributes = known ? [...known.systemAttributes, ...known.customAttributes] : []
  return rules.map((rule) => ({
    ...rule,
    displayName: attributes.find((one) => one?.propertyName === rule.property)?.displayName,
  }))
}
