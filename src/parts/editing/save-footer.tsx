import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import { readFailure } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import * as styles from './save-footer.css'

interface Props {
  isChanged: boolean
  /** The dialog stays when it rejects, and says why. */
  save: () => Promise<unknown>
  onSaved: () => void
  onCancel: () => void
}

/** Saves what people have changed about several things at once. */
export function SaveFooter({ isChanged, save, onSaved, onCancel }: Props) {
  const [isSaving, setIsSaving] = useState(false)
  const [problem, setProblem] = useState<string>()

  async function start(): Promise<void> {
    setIsSaving(true)
    setProblem(undefined)
    try {
      await save()
      onSaved()
    } catch (failure) {
      setIsSaving(false)
      setProblem(
        readFailure(failure) ?? t('LIBRARY.ERRORS.NOT_ALL_SAVED', 'Not everything was saved. Please try again.'),
      )
    }
  }
  return (
    <ModalFooter>
      {problem && (
        <p role="alert" className={styles.problem}>
          {problem}
        </p>
      )}
      <Button category="blind" onClick={onCancel}>
        {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
      </Button>
      <Button disabled={!isChanged} loading={isSaving} onClick={() => void start()}>
        {t('COMMON.ACTIONS.SAVE', 'Save')}
      </Button>
    </ModalFooter>
  )
}
