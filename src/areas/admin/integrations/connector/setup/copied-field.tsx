import { Copy } from 'lucide-react'
import { Input, InputActionButton } from '~/kit/fields/input'
import { copyText } from '~/platform/browser/copy-link'
import { t } from '~/platform/texts/texts'

interface Props {
  label: string
  hint: string
  value: string
}

/** Something that people take to another system. */
export const CopiedField = ({ label, hint, value }: Props) => (
  <Input label={label} hint={hint} value={value} readOnly dir="ltr" onFocus={(event) => event.target.select()}>
    <InputActionButton
      icon={Copy}
      aria-label={t('COMMON.ACTIONS.COPY_NAMED', 'Copy: {{name}}', { name: label })}
      onClick={() => void copyText(value)}
    />
  </Input>
)
