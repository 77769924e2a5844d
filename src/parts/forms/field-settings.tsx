import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { ChoiceListEditor, type ChoiceListEditorProps, type EditedChoice } from '~/kit/fields/choice-list-editor'
import { Input } from '~/kit/fields/input'
import { change } from '~/platform/records'
import { isValidRegex } from '~/platform/texts/typed-texts'
import { t } from '~/platform/texts/texts'
import type { FieldOptions, FieldType } from './form-field'
import { settings } from './form-renderer.css'

// Editors for the `options` of a form field. They change the host's own observable record, and hand it over after each
// change. A missing record they make.

interface SettingsProps {
  model: FieldOptions | null | undefined
  onChange: (change: { value: FieldOptions }) => void
}

/** The choices of a dropdown, and what it says while nothing is chosen. */
export const OvInputDropdownConfig = observer(function OvInputDropdownConfig({ model, onChange }: SettingsProps) {
  const change = useSettings({ items: [] }, model, (value) => onChange({ value }))
  return (
    <div className={settings}>
      <PlaceholderField value={model?.placeholder} onChange={(placeholder) => change({ placeholder })} />
      <ChoiceListEditor
        type="dropdown"
        label={t('FORMS.SETTINGS.CHOICES', 'Choices')}
        choices={textChoices(model)}
        onChange={(items) => change({ items })}
      />
    </div>
  )
})

interface InputTypeProps extends SettingsProps {
  inputType: FieldType | undefined
}

/** The choices of radio buttons or check boxes, and whether people may answer something else. */
export const OvInputTypeConfig = observer(function OvInputTypeConfig({ inputType, model, onChange }: InputTypeProps) {
  const [type, setType] = useState<ChoiceListEditorProps<EditedChoice>['type']>('radio')
  // Other kinds of fields leave the look as it is.
  const wanted = inputType === 'RadioButtons' ? 'radio' : inputType === 'Checkboxes' ? 'checkbox' : type
  if (wanted !== type) setType(wanted)

  const change = useSettings({ items: [] }, model, (value) => onChange({ value }))
  return (
    <ChoiceListEditor
      type={type}
      label={t('FORMS.SETTINGS.CHOICES', 'Choices')}
      choices={textChoices(model)}
      onChange={(items) => change({ items })}
      allowCustomValue={model?.allowCustomValue ?? false}
      onAllowCustomValueChange={(allowCustomValue) => change({ allowCustomValue })}
    />
  )
})

interface TextboxProps {
  model: FieldOptions | null | undefined
  /** `error` says that the pattern can't be read. */
  onChange: (change: { value: FieldOptions; error: boolean }) => void
}

/** What a text field says while it is empty, and the pattern that answers have to fit. */
export const OvInputTextboxConfig = observer(function OvInputTextboxConfig({ model, onChange }: TextboxProps) {
  const change = useSettings({ placeholder: null }, model, (value) =>
    onChange({ value, error: !isValidRegex(value.regex ?? '') }),
  )
  return (
    <div className={settings}>
      <PlaceholderField value={model?.placeholder} onChange={(placeholder) => change({ placeholder })} />
      <PatternField value={model?.regex} onChange={(regex) => change({ regex })} />
    </div>
  )
})

interface TextSettingProps {
  value: string | null | undefined
  onChange: (value: string) => void
}

export const PlaceholderField = ({ value, onChange }: TextSettingProps) => (
  <Input
    label={t('FORMS.SETTINGS.PLACEHOLDER', 'Placeholder')}
    hint={t('FORMS.SETTINGS.PLACEHOLDER_HINT', 'Stands in the field until there is an answer.')}
    placeholder=""
    value={value ?? ''}
    onChange={({ target }) => onChange(target.value)}
  />
)

/** It says itself when the pattern can't be read. Whoever saves it asks `isValidRegex`. */
export const PatternField = ({ value, onChange }: TextSettingProps) => (
  <Input
    label={t('FORMS.SETTINGS.PATTERN', 'Pattern')}
    hint={t('FORMS.SETTINGS.PATTERN_HINT', 'A regular expression. ^[A-Z]{2}\\d+$ takes “AB12”.')}
    error={!isValidRegex(value ?? '') && t('FORMS.ERRORS.INVALID_PATTERN', 'This isn’t a regular expression.')}
    placeholder=""
    spellCheck={false}
    autoCapitalize="none"
    dir="ltr"
    value={value ?? ''}
    onChange={({ target }) => onChange(target.value)}
  />
)

/** Adds what a record lacks, and nothing else: a stored pattern stays. Answers how to change it. */
function useSettings(
  needed: FieldOptions,
  model: FieldOptions | null | undefined,
  report: (value: FieldOptions) => void,
): (changes: FieldOptions) => void {
  const changeSettings = (changes: FieldOptions) => {
    const record = model ?? observable({ ...needed })
    change(record, changes)
    report(record)
  }
  const isComplete = Boolean(model && Object.keys(needed).every((name) => name in model))
  const addMissing = useEffectEvent(() => changeSettings(needed))
  useEffect(() => {
    if (!isComplete) addMissing()
  }, [isComplete])
  return changeSettings
}

const textChoices = (model: FieldOptions | null | undefined) =>
  (model?.items ?? []).map((item) => ({ ...item, value: String(item.value) }))
