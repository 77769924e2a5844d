import { deviceService } from '~/data/devices/device-service'
import { networkService } from '~/data/locations/network-service'
import type { SentCriterion } from '~/data/targets/rule-search'
import { userService } from '~/data/users/user-service'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { type Criteria, type Filters, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { sessionService } from '~/platform/session/session-service'
import { isTargetIdForAll } from './publish-to'

/** Somebody, something, or a group or place that stands for several. */
export interface CountedTarget {
  id: string | number
  type: ResourceType
}

const { Account, Audience, Device, DeviceGroup, Network, User, UserGroup, UserLocation } = RAZEnums.ResourceType
const { AudienceId, DeviceGroupId, DeviceId, NetworkId, UserGroupId, UserId } = BroadcastEnums.TargetType

/** How many displays these are. At "all" it counts those to which people can publish where they work, and below. */
export const countDisplays = (targets: readonly CountedTarget[]): Promise<number> =>
  count(targets, Device, DeviceGroup, deviceService.getDevicesByRule, (filters) =>
    networkService.getDevices(
      onlyCount({
        ...filters,
        networkid: sessionService.getUserSession().currentNetworkId,
        includesubnetworks: true,
        publishmode: 'multiple',
        op: RAZEnums.Operator.Or,
      }),
    ),
  )

/** How many people these are. */
export const countPeople = (targets: readonly CountedTarget[]): Promise<number> =>
  count(targets, User, UserGroup, userService.getUsersByRule, (filters) =>
    userService.getUsers(onlyCount({ ...filters, op: RAZEnums.Operator.Or })),
  )

const onlyCount = (filters: Filters): Criteria => criteriaHelper.withFilters({ maxResults: 0 }, filters)

type Find<Asked> = (asked: Asked) => PromiseLike<Pick<ListPage<unknown>, 'size'>>

/** Single ones need no request. Lists know about groups, and only rules about places and audiences. */
async function count(
  targets: readonly CountedTarget[],
  single: ResourceType,
  group: ResourceType,
  findByRule: Find<Parameters<typeof userService.getUsersByRule>[0]>,
  find: Find<Filters>,
): Promise<number> {
  if (targets.some(({ id, type }) => isTargetIdForAll(id) || type === Account)) return (await find({})).size
  const idsOf = (type: ResourceType) => [
    ...new Set(targets.filter((target) => target.type === type).map(({ id }) => String(id))),
  ]
  const ids = idsOf(single)
  const groupids = idsOf(group)
  if (targets.some(({ type }) => type !== single && type !== group)) {
    const rules = [{ filters: [{ operator: 'Or' as const, criteria: targets.flatMap(criterionFor) }] }]
    return (await findByRule({ rules, start: 0, limit: 0 })).size
  }
  if (groupids.length === 0) return ids.length
  return (await find({ groupids: groupids.join(), ...(ids.length > 0 && { ids: ids.join() }) })).size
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
