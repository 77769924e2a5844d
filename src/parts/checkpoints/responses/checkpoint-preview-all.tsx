import { useState } from 'react'
import type { Attendee } from '~/data/reservations/bookings/attendee'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import type { Checkpoint, ReservationCheckpoint } from '~/data/reservations/rules/checkpoint'
import { processCheckpointStatus } from '~/data/reservations/rules/checkpoint-status'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { OvFormRenderer } from '~/parts/forms/form-renderer'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { CheckpointBanner } from '../checkpoint-banner'
import * as styles from './checkpoint-status-text.css'
import { toFields } from './response-fields'

/** How far each of those is who come, and what they have answered. */
export default function CheckpointPreviewAll({ resolve, close }: DialogProps<'checkpointPreviewAll'>) {
  const { checkpoint, attendees, rules } = resolve.model
  const people = attendees.flatMap((attendee) => describeAttendee(attendee, checkpoint, rules))
  const [chosenId, setChosenId] = useState(people[0]?.value ?? null)
  const chosen = people.find(({ value }) => value === chosenId)
  const rule = checkpoint.reservationRule
  return (
    <>
      <ModalHeader subtitle={checkpoint.resource?.name}>
        <span dir="auto">{rule && reservationHelper.getCheckpointName(rule)}</span>
      </ModalHeader>
      <ModalBody className={wideStack}>
        {rule && <CheckpointBanner rule={rule} />}
        {rule?.description && <p dir="auto">{rule.description}</p>}
        {chosen ? (
          <>
            <Select
              label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ATTENDEE', 'Attendee')}
              options={people}
              value={chosenId}
              onChange={setChosenId}
            />
            <p className={styles.status[chosen.color]}>{chosen.hint}</p>
            <OvFormRenderer key={chosen.value} model={chosen.fields} options={{ readOnly: true }} />
          </>
        ) : (
          <p>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOBODY_ASKED', 'Nobody else has to do this.')}</p>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => close()}>
          {t('COMMON.ACTIONS.DONE', 'Done')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Whoever hasn't answered yet has the questions that others had. */
function describeAttendee({ id, name }: Attendee, checkpoint: Checkpoint, rows: ReservationCheckpoint[]) {
  const row = rows.find(({ attendeeId }) => attendeeId === id)
  if (!id || !row) return []
  const { status, updatedAt, inputResponses } = row
  const unanswered = (checkpoint.response?.inputResponses ?? []).map((response) => ({ ...response, value: '' }))
  const answered = { status, reservationRule: checkpoint.reservationRule, response: { updatedAt } }
  const { label: hint, color } = processCheckpointStatus(answered, true)
  return [
    {
      value: id,
      label: name,
      hint,
      color,
      fields: toFields(inputResponses.length > 0 ? inputResponses : unanswered),
    },
  ]
}
