import { EllipsisVertical, Eye, Pencil } from 'lucide-react'
import type { Checkpoint } from '~/data/reservations/checkpoint'
import { processCheckpointStatus } from '~/data/reservations/checkpoint-status'
import type { Reservation } from '~/data/reservations/reservation'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { CardRow } from '~/kit/layout/card'
import { Menu } from '~/kit/overlays/menu'
import { t } from '~/platform/texts/texts'
import { isMyCheckpointEditable, isMyCheckpointViewable } from './card-actions'

interface Props {
  model: Checkpoint
  reservation: Reservation
  eventStatus?: string
  /** An answer has changed. */
  onCloseAll?(): void
}

/** One of the things that somebody has done for a reservation, with what they can do about it now. */
export function ReservationCheckpointCard({ model, reservation, eventStatus, onCloseAll }: Props) {
  const rule = model.reservationRule
  if (!rule) return null
  const name = reservationHelper.getCheckpointName(rule)
  const items = [
    isMyCheckpointViewable(model) && {
      value: 'view',
      label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIEW_MY_RESPONSE', 'View my response'),
      icon: Eye,
    },
    isMyCheckpointEditable(model, reservation, eventStatus) && {
      value: 'edit',
      label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.EDIT_MY_RESPONSE', 'Edit my response'),
      icon: Pencil,
    },
  ].filter((item) => item !== false)

  function onMenuClick(value: string): void {
    if (value === 'edit') {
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
