import type { JitConfiguration, SsoConfiguration } from '~/data/accounts/account'
import { accountService } from '~/data/accounts/account-service'
import { type ScimConfiguration, scimService } from '~/data/accounts/scim-service'
import type { TargetTag } from '~/data/targets/target'
import { userAdminService } from '~/data/users/user-admin-service'
import type { UserGroup } from '~/data/users/user-group'
import { userService } from '~/data/users/user-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { largestPage } from '~/platform/requests/criteria'
import { isNotFound } from '~/platform/requests/request-service'
import { serviceUtils } from '~/platform/requests/service-utils'

/** How people come in, as the servers have it. */
export interface Provisioning {
  sso: SsoConfiguration
  /** Missing where nothing speaks SCIM. */
  scim?: ScimConfiguration
  /** Whom single sign-on brings in joins this group. */
  group?: TargetTag
  defaultGroup?: TargetTag
}

/** "both" is no choice, but two administrators can bring it about. */
export type ProvisioningMethod = 'manual' | 'jit' | 'scim' | 'both'

export function getUserProvisioningMethod({ sso, scim }: Provisioning): ProvisioningMethod {
  const hasJit = sso.jitConfiguration?.isEnabled === true
  if (scim?.isEnabled) return hasJit ? 'both' : 'scim'
  return hasJit ? 'jit' : 'manual'
}

export async function readProvisioning(): Promise<Provisioning> {
  const [sso, scim, defaultGroup] = await Promise.all([
    accountService.getSsoConfiguration(),
    configurationService.getScimUrl() ? scimService.getConfiguration() : undefined,
    findDefaultGroup(),
  ])
  const id = sso.jitConfiguration?.userGroupId
  const group = id && id !== defaultGroup?.id ? await findGroup(id) : undefined
  return { sso, scim, defaultGroup, group: group ?? defaultGroup }
}

/** Only what is gone gives way to another group: whoever can't read it now would send newcomers elsewhere. */
async function findGroup(id: string): Promise<TargetTag | undefined> {
  try {
    const group = await userService.getUserGroup(id)
    return group ? toTag(group) : undefined
  } catch (failure) {
    if (isNotFound(failure)) return undefined
    throw failure
  }
}

async function findDefaultGroup(): Promise<TargetTag | undefined> {
  // It may be one of the organisation's own, or a built-in one.
  const { items } = await serviceUtils.getAllItemsPaged(userAdminService.getUserGroups, { limit: largestPage })
  const group = items.find(({ isDefaultJitUserGroup }) => isDefaultJitUserGroup)
  return group && toTag(group)
}

const toTag = ({ id, name }: UserGroup): TargetTag => ({ id, name, tagType: 'user-group' })

export type JitFields = Required<Pick<JitConfiguration, 'attributeName' | 'attributeValue' | 'firstName' | 'lastName'>>

/** What is missing is what it is at first: everybody may come, and the names are called as here. */
export const readJitFields = ({
  attributeName = '',
  attributeValue = '',
  firstName = 'firstName',
  lastName = 'lastName',
}: Partial<JitConfiguration> = {}): JitFields => ({ attributeName, attributeValue, firstName, lastName })

export const isJitComplete = (jit: JitConfiguration | undefined): boolean =>
  [jit?.attributeName, jit?.attributeValue, jit?.firstName, jit?.lastName, jit?.userGroupId].every(
    (field) => field !== undefined,
  )
