import type { ReservationRule } from '~/data/reservations/reservation-rule'
import { userService } from '~/data/users/user-service'
import { Checkbox } from '~/kit/fields/checkbox'
import { pickedPerson } from '~/parts/users/person-rows'
import { UsersField } from '~/parts/users/user-field'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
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
  onChange: (changed: Partial<ReservationRule>) => void
}

/** What a limit or an approval says, each type in its own fields. */
export function RuleValueFields({ rule, label, onChange }: Props) {
  const { type, value: model = {} } = rule
  const field: ValueInputProps = { model, onChange: (changed) => onChange({ value: { ...model, ...changed } }) }
  switch (type) {
    case ConstraintRule.MinReservationDuration:
    case ConstraintRule.MaxReservationDuration:
    case ConstraintRule.MinAdvanceBooking:
    case ConstraintRule.MaxAdvanceBooking:
    case ConstraintRule.MinDurationBetweenReservations:
      return <ReservationRuleInputDuration {...field} label={label} />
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
    case WorkflowRule.RequireApproval:
      return <Approvers {...field} />
    default:
      return null
  }
}

/** Whoever is one already stays as the record has them. */
const Approvers = ({ model: { approvers = [] }, onChange }: ValueInputProps) => (
  <UsersField
    label={t('RESERVATIONS.RULES.APPROVERS', 'Who approves')}
    labelRequired
    find={(keywords, { start, limit }) =>
      userService
        .getUsers({ keywords, start, limit, sortBy: 'name', filters: [{ key: 'Statuses', value: 'Active' }] })
        .map(({ items, size }) => ({ items: items.map(pickedPerson), size }))
    }
    value={approvers.map(({ id, name = '' }) => ({ id, name }))}
    onChange={(people) =>
      onChange({
        approvers: people.flatMap(({ id, name }) =>
          id ? (approvers.find((one) => one.id === id) ?? { id, name, type: 'User' }) : [],
        ),
      })
    }
  />
)
