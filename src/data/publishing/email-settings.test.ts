import { expect, test } from 'vitest'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import type { EmailSchedule } from './email-publishing'
import { readPublishTime, sanitizePayload, withFrequency } from './email-settings'

const { Daily, Instant, OnDemand, Weekly } = PublishingEnums.EmailFrequency

const friday: EmailSchedule = {
  type: Weekly,
  publishTime: '07:30',
  timeZone: 'Europe/Lisbon',
  recurrence: { pattern: { type: Weekly, daysOfWeek: ['Friday'] } },
}

test('a digest keeps its time, zone and day through a look at other choices', () => {
  const instant = withFrequency(friday, Instant, 'Friday')
  expect(instant).toMatchObject({ type: Instant, _previousType: Weekly })
  expect(instant.recurrence).toBeUndefined()
  expect(withFrequency(instant, Weekly, 'Friday')).toMatchObject(friday)
  expect(withFrequency({ type: OnDemand }, Weekly, 'Monday')).toMatchObject({
    publishTime: '09:00:00',
    recurrence: { pattern: { type: Weekly, daysOfWeek: ['Monday'] } },
  })
})

test('only what means something at a frequency is saved', () => {
  const settings = { title: 'Lunch', allowedContentWithTags: ['soup'] }
  const send = (type: EmailSchedule['type']) => sanitizePayload({ ...settings, schedule: { ...friday, type } })

  expect(send(OnDemand)).toEqual({
    title: 'Lunch',
    schedule: { type: OnDemand, timeZone: 'Europe/Lisbon' },
    allowedContentWithTags: [],
    excludedContentWithTags: [],
    allowedContentPostTypes: [],
  })
  expect(send(Instant)).toEqual({ ...settings, title: '', schedule: { type: Instant, timeZone: 'Europe/Lisbon' } })
  expect(send(Daily).schedule?.recurrence?.pattern).toEqual({ type: Weekly })
  expect(send(Weekly).schedule?.recurrence?.pattern).toMatchObject({
    daysOfWeek: ['Friday'],
    firstDayOfWeek: 'Monday',
  })
})

test.each([
  ['7:30', '07:30:00'],
  ['07:30:15', '07:30:15'],
  ['25:00', undefined],
  ['soon', undefined],
  [undefined, undefined],
])('reads the time %j as %j', (text, time) => {
  expect(readPublishTime(text)?.toString()).toBe(time)
})
