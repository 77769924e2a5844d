import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import { t } from '~/platform/texts/texts'
import * as styles from './booking-drawer.css'
import type { BookingForm } from './booking-form'
import { findObstacle, getConfirmLabel } from './obstacles'

interface Props {
  booking: BookingForm
  onSave: () => void
}

/** The button, and why it is off. */
export const BookingFooter = observer(function BookingFooter({ booking, onSave }: Props) {
  const { form, checkAgain } = booking
  const obstacle = findObstacle(booking)
  return (
    <ModalFooter growButtons>
      <div className={styles.footer}>
        <p role="status" className={styles.reason}>
          {form.hasCheckFailed ? (
            <>
              {t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECK_FAILED', 'We couldn’t see whether it is free.')}{' '}
              <TextButton onClick={checkAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
            </>
          ) : (
            obstacle || form.notice
          )}
        </p>
        <Button
          size="jumbo"
          fullWidth
          loading={form.isSaving}
          disabled={obstacle !== undefined || form.hasCheckFailed}
          onClick={onSave}
        >
          {getConfirmLabel(booking)}
        </Button>
      </div>
    </ModalFooter>
  )
})
