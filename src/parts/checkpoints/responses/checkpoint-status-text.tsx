import type { Checkpoint } from '~/data/reservations/rules/checkpoint'
import { processCheckpointStatus } from '~/data/reservations/rules/checkpoint-status'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { daterangeGroup, shortDate } from '~/platform/time/format'
import * as styles from './checkpoint-status-text.css'

const { CheckpointStatus, WorkflowRule } = ReservationEnums

/** For which place something is asked, and how far somebody is with it: "Kiln room · Accepted on Jan 4" */
export function CheckpointStatusText({ checkpoint }: { checkpoint: Checkpoint }) {
  const { label, color } = describeCheckpoint(checkpoint)
  const place = checkpoint.resource?.name
  return (
    <>
      {place && (
        <>
          <bdi>{place}</bdi>
          {' · '}
        </>
      )}
      <span className={styles.status[color]}>{label}</span>
    </>
  )
}

function describeCheckpoint(checkpoint: Checkpoint): ReturnType<typeof processCheckpointStatus> {
  const { status, reservationRule, completedAt, validFrom, validTo } = checkpoint
  const isApproval = reservationRule?.type === WorkflowRule.RequireApproval
  if (isApproval && status === CheckpointStatus.Pass) {
    const approved = t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_APPROVED', 'Approved')
    const date = shortDate(completedAt)
    const label = date
      ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_ON', '{{status}} on {{date}}', { status: approved, date })
      : approved
    return { label, color: 'success' }
  }
  // Approvers have no time of their own.
  if (status !== CheckpointStatus.Pending || isApproval || !validFrom || !validTo) {
    return processCheckpointStatus(checkpoint)
  }
  const daterange = daterangeGroup(validFrom, validTo, {}, true, true)
  return {
    label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.COMPLETE_BETWEEN_DATES', 'To be done {{daterange}}', { daterange }),
    color: 'warning',
  }
}
