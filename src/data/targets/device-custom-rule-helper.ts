import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { createRuleConverter, toSentRules } from './rule-converter'
import type { SentRule } from './rule-search'
import type { DeviceRule, RulesCriteria } from './target-rules'

const { TargetType } = BroadcastEnums
const { ResourceType } = RAZEnums

/** Rules that choose displays: by themselves, by their groups and by their locations. */
export const deviceCustomRuleHelper = {
  ...createRuleConverter<DeviceRule>({
    kinds: [
      { targetType: TargetType.NetworkId, member: 'network', tagType: 'network', type: ResourceType.Network },
      {
        targetType: TargetType.DeviceId,
        member: 'device',
        tagType: 'device',
        type: ResourceType.Device,
        isMarked: ({ deviceType }) => deviceType === 'Device',
      },
      {
        targetType: TargetType.DeviceGroupId,
        member: 'deviceGroup',
        tagType: 'device-group',
        type: ResourceType.DeviceGroup,
        // Whatever else there is.
        isMarked: () => true,
      },
    ],
    targetsOf: ({ devices }) => devices,
    makeRule: (operator, devices) => ({ operator, devices }),
  }),

  convertToDeviceRules: (rules: RulesCriteria): SentRule[] => toSentRules(rules, ['device', 'deviceGroup']),
}
