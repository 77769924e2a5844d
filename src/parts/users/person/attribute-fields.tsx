import { useState } from 'react'
import type { User, UserAttribute } from '~/data/users/user'
import type { FormField } from '~/parts/forms/form-field'
import { OvFormRenderer } from '~/parts/forms/form-renderer'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

interface Props {
  attributes: readonly UserAttribute[]
  readOnly?: boolean
  onChange(attributes: User['customAttributes'], isValid: boolean): void
}

/** What the organisation keeps about its people beside what everybody has. */
export function UmEditUserAttributes({ attributes, readOnly = false, onChange }: Props) {
  const [fields] = useState(() => attributes.map((attribute) => toField(attribute, readOnly)))
  return (
    <OvFormRenderer
      model={fields}
      options={{ readOnly }}
      onChange={({ value, isValid }) =>
        onChange(
          attributes.map((attribute) => {
            const answer = value.find(({ id }) => id === attribute.propertyName)?.model?.value
            return { ...attribute, values: replaceFirst(attribute.values, answer) }
          }),
          isValid,
        )
      }
    />
  )
}

function toField({ propertyName, displayName, inputType, values, isEditable }: UserAttribute, readOnly: boolean) {
  const [value = null, ...others] = values
  return {
    id: propertyName,
    type: inputType === 'String' ? 'TextBox' : 'Number',
    displayName,
    model: { id: propertyName, value },
    options: { placeholder: displayName },
    readOnly: readOnly || isEditable === false,
    ...(others.length > 0 && {
      description: t('USERS.EDIT.OTHER_VALUES', 'Also {{values}}', { values: arrayToLabel(others) }),
    }),
  } satisfies FormField
}

/** The form has a field for the first value only, and the others stay. Zero is a value, too. */
function replaceFirst([first, ...others]: readonly string[], answer: unknown): string[] {
  const text = typeof answer === 'number' || typeof answer === 'string' ? String(answer).trim() : ''
  if (text === (first ?? '')) return first === undefined ? [] : [first, ...others]
  return text ? [text, ...others] : others
}
