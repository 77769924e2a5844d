import type { BatchResult } from '~/platform/requests/batch-result'
import { Refusal } from './refusal'

/** Changes each of these records. Those that can't be changed are named, and all others are. `change` refuses, or answers why. */
export function inBatch(ids: readonly string[], change: (id: string) => unknown): { result: BatchResult } {
  const refused = ids.flatMap((id) => {
    const message = reasonAgainst(() => change(id))
    return typeof message === 'string' ? [{ id, message }] : []
  })
  return { result: refused.length > 0 ? refused : true }
}

function reasonAgainst(change: () => unknown): unknown {
  try {
    return change()
  } catch (refusal) {
    if (refusal instanceof Refusal) return refusal.message
    throw refusal
  }
}
