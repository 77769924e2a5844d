import { useState } from 'react'
import { Select } from '~/kit/fields/select'
import { HtmlField } from '~/kit/rich-text/html-field'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { None, Top, Middle, Bottom } = ReservationEnums.AdditionalTextPosition

interface Props {
  /** Markup. */
  text: string | null | undefined
  position: string | null | undefined
  onChange: (changed: { text: string; position: string }) => void
}

/** A text of the organisation's own, and where in an e-mail it stands. Nowhere, there is none. */
export function AdditionalTextFields({ text, position, onChange }: Props) {
  const place = position || None
  /** Whoever only looks what "None" does gets the text back. */
  const [lastText, setLastText] = useState('')
  const onPositionChange = (next: string) => {
    if (next === None) setLastText(text ?? '')
    onChange({ text: next === None ? '' : place === None ? lastText : (text ?? ''), position: next })
  }
  return (
    <>
      <Select
        label={t('NOTIFICATIONS.EMAIL.POSITION', 'Additional text')}
        options={[
          { value: None, label: t('COMMON.LABELS.NONE', 'None') },
          { value: Top, label: t('NOTIFICATIONS.EMAIL.TOP', 'Top') },
          { value: Middle, label: t('NOTIFICATIONS.EMAIL.MIDDLE', 'Middle') },
          { value: Bottom, label: t('NOTIFICATIONS.EMAIL.BOTTOM', 'Bottom') },
        ]}
        value={place}
        onChange={onPositionChange}
      />
      {place !== None && (
        <HtmlField
          aria-label={t('NOTIFICATIONS.EMAIL.POSITION', 'Additional text')}
          placeholder={t('NOTIFICATIONS.EMAIL.PLACEHOLDER', 'What else people should know')}
          value={{ html: text ?? '', text: '' }}
          onChange={({ html }) => onChange({ text: html, position: place })}
        />
      )}
    </>
  )
}
