/*
 * Puts people and membership rules into translated phrases for the screens. Both functions join
 * lists with `arrayToLabel`, and a missing rule or an empty list of people gives an empty string.
 */
import { RAZEnums } from '~/platform/enums/raz-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { User } from './user'
import type { UserGroupRule } from './user-attribute'

type Named = Pick<User, 'name' | 'email'>

/** Names people in a question, as markup: "the following users: Ada, Bo and Cy". */
export const getNameLabel = (users: Named | readonly Named[], field: keyof Named = 'name'): string => {
  // One person and a list go the same way. Escaping comes before joining, so that the sentence
  // itself stays as translated; a missing field counts as an empty name.
  const names = [users].flat().map((user) => escapeHtml((user as Named)[field] ?? ''))
  return names.length > 1
    ? t('USERS.LABELS.FOLLOWING', 'the following users: {{names}}', { names: arrayToLabel(names) })
    : (names[0] ?? '')
}

/** Says in a line whom a rule chooses. */
export function getAttributesRulesLabel(rule: UserGroupRule | null | undefined): string {
  if (!rule) return ''
  const { displayName: attribute = rule.property, operator, values } = rule
  // The quotes enclose the joined values: A and B become ‘A and B‘. Without values no quotes are
  // set, and `trimEnd` removes the space left before them.
  const label = arrayToLabel(values)
  return (labels[operator] ?? labels.other)({ attribute, values: label && `‘${label}‘` }).trimEnd()
}

const { Equal, NotEqual, Contain, NotContain, Match } = RAZEnums.UserAttributeRuleOperator

type Describe = (parts: { attribute: string; values: string }) => string
/**
 * Functions, so that `t` runs when a label is needed. An operator without an entry falls back to
 * `other`.
 */
const labels: Readonly<Record<string, Describe> & { other: Describe }> = {
  [Equal]: (parts) => t('USERS.RULES.EQUAL', 'Users {{attribute}} = {{values}}', parts),
  [NotEqual]: (parts) => t('USERS.RULES.NOT_EQUAL', 'Users {{attribute}} != {{values}}', parts),
  [Contain]: (parts) => t('USERS.RULES.CONTAIN', 'Users {{attribute}} containing {{values}}', parts),
  [NotContain]: (parts) => t('USERS.RULES.NOT_CONTAIN', 'Users {{attribute}} not containing {{values}}', parts),
  [Match]: (parts) => t('USERS.RULES.MATCH', 'Users {{attribute}} matching {{values}}', parts),
  other: (parts) => t('USERS.RULES.OTHER', 'Users {{attribute}} {{values}}', parts),
}
