import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import { useProblem } from '~/kit/overlays/use-problem'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import * as styles from './save-footer.css'

interface Props<Answer> {
  isChanged: boolean
  /** Asks before anything is saved, where people may think better of it. */
  isSure?: () => PromiseLike<boolean>
  /** The dialog stays when it rejects, and says why. */
  save: () => PromiseLike<Answer>
  onSaved: (answer: Answer) => void
  onCancel: () => void
  /** "Save" unless given. */
  saveLabel?: string
  /** What is said unless the server gives a reason. */
  failure?: string
}

/** Saves what people have changed in a dialog, and says there what went wrong. */
export function SaveFooter<Answer>({ isChanged, isSure, save, onSaved, onCancel, saveLabel, failure }: Props<Answer>) {
  const [isSaving, setIsSaving] = useState(false)
  const [problem, setProblem] = useProblem()

  async function start(): Promise<void> {
    setIsSaving(true)
    setProblem(undefined)
    try {
      if (isSure && !(await isSure())) return setIsSaving(false)
      onSaved(await save())
    } catch (reason) {
      setIsSaving(false)
      setProblem(
        readSaveFailure(reason) ??
          failure ??
          t('LIBRARY.ERRORS.NOT_ALL_SAVED', 'Not everything was saved. Please try again.'),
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
        {saveLabel ?? t('COMMON.ACTIONS.SAVE', 'Save')}
      </Button>
    </ModalFooter>
  )
}
