import { EllipsisVertical, Eye, Pencil, Users } from 'lucide-react'
import { useState } from 'react'
import { attendanceClient } from '~/data/reservations/attendance-client'
import type { Attendee } from '~/data/reservations/attendee'
import type { Checkpoint, ReservationCheckpoint } from '~/data/reservations/checkpoint'
import { processCheckpointStatus } from '~/data/reservations/checkpoint-status'
import type { Reservation } from '~/data/reservations/reservation'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { CardRow } from '~/kit/layout/card'
import { Menu } from '~/kit/overlays/menu'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import {
  findResourceAttendees,
  isAttendeeCheckpointsViewable,
  isMyCheckpointEditable,
  isMyCheckpointViewable,
} from './card-actions'

interface Props {
  model: Checkpoint
  reservation: Reservation
  eventStatus?: string
  attendees?: Attendee[]
  /** The signed-in person organizes it. */
  isOrganizer?: boolean
  /** An answer has changed. */
  onCloseAll?(): void
}

/** One of the things that somebody has done for a reservation, with what they can do about it now. */
export function ReservationCheckpointCard({
  model,
  reservation,
  eventStatus,
  attendees = [],
  isOrganizer = false,
  onCloseAll,
}: Props) {
  const [rows, setRows] = useState<ReservationCheckpoint[]>()
  const rule = model.reservationRule
  if (!rule) return null
  const name = reservationHelper.getCheckpointName(rule)
  const mayLookFurther = browseReservationUIService.isReservationEditableCheckpointsEnabled()
  const others = isOrganizer ? findResourceAttendees(model, attendees, reservation.organizer?.id) : []
  const items = [
    isMyCheckpointViewable(model) && {
      value: 'view',
      label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIEW_MY_RESPONSE', 'View my response'),
      icon: Eye,
    },
    mayLookFurther &&
      others.length > 0 &&
      isAttendeeCheckpointsViewable(model) && {
        value: 'viewAll',
        label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIEW_ATTENDEE_RESPONSES', 'View attendee responses'),
        icon: Users,
      },
    mayLookFurther &&
      isMyCheckpointEditable(model, reservation, eventStatus) && {
        value: 'edit',
        label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.EDIT_MY_RESPONSE', 'Edit my response'),
        icon: Pencil,
      },
  ].filter((item) => item !== false)

  async function onViewAllCheckpoint(ruleId: string): Promise<void> {
    try {
      const criteria = { ruleId, excludeOrganizer: true }
      const known = rows ?? (await attendanceClient.getReservationCheckpoints(criteria, reservation.id)).items
      setRows(known)
      browseReservationUIService.openCheckpointPreviewAllModal(model, others, known, reservation.id).catch(() => {})
    } catch {
      notificationHelper.showWarning(
        t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_CHECKPOINT_RULE', 'Unable to find the checkpoint rule.'),
      )
    }
  }

  function onMenuClick(value: string): void {
    if (value === 'viewAll' && rule) void onViewAllCheckpoint(rule.id)
    else if (value === 'edit') {
      browseReservationUIService.openCheckpointEditModal(model, reservation.id).then(onCloseAll, () => {})
    } else browseReservationUIService.openCheckpointPreviewModal(model, reservation.id).catch(() => {})
  }

  return (
    <CardRow
      title={<bdi>{name}</bdi>}
      subtitle={[model.resource?.name, processCheckpointStatus(model).label].filter(Boolean).join(' · ')}
    >
      {items.length > 0 && (
        <Menu items={items} onAction={onMenuClick} title={name}>
          <IconButton
            category="blind"
            size="small"
            icon={EllipsisVertical}
            aria-label={t('COMMON.LABELS.ACTIONS_FOR', 'Actions for {{name}}', { name })}
          />
        </Menu>
      )}
    </CardRow>
  )
}
