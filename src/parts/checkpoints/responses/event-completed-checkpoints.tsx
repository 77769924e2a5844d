import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import type { Checkpoint } from '~/data/reservations/rules/checkpoint'
import { CardRow } from '~/kit/layout/card'
import { CheckpointIcon } from './checkpoint-icon'
import { CheckpointStatusText } from './checkpoint-status-text'

interface Props {
  model: readonly Checkpoint[]
  reservationId: string
}

/** What lies behind somebody, as rows of a card. Each opens what they have answered or ordered. */
export const ReservationEventCompletedCheckpoints = ({ model, reservationId }: Props) => (
  <ul>
    {model.map(
      (checkpoint) =>
        checkpoint.reservationRule && (
          <CardRow
            key={checkpoint.id}
            picture={<CheckpointIcon rule={checkpoint.reservationRule} />}
            title={reservationHelper.getCheckpointLabel(checkpoint.reservationRule)}
            subtitle={<CheckpointStatusText checkpoint={checkpoint} />}
            onClick={() => {
              browseReservationUIService.openCheckpointPreviewModal(checkpoint, reservationId).catch(() => {})
            }}
          />
        ),
    )}
  </ul>
)
