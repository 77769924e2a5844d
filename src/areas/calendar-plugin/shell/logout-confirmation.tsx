import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** What people lose by signing out beside their calendar. */
export default function CalendarPluginLogoutConfirmation({
  close,
  dismiss,
}: DialogProps<'calendarPluginLogoutConfirmation'>) {
  return (
    <>
      <ModalHeader showCloseButton={false}>{t('PLUGIN.CALENDAR.LOGOUT.TITLE', 'Sign out here?')}</ModalHeader>
      <ModalBody>
        {t(
          'PLUGIN.CALENDAR.LOGOUT.TEXT',
          'Your meeting stays as it is. To add places beside your calendar again, you sign in once more.',
        )}
      </ModalBody>
      <ModalFooter growButtons>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('PLUGIN.CALENDAR.LOGOUT.STAY', 'Stay signed in')}
        </Button>
        <Button autoFocus onClick={() => close(true)}>
          {t('COMMON.ACTIONS.SIGN_OUT', 'Sign out')}
        </Button>
      </ModalFooter>
    </>
  )
}
