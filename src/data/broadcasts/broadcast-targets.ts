import type { RulesCriteria } from '~/data/targets/target-rules'
import type { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { UserDisplayOptions } from './broadcast'

/** Whom a broadcast, or a connector's output, is for, as people edit it. */
export interface BroadcastTargets {
  device: BroadcastDeviceTarget
  user: BroadcastUserTarget
}

/** "None" is nobody, whatever rules are left. "Custom" is what can't be put together here: its rules go back unchanged. */
export type TargetFilter = 'None' | 'All' | 'Specific' | 'Custom'

export interface TargetChoice {
  filter: TargetFilter
  rules: RulesCriteria
}

export interface BroadcastDeviceTarget extends TargetChoice {
  mode: ValueOf<typeof BroadcastEnums.DisplayMode>
}

export interface BroadcastUserTarget extends TargetChoice {
  displayOptions: UserDisplayOptions
}
