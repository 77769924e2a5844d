import { useState } from 'react'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { Button } from '~/kit/buttons/button'
import { TextArea } from '~/kit/fields/text-area'
import { grow, row, wideStack } from '~/kit/styles/arranging.css'
import { well } from '~/kit/styles/surfaces.css'
import { text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'

interface Decision {
  event: ReservationEvent
  reason?: string
}

interface Props {
  event: ReservationEvent
  isDisabled?: boolean
  onApprove(decision: Decision): void
  onDecline(decision: Decision): void
}

/** For whoever has to allow a booking. What they have typed stays until they are through. */
export function ReservationEventApproval({ event, isDisabled = false, onApprove, onDecline }: Props) {
  const [reason, setReason] = useState('')
  const decision = { event, reason: reason.trim() || undefined }
  const title = t('EMPLOYEEAPP.RESERVATIONS.LABELS.YOU_APPROVE', 'Do you approve?')
  return (
    <section className={`${well} ${wideStack}`} aria-label={title}>
      <h3 className={text.heading5}>{title}</h3>
      <TextArea
        label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.APPROVAL_REASON', 'Reason (optional)')}
        rows={2}
        value={reason}
        onChange={({ currentTarget }) => setReason(currentTarget.value)}
      />
      <div className={row}>
        <Button className={grow} disabled={isDisabled} onClick={() => onApprove(decision)}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.APPROVE', 'Approve')}
        </Button>
        <Button className={grow} category="blind" disabled={isDisabled} onClick={() => onDecline(decision)}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.DECLINE', 'Decline')}
        </Button>
      </div>
    </section>
  )
}
