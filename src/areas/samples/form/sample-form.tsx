/*
 * Shows the sample questions as a working form and, beside it, an editor for the settings of one
 * question at a time. `SampleForm` owns the fields: answers come back from the renderer as a whole
 * new list, settings as new options for a single id. Either way the new state flows down to both
 * sides.
 */
import { observable, toJS } from 'mobx'
import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { PageColumns, PageSection } from '~/kit/layout/page-parts'
import { OvInputDropdownConfig, OvInputTextboxConfig, OvInputTypeConfig } from '~/parts/forms/field-settings'
import type { FieldOptions, FormField } from '~/parts/forms/form-field'
import { type FormApi, OvFormRenderer } from '~/parts/forms/form-renderer'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { sampleFields } from './sample-fields'

/** A form with every kind of question, and beside it the settings of those that have some. */
export function SampleForm() {
  // The function itself is passed, not its result, so the list is built for the first render only.
  const [fields, setFields] = useState(sampleFields)
  const api = useRef<FormApi>(undefined)

  const save = () => {
    if (api.current?.checkError()) return
    notificationHelper.showSuccess(t('SAMPLES.FORM.COMPLETE', 'Nothing is missing.'))
  }
  // Starts from the latest list, so answers given meanwhile aren't lost. The options are replaced
  // as a whole, and the other fields keep their identity.
  const changeSettings = (id: string, options: FieldOptions) =>
    setFields((fields) => fields.map((field) => (field.id === id ? { ...field, options } : field)))

  return (
    <PageColumns side={<FieldSettings fields={fields} onChange={changeSettings} />}>
      <PageSection title={t('SAMPLES.FORM.TITLE', 'Open house')}>
        <OvFormRenderer
          model={fields}
          options={{ isLockable: true }}
          onChange={({ value }) => setFields(value)}
          onApiReady={(ready) => {
            // The renderer's interface is kept in a ref, since its arrival needs no new render;
            // `save` reads it on a click.
            api.current = ready
          }}
        />
        <Button onClick={save}>{t('SAMPLES.FORM.CHECK', 'Check the form')}</Button>
      </PageSection>
    </PageColumns>
  )
}

interface SettingsProps {
  fields: readonly FormField[]
  onChange: (id: string, options: FieldOptions) => void
}

function FieldSettings({ fields, onChange }: SettingsProps) {
  // Has to be the id of an adjustable question, or the editor starts out empty; 'code' is a
  // `TextBox`.
  const [id, setId] = useState('code')
  const adjustable = fields.filter(({ type }) => type && typesWithSettings.has(type))
  return (
    <PageSection title={t('SAMPLES.FORM.SETTINGS', 'Settings of a question')}>
      <Select
        label={t('SAMPLES.FORM.QUESTION', 'Question')}
        options={adjustable.map((field) => ({ value: field.id, label: field.displayName ?? field.id }))}
        value={id}
        onChange={setId}
      />
      {adjustable
        .filter((field) => field.id === id)
        .map((field) => (
          <SettingsOf key={id} field={field} onChange={(options) => onChange(id, options)} />
        ))}
    </PageSection>
  )
}

/**
 * A type added here reaches the last branch of `SettingsOf` unless it gets its own, as
 * `RadioButtons` and `Checkboxes` do now.
 */
const typesWithSettings = new Set(['TextBox', 'Dropdown', 'RadioButtons', 'Checkboxes'])

function SettingsOf({ field, onChange }: { field: FormField; onChange: (options: FieldOptions) => void }) {
  // An observable copy for the editors to change, so the form's own options stay untouched. It is
  // made once per mount; the `key` on `SettingsOf` brings a new one for another question.
  const [model] = useState(() => observable(toJS(field.options ?? {})))
  // Turned back into plain data, so the state above shares nothing with the observable.
  const report = ({ value }: { value: FieldOptions }) => onChange(toJS(value))
  if (field.type === 'TextBox') return <OvInputTextboxConfig model={model} onChange={report} />
  if (field.type === 'Dropdown') return <OvInputDropdownConfig model={model} onChange={report} />
  return <OvInputTypeConfig inputType={field.type} model={model} onChange={report} />
}
