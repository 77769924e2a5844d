import { EllipsisVertical, Eye, Pencil, Users } from 'lucide-react'
import { useState } from 'react'
import type { Attendee } from '~/data/reservations/bookings/attendee'
import type { Reservation } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { attendanceClient } from '~/data/reservations/people/attendance-client'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import type { Checkpoint, ReservationCheckpoint } from '~/data/reservations/rules/checkpoint'
import { IconButton } from '~/kit/buttons/icon-button'
import { CardRow } from '~/kit/layout/card'
import { Menu } from '~/kit/overlays/menu'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import {
  findResourceAttendees,
  isAttendeeCheckpointsViewable,
  isMyCheckpointEditable,
  isMyCheckpointViewable,
} from './card-actions'
import { CheckpointIcon } from './checkpoint-icon'
import { CheckpointStatusText } from './checkpoint-status-text'

const { CheckpointStatus } = ReservationEnums

interface Props {
  model: Checkpoint
  reservation: Reservation
  eventStatus?: string
  attendees?: Attendee[]
  /** The signed-in person organizes it. */
  isOrganizer?: boolean
  /** For those who care for other people's bookings: the checkpoint of one attendee, and whose it is. */
  isConcierge?: boolean
  attendeeId?: string
  /** An answer has changed. */
  onCloseAll?(): void
}

/** One of the things that somebody has done for a reservation, with what they can do about it now. */
export function ReservationCheckpointCard({
  model: asked,
  reservation,
  eventStatus,
  attendees = [],
  isOrganizer = false,
  isConcierge = false,
  attendeeId,
  onCloseAll,
}: Props) {
  const [rows, setRows] = useState<ReservationCheckpoint[]>()
  const model = isConcierge ? { ...asked, status: readAttendeeStatus(asked) } : asked
  const isMine = !isConcierge || attendeeId === permissionHelper.getCurrentUserId()
  const rule = model.reservationRule
  if (!rule) return null
  const name = reservationHelper.getCheckpointLabel(rule)
  const mayLookFurther = browseReservationUIService.isReservationEditableCheckpointsEnabled()
  const others = isOrganizer && !isConcierge ? findResourceAttendees(model, attendees, reservation.organizer?.id) : []
  const items = [
    isMyCheckpointViewable(model) && {
      value: 'view',
      label:
        isMine || !attendeeId
          ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIEW_MY_RESPONSE', 'View my response')
          : t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIEW_ATTENDEE_RESPONSE', 'View the attendee’s response'),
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
      isMine &&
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
      picture={<CheckpointIcon rule={rule} />}
      title={name}
      subtitle={<CheckpointStatusText checkpoint={model} />}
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

/** Approvals are given without a response. */
const readAttendeeStatus = ({ response, completedAt, status }: Checkpoint) =>
  response?.status ?? (completedAt ? status : CheckpointStatus.Pending)
