import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { checkpointNames } from './checkpoint-names'
import { getDurations } from './durations'
import { getSessionInfo } from './session-info'

/** How long guests can book, and what checkpoints are called. */
export const reservationHelper = {
  getDurations,
  getSessionInfo,
  ...checkpointNames,

  /** Where an e-mail can have the organisation's own text. */
  getAdditionalTextPositionOptions: () =>
    Object.values(ReservationEnums.AdditionalTextPosition).map((position) => ({ value: position, label: position })),
}
