import type { ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { useUnsettledFields } from '~/kit/fields/saved-together'
import { useTranslations } from '~/kit/translations'
import { handBackFocus } from './hand-back-focus'
import { usePageMark } from './page-mark'
import * as styles from './save-bar.css'
import { useCoveredHeight } from './use-covered-height'

interface Props {
  /** How many things were changed. With none the bar goes away; leave it out for a bar that is always there. */
  changes?: number
  /** Stays without changes too, so that the plan or picture above it never moves. */
  isAlwaysThere?: boolean
  /** What saving leads to: "Displays update a minute after you save." */
  note?: ReactNode
  cancelLabel?: string
  saveLabel?: string
  isSaving?: boolean
  /** While something is missing or wrong. */
  isDisabled?: boolean
  onCancel(): void
  onSave(): void
}

/** Stays at the lower edge of a page that is saved: what you changed, and the two ways out. */
export function SaveBar({
  changes,
  isAlwaysThere = false,
  note,
  cancelLabel,
  saveLabel,
  isSaving = false,
  isDisabled = false,
  onCancel,
  onSave,
}: Props) {
  const { translate } = useTranslations()
  const { onceSettled, forget } = useUnsettledFields()
  const keyboardHeight = useCoveredHeight()
  const isUnchanged = changes === 0 && !isSaving
  const cancel = () => {
    forget()
    onCancel()
  }
  const isThere = isAlwaysThere || !isUnchanged
  usePageMark('data-save-bar', isThere)
  if (!isThere) return null
  return (
    <footer ref={handBackFocus} className={styles.bar} style={{ bottom: keyboardHeight }}>
      <p className={styles.words}>
        {changes !== undefined && !isUnchanged && (
          <b>{translate('{{number | one: # change. | other: # changes.}}', { number: changes })}</b>
        )}{' '}
        {note}
      </p>
      <Button category="blind" className={styles.button} disabled={isSaving || isUnchanged} onClick={cancel}>
        {cancelLabel ?? translate('Cancel')}
      </Button>
      <Button
        className={styles.button}
        {...onceSettled({ loading: isSaving, disabled: isDisabled || isUnchanged, onClick: onSave })}
      >
        {saveLabel ?? translate('Save')}
      </Button>
    </footer>
  )
}
