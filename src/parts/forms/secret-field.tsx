import { useState } from 'react'
import { TextButton } from '~/kit/buttons/text-button'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { t } from '~/platform/texts/texts'

interface Props extends FieldTexts {
  /** Only what is being typed: a stored one never comes back. */
  value: string
  onChange: (value: string) => void
  /** There is one on the server. It stays unless people replace it, so an empty `value` mustn't be sent. */
  isSaved?: boolean
  disabled?: boolean
  id?: string
  placeholder?: string
}

/** A password or key of some other service. */
export function SecretField({ value, onChange, isSaved = false, disabled, placeholder = '', ...field }: Props) {
  const [isReplaced, setIsReplaced] = useState(false)
  if (isSaved && !isReplaced && !value) {
    return (
      <Input
        {...field}
        readOnly
        value={t('FORMS.SECRET.SAVED', 'Saved')}
        helper={
          !disabled && (
            <TextButton onClick={() => setIsReplaced(true)}>{t('FORMS.SECRET.REPLACE', 'Replace')}</TextButton>
          )
        }
      />
    )
  }
  return (
    <Input
      // Another one than that for “Saved”, so that it gets the focus.
      key="typed"
      {...field}
      type="password"
      // At "off", browsers fill in people's own login.
      autoComplete="new-password"
      autoFocus={isReplaced}
      placeholder={placeholder}
      readOnly={disabled}
      value={value}
      onChange={({ target }) => onChange(target.value)}
    />
  )
}
