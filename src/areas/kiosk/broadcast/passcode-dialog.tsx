import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** Asks for the passcode of a broadcast's link. */
export default function PasscodeDialog({ close, dismiss }: DialogProps<'guestsBroadcastPasscodeModal'>) {
  const [passcode, setPasscode] = useState('')
  return (
    <>
      <ModalHeader>{t('GUESTS.BROADCAST.PASSCODE_REQUIRED', 'Passcode Required')}</ModalHeader>
      <ModalBody>
        <Input
          label={t('GUESTS.LABELS.PASSCODE', 'Passcode')}
          value={passcode}
          autoComplete="off"
          // Phones would change it: every letter counts.
          autoCapitalize="none"
          autoCorrect="off"
          spellCheck={false}
          autoFocus
          onFocus={(event) => event.target.select()}
          onChange={(event) => setPasscode(event.target.value)}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button onClick={() => close(passcode.trim())}>{t('GUESTS.ACTIONS.CONTINUE', 'Continue')}</Button>
      </ModalFooter>
    </>
  )
}
