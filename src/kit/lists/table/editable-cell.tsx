import { useRef, useState } from 'react'
import { keyNames } from '~/kit/layout/key-names'
import { useTranslations } from '~/kit/translations'
import * as styles from './editable-cell.css'

interface Props {
  value: string
  /** What the text is, for screen readers: "Name of the display". */
  label: string
  placeholder?: string
  /**
   * Checks and saves a new text. The field stays open until its promise resolves, and shows the text with which it
   * rejects.
   */
  onSave: (value: string) => PromiseLike<unknown> | void
}

/** A text in a table's cell that can be typed over. Enter or leaving it saves, Escape takes it back. */
export function EditableCell({ value, label, placeholder, onSave }: Props) {
  const { translate } = useTranslations()
  const [draft, setDraft] = useState<string>()
  const [isSaving, setIsSaving] = useState(false)
  const [error, setError] = useState<string>()

  const cell = useRef<HTMLDivElement>(null)
  const returnsFocus = useRef(false)

  const close = () => {
    returnsFocus.current = cell.current?.contains(document.activeElement) ?? false
    setDraft(undefined)
    setError(undefined)
  }
  const save = async () => {
    if (draft === undefined || isSaving) return
    if (draft === value) return close()
    setIsSaving(true)
    try {
      await onSave(draft)
      close()
    } catch (reason) {
      setError(typeof reason === 'string' ? reason : translate('This couldn’t be saved. Please try again.'))
    }
    setIsSaving(false)
  }

  if (draft === undefined) {
    return (
      <div ref={cell} className={styles.cell}>
        <button
          ref={(button) => {
            if (returnsFocus.current) button?.focus()
            returnsFocus.current = false
          }}
          type="button"
          className={`${styles.text} ${value ? '' : styles.placeholder}`}
          aria-label={`${label}: ${value || placeholder || ''}`}
          onClick={() => setDraft(value)}
        >
          {value || placeholder}
        </button>
      </div>
    )
  }
  return (
    <div ref={cell} className={styles.cell}>
      <input
        ref={focusOnce}
        className={styles.input}
        aria-label={label}
        aria-invalid={error !== undefined}
        aria-busy={isSaving}
        placeholder={placeholder}
        readOnly={isSaving}
        value={draft}
        onChange={(event) => setDraft(event.target.value)}
        onBlur={() => void save()}
        onKeyDown={(event) => {
          if (event.code === keyNames.enter || event.code === keyNames.numpadEnter) {
            event.preventDefault()
            void save()
          }
          if (event.code !== keyNames.escape) return
          // It closes the field, not the dialog around it.
          event.stopPropagation()
          if (!isSaving) close()
        }}
      />
      {error !== undefined && (
        <span role="alert" className={styles.error}>
          {error}
        </span>
      )}
    </div>
  )
}

function focusOnce(field: HTMLInputElement | null) {
  field?.focus()
  field?.select()
}
