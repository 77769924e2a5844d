import { audienceClient } from '~/data/audiences/audience-client'
import { deviceService } from '~/data/devices/device-service'
import { networkService } from '~/data/locations/network-service'
import { userService } from '~/data/users/user-service'
import { type RuleCriterion, type RulesCriteria, type TargetMember, type TargetType, recordIn } from './target-rules'

/** Rules whose criteria carry the records that they name, for servers that send only ids. What is gone stays as it is. */
export const findTargets = (rules: RulesCriteria): Promise<RulesCriteria> =>
  Promise.all(
    rules.map(async ({ filters }) => ({
      filters: await Promise.all(
        filters.map(async (filter) => ({ ...filter, criterias: await Promise.all(filter.criterias.map(findTarget)) })),
      ),
    })),
  )

async function findTarget(criterion: RuleCriterion): Promise<RuleCriterion> {
  const [member, find] = directories[criterion.targetType] ?? []
  if (!member || !find || recordIn(criterion)?.name) return criterion
  const record = await Promise.resolve(find(criterion.value)).catch(() => null)
  return record ? { ...criterion, [member]: { id: criterion.value, name: record.name } } : criterion
}

type Find = (id: string) => PromiseLike<{ name: string } | null>

const directories: Partial<Record<TargetType, [TargetMember, Find]>> = {
  DeviceId: ['device', deviceService.getDevice],
  DeviceGroupId: ['deviceGroup', networkService.getDeviceGroup],
  NetworkId: ['network', networkService.getNetwork],
  UserId: ['user', userService.getProfileUser],
  UserGroupId: ['userGroup', userService.getUserGroup],
  AudienceId: ['audience', audienceClient.getAudience],
}
