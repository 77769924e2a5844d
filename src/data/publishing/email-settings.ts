import { Time } from '@internationalized/date'
import { byField, byItem, type Change, type Join, repeatChange } from '~/platform/changes'
import { PublishingEnums, type EmailFrequency } from '~/platform/enums/publishing-enums'
import { RequestFailure } from '~/platform/requests/request-service'
import { getOwnZoneName } from '~/platform/time/zones'
import type { EmailPublishingConfig, EmailSchedule } from './email-publishing'
import { publishingService } from './publishing-service'

const { Daily, Instant, OnDemand, Weekly } = PublishingEnums.EmailFrequency

export type EmailSettings = EmailPublishingConfig & { schedule: EmailSchedule }

/**
 * When a channel's contents go out by mail. Where nobody has settled anything, somebody sends each mail by hand, or, with
 * `useDefault`, the server says what is usual.
 */
export async function loadEmailPublishingConfigOrDefault(
  channelId: string,
  useDefault = false,
): Promise<EmailSettings> {
  const parameters = useDefault ? { useDefault } : undefined
  const settings = await publishingService.getEmailPublishingConfig(channelId, parameters).catch((failure: unknown) => {
    if (failure instanceof RequestFailure && failure.error.status === 404) return undefined
    throw failure
  })
  return { ...settings, schedule: settings?.schedule ?? { type: OnDemand } }
}

/** They are saved as a whole, so what others have changed meanwhile is read first, and stays. Answers how they are now. */
export async function saveEmailSettings(
  channelId: string,
  change: Change<EmailSettings>,
  useDefault = false,
): Promise<EmailSettings> {
  const joined = repeatChange(await loadEmailPublishingConfigOrDefault(channelId, useDefault), change, joinSettings)
  await publishingService.updateEmailPublishingConfig(channelId, sanitizePayload(joined))
  return joined
}

const joinSettings: Join<EmailSettings> = byField({
  schedule: byField(),
  allowedContentWithTags: byItem(String),
  excludedContentWithTags: byItem(String),
  allowedContentPostTypes: byItem(String),
})

export const isDigest = (type: EmailFrequency): boolean => type === Daily || type === Weekly

/** A digest needs a time and a day; what somebody had chosen before comes back. */
export function withFrequency(schedule: EmailSchedule, type: EmailFrequency, day: string): EmailSchedule {
  if (!isDigest(type)) {
    const { recurrence: _, ...others } = schedule
    return { ...others, type, ...(isDigest(schedule.type) && { _previousType: schedule.type }) }
  }
  const { pattern } = schedule.recurrence ?? {}
  const days = pattern?.daysOfWeek?.length ? pattern.daysOfWeek : [day]
  return {
    ...schedule,
    type,
    publishTime: schedule.publishTime || '09:00:00',
    timeZone: schedule.timeZone || getOwnZoneName(),
    recurrence: {
      ...schedule.recurrence,
      pattern: { ...pattern, type, ...(type === Weekly && { daysOfWeek: days }) },
    },
  }
}

/** The settings without what means nothing at their frequency. */
export function sanitizePayload(settings: EmailPublishingConfig): EmailPublishingConfig {
  const { schedule } = settings
  if (schedule?.type === Instant) return { ...settings, title: '', schedule: withoutTime(schedule) }
  if (schedule?.type === OnDemand) {
    const noRules = { allowedContentWithTags: [], excludedContentWithTags: [], allowedContentPostTypes: [] }
    return { ...settings, ...noRules, schedule: withoutTime(schedule) }
  }
  if (schedule?.type === Daily) {
    const { daysOfWeek: _, ...pattern } = schedule.recurrence?.pattern ?? {}
    return { ...settings, schedule: { ...schedule, recurrence: { ...schedule.recurrence, pattern } } }
  }
  if (schedule?.type === Weekly) {
    const pattern = { ...schedule.recurrence?.pattern, firstDayOfWeek: 'Monday' }
    return { ...settings, schedule: { ...schedule, recurrence: { ...schedule.recurrence, pattern } } }
  }
  return settings
}

function withoutTime(given: EmailSchedule): EmailSchedule {
  const { publishTime: _, recurrence: __, ...schedule } = given
  return schedule
}

/** From "7:30" or "07:30:00". Nothing of what is no time. */
export function readPublishTime(text: string | undefined): Time | null {
  const [, hour, minute, second = 0] = /^(\d{1,2}):(\d\d)(?::(\d\d))?$/.exec(text?.trim() ?? '')?.map(Number) ?? []
  if (hour === undefined || minute === undefined || hour > 23 || minute > 59 || second > 59) return null
  return new Time(hour, minute, second || 0)
}
