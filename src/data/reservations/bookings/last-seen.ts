import { permissionHelper } from '~/platform/permissions/permission-helper'
import { onReservationChange } from './reservation-changes'

/** Milliseconds after which too many others may have booked. */
const longestAge = 600_000

/**
 * Keeps what somebody saw of bookings or places, with what was asked for. Whoever opens the same again sees it at once, until
 * the server has said how things stand now.
 */
export function createLastSeen<Seen>() {
  let last: { seen: Seen; question: string; time: number } | undefined
  onReservationChange(() => (last = undefined))
  const describe = (question: unknown) => JSON.stringify([permissionHelper.getCurrentUserId(), question])
  return {
    find: (question?: unknown): Seen | undefined =>
      last?.question === describe(question) && Date.now() - last.time < longestAge ? last.seen : undefined,
    keep: (seen: Seen, question?: unknown): void =>
      void (last = { seen, question: describe(question), time: Date.now() }),
  }
}
