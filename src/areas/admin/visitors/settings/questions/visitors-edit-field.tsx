import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { translateInputType } from '~/data/forms/labels'
import { networkService } from '~/data/locations/network-service'
import { visitorChoices } from '~/data/visitors/visitor-choices'
import { ChoiceListEditor } from '~/kit/fields/choice-list-editor'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { MultiSelect, Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { TagInput } from '~/kit/fields/tag-input'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { PatternField, PlaceholderField } from '~/parts/forms/field-settings'
import type { DialogProps } from '~/platform/dialogs'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import {
  createQuestionOnce,
  type EditedQuestion,
  editQuestion,
  hasChoices,
  hasPattern,
  hasPlaceholder,
  isQuestionComplete,
  mayBeAnsweredFreely,
  questionTypes,
  saveQuestion,
} from './edited-question'

const { Host, Visitor } = VisitorsEnums.Target

/** A question to visitors: what it says, whom it asks and where. */
export default function VisitorsEditField({
  resolve: { item },
  close,
  dismiss,
  guard,
}: DialogProps<'visitorsEditField'>) {
  const [start] = useState(() => editQuestion(item))
  const [question, setQuestion] = useState(start)
  const [create] = useState(createQuestionOnce)
  const change = (changed: Partial<EditedQuestion>) => setQuestion({ ...question, ...changed })
  const isChanged = !isDeepEqual(start, question)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader>
        {item ? t('VISITORS.QUESTIONS.EDIT', 'Question') : t('VISITORS.QUESTIONS.ADD', 'Add question')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          label={t('VISITORS.QUESTIONS.WORDING', 'What do you ask?')}
          labelRequired
          autoFocus={!item}
          value={question.displayName}
          onChange={({ target }) => change({ displayName: target.value })}
        />
        <Input
          label={t('VISITORS.QUESTIONS.HELP', 'Help')}
          hint={t('VISITORS.QUESTIONS.HELP_HINT', 'Stands below the question.')}
          value={question.description}
          onChange={({ target }) => change({ description: target.value })}
        />
        <Select
          label={t('VISITORS.QUESTIONS.KIND', 'Kind of answer')}
          hint={item && t('VISITORS.QUESTIONS.KIND_STAYS', 'It stays, so that earlier answers still fit.')}
          options={getTypes(question.type)}
          disabled={item !== undefined}
          value={question.type}
          onChange={(type) => change({ type })}
        />
        {hasChoices(question) && (
          <ChoiceListEditor
            label={t('VISITORS.QUESTIONS.CHOICES', 'Choices')}
            labelRequired
            type={findLook(question)}
            choices={question.choices}
            onChange={(choices) => change({ choices })}
            {...(mayBeAnsweredFreely(question) && {
              allowCustomValue: question.allowCustomValue,
              onAllowCustomValueChange: (allowCustomValue: boolean) => change({ allowCustomValue }),
            })}
          />
        )}
        {hasPlaceholder(question) && (
          <PlaceholderField value={question.placeholder} onChange={(placeholder) => change({ placeholder })} />
        )}
        {hasPattern(question) && <PatternField value={question.pattern} onChange={(pattern) => change({ pattern })} />}
        <Switch
          label={t('VISITORS.QUESTIONS.NEEDED', 'Nobody checks in without an answer')}
          checked={question.isRequired}
          onChange={(isRequired) => change({ isRequired })}
        />
        <AskedFields question={question} onChange={change} />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && isQuestionComplete(question)}
        save={() => (item ? saveQuestion(item, question) : create(question))}
        onSaved={() => close(true)}
        saveLabel={item ? undefined : t('COMMON.ACTIONS.ADD', 'Add')}
        failure={t('VISITORS.QUESTIONS.NOT_SAVED', 'The question wasn’t saved. Please try again.')}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

interface FieldsProps {
  question: EditedQuestion
  onChange: (changed: Partial<EditedQuestion>) => void
}

/** Who answers, where, and whom it concerns. */
const AskedFields = observer(function AskedFields({ question, onChange }: FieldsProps) {
  const { target, displayTarget, visitorTypes, locations } = question
  const types = visitorChoices.getVisitorTypesItems()
  const gone = visitorTypes.filter((key) => !types.some(({ value }) => isSameKey(value, key)))
  const chosen = types.filter(({ value }) => visitorTypes.some((key) => isSameKey(value, key)))
  return (
    <>
      <RadioGroup
        label={t('VISITORS.QUESTIONS.WHO_ANSWERS', 'Who answers')}
        options={[
          { value: Visitor, label: t('VISITORS.QUESTIONS.THE_VISITOR', 'The visitor') },
          { value: Host, label: t('VISITORS.QUESTIONS.THE_HOST', 'Their host') },
        ]}
        value={target}
        onChange={(chosenTarget) => onChange({ target: chosenTarget })}
      />
      {target === Visitor && (
        <Select
          label={t('VISITORS.QUESTIONS.WHERE', 'Where it is asked')}
          options={[
            { value: '', label: t('VISITORS.QUESTIONS.ANYWHERE', 'Before the visit, or else at the reception') },
            { value: 'Portal', label: t('VISITORS.QUESTIONS.PORTAL', 'Only before the visit') },
            { value: 'Kiosk', label: t('VISITORS.QUESTIONS.KIOSK', 'Only at the reception') },
          ]}
          value={displayTarget}
          onChange={(place) => onChange({ displayTarget: place })}
        />
      )}
      <MultiSelect
        label={t('VISITORS.QUESTIONS.FOR_TYPES', 'For which visitors')}
        placeholder={t('VISITORS.QUESTIONS.ALL_TYPES', 'All')}
        options={[...types, ...gone.map((key) => ({ value: key, label: key }))]}
        value={[...chosen.map(({ value }) => value), ...gone]}
        onChange={(keys) => onChange({ visitorTypes: keys })}
      />
      <TagInput
        label={t('VISITORS.QUESTIONS.FOR_LOCATIONS', 'For which locations')}
        hint={t(
          'VISITORS.QUESTIONS.FOR_LOCATIONS_HINT',
          'Also for all below them. Without one, it is asked everywhere.',
        )}
        placeholder={t('VISITORS.QUESTIONS.ADD_LOCATION', 'Name of a location')}
        tags={locations}
        retrieveItemsAsync={findLocations}
        onChange={(tags) =>
          onChange({ locations: tags.flatMap(({ id, name }) => (id === undefined ? [] : { id, name })) })
        }
      />
    </>
  )
})

const findLocations = (keywords: string, { start, limit }: { start: number; limit: number }) =>
  networkService
    .getNetworks({ keywords, start, limit })
    .map(({ items, size }) => ({ items: items.map(({ id, name }): Place => ({ id, name })), size }))

type Place = EditedQuestion['locations'][number]

/** The server compares them so. */
const isSameKey = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()

/** Another client may have made one of a kind that isn't offered here. */
const getTypes = (current: string) =>
  [...new Set([...questionTypes, current])].map((value) => ({ value, label: translateInputType(value) }))

function findLook({ type }: EditedQuestion): 'dropdown' | 'radio' | 'checkbox' {
  if (type === ConsoleEnums.InputType.Dropdown) return 'dropdown'
  return type === ConsoleEnums.InputType.RadioButtons ? 'radio' : 'checkbox'
}
