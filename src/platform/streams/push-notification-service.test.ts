import { expect, test, vi } from 'vitest'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { connectPushMessages, pushNotificationService } from './push-notification-service'

test('only a phone takes part, and what people tap opens its item', async () => {
  const topics: string[] = []
  const opened: unknown[] = []
  const listeners: ((payload: unknown) => void)[] = []
  connectPushMessages(async (...launch) => void opened.push(launch))
  Object.assign(mobileAppHelper, {
    subscribePushNotificationTopic: (topic: string) => topics.push(`+${topic}`),
    unsubscribePushNotificationTopic: (topic: string) => topics.push(`-${topic}`),
    onBackgroundPushNotificationMessage: (callback: (payload: unknown) => void) => listeners.push(callback),
  })
  void pushNotificationService.setUser({ id: 'jonas' })
  pushNotificationService.initialize()
  await Promise.resolve()
  expect(topics).toEqual([])

  Object.assign(mobileAppHelper, { isApp: () => true })
  pushNotificationService.initialize()
  pushNotificationService.initialize()
  await Promise.resolve()
  pushNotificationService.unsetUser({ id: 'jonas' })
  expect(topics).toEqual(['+jonas', '-jonas'])

  const complain = vi.spyOn(console, 'error').mockReturnValue()
  const texts = ['{"command":"openfeed","contentId":"7"}', '{}', '{', undefined]
  for (const payload of [...texts.map((orvanti) => ({ orvanti })), undefined]) listeners.forEach((tap) => tap(payload))
  expect(opened).toEqual([['openfeed', '7']])
  expect(complain.mock.calls.map(([text]) => text)).toEqual(['Missing command:', 'Error parsing payload:'])
})
