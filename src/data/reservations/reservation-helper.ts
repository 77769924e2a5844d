import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { getSessionInfo } from './availability/session-info'
import { checkpointNames } from './rules/checkpoint-names'
import { getDurations } from './times/durations'

/** How long guests can book, and what checkpoints are called. */
export const reservationHelper = {
  getDurations,
  getSessionInfo,
  ...checkpointNames,

  /** Where an e-mail can have the organisation's own text. */
  getAdditionalTextPositionOptions: () =>
    Object.values(ReservationEnums.AdditionalTextPosition).map((position) => ({ value: position, label: position })),
}
