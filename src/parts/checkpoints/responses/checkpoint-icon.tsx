import { getCheckpointTypeIcon } from '~/data/reservations/rules/checkpoint-icon'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { IconCircle } from '~/kit/icons/icon-circle'
import { colors } from '~/kit/styles/tokens'

/** The sign that the organisation has chosen for it, or else one for what it shows. */
export const CheckpointIcon = ({ rule }: { rule: ReservationRule }) => (
  <IconCircle icon={getCheckpointTypeIcon(rule)} color={colors.neutral700} />
)
