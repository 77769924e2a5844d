import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { Resource } from '~/data/reservations/places/resource'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { reservationRuleHelper } from '~/data/reservations/rules/rule-labels'
import { soft, text } from '~/kit/styles/text.css'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import * as styles from './place-details.css'

interface Props {
  resource: ReservableResource | Resource
  /** When the booking would begin. */
  date: Date
}

/** What people have to know before they book a place. */
export function ReservationWorkspaceRestrictions({ resource, date }: Props) {
  const restrictions = browseReservationUIService
    .getResourceRestrictions(resource, true, date)
    .filter((rule) => !saysNothing(rule))
  if (restrictions.length === 0) return null
  return (
    <section>
      <h3 className={text.heading5}>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.RULES', 'Good to know')}</h3>
      <ul className={`${styles.rules} ${soft}`}>
        {restrictions.map((rule) => (
          <li key={rule.id}>{reservationRuleHelper.getConstraintLabel(rule)}</li>
        ))}
      </ul>
    </section>
  )
}

const { ConstraintRule } = ReservationEnums

function saysNothing({ type, value = {} }: ReservationRule): boolean {
  if (type === ConstraintRule.MaxCapacity) return value.capacity === 100 && value.unit === 'percentage'
  if (type === ConstraintRule.RecurrenceReservationRule) return !value.maxOccurrences && !value.maxLength
  return type === ConstraintRule.ConcurrentReservationRule || type === ConstraintRule.LockResourceWhileReserving
}
