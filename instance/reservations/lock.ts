import { minute, overlap, type Span } from '../core/clocks'
import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    locks: Lock
  }
}

/** A place is kept for somebody who is still filling in the form. */
export interface Lock extends Stored, Span {
  resourceId: string
  personId: string
}

/** Whoever has forgotten about it doesn't keep the place from others. */
const longest = 10 * minute

/** Whether somebody else has it for some of that time. */
export const isLockedFor = (personId: string | undefined, resourceId: string, span: Span, data: Data): boolean =>
  (byResource(data).get(resourceId) ?? []).some(
    (lock) => lock.personId !== personId && overlap(lock, span) && Date.now() - Date.parse(lock.createdAt) < longest,
  )

/** Others can have the places again. */
export function unlock(resourceIds: string[], personId: string | undefined, { locks }: Data): void {
  const own = locks.all().filter((lock) => lock.personId === personId && resourceIds.includes(lock.resourceId))
  own.forEach(({ id }) => locks.remove(id))
}

const byResource = derive(['locks'], ({ locks }) => groupBy(locks.all(), ({ resourceId }) => [resourceId]))
