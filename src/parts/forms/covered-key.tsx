import { Copy, Eye, EyeOff } from 'lucide-react'
import { useState } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { Input, InputActionButton } from '~/kit/fields/input'
import { grow } from '~/kit/styles/arranging.css'
import { copyText } from '~/platform/browser/copy-link'
import { fieldWithButton } from './covered-key.css'

interface Props {
  label: string
  value: string
  /** "Show the token" */
  showLabel: string
  /** "Copy the token" */
  copyLabel: string
}

/** A key of our own, for some other program. Nobody who looks over a shoulder sees it, and copying needn't show it. */
export function CoveredKey({ label, value, showLabel, copyLabel }: Props) {
  const [isShown, setIsShown] = useState(false)
  return (
    <div className={fieldWithButton}>
      <div className={grow}>
        <Input label={label} value={isShown ? value : '•'.repeat(24)} readOnly dir="ltr" autoComplete="off">
          <InputActionButton
            icon={isShown ? EyeOff : Eye}
            aria-label={showLabel}
            aria-pressed={isShown}
            onClick={() => setIsShown(!isShown)}
          />
        </Input>
      </div>
      <IconButton icon={Copy} iconA11yMessage={copyLabel} onClick={() => void copyText(value)} />
    </div>
  )
}
