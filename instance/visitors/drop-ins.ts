import type { RuleValue } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { minute } from '../core/clocks'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { findResource } from '../places/resource'
import { rulesInForce } from '../places/rules'
import type { Visit } from './visit'

/** What a place says about people who stand at its reception without an invitation. */
export function dropInRuleAt(resourceId: string, data: Data): RuleValue {
  const place = findResource(resourceId, data)
  const rules = place ? rulesInForce(place, undefined, data) : []
  return rules.find(({ type }) => type === ReservationEnums.ConstraintRule.AllowVisitorDropIn)?.value ?? {}
}

/** Whether somebody has to let them in first. Refuses where they can't come at all. */
export function letIn(resourceId: string, data: Data): Visit['dropIn'] {
  const { isAllowed, confirmation } = dropInRuleAt(resourceId, data)
  if (isAllowed === false) throw new Refusal(403, 'Visitors need an invitation here.')
  return confirmation === 'None' ? 'confirmed' : 'waits'
}

/** Nobody has answered in time, and they have been sent away. */
export const isGivenUp = ({ dropIn, startAt, resourceId }: Visit, data: Data): boolean =>
  dropIn === 'waits' &&
  Date.parse(startAt) + patience < Date.now() &&
  dropInRuleAt(resourceId, data).timeoutAction === 'Cancel'

const patience = 15 * minute
