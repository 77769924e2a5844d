import { useEffect } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import type { DialogInstance } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

interface Props<Draft> extends Pick<DialogInstance<Draft>, 'close' | 'dismiss' | 'guard'> {
  /** Missing until somebody has changed something. */
  draft: Draft | undefined
}

/** Ends a dialog with what people have changed in it. Whoever leaves in another way is asked first. */
export function DraftFooter<Draft>({ draft, close, dismiss, guard }: Props<Draft>) {
  useEffect(() => guard(draft ? askToLeave : undefined), [guard, draft])
  return (
    <ModalFooter>
      <Button category="blind" onClick={() => dismiss('cancel')}>
        {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
      </Button>
      <Button disabled={!draft} onClick={() => draft && close(draft)}>
        {t('COMMON.ACTIONS.SAVE', 'Save')}
      </Button>
    </ModalFooter>
  )
}
