import { translateDeviceType } from '~/data/devices/labels'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { itemCount } from '~/platform/texts/item-count'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { Target, TargetSource } from './target'
import {
  type LabelRule,
  type RuleCriterion,
  type RuleFilter,
  type TargetType,
  isPartEnough,
  recordIn,
} from './target-rules'

const { RuleCriteriaOperator, RuleOperator } = BroadcastEnums

/** "Includes 'House team' and 'First aiders'" */
export const writeRule = (operator: LabelRule['operator'], targets: readonly Target[]): string =>
  writeOperator(operator, arrayToLabel(targets.map(({ name }) => quote(name))))

/** The same for a filter, which may say more: "Excludes what 'Old Town' and tag 'Portrait' have in common" */
export function writeFilter(operator: LabelRule['operator'], filter: RuleFilter): string {
  const names = arrayToLabel(filter.criterias.map(nameCriterion))
  const isCommon = filter.operator === RuleCriteriaOperator.And && filter.criterias.length > 1
  return writeOperator(
    operator,
    isCommon ? t('TARGETS.LABELS.IN_COMMON', 'what {{names}} have in common', { names }) : names,
  )
}

const writeOperator = (operator: LabelRule['operator'], names: string): string =>
  operator === RuleOperator.Equals
    ? t('TARGETS.LABELS.INCLUDES', 'Includes {{names}}', { names })
    : t('TARGETS.LABELS.EXCLUDES', 'Excludes {{names}}', { names })

const quote = (name: string) => t('TARGETS.LABELS.QUOTED', "'{{name}}'", { name })

function nameCriterion(criterion: RuleCriterion): string {
  const target = recordIn(criterion)
  return target?.name ? quote(target.name) : nameUnknown(criterion)
}

/** What stands in place of a name that nobody knows: "an unknown display" */
export function nameUnknown(criterion: RuleCriterion): string {
  const value = quote(criterion.value)
  const names: Record<TargetType, string> = {
    DeviceId: t('TARGETS.LABELS.UNKNOWN_DEVICE', 'an unknown display'),
    DeviceGroupId: t('TARGETS.LABELS.UNKNOWN_DEVICE_GROUP', 'an unknown display group'),
    NetworkId: t('TARGETS.LABELS.UNKNOWN_LOCATION', 'an unknown location'),
    UserId: t('TARGETS.LABELS.UNKNOWN_USER', 'an unknown user'),
    UserGroupId: t('TARGETS.LABELS.UNKNOWN_USER_GROUP', 'an unknown user group'),
    AudienceId: t('TARGETS.LABELS.UNKNOWN_AUDIENCE', 'an unknown audience'),
    DeviceTag: isPartEnough(criterion)
      ? t('TARGETS.LABELS.TAGS_WITH', 'tags with {{value}}', { value })
      : t('TARGETS.LABELS.TAG', 'tag {{value}}', { value }),
    UserAttribute: isPartEnough(criterion)
      ? t('TARGETS.LABELS.ATTRIBUTES_WITH', 'attributes with {{value}}', { value })
      : t('TARGETS.LABELS.ATTRIBUTE', 'attribute {{value}}', { value }),
  }
  return names[criterion.targetType]
}

/** Headings over suggestions. Single devices and people need none. */
export const groupNames = (): Readonly<Record<string, string>> => ({
  'device-group': t('TARGETS.LABELS.DEVICE_GROUPS', 'Display groups'),
  'user-group': t('TARGETS.LABELS.USER_GROUPS', 'User Groups'),
  audience: t('TARGETS.LABELS.AUDIENCES', 'Audiences'),
  network: t('TARGETS.LABELS.LOCATIONS', 'Locations'),
})

/** Tells people which one it is: where a display stands, how many belong to a group, somebody's address. */
export function describeTarget(source: TargetSource | null | undefined): string | undefined {
  const { deviceType, networkName, deviceCount, subNetworkDeviceCount = 0, userCount, email } = source ?? {}
  if (deviceType) return [translateDeviceType(deviceType), networkName].filter(Boolean).join(' · ')
  // A location stands for all below it.
  if (deviceCount !== undefined) return itemCount(deviceCount + subNetworkDeviceCount, 'display')
  return userCount === undefined ? email : itemCount(userCount, 'user')
}
