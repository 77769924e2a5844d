import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { HtmlField } from '~/kit/rich-text/html-field'
import { isRecord } from '~/platform/records'
import { asText, type CardInputProps } from './card-input'

export function CardTextBox({ schema, inputValue, onChange, ...field }: CardInputProps) {
  const { placeholder = '', validation } = schema
  return (
    <Input
      {...textsOf(field)}
      placeholder={placeholder}
      value={asText(inputValue)}
      charCount={validation?.maxlength || undefined}
      onChange={(event) => onChange(event.target.value)}
    />
  )
}

export function CardTextArea({ schema, inputValue, onChange, ...field }: CardInputProps) {
  const { placeholder = '', validation } = schema
  return (
    <TextArea
      {...textsOf(field)}
      placeholder={placeholder}
      value={asText(inputValue)}
      charCount={validation?.maxlength || undefined}
      onChange={(event) => onChange(event.target.value)}
    />
  )
}

export function CardRichText({ schema, inputValue, onChange, ...field }: CardInputProps) {
  const { html, text } = isRecord(inputValue) ? inputValue : {}
  return (
    <HtmlField
      {...textsOf(field)}
      placeholder={schema.placeholder}
      value={{ html: asText(html), text: asText(text) }}
      onChange={onChange}
    />
  )
}

/** Only what all fields take. */
export const textsOf = ({ label, labelRequired, hint, error }: Partial<CardInputProps>) => ({
  label,
  labelRequired,
  hint,
  error,
})
