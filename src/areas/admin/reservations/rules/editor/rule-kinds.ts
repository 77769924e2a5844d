/*
 * Builds the groups of kinds that can be chosen for a type of place, and finds the label of a
 * rule's kind among them. Limits and approvals come from ruleChoices, while the four checkpoints
 * are written out here and don't depend on the place. The list is built anew on each call, so it
 * follows the approval switch and the texts of that moment.
 */
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ruleChoices } from '~/data/reservations/rules/rule-choices'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { Constraint, Workflow, Checkpoint } = ReservationEnums.RuleCategory

/** Something that a rule can ask for. */
export interface RuleKind extends Pick<ReservationRule, 'category' | 'type'> {
  /**
   * Shown to people only. Kinds are told apart by category and type.
   */
  label: string
}

interface KindGroup {
  title: string
  kinds: RuleKind[]
}

/** What the rules of a place of this type can ask for. */
export function listRuleKinds(placeType: string): KindGroup[] {
  // Switched off, approvals vanish from the choice, but stored ones may remain. getKindLabel then
  // finds no match in the list and goes on to its fallbacks.
  const approvals = bookingSwitches.isApprovalEnabled() ? ruleChoices.getWorkflowItems() : []
  // The items call their type `value`; here it becomes `type`, next to the category that they
  // lack.
  const inCategory = (category: string, items: readonly { value: string; label: string }[]) =>
    items.map(({ value: type, label }) => ({ category, type, label }))
  return [
    {
      title: t('RESERVATIONS.RULES.LIMITS', 'Who may book what, and when'),
      kinds: [...inCategory(Constraint, ruleChoices.getConstraintItems(placeType)), ...inCategory(Workflow, approvals)],
    },
    {
      title: t('RESERVATIONS.RULES.CHECKPOINTS', 'What people do before they come'),
      kinds: inCategory(Checkpoint, [
        { value: 'Notice', label: t('RESERVATIONS.RULES.TYPES.NOTICE', 'Read a notice') },
        { value: 'Consent', label: t('RESERVATIONS.RULES.TYPES.CONSENT', 'Agree to something') },
        { value: 'Form', label: t('RESERVATIONS.RULES.TYPES.FORM', 'Fill in a form') },
        { value: 'Service', label: t('RESERVATIONS.RULES.TYPES.SERVICE', 'Order from a menu') },
      ]),
    },
  ]
}

/** Also of a rule that can't be made here any more. */
export const getKindLabel = ({ category, type }: ReservationRule, placeType: string): string =>
  listRuleKinds(placeType)
    .flatMap(({ kinds }) => kinds)
    .find((kind) => kind.category === category && kind.type === type)?.label ??
  ruleChoices.getConstraintItem(type)?.label ??
  t('RESERVATIONS.RULES.RULE', 'Rule')
