import { Check, Minus } from 'lucide-react'
import { chosen, mark, nativeBox } from '~/kit/fields/choice-mark.css'
import { Icon } from '~/kit/icons/icon'
import * as styles from './tick.css'

interface Props {
  label: string
  isTicked: boolean
  /** Some of what it stands for is ticked. */
  isPartly?: boolean
  disabled?: boolean
  /** Why it is disabled. */
  title?: string
  tabIndex?: number
  onChange: (isTicked: boolean) => void
  className?: string
}

/** A check box without words, light enough for long lists. */
export function Tick({
  label,
  isTicked,
  isPartly = false,
  disabled = false,
  title,
  tabIndex,
  onChange,
  className = '',
}: Props) {
  return (
    <span className={`${styles.tick} ${className}`} data-disabled={disabled || undefined} title={title}>
      <input
        ref={(box) => {
          if (box) box.indeterminate = isPartly
        }}
        type="checkbox"
        className={nativeBox}
        aria-label={label}
        checked={isTicked}
        onChange={(event) => onChange(event.target.checked)}
        {...{ disabled, tabIndex }}
      />
      <span aria-hidden className={`${mark} ${styles.ringed} ${isTicked || isPartly ? chosen : ''}`}>
        {(isTicked || isPartly) && <Icon path={isPartly ? Minus : Check} size={16} strokeWidth={3.5} />}
      </span>
    </span>
  )
}
