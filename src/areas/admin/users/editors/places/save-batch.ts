import { type BatchAnswer, reportBatch } from '~/platform/requests/batch-result'
import { tellFailure } from '~/platform/requests/tell-outcome'

/** Says how a change of several people went. Answers those whom the server has refused, or nothing if that is everybody. */
export async function saveBatch(
  users: readonly { id: string; name: string }[],
  change: PromiseLike<BatchAnswer>,
  failed: string,
): Promise<readonly string[] | undefined> {
  try {
    const { result } = await change
    const refused = reportBatch(result, users)
    return refused.length < users.length ? refused : undefined
  } catch (failure) {
    tellFailure(failure, failed)
    return undefined
  }
}
