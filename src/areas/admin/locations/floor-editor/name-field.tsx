import { useEffect, useEffectEvent, useState } from 'react'
import { Input } from '~/kit/fields/input'
import { t } from '~/platform/texts/texts'

interface Props {
  name: string
  autoFocus?: boolean
  /** Its name is only a proposal: whoever types replaces it. Enter leads to the next place, Escape ends that. */
  onNamed?(isLast: boolean): void
  error: string | undefined
  onChange(name: string): void
}

/** Milliseconds. Whoever types goes on sooner. */
const pause = 150

/**
 * The name of a place or a zone. Each letter is there at once, and the floor with its thousands of places hears of the name
 * as soon as somebody pauses or leaves the field.
 */
export function NameField({ name, autoFocus, onNamed, error, onChange }: Props) {
  const [typed, setTyped] = useState<string>()
  // What counts is how people came here: from the first letter on, they use keys.
  const [goOn] = useState(() => onNamed)
  const tell = () => {
    if (typed !== undefined) onChange(typed)
    setTyped(undefined)
  }
  const tellLater = useEffectEvent(tell)
  useEffect(() => {
    if (typed === undefined) return undefined
    const timer = setTimeout(tellLater, pause)
    return () => clearTimeout(timer)
  }, [typed])
  useEffect(() => () => tellLater(), [])

  return (
    <Input
      label={t('COMMON.LABELS.NAME', 'Name')}
      value={typed ?? name}
      autoFocus={autoFocus || goOn !== undefined}
      onFocus={goOn && (({ target }) => target.select())}
      onKeyDown={({ key, nativeEvent }) => {
        if ((key === 'Enter' || key === 'Escape') && !nativeEvent.isComposing) goOn?.(key === 'Escape')
      }}
      error={error}
      onChange={({ target }) => setTyped(target.value)}
      onBlur={tell}
    />
  )
}
