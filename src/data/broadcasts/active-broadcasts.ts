import { observable } from 'mobx'
import { isDeepEqual } from '~/platform/equality'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import type { Task } from '~/platform/requests/task'
import { activeBroadcastClient } from './active-broadcast-client'
import type { ActiveBroadcast } from './broadcast'

type Broadcasts = readonly ActiveBroadcast[]

const latest = observable({ items: [] as Broadcasts, readerId: '' as string | undefined }, undefined, { deep: false })

/**
 * What reaches the signed-in person now: one list for notices, featured cards and toasts. `followActiveBroadcasts` keeps
 * it up to date.
 */
export const activeBroadcasts = {
  /** As last read. Nothing before that. Whoever watches it hears of what begins, changes and ends. */
  get items(): Broadcasts | undefined {
    return latest.readerId === permissionHelper.getCurrentUserId() ? latest.items : undefined
  },

  read: (): Task<Broadcasts> =>
    activeBroadcastClient.getMyActiveBroadcasts().map(({ items }) => {
      const readerId = permissionHelper.getCurrentUserId()
      if (readerId !== latest.readerId || !isDeepEqual(items, latest.items)) change(latest, { items, readerId })
      return items
    }),
}
