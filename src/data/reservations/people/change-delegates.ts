import { byItem, type Change, repeatChange } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { largestPage } from '~/platform/requests/criteria'
import { deleteOnce, unlessDone } from '~/platform/requests/lost-answers'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Task } from '~/platform/requests/task'
import { delegateClient } from './delegate-client'

/**
 * Settles who may book for somebody, by their ids. The server replaces the whole list, so the change is put on the list as
 * it is now: those whom others have added meanwhile stay.
 */
export async function changeDelegates(personId: string, change: Change<readonly string[]>): Promise<void> {
  const current = await readDelegateIds(personId)
  const wanted = repeatChange(
    current,
    change,
    byItem((id) => id),
  )
  if (isDeepEqual(wanted, current)) return
  await unlessDone(replaceDelegates(personId, current, [...wanted]), async () =>
    isDeepEqual(await readDelegateIds(personId), wanted) ? true : undefined,
  )
}

/** Nobody may book for them any more. */
export const removeAllDelegates = (personId: string): Task<true> =>
  deleteOnce(delegateClient.removeDelegates([personId]), async () => (await readDelegateIds(personId)).length > 0)

function replaceDelegates(personId: string, current: readonly string[], wanted: string[]): Task<unknown> {
  const { createDelegates, updateDelegates, removeDelegates } = delegateClient
  if (wanted.length === 0) return removeDelegates([personId])
  return current.length > 0 ? updateDelegates(personId, wanted) : createDelegates(personId, wanted)
}

/** Nobody can be asked for alone, and a search by name would miss those who have just got another one. */
async function readDelegateIds(personId: string): Promise<readonly string[]> {
  const { items } = await serviceUtils.getAllItemsPaged(delegateClient.getDelegates, { limit: largestPage })
  return items.find(({ id }) => id === personId)?.delegatees.map(({ id }) => id) ?? []
}
