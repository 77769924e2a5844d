import type { BroadcastFullItem, BroadcastOutlet, UserDisplayOptions } from '~/data/broadcasts/broadcast'
import type {
  BroadcastTargets,
  BroadcastUserTarget,
  TargetChoice,
  TargetFilter,
} from '~/data/broadcasts/broadcast-targets'
import type { RuleCriterion, RulesCriteria, TargetType } from '~/data/targets/target-rules'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'

type Configurations = Pick<BroadcastFullItem, 'deviceTargetConfiguration' | 'userTargetConfiguration'>

const { DisplayMode, RuleCriteriaOperator, RuleOperator, TargetType: kinds } = BroadcastEnums

/** For nobody yet. Whoever is chosen then hears of it in the app. */
export const getDefaultTargets = (): BroadcastTargets => ({
  device: { filter: 'None', rules: [], mode: DisplayMode.Notification },
  user: {
    filter: 'None',
    rules: [],
    displayOptions: { ...allOff(), employeeApp: { enabled: true, mode: DisplayMode.Banner } },
  },
})

/** The targets of a broadcast, or of a connector's output. "All" is meant at the location to which it belongs. */
export function readBroadcastTargets(
  { deviceTargetConfiguration: forDevices, userTargetConfiguration: forUsers }: Configurations,
  locationId: string,
): BroadcastTargets {
  const { device, user } = getDefaultTargets()
  return {
    device: {
      ...readChoice(forDevices?.rules, locationId, namedForDevices),
      mode: forDevices?.displayOptions?.mode ?? device.mode,
    },
    user: {
      ...readChoice(forUsers?.rules, locationId, namedForUsers),
      displayOptions: forUsers?.displayOptions ? { ...allOff(), ...forUsers.displayOptions } : user.displayOptions,
    },
  }
}

/** Null for what reaches nobody. */
export const writeBroadcastTargets = ({ device, user }: BroadcastTargets): Configurations => ({
  deviceTargetConfiguration: isChosen(device) ? { displayOptions: { mode: device.mode }, rules: device.rules } : null,
  userTargetConfiguration: isChosen(user) ? { displayOptions: user.displayOptions, rules: user.rules } : null,
})

/** Whether somebody is reached, and in some way. Who wants to choose some has to: otherwise nobody would, without a word. */
export const isTargetSectionValid = ({ device, user }: BroadcastTargets): boolean =>
  [device, user].every(isComplete) &&
  (isChosen(device) || isChosen(user)) &&
  (!isChosen(user) || isUserTargetValid(user))

const isComplete = ({ filter, rules }: TargetChoice) => filter !== 'Specific' || rules.length > 0

export const isUserTargetValid = ({ displayOptions }: BroadcastUserTarget): boolean =>
  [displayOptions.employeeApp, displayOptions.enterpriseMessenger, displayOptions.email, displayOptions.sms].some(
    (outlet) => outlet?.enabled,
  )

export const isChosen = ({ filter, rules }: TargetChoice): boolean => filter !== 'None' && rules.length > 0

/** The location with all below it. */
export const ruleForAll = (location: { id: string; name: string }): RulesCriteria =>
  writeSpecific([
    { targetType: kinds.NetworkId, operator: RuleOperator.Equals, value: location.id, network: { ...location } },
  ])

/** Whoever is one of these. Without any it reaches nobody. */
export const writeSpecific = (criterias: RuleCriterion[]): RulesCriteria =>
  criterias.length > 0 ? [{ filters: [{ operator: RuleCriteriaOperator.Or, criterias }] }] : []

/** What the rules name, one by one. */
export const getTargetsFromRule = (rules: RulesCriteria): RuleCriterion[] =>
  rules.flatMap(({ filters }) => filters).flatMap(({ criterias }) => criterias)

const allOff = (): Required<UserDisplayOptions> => {
  const off: BroadcastOutlet = { enabled: false }
  return {
    employeeApp: { ...off, mode: DisplayMode.Banner },
    enterpriseMessenger: { ...off },
    email: { ...off },
    sms: { ...off },
  }
}

const namedForDevices: readonly TargetType[] = [kinds.DeviceId, kinds.DeviceGroupId, kinds.NetworkId]
const namedForUsers: readonly TargetType[] = [kinds.UserId, kinds.UserGroupId, kinds.AudienceId]

const readChoice = (
  sent: RulesCriteria | null | undefined,
  locationId: string,
  named: readonly TargetType[],
): TargetChoice => {
  const rules = withoutEmpty(sent ?? [])
  return { filter: readFilter(rules, locationId, named), rules }
}

/** Where somebody has taken all out, servers may keep the frame: rules without filters, and filters that name nobody. */
const withoutEmpty = (rules: RulesCriteria): RulesCriteria =>
  rules
    .map((rule) => ({ ...rule, filters: (rule.filters ?? []).filter(({ criterias }) => criterias?.length > 0) }))
    .filter(({ filters }) => filters.length > 0)

function readFilter(rules: RulesCriteria, locationId: string, named: readonly TargetType[]): TargetFilter {
  if (rules.length === 0) return 'None'
  const filters = rules.flatMap((rule) => rule.filters)
  const [{ operator, criterias } = { operator: undefined, criterias: [] }] = filters
  const isPlain = filters.length === 1 && criterias.every((one) => one.operator === RuleOperator.Equals)
  const [first] = criterias
  if (!isPlain || !first) return 'Custom'
  if (criterias.length === 1 && first.targetType === kinds.NetworkId && first.value === locationId) return 'All'
  const canBeListed =
    operator === RuleCriteriaOperator.Or && criterias.every(({ targetType }) => named.includes(targetType))
  return canBeListed ? 'Specific' : 'Custom'
}
