/*
 * Chooses the fields for a rule's value by its type and turns what they report into changes of the
 * whole rule. The inputs know only the value and report parts of it, which are merged here before
 * they go up. Two things reach beyond the value and therefore change the rule directly: the
 * checkbox for a building's capacity, and the approvers, who also reset the targets.
 */
import type { ReservationRule, RuleTarget } from '~/data/reservations/rules/reservation-rule'
import { userService } from '~/data/users/user-service'
import { Checkbox } from '~/kit/fields/checkbox'
import type { RowRange } from '~/kit/fields/suggestions'
import { type PickedPerson, pickedPerson } from '~/parts/users/person-rows'
import { UsersField } from '~/parts/users/user-field'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { nameOfTarget } from '../rule-targets'
import { isBuildingCapacity } from './rule-draft'
import {
  ReservationRuleInputCapacity,
  ReservationRuleInputCheckin,
  ReservationRuleInputConcurrent,
  ReservationRuleInputDayparting,
  ReservationRuleInputDropin,
  ReservationRuleInputDuration,
  ReservationRuleInputGuestAccess,
  ReservationRuleInputInPersonQrCodeActions,
  ReservationRuleInputRadio,
  ReservationRuleInputRecurrence,
  type ValueInputProps,
} from './value-inputs'

const { ConstraintRule, WorkflowRule } = ReservationEnums

interface Props {
  rule: ReservationRule
  label: string
  /**
   * Takes only the fields of the rule that change. A value among them has to be whole, as nothing
   * here merges it further.
   */
  onChange: (changed: Partial<ReservationRule>) => void
}

/** What a limit or an approval says, each type in its own fields. */
export function RuleValueFields({ rule, label, onChange }: Props) {
  // A rule without a value gets an empty one, so the inputs can show their defaults.
  const { type, value: model = {} } = rule
  // Inputs report only what changed, so the rest of the value is put back around it. With {
  // capacity: 50, unit: 'percentage' }, a change of { unit: 'count' } gives { capacity: 50, unit:
  // 'count' }; without the merge, the capacity would be lost.
  const field: ValueInputProps = { model, onChange: (changed) => onChange({ value: { ...model, ...changed } }) }
  switch (type) {
    case ConstraintRule.MinReservationDuration:
    case ConstraintRule.MaxReservationDuration:
    case ConstraintRule.MinAdvanceBooking:
    case ConstraintRule.MaxAdvanceBooking:
    case ConstraintRule.MinDurationBetweenReservations:
      return <ReservationRuleInputDuration {...field} label={label} />
    // The checkbox appears only while Building is the one type of place. Its answer is a field of
    // the rule and not of the value, so it bypasses `field`.
    case ConstraintRule.MaxCapacity:
      return (
        <>
          <ReservationRuleInputCapacity {...field} />
          {isBuildingCapacity(rule) && (
            <Checkbox
              label={t('RESERVATIONS.RULES.PASSES_ONLY', 'Count building passes only')}
              hint={t('RESERVATIONS.RULES.PASSES_ONLY_HINT', 'Not those who book a room or a desk in it.')}
              checked={rule.excludeSubResource ?? false}
              onChange={({ target }) => onChange({ excludeSubResource: target.checked })}
            />
          )}
        </>
      )
    case ConstraintRule.RestrictedTimes:
      return <ReservationRuleInputDayparting {...field} />
    case ConstraintRule.RecurrenceReservationRule:
      return <ReservationRuleInputRecurrence {...field} />
    case ConstraintRule.ConcurrentReservationRule:
      return <ReservationRuleInputConcurrent {...field} />
    // These two have a single yes or no. A missing answer shows as yes, which is also how
    // finishRule reads it for visitor reservations.
    case ConstraintRule.AllowVisitorReservations:
    case ConstraintRule.VisitorMultiCheckIn:
      return (
        <ReservationRuleInputRadio
          label={label}
          model={model.enabled ?? true}
          onChange={(enabled) => field.onChange({ enabled })}
        />
      )
    case ConstraintRule.AllowVisitorDropIn:
      return <ReservationRuleInputDropin {...field} />
    case ConstraintRule.AllowGuestAccess:
      return <ReservationRuleInputGuestAccess {...field} />
    case ConstraintRule.InPersonQRCodeActions:
      return <ReservationRuleInputInPersonQrCodeActions {...field} />
    case 'ZombieEventRule':
      return <ReservationRuleInputCheckin {...field} />
    // Gets the rule itself, because a change of approvers writes the targets as well.
    case WorkflowRule.RequireApproval:
      return <Approvers rule={rule} onChange={onChange} />
    // Types such as LockResourceWhileReserving have nothing to fill in: having the rule is all it
    // says.
    default:
      return null
  }
}

/** With others to approve, it is for everybody again until somebody says otherwise. */
function Approvers({ rule, onChange }: Omit<Props, 'label'>) {
  // Both the value and the list in it may be missing; either way the field starts empty.
  const { approvers = [] } = rule.value ?? {}
  /** Whoever is one already stays as the record has them. */
  const approverOf = ({ id = '', name }: PickedPerson): RuleTarget =>
    approvers.find((one) => one.id === id) ?? { id, name, type: 'User' }
  // The field works with ids and names only, so each person is turned back into a target by
  // approverOf. Approvers and emptied targets go up in one change, so no draft has the new
  // approvers with the old targets.
  return (
    <UsersField
      label={t('RESERVATIONS.RULES.APPROVERS', 'Who approves')}
      labelRequired
      find={findActivePeople}
      value={approvers.map((approver) => ({ id: approver.id, name: nameOfTarget(approver) }))}
      onChange={(people) => onChange({ value: { ...rule.value, approvers: people.map(approverOf) }, targets: [] })}
    />
  )
}

/**
 * Offers active people only, a page at a time. The total size goes along with the rows, so the
 * field can tell how many there are beyond this page.
 */
const findActivePeople = (keywords: string, { start, limit }: RowRange) =>
  userService
    .getUsers({ keywords, start, limit, sortBy: 'name', filters: [{ key: 'Statuses', value: 'Active' }] })
    .map(({ items, size }) => ({ items: items.map(pickedPerson), size }))
