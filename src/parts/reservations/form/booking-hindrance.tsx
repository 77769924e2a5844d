import { observer } from 'mobx-react-lite'
import { TextButton } from '~/kit/buttons/text-button'
import { t } from '~/platform/texts/texts'
import type { BookingForm } from './booking-form'
import { findObstacle } from './obstacles'

/** Why a booking can't be saved now, or what has changed by itself. */
export const BookingHindrance = observer(function BookingHindrance({ booking }: { booking: BookingForm }) {
  const { form, checkAgain } = booking
  if (!form.hasCheckFailed) return findObstacle(booking) || form.notice
  return (
    <>
      {t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECK_FAILED', 'We couldn’t see whether it is free.')}{' '}
      <TextButton onClick={checkAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
    </>
  )
})
