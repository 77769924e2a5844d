import type { RuleCriterion, RulesCriteria, TargetMember } from '~/data/targets/target-rules'
import type { Target } from '~/data/targets/target'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { everyId } from '../channels/channel'
import type { Call } from '../core/service'
import { showDevice, showDeviceGroup } from '../devices/devices'
import { describeLocation } from '../locations/locations'
import { audiencesOf } from '../people/targets'
import { showUser } from '../people/users'
import { showUserGroup } from '../user-groups/user-groups'

/** Rules whose criteria carry the records that they name, as far as these are still there. */
export const withSources = (rules: RulesCriteria | null | undefined, call: Call): RulesCriteria =>
  (rules ?? []).map(({ filters }) => ({
    filters: filters.map((filter) => ({
      ...filter,
      criterias: filter.criterias.map((criterion) => ({ ...criterion, ...sourceOf(criterion, call) })),
    })),
  }))

const { TargetType } = BroadcastEnums

function sourceOf({ targetType, value }: RuleCriterion, call: Call): Partial<Record<TargetMember, Target>> {
  const { data } = call
  if (targetType === TargetType.DeviceId) {
    const device = data.devices.find(value)
    return device ? { device: { ...showDevice(device, call), name: device.name } } : {}
  }
  if (targetType === TargetType.DeviceGroupId) {
    const group = data.deviceGroups.find(value)
    return group ? { deviceGroup: { ...showDeviceGroup(group, call), id: value, name: group.name } } : {}
  }
  if (targetType === TargetType.NetworkId) {
    const location = data.locations.find(value)
    return location ? { network: { ...describeLocation(location, call), id: value, name: location.name } } : {}
  }
  if (targetType === TargetType.UserId) {
    const person = data.people.find(value)
    return person ? { user: { ...showUser(person, call), id: value, name: person.displayName } } : {}
  }
  if (targetType === TargetType.UserGroupId) {
    const group = data.userGroups.find(value)
    if (value === everyId) return { userGroup: { id: value, name: 'All users' } }
    return group ? { userGroup: showUserGroup(group, call) } : {}
  }
  if (targetType === TargetType.AudienceId) {
    const audience = data.audiences.find(value)
    const userCount = data.people.all().filter((person) => audiencesOf(person, data).includes(value)).length
    const known = audience && { id: value, name: audience.name, userCount }
    return known ? { audience: known } : {}
  }
  return {}
}
