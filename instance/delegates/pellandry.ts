import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { jonas } from '../people/pellandry'

/** Ingrid travels a lot, and Jonas books for her. */
export const records: Organisation = {
  delegates: [{ id: idOf('person Ingrid Solberg'), delegateeIds: [jonas.id], ...madeDaysAgo(60) }],
}
