import { announceReturn } from '~/platform/browser/coming-back'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { isRecord } from '~/platform/records'

/** Opens what a push message is about. It may refuse, for instance when the item is gone. */
type CrossLaunch = (command: string, contentId: unknown) => PromiseLike<unknown>

let processCrossLaunch: CrossLaunch | undefined

/** Called once, by whoever knows the screens that messages lead to. */
export function connectPushMessages(open: CrossLaunch): void {
  processCrossLaunch = open
}

let initialize: (() => void) | undefined
/** Never comes about outside the phone app. */
const isReady = new Promise<void>((resolve) => {
  initialize = resolve
})

/** Brings somebody's push messages to their phone. In a browser it does nothing. */
export const pushNotificationService = {
  /**
   * Asks for permission, and opens what people tap from then on. What arrives while the app is open makes its screens look
   * for news. More calls change nothing.
   */
  initialize(): void {
    if (!mobileAppHelper.isApp() || !initialize) return
    mobileAppHelper.initializePushNotification()
    mobileAppHelper.onBackgroundPushNotificationMessage(openMessage)
    mobileAppHelper.onForegroundPushNotificationMessage(announceReturn)
    initialize()
    initialize = undefined
  },

  async setUser({ id }: { id: string }): Promise<void> {
    await isReady
    mobileAppHelper.subscribePushNotificationTopic(id)
  },

  /** Also before `initialize`: somebody may be signed out while nobody else is signed in. */
  unsetUser({ id }: { id: string }): void {
    mobileAppHelper.unsubscribePushNotificationTopic(id)
  },
}

function openMessage(payload: unknown): void {
  console.debug('Push notification received')
  const text = isRecord(payload) ? payload.orvanti : undefined
  if (typeof text !== 'string') {
    console.debug('Payload is null or orvanti property does not exist.')
    return
  }
  try {
    const { command, contentId } = JSON.parse(text)
    if (command) processCrossLaunch?.(command, contentId).then(undefined, () => {})
    else console.error('Missing command:', text)
  } catch (error) {
    console.error('Error parsing payload:', error, text)
  }
}
