import { observer } from 'mobx-react-lite'
import { TextButton } from '~/kit/buttons/text-button'
import { ConfirmFooter } from '~/kit/overlays/confirm-footer'
import { t } from '~/platform/texts/texts'
import type { BookingForm } from '~/parts/reservations/form/booking-form'
import { findObstacle, getConfirmLabel } from '~/parts/reservations/form/obstacles'

interface Props {
  booking: BookingForm
  onSave: () => void
}

/** The button, and why it is off. */
export const BookingFooter = observer(function BookingFooter({ booking, onSave }: Props) {
  const { form, checkAgain } = booking
  const obstacle = findObstacle(booking)
  const failure = form.hasCheckFailed && (
    <>
      {t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECK_FAILED', 'We couldn’t see whether it is free.')}{' '}
      <TextButton onClick={checkAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
    </>
  )
  return (
    <ConfirmFooter
      reason={failure || obstacle || form.notice}
      loading={form.isSaving}
      disabled={obstacle !== undefined || form.hasCheckFailed}
      onClick={onSave}
    >
      {getConfirmLabel(booking)}
    </ConfirmFooter>
  )
})
