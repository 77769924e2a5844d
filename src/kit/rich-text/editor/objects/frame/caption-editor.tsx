import { useEffect, useRef } from 'react'
import { Input } from '~/kit/fields/input'
import { keyNames } from '~/kit/layout/key-names'
import { useTranslations } from '~/kit/translations'
import { focusAfterMenu } from './focus-after-menu'
import * as styles from './object-frame.css'

interface Props {
  caption: string
  /** It takes the focus. */
  isNew: boolean
  onChange(caption: string, allowUndo: boolean): void
  onLeave(): void
  /** Somebody has pressed Enter. */
  onDone(): void
}

/** The line below a picture. Each letter is kept at once, and all that was typed is one undo step. */
export function CaptionEditor({ caption, isNew, onChange, onLeave, onDone }: Props) {
  const { translate } = useTranslations()
  const field = useRef<HTMLInputElement>(null)
  const before = useRef(caption)
  useEffect(() => (isNew ? focusAfterMenu(() => field.current) : undefined), [isNew])
  return (
    <Input
      ref={field}
      className={styles.captionField}
      aria-label={translate('Caption')}
      placeholder={translate('Caption')}
      value={caption}
      maxLength={100}
      onFocus={() => void (before.current = caption)}
      onChange={({ target }) => onChange(target.value, false)}
      onBlur={() => {
        if (caption !== before.current) {
          onChange(before.current, false)
          onChange(caption.trim(), true)
        }
        onLeave()
      }}
      onKeyDown={(event) => {
        if (event.key !== keyNames.enter || event.nativeEvent.isComposing) return
        event.preventDefault()
        onDone()
      }}
    />
  )
}
