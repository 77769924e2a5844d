import { RAZEnums } from '~/platform/enums/raz-enums'
import type { MobileApp } from './mobile-app'
import { createError } from './mobile-app-helper'
import { native } from './native'

/** Milliseconds. Phones lose their connection for a moment when they change from one network to the next. */
const gracePeriod = 2000

const subscribers = new Set<(change: { hasConnection: boolean }) => void>()
let hasConnection = true
let loss: ReturnType<typeof setTimeout> | undefined

export async function followNetwork(): Promise<void> {
  hasConnection = (await native.Network.getStatus()).connected
  await native.Network.addListener('networkStatusChange', ({ connected }) => {
    clearTimeout(loss)
    if (connected) processHasConnection(true)
    else loss = setTimeout(() => processHasConnection(false), gracePeriod)
  })
}

export const network = {
  checkNetworkConnection: () =>
    hasConnection ? Promise.resolve() : Promise.reject(createError(RAZEnums.ErrorType.NoConnection)),
  subscribeToNetworkChanged(callback) {
    if (subscribers.has(callback)) return
    subscribers.add(callback)
    callback({ hasConnection })
  },
  unsubscribeToNetworkChanged: (callback) => void subscribers.delete(callback),
} satisfies Partial<MobileApp>

function processHasConnection(isConnected: boolean): void {
  if (isConnected === hasConnection) return
  hasConnection = isConnected
  ;[...subscribers].forEach((callback) => callback({ hasConnection }))
}
