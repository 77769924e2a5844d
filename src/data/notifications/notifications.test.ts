import { beforeEach, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import type { Notification } from '~instance/notifications/notification'
import { UserNotificationEnums } from '~/platform/enums/user-notification-enums'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { enterpriseMessagingService as messaging } from './enterprise-messaging-service'
import { userNotificationService } from './user-notification-service'

const notification = (title: string, mediums: string[] = []): Notification => ({
  ...newRecord(),
  previews: [{ title, body: { payload: { titleUrl: '/console/#!/browse', blocks: [{ type: 'text' }] } } }],
  mediums,
})
const notifications = [
  notification('Noodle week starts Monday', [UserNotificationEnums.Mediums.EnterpriseMessaging]),
  notification('The lift in the mill runs again'),
  notification('Fire drill on Thursday at ten'),
]
const passports = [
  { ...newRecord(), name: 'House chat', isForNotifications: true },
  { ...newRecord(), name: 'Workshop chat', isForNotifications: false },
]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ notifications, passports, people: [jonas], as: maya })
})

test('shows a page of notifications, or just those that a link names', async () => {
  const { getNotificationPreview } = userNotificationService
  expect(await getNotificationPreview({ limit: 2 }, [])).toMatchObject({
    size: 3,
    limit: 2,
    items: [{ createdAt: expect.any(Date) }, {}],
  })

  const ids = notifications.slice(1).map(({ id }) => id)
  const criteria = { filters: [{ key: 'mediums', value: UserNotificationEnums.Mediums.EnterpriseMessaging }] }
  expect((await getNotificationPreview({}, ids)).items.map(({ id }) => id)).toEqual(ids)
  expect((await getNotificationPreview(criteria, ids)).items).toEqual([])
  expect(criteria.filters).toHaveLength(1)
})

test('chooses the chat that notifications go to', async () => {
  const [house, workshop] = passports
  expect((await messaging.getConfiguration()).passports).toMatchObject([{ id: house?.id }])
  const change = { passportIds: [workshop?.id ?? ''] }
  const [one, other] = await Promise.all([messaging.updateConfiguration(change), messaging.updateConfiguration(change)])
  expect(one).toEqual(other)
  expect(one).toMatchObject({ passports: [{ name: 'Workshop chat' }], updatedAt: expect.any(Date) })

  await instance.signInAs(jonas)
  await expect(messaging.updateConfiguration(change)).rejects.toMatchObject({ error: { status: 403 } })
})
