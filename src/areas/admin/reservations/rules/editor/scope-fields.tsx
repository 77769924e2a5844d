/*
 * Shows the fields for a rule's places, people and days, and leaves out those that don't apply to
 * its type. Everything shown is derived from the rule on each render, and each change goes up as a
 * few fields of it. Places come in two steps: the types of places decide which finer kinds are
 * offered, so a change of the first also tidies the second. Targets and days are translated on the
 * way in and on the way out, because their fields use other shapes than the rule.
 */
import type { Resource } from '~/data/reservations/places/resource'
import type { ReservationRule, RuleTarget } from '~/data/reservations/rules/reservation-rule'
import { isVisitorRule } from '~/data/reservations/rules/rule-choices'
import type { TargetTag } from '~/data/targets/target'
import { MultiSelect } from '~/kit/fields/select'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { t } from '~/platform/texts/texts'
import { readActiveDays, writeActiveDays } from '../active-days'
import { getResourceTypeItems, getSubTypeGroups } from '../place-kinds'
import { nameOfTarget } from '../rule-targets'
import { canHaveTargets, hasWholePeriod } from './rule-draft'

interface Props {
  rule: ReservationRule
  place: Pick<Resource, 'type'> & Partial<Resource>
  onChange: (changed: Partial<ReservationRule>) => void
}

/** Where, for whom and when a rule holds. */
export function RuleScopeFields({ rule, place, onChange }: Props) {
  // A missing list and an empty one mean the same here: no restriction.
  const { resourceTypes = [], resourceSubTypes = [], targets = [] } = rule
  // Visitor rules get no choice of places, since finishRule sets new ones to buildings. An empty
  // list hides both selects.
  const types = isVisitorRule(rule.type) ? [] : getResourceTypeItems(place.type)
  // Flattens the groups into one list of options, each with the label of its group, so the select
  // can still show them grouped.
  const findKinds = (chosen: readonly string[]) =>
    getSubTypeGroups(chosen).flatMap(({ label: group, items }) =>
      items.map(({ value, label }) => ({ value, label, group })),
    )
  // Checks what is on offer, not only what the rule holds: a draft that was about rooms keeps them
  // when it becomes a visitor rule, and their kinds must not show up then.
  const kinds = types.length > 0 ? findKinds(resourceTypes) : []

  // Keeps the finer kinds in line with the chosen types. If a type is taken away, so are its
  // kinds; otherwise they would go on restricting the rule with no option left to remove them.
  const chooseTypes = (chosen: string[]) => {
    const left = findKinds(chosen)
    // Both lists go up in one change. Suppose PhoneBooth is offered only under Room: choosing Desk
    // instead of Room then leaves an empty list of kinds, while a kind that Desk offers too would
    // stay.
    onChange({
      resourceTypes: chosen,
      resourceSubTypes: resourceSubTypes.filter((name) => left.some(({ value }) => value === name)),
    })
  }
  return (
    <>
      {types.length > 0 && (
        <MultiSelect
          label={t('RESERVATIONS.RULES.RESTRICT_TO', 'Which places')}
          placeholder={t('RESERVATIONS.RULES.ALL_PLACES', 'All')}
          options={types}
          value={resourceTypes}
          onChange={chooseTypes}
        />
      )}
      {kinds.length > 0 && (
        <MultiSelect
          label={t('RESERVATIONS.RULES.SUBTYPES', 'Which kinds of them')}
          placeholder={t('RESERVATIONS.RULES.ALL_PLACES', 'All')}
          options={kinds}
          value={resourceSubTypes}
          onChange={(chosen) => onChange({ resourceSubTypes: chosen })}
        />
      )}
      {canHaveTargets(rule) && (
        <UserTagsInput
          label={t('RESERVATIONS.RULES.TARGETS', 'For whom')}
          hint={t('RESERVATIONS.RULES.TARGETS_HINT', 'Without a name here, it holds for everybody.')}
          model={targets.map(tagOf)}
          onChange={(tags) => onChange({ targets: tags.map((tag) => targetOf(tag, targets)) })}
        />
      )}
      <DateRangeField
        startLabel={t('RESERVATIONS.RULES.FIRST_DAY', 'From')}
        endLabel={t('RESERVATIONS.RULES.LAST_DAY', 'Until')}
        error={!hasWholePeriod(rule) && t('RESERVATIONS.RULES.BOTH_DAYS', 'Choose both days, or none.')}
        clearable
        value={readActiveDays(rule, place)}
        onChange={(days) => onChange({ ruleActiveDateRange: writeActiveDays(days, place) })}
      />
    </>
  )
}

/**
 * The tag field knows users and user groups. Only UserGroup becomes a group; a target of another
 * type, or with none, is shown as a user. What is lost by this comes back in targetOf, which looks
 * up the original by its id.
 */
const tagOf = (target: RuleTarget): TargetTag => ({
  id: target.id,
  name: nameOfTarget(target),
  tagType: target.type === 'UserGroup' ? 'user-group' : 'user',
})

/** Those who were there already stay as the record has them. */
const targetOf = ({ id, name, tagType }: TargetTag, targets: readonly RuleTarget[]): RuleTarget =>
  targets.find((target) => target.id === id) ?? { id, name, type: tagType === 'user' ? 'User' : 'UserGroup' }
