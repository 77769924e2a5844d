import { Copy, Eye, EyeOff } from 'lucide-react'
import { useState } from 'react'
import { TextButton } from '~/kit/buttons/text-button'
import type { FieldTexts } from '~/kit/fields/field-frame'
import { Input, InputActionButton } from '~/kit/fields/input'
import { copyText } from '~/platform/browser/copy-link'
import { t } from '~/platform/texts/texts'

interface Props extends Omit<FieldTexts, 'helper'> {
  value: string
  /** "Show the token" */
  showLabel: string
  /** "Copy the token". Without it there is no such button, or it stands elsewhere. */
  copyLabel?: string
}

/** A key of our own, for some other program. Nobody who looks over a shoulder sees it, and copying needn't show it. */
export function CoveredKey({ value, showLabel, copyLabel, ...field }: Props) {
  const [isShown, setIsShown] = useState(false)
  return (
    <Input
      {...field}
      value={isShown ? value : '•'.repeat(24)}
      readOnly
      dir="ltr"
      autoComplete="off"
      helper={
        copyLabel && (
          <TextButton icon={Copy} iconSize={16} aria-label={copyLabel} onClick={() => void copyText(value)}>
            {t('COMMON.ACTIONS.COPY', 'Copy')}
          </TextButton>
        )
      }
    >
      <InputActionButton
        icon={isShown ? EyeOff : Eye}
        aria-label={showLabel}
        aria-pressed={isShown}
        onClick={() => setIsShown(!isShown)}
      />
    </Input>
  )
}
