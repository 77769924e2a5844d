/*
 * Connects the app's push methods to the Firebase plugin, with each plugin call passed through
 * attempt(). A notification that somebody taps hands its data to the callback.
 */
import type { MobileApp } from './mobile-app'
import { attempt, isOnIos, native } from './native'

const { FirebaseMessaging: messaging, Badge } = native

export const pushMessages = {
  initializePushNotification: () => attempt(messaging.requestPermissions()),
  subscribePushNotificationTopic: (topic) => attempt(messaging.subscribeToTopic({ topic })),
  unsubscribePushNotificationTopic: (topic) => attempt(messaging.unsubscribeFromTopic({ topic })),
  onBackgroundPushNotificationMessage: (callback) =>
    attempt(messaging.addListener('notificationActionPerformed', ({ notification }) => callback(notification.data))),
  // The callback gets no content, just the sign that something has arrived.
  onForegroundPushNotificationMessage: (callback) =>
    attempt(messaging.addListener('notificationReceived', () => callback())),
} satisfies Partial<MobileApp>

/** On iOS the app's icon counts the messages until somebody opens the app. Android does that by itself. */
export async function followBadge(): Promise<void> {
  // Adding the listener isn't wrapped in attempt(), so a failure here also fails openMobileApp().
  if (isOnIos()) await native.App.addListener('resume', () => attempt(Badge.set({ count: 0 })))
}
