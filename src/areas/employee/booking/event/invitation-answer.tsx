import { Check, CircleQuestionMark, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { TextButton } from '~/kit/buttons/text-button'
import { Chip } from '~/kit/fields/chip'
import { stack, wrappingRow } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import type { Control } from './event-controls'
import { type Answer, answers, type EventStore } from './event-store'

/** Whether the person comes to what somebody has invited them to. */
export const InvitationAnswer = observer(function InvitationAnswer({
  event,
  leave,
  store,
}: {
  event: ReservationEvent
  leave?: Control
  store: EventStore
}) {
  const me = event.attendees.find(({ userId }) => userId === permissionHelper.getCurrentUserId())
  const choices: { answer: Answer; label: string; icon: typeof Check }[] = [
    { answer: 'accept', label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.ACCEPT', 'Yes'), icon: Check },
    { answer: 'tentative', label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.TENTATIVE', 'Maybe'), icon: CircleQuestionMark },
    { answer: 'decline', label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.DECLINE_INVITATION', 'No'), icon: X },
  ]
  const question = t('EMPLOYEEAPP.RESERVATIONS.LABELS.ARE_YOU_COMING', 'Are you coming?')
  return (
    <section className={stack} aria-label={question}>
      <h3 className={text.heading5}>{question}</h3>
      <div className={wrappingRow}>
        {choices.map(({ answer, label, icon }) => (
          <Chip
            key={answer}
            size="large"
            iconProps={{ path: icon }}
            isSelected={me?.status === answers[answer]}
            onClick={() => void store.answer(answer)}
          >
            {label}
          </Chip>
        ))}
        {leave && (
          <TextButton isNegative disabled={leave.hindrance !== undefined} onClick={() => void store.leaveEvent()}>
            {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.REMOVE_ATTENDANCE', 'Remove me')}
          </TextButton>
        )}
      </div>
      {leave?.hindrance && <p className={soft}>{leave.hindrance}</p>}
    </section>
  )
})
