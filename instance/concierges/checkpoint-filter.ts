/*
 * Decides whether a booking has a checkpoint that meets a filter. The rule, the result and the
 * labels must all fit the same checkpoint, and an empty list asks for nothing.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import type { Booking } from '../reservations/booking'
import { checkpointsOf } from '../reservations/checkpoint'

/** Bookings by how people have done with a checkpoint, which is named by its rule. */
export interface SentCheckpointFilter {
  resourceCheckpointId: string
  operator?: 'Contains' | 'NotContains'
  customLabels?: string[]
  /** "Pass", "Fail" and "Pending". */
  checkpointResults?: string[]
}

export const fits = (
  booking: Booking,
  { resourceCheckpointId, operator, customLabels = [], checkpointResults = [] }: SentCheckpointFilter,
  data: Data,
): boolean =>
  checkpointsOf(booking, data).some((checkpoint) => {
    // The filter says "Fail" for the failed status; other statuses are compared as they are.
    const result = checkpoint.status === ReservationEnums.CheckpointStatus.Failed ? 'Fail' : checkpoint.status
    // One shared label is enough. With NotContains a checkpoint must have none of them, but a
    // booking without a checkpoint of this rule still doesn't fit.
    const hasLabel = customLabels.some((label) => checkpoint.customLabels?.includes(label))
    return (
      checkpoint.rule.id === resourceCheckpointId &&
      (checkpointResults.length === 0 || checkpointResults.includes(result)) &&
      (customLabels.length === 0 || hasLabel === (operator !== 'NotContains'))
    )
  })
