import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow } from '../core/times'
import { people } from '../people/pellandry'

/** Whoever was here today is still signed in. */
export const records: Organisation = {
  logins: people.flatMap(({ id, lastLogin = '' }) =>
    lastLogin > fromNow({ days: -0.9 })
      ? { id: idOf(`login of ${id}`), personId: id, createdAt: lastLogin, updatedAt: lastLogin }
      : [],
  ),
}
