import { type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { Spinner } from '~/kit/feedback/spinner'
import { useTranslations } from '~/kit/translations'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import type { Naming } from './tree-store'
import * as styles from './tree.css'

interface Props extends Pick<Naming, 'label' | 'name' | 'maxLength' | 'onSubmit' | 'onEnd'> {
  /** For the text that says why a name was refused. */
  errorId: string
}

/** Enter saves what is typed, and so does going on to something else. Escape leaves everything as it was. */
export function NameEntry({ label, name = '', maxLength, onSubmit, onEnd, errorId }: Props) {
  const { translate } = useTranslations()
  const [text, setText] = useState(name)
  const [isSaving, setIsSaving] = useState(false)
  const [refused, setRefused] = useState<{ name: string; why: string }>()
  const field = useRef<HTMLInputElement>(null)
  const typed = text.trim()

  useEffect(() => field.current?.select(), [])

  /** The row comes back to life for the keyboard, which would otherwise start again at the top of the page. */
  const end = () => {
    const tree = field.current?.closest('[role=tree]')
    const hadFocus = document.activeElement === field.current
    onEnd()
    if (hadFocus) requestAnimationFrame(() => tree?.querySelector<HTMLElement>('[tabindex="0"]')?.focus())
  }
  const save = async () => {
    if (isSaving) return
    if (typed === name) return end()
    setIsSaving(true)
    setRefused(undefined)
    try {
      await onSubmit(typed)
      end()
    } catch (failure) {
      setIsSaving(false)
      const why = readSaveFailure(failure) ?? translate('The name wasn’t saved. Please try again.')
      setRefused({ name: typed, why })
      field.current?.focus()
    }
  }
  const handleKey = (event: KeyboardEvent) => {
    // Neither the tree nor a dialog around it may take them for theirs.
    event.stopPropagation()
    if (event.nativeEvent.isComposing) return
    if (event.key === 'Escape') end()
    if (event.key !== 'Enter') return
    event.preventDefault()
    if (typed) void save()
  }
  const leave = () => {
    if (!typed) end()
    // What the server has refused once stays, so that people can change it.
    else if (typed !== refused?.name) void save()
  }

  return (
    <span className={styles.words}>
      <span className={styles.entry}>
        <input
          ref={field}
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- people have just asked for it
          autoFocus
          className={styles.entryField}
          aria-label={label}
          aria-invalid={refused !== undefined}
          aria-describedby={refused && errorId}
          placeholder={label}
          maxLength={maxLength}
          readOnly={isSaving}
          value={text}
          onChange={(event) => setText(event.target.value)}
          onKeyDown={handleKey}
          onBlur={leave}
        />
        {isSaving && <Spinner />}
      </span>
      {refused && (
        <span id={errorId} role="alert" className={styles.refusal}>
          {refused.why}
        </span>
      )}
    </span>
  )
}
