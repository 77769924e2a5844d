import { Lock, LockOpen } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Suspense, useRef } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { boxButton } from '~/kit/fields/field.css'
import { Icon } from '~/kit/icons/icon'
import { radii } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import { fieldControls } from './field-controls'
import type { FormField } from './form-field'
import * as styles from './form-renderer.css'
import type { FormStore } from './form-store'

interface Props {
  id: string
  form: FormStore
  input: FormField
  isReadOnly: boolean
  showsErrorsEarly: boolean
  isLockable?: boolean
  /** After the form has taken a change. */
  onChange: () => void
}

/** A question with its control, its error and, where forms are prepared for others, its lock. */
export const FormInput = observer(function FormInput({
  id,
  form,
  input,
  isReadOnly,
  showsErrorsEarly,
  isLockable = false,
  onChange,
}: Props) {
  // The lists that a field opens count as the field: their focus comes a moment after the field has lost its own.
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)
  const stay = () => clearTimeout(leaving.current)
  const leave = () => {
    stay()
    leaving.current = setTimeout(() => form.leave(input), 100)
  }

  const Control = input.type && fieldControls[input.type]
  // Kinds that no control is made for: their answers stay as the host gave them.
  if (!Control) return null

  const isSeen = form.isChecked || (showsErrorsEarly && form.seen.includes(input.id))
  const error = input.showLockError
    ? t('FORMS.ERRORS.LOCK', 'It can’t be locked like this: {{reason}}', { reason: input.errorMsg ?? '' })
    : isSeen
      ? input.errorMsg
      : undefined
  const lock = isLockable && !isReadOnly && (
    <button
      type="button"
      className={`${boxButton} ${styles.lock}`}
      aria-label={t('FORMS.ACTIONS.LOCK', 'Lock “{{name}}”', { name: input.displayName ?? '' })}
      aria-pressed={input.locked ?? false}
      onClick={() => form.toggleLock(input) && onChange()}
    >
      <Icon path={input.locked ? Lock : LockOpen} size={20} />
    </button>
  )

  return (
    <div
      className={styles.input}
      data-field={input.id}
      data-error={error ? true : undefined}
      onFocus={stay}
      onBlur={leave}
    >
      <Suspense fallback={<Skeleton height={80} borderRadius={radii.md} />}>
        <Control
          form={form}
          input={input}
          disabled={isReadOnly || input.readOnly === true}
          field={{
            id,
            label: input.displayName,
            labelRequired: input.isRequired,
            hint: input.description,
            helper: (input.secondaryLabel || lock) && (
              <span className={styles.aside}>
                {input.secondaryLabel}
                {lock}
              </span>
            ),
            error,
          }}
          onChange={(answer) => {
            form.change(input, answer)
            onChange()
          }}
        />
      </Suspense>
    </div>
  )
})
