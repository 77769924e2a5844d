import type { BatchResult } from '~/platform/requests/batch-result'
import { tablesIn } from './data'
import { Refusal } from './refusal'
import type { Operation } from './service'

/** Changes each of these records. Those that can't be changed are named, and all others are. `change` refuses, or answers why. */
export function inBatch(ids: readonly string[], change: (id: string) => unknown): { result: BatchResult } {
  const refused = ids.flatMap((id) => {
    const message = reasonAgainst(() => change(id))
    return typeof message === 'string' ? [{ id, message }] : []
  })
  return { result: refused.length > 0 ? refused : true }
}

/** An operation that stores all that was sent or, when it refuses any of it, nothing. */
export const allOrNothing =
  (operation: Operation): Operation =>
  (call) => {
    const ways = tablesIn(call.data).map((table) => table.remember())
    try {
      return operation(call)
    } catch (refusal) {
      ways.forEach((putBack) => putBack())
      throw refusal
    }
  }

function reasonAgainst(change: () => unknown): unknown {
  try {
    return change()
  } catch (refusal) {
    if (refusal instanceof Refusal) return refusal.message
    throw refusal
  }
}
