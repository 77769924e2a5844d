import type { CalendarDateTime } from '@internationalized/date'
import { toJS } from 'mobx'
import type { BroadcastContent, BroadcastFullItem, BroadcastMedia } from '~/data/broadcasts/broadcast'
import {
  type BroadcastContentRequest,
  type BroadcastRequest,
  toBroadcastRequest,
} from '~/data/broadcasts/broadcast-request'
import type { BroadcastEnd, BroadcastSchedule } from '~/data/broadcasts/broadcast-schedule'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { translateContentType } from '~/data/library/labels'
import type { MediaFile } from '~/data/uploads/media-file'
import { roundUp } from '~/parts/reservations/date-range/reservation-range'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { readTimeSpan, writeTimeSpan } from '~/platform/time/time-span'
import { readWallClock, timeZoneHelper, toWallClock } from '~/platform/time/time-zone-helper'
import type {
  BroadcastEditContent,
  BroadcastEditSession,
  BroadcastScheduleSession,
  EndChoice,
  PlannedTime,
} from './broadcast-session'
import { endAfter } from './schedule/schedule-times'
import { readBroadcastTargets, writeBroadcastTargets } from './targets/target-choices'

const { ContentType, EndType, Priority, ScheduleType, TriggerType } = BroadcastEnums

/** A new one without a record: a text for nobody yet, at once, until somebody stops it. */
export const initSession = (record: BroadcastFullItem | undefined, locationId: string): BroadcastEditSession => ({
  edit: readContent(record),
  targets: readBroadcastTargets(record ?? {}, locationId),
  schedule: readSchedule(record),
})

/** What is sent. All that people can't change here stays as the record has it. */
export function initModel(
  session: BroadcastEditSession,
  record: BroadcastFullItem | undefined,
  networkId: string,
): BroadcastRequest {
  const { edit, targets, schedule } = toJS(session)
  return {
    ...(record ? toBroadcastRequest(record) : { enterpriseMessengerTargetConfiguration: null }),
    networkId: record?.networkId ?? networkId,
    type: schedule.triggerType,
    priority: edit.priority,
    content: writeContent(edit),
    ...writeBroadcastTargets(targets),
    apiTriggerConfiguration: schedule.apiTriggers,
    immediateEnd: undefined,
    schedule: undefined,
    ...writeSchedule(schedule),
  }
}

/** `<p></p>` is no message. Pictures and tables are. */
export const isMessage = (markup: string): boolean =>
  /<(?:img|table|video|hr)\b/i.test(markup) || markup.replaceAll(/<[^>]*>|&nbsp;|\s/g, '') !== ''

function readContent(record: BroadcastFullItem | undefined): BroadcastEditContent {
  const content: Partial<BroadcastContent> = record?.content ?? {}
  const { contentType = ContentType.Text, title = '', message = '', media, channel, channelId: id } = content
  return {
    contentType,
    title,
    message,
    priority: record?.priority ?? Priority.Standard,
    channel: channel
      ? { id: channel.id, name: channel.name, type: channel.type, thumbnailURL: getChannelPicture(channel) }
      : id
        ? { id, name: '' }
        : null,
    contents: (media ?? []).map(readMedia),
  }
}

const readMedia = ({ contentId, contentType, thumbnailUrl, content }: BroadcastMedia): MediaFile => ({
  id: contentId,
  source: 'library',
  name: content?.name,
  originalName: content?.name,
  type: translateContentType(content?.type ?? contentType).stringValue || 'image',
  thumbnailUrl: thumbnailUrl?.replace('profileName=image-high', 'profileName=image-low'),
})

const writeContent = ({
  contentType,
  title,
  message,
  contents,
  channel,
}: BroadcastEditContent): BroadcastContentRequest => ({
  contentType,
  title: title.trim(),
  ...(isMessage(message) && { message }),
  ...(contentType === ContentType.Media && {
    media: contents.map(({ id, source, path }) => (source === 'upload' ? { workspaceUrl: path } : { contentId: id })),
  }),
  ...(contentType === ContentType.Channel && channel && { channelId: channel.id }),
})

/** In seconds. */
const usualLength = 30

function readSchedule(record: BroadcastFullItem | undefined): BroadcastScheduleSession {
  const { type = TriggerType.Immediate, immediateEnd, schedule, apiTriggerConfiguration: links } = record ?? {}
  const ownZone = timeZoneHelper.getCurrentTimeZone().value
  const next = roundUp(toWallClock(Date.now(), ownZone), 30)
  return {
    triggerType: type,
    immediate: readEnd(immediateEnd, {
      endType: EndType.ManualDeactivation,
      endAt: next.add({ hours: 1 }),
      timeZone: ownZone,
    }),
    schedule: readPlan(schedule, next, ownZone),
    apiTriggers: {
      // Without a login, whoever has the link of a new one could raise the alarm.
      isTokenRequired: record ? (links?.isTokenRequired ?? false) : true,
      isPasscodeRequired: links?.isPasscodeRequired ?? false,
      passcode: links?.passcode ?? '',
    },
  }
}

function readPlan(stored: BroadcastSchedule | null | undefined, next: CalendarDateTime, ownZone: string): PlannedTime {
  const { type: scheduleType = ScheduleType.Standard, timeZone = ownZone } = stored ?? {}
  const startAt = stored ? readWallClock(stored.startAt) : next
  const { multiDayEndAt } = stored ?? {}
  const usualEnd = { endType: EndType.EndTime, endAt: endAfter(startAt, scheduleType), timeZone }
  return {
    scheduleType,
    startAt,
    ...readEnd(stored?.standardScheduleEnd, usualEnd),
    ...(scheduleType === ScheduleType.MultiDay && multiDayEndAt && { endAt: readWallClock(multiDayEndAt) }),
    timeZone,
    recurrence: stored?.recurrence?.pattern ? stored.recurrence : null,
  }
}

const readEnd = (stored: BroadcastEnd | null | undefined, usual: Omit<EndChoice, 'endDuration'>): EndChoice => ({
  endType: stored?.endType ?? usual.endType,
  endAt: stored?.endAt ? readWallClock(stored.endAt) : usual.endAt,
  timeZone: stored?.timeZone ?? usual.timeZone,
  endDuration: readTimeSpan(stored?.duration) || usualLength,
})

/** When it starts and ends. These go together. */
export function writeSchedule({
  triggerType,
  immediate,
  schedule,
}: BroadcastScheduleSession): Pick<BroadcastRequest, 'immediateEnd' | 'schedule'> {
  if (triggerType === TriggerType.Immediate) {
    return { immediateEnd: { ...writeEnd(immediate), timeZone: immediate.timeZone } }
  }
  if (triggerType === TriggerType.Manual) return {}
  const { scheduleType: type, startAt, endAt, timeZone, recurrence } = schedule
  const start = { type, startAt: startAt.toString(), timeZone }
  return type === ScheduleType.MultiDay
    ? { schedule: { ...start, multiDayEndAt: endAt.toString(), recurrence: null } }
    : { schedule: { ...start, standardScheduleEnd: writeEnd(schedule), recurrence } }
}

const writeEnd = ({ endType, endAt, endDuration }: EndChoice): BroadcastEnd => ({
  endType,
  ...(endType === EndType.EndTime && { endAt: endAt.toString() }),
  ...(endType === EndType.Duration && { duration: writeTimeSpan(endDuration ?? 0) }),
})
