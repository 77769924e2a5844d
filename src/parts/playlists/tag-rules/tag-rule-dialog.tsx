import { useEffect, useState } from 'react'
import { findDisplayTags } from '~/data/devices/display-tags'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import type { Tag } from '~/kit/fields/tags'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

const { Contain, Equal, NotContain, NotEqual } = RAZEnums.TagRuleOperator

/** One rule by the tags of displays. */
export default function TagRuleDialog({ resolve, close, dismiss, guard }: DialogProps<'razTagRuleModal'>) {
  const { tagRule } = resolve.model
  const [operator, setOperator] = useState(tagRule?.operator ?? Equal)
  const [tags, setTags] = useState<Tag<SuggestionRow>[]>(() => (tagRule?.values ?? []).map((value) => ({ value })))
  const values = tags.flatMap(({ value }) => value ?? [])
  const isChanged = operator !== (tagRule?.operator ?? Equal) || values.join() !== (tagRule?.values ?? []).join()
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  return (
    <>
      <ModalHeader>
        {tagRule ? t('TARGETS.LABELS.EDIT_RULE', 'Edit rule') : t('TARGETS.LABELS.ADD_RULE', 'Add rule')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <RadioGroup
          label={t('TAG_RULES.LABELS.PLAYS_ON', 'It plays on displays')}
          options={[
            { value: Equal, label: t('TAG_RULES.OPERATORS.ALL', 'with all of these tags') },
            { value: Contain, label: t('TAG_RULES.OPERATORS.ANY', 'with any of these tags') },
            { value: NotEqual, label: t('TAG_RULES.OPERATORS.NOT_ALL', 'that don’t have all of these tags') },
            { value: NotContain, label: t('TAG_RULES.OPERATORS.NONE', 'with none of these tags') },
          ]}
          value={operator}
          onChange={setOperator}
        />
        <TagInput
          label={t('COMMON.LABELS.TAGS', 'Tags')}
          hint={t('TAG_RULES.LABELS.TAGS_HINT', 'Displays get their tags on their own pages.')}
          tags={tags}
          onChange={setTags}
          retrieveItemsAsync={findDisplayTags}
          suggestsAtOnce
          allowCustomValues
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          disabled={values.length === 0 || !isChanged}
          onClick={() => close({ valueType: RAZEnums.TagRuleType.DeviceTag, operator, values })}
        >
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}
