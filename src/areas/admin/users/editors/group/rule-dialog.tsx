import { useEffect, useState } from 'react'
import { userAttributesService } from '~/data/users/user-attributes-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Input } from '~/kit/fields/input'
import { useUnsettledFields } from '~/kit/fields/saved-together'
import { Select } from '~/kit/fields/select'
import { TagInput } from '~/kit/fields/tag-input'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { isValidRegex } from '~/platform/texts/typed-texts'
import { t } from '~/platform/texts/texts'

const { Equal, NotEqual, Contain, NotContain, Match } = RAZEnums.UserAttributeRuleOperator

/** One rule: an attribute of people, and what it has to be. */
export default function UmUserAttributeRuleModal({
  resolve: { rule },
  close,
  dismiss,
  guard,
}: DialogProps<'umUserAttributeRuleModal'>) {
  const { result: attributes, hasFailed, reload } = useLoaded(readAttributes)
  const [property, setProperty] = useState(rule?.property)
  const [operator, setOperator] = useState(rule?.operator ?? Equal)
  const [values, setValues] = useState<readonly string[]>(rule?.operator === Match ? [] : (rule?.values ?? []))
  const [pattern, setPattern] = useState(rule?.operator === Match ? joinPatterns(rule.values) : '')
  const { isUnsettled } = useUnsettledFields()
  const current = { property, operator, values, pattern }
  const [start] = useState(current)
  const isChanged = isUnsettled || !isDeepEqual(start, current)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const attribute = attributes?.find((one) => one.propertyName === property)
  const isPattern = operator === Match
  const isWrong = isPattern && !isValidRegex(pattern)
  const isFilled = isPattern ? pattern !== '' : values.length > 0
  const save = () => {
    const chosen = isPattern ? [pattern] : [...values]
    if (!attribute) return
    const { id: customAttributeId, propertyName, displayName } = attribute
    close({ customAttributeId, property: propertyName, displayName, operator, type: 'User', values: chosen })
  }
  return (
    <>
      <ModalHeader>
        {rule ? t('TARGETS.LABELS.EDIT_RULE', 'Edit rule') : t('TARGETS.LABELS.ADD_RULE', 'Add rule')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        {!attributes && hasFailed && (
          <LoadFailure text={t('USERS.RULES.NO_ATTRIBUTES', 'The attributes didn’t load.')} onTryAgain={reload} />
        )}
        {!attributes && !hasFailed && <Skeleton height={240} />}
        {attributes && (
          <>
            <Select
              label={t('USERS.RULES.ATTRIBUTE', 'Attribute')}
              options={attributes.map(({ propertyName, displayName }) => ({ value: propertyName, label: displayName }))}
              value={property ?? null}
              onChange={setProperty}
            />
            <Select
              aria-label={t('USERS.RULES.OPERATOR', 'How it is compared')}
              options={getOperators()}
              value={operator}
              onChange={setOperator}
            />
            {isPattern ? (
              <Input
                label={t('USERS.RULES.PATTERN', 'Pattern')}
                hint={t('USERS.RULES.PATTERN_HINT', 'A regular expression, such as ^Sales')}
                error={isWrong ? t('USERS.RULES.WRONG_PATTERN', 'This isn’t a regular expression.') : undefined}
                value={pattern}
                onChange={({ target }) => setPattern(target.value)}
              />
            ) : (
              <TagInput
                label={t('USERS.RULES.VALUES', 'One of these')}
                placeholder={t('USERS.RULES.TYPE_VALUE', 'Type a value')}
                tags={values.map((value) => ({ value }))}
                onChange={(tags) => setValues(tags.flatMap(({ value }) => value ?? []))}
              />
            )}
          </>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!attribute || !isFilled || isWrong} onClick={save}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}

const readAttributes = () =>
  userAttributesService
    .getCustomAttributes()
    .map(({ systemAttributes, customAttributes }) =>
      [...systemAttributes, ...customAttributes]
        .filter((one) => one !== null)
        .filter((one) => one.isRuleEngineCompatible),
    )

const getOperators = () => [
  { value: Equal, label: t('USERS.RULES.IS', 'is') },
  { value: NotEqual, label: t('USERS.RULES.IS_NOT', 'is not') },
  { value: Contain, label: t('USERS.RULES.CONTAINS', 'contains') },
  { value: NotContain, label: t('USERS.RULES.CONTAINS_NOT', 'doesn’t contain') },
  { value: Match, label: t('USERS.RULES.MATCHES', 'matches a pattern') },
]

/** Of several, one is enough. */
const joinPatterns = (patterns: readonly string[]): string =>
  patterns.length > 1 ? patterns.map((pattern) => `(?:${pattern})`).join('|') : (patterns[0] ?? '')
