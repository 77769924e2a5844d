import { networkService } from '~/data/locations/network-service'
import type { SentCriterion } from '~/data/targets/rule-search'
import { findDeviceTargets } from '~/data/targets/target-directory'
import { userService } from '~/data/users/user-service'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { type Criteria, type Filters, criteriaHelper, largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { isTargetIdForAll } from './publish-to'

/** Somebody, something, or a group or place that stands for several. */
export interface CountedTarget {
  id: string | number
  type: ResourceType
}

const { Account, Audience, Device, DeviceGroup, Network, User, UserGroup, UserLocation } = RAZEnums.ResourceType
const { AudienceId, DeviceGroupId, DeviceId, NetworkId, UserGroupId, UserId } = BroadcastEnums.TargetType

/** How many displays these are, without those that show a single channel. At "all" it counts where people work, and below. */
export async function countDisplays(targets: readonly CountedTarget[]): Promise<number> {
  if (targets.some(isForAll)) return (await findPublishable({ maxResults: 0 })).size
  if (targets.every(({ type }) => type === Device)) return idsOf(targets, Device).length
  const [first, ...others] = targets
  if (first && others.length === 0) return countIn(first)
  // A place may have others of them in it.
  return new Set((await Promise.all(targets.map(findIdsIn))).flat()).size
}

/** How many people these are. Single ones need no request. Lists know about groups, and only rules about places and audiences. */
export async function countPeople(targets: readonly CountedTarget[]): Promise<number> {
  const ask = (filters: Filters) =>
    userService.getUsers(criteriaHelper.withFilters({ maxResults: 0 }, { ...filters, op: RAZEnums.Operator.Or }))
  if (targets.some(isForAll)) return (await ask({})).size
  const ids = idsOf(targets, User)
  const groupids = idsOf(targets, UserGroup)
  if (targets.some(({ type }) => type !== User && type !== UserGroup)) {
    const rules = [{ filters: [{ operator: 'Or' as const, criteria: targets.flatMap(criterionFor) }] }]
    return (await userService.getUsersByRule({ rules, start: 0, limit: 0 })).size
  }
  if (groupids.length === 0) return ids.length
  return (await ask({ groupids: groupids.join(), ...(ids.length > 0 && { ids: ids.join() }) })).size
}

const isForAll = ({ id, type }: CountedTarget) => isTargetIdForAll(id) || type === Account
const idsOf = (targets: readonly CountedTarget[], wanted: ResourceType) => [
  ...new Set(targets.filter(({ type }) => type === wanted).map(({ id }) => String(id))),
]

/** Displays to which people can publish: at a location and below it, the current one unless given. */
export const findPublishable = (criteria: Criteria, locationId?: string) =>
  findDeviceTargets(criteria, { type: 'device', includeSubnetworks: true, publishMode: 'multiple', locationId })

interface NamedDisplay {
  id: string
  name: string
  /** The current location when missing; a display below it is found, too. */
  networkId?: string
}

/** Whether a display takes what is published, and not only the one channel that its administrator has chosen. */
export async function isPublishable({ id, name, networkId }: NamedDisplay): Promise<boolean> {
  // Nobody can ask for one display in the list that knows.
  const { items } = await findPublishable({ maxResults: largestPage, keywords: name }, networkId)
  return items.some((found) => found.id === id)
}

async function countIn({ id, type }: CountedTarget): Promise<number> {
  if (type === Network) return (await findPublishable({ maxResults: 0 }, String(id))).size
  const group = await networkService.getDeviceGroup(String(id))
  return (group?.multiChannelDeviceCount ?? 0) + (group?.subGroupMultiChannelDeviceCount ?? 0)
}

async function findIdsIn({ id, type }: CountedTarget): Promise<string[]> {
  if (type === Device) return [String(id)]
  if (type === Network) return findPublishableIds(String(id))
  const group = await networkService.getDeviceGroup(String(id))
  const [{ items }, publishable] = await Promise.all([
    serviceUtils.getAllItemsPaged(
      networkService.getDevices,
      criteriaHelper.withFilters({ maxResults: largestPage }, { groupids: String(id) }),
    ),
    findPublishableIds(group?.networkId),
  ])
  return items.map((device) => device.id).filter((member) => publishable.includes(member))
}

const findPublishableIds = async (networkId: string | undefined): Promise<string[]> => {
  const { items } = await serviceUtils.getAllItemsPaged(findPublishable, { maxResults: largestPage }, networkId)
  return items.map(({ id }) => id)
}

function criterionFor({ id, type }: CountedTarget): SentCriterion[] {
  const targetType = criteria[type]
  return targetType ? [{ targetType, operator: 'Equals', value: String(id), includeSubnetwork: true }] : []
}

const criteria: Partial<Record<ResourceType, SentCriterion['targetType']>> = {
  [Device]: DeviceId,
  [DeviceGroup]: DeviceGroupId,
  [Network]: NetworkId,
  [User]: UserId,
  [UserGroup]: UserGroupId,
  [UserLocation]: NetworkId,
  [Audience]: AudienceId,
}
