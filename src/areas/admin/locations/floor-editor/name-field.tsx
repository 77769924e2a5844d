import { useEffect, useEffectEvent, useState } from 'react'
import { Input } from '~/kit/fields/input'
import { t } from '~/platform/texts/texts'

interface Props {
  name: string
  autoFocus?: boolean
  error: string | undefined
  onChange(name: string): void
}

/** Milliseconds. Whoever types goes on sooner. */
const pause = 150

/**
 * The name of a place or a zone. Each letter is there at once, and the floor with its thousands of places hears of the name
 * as soon as somebody pauses or leaves the field.
 */
export function NameField({ name, autoFocus, error, onChange }: Props) {
  const [typed, setTyped] = useState<string>()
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
      autoFocus={autoFocus}
      error={error}
      onChange={({ target }) => setTyped(target.value)}
      onBlur={tell}
    />
  )
}
