/*
 * Draws the fields of a person's form, while the form object owns the values, the errors and the
 * changes. Typing calls form.change, and the observer wrapper draws the fields again when the
 * observable values read here change. When the form reports refused fields, the focus goes to a
 * field that needs attention.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import type { FieldOption } from '~/kit/fields/field-option'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { TextArea } from '~/kit/fields/text-area'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import { t } from '~/platform/texts/texts'
import type { PersonField, PersonForm } from './person-form'

interface Props {
  /**
   * Shared with whoever passes it in and changed in place, so nothing is copied into local state.
   */
  form: PersonForm
  locations: readonly FieldOption[]
}

/** What can be changed about somebody. */
export const PersonFields = observer(function PersonFields({ form, locations }: Props) {
  // Limits the search for a field to this form, leaving the rest of the page alone.
  const fields = useRef<HTMLDivElement>(null)
  const { refused } = form
  // Runs after drawing, when the marks of invalid fields are already in the page. It depends on
  // the refused object itself, so a new object moves the focus again even if it names the same
  // fields; an empty one moves nothing. The first match in page order wins, so a marked last name
  // comes before a marked phone number.
  useEffect(() => {
    if (Object.keys(refused).length > 0) fields.current?.querySelector<HTMLElement>('[aria-invalid]')?.focus()
  }, [refused])

  // One name picks the value, the error and the target of the change, so the three can't drift
  // apart. The location is wired by hand instead, because Select hands over the value itself and
  // not an event.
  const textField = (name: PersonField) => ({
    value: form.draft[name],
    error: form.errors[name],
    placeholder: '',
    onChange: (event: { target: { value: string } }) => form.change(name, event.target.value),
  })
  return (
    <div ref={fields}>
      <PageSection title={t('SAMPLES.PERSON_FORM.NAME_AND_WORK', 'Name and work')}>
        <FieldPair>
          <Input label={t('SAMPLES.PERSON_FORM.FIRST_NAME', 'First name')} labelRequired {...textField('firstName')} />
          <Input label={t('SAMPLES.PERSON_FORM.LAST_NAME', 'Last name')} labelRequired {...textField('lastName')} />
        </FieldPair>
        <Input
          label={t('SAMPLES.PERSON_FORM.JOB_TITLE', 'Job title')}
          hint={t('SAMPLES.PERSON_FORM.JOB_TITLE_HINT', 'In words that a new colleague understands.')}
          {...textField('jobTitle')}
        />
        <FieldPair>
          <Input label={t('SAMPLES.PEOPLE.DEPARTMENT', 'Department')} {...textField('department')} />
          <Select
            label={t('SAMPLES.PEOPLE.LOCATION', 'Location')}
            options={locations}
            value={form.draft.homeNetworkId}
            error={form.errors.homeNetworkId}
            onChange={(location) => form.change('homeNetworkId', location)}
          />
        </FieldPair>
      </PageSection>
      <PageSection title={t('SAMPLES.PERSON_FORM.FOR_COLLEAGUES', 'For colleagues')}>
        <Input
          type="tel"
          label={t('SAMPLES.PERSON.PHONE', 'Phone')}
          hint={t('SAMPLES.PERSON_FORM.PHONE_HINT', 'Each number belongs to one person.')}
          {...textField('phoneNumber')}
        />
        <TextArea
          label={t('SAMPLES.PERSON_FORM.BIOGRAPHY', 'About')}
          hint={t('SAMPLES.PERSON_FORM.BIOGRAPHY_HINT', 'What to ask this person about.')}
          charCount={280}
          {...textField('biography')}
        />
      </PageSection>
    </div>
  )
})
