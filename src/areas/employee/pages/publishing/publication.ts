import { type CalendarDateTime } from '@internationalized/date'
import { observable } from 'mobx'
import type { Page, PageChanges, PageSchedule } from '~/data/pages/page'
import { type Featuring, readFeaturing, writeFeaturing } from '~/data/posts/writing/featuring'
import { isDeepEqual } from '~/platform/equality'
import { PostEnums } from '~/platform/enums/post-enums'
import { timeZoneOfDevice } from '~/platform/time/schedules'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'

/** When people can read a page, and whether it stands among the featured ones. It changes in place until somebody publishes. */
export interface PostPublication {
  choice: 'now' | 'planned'
  timeZone: string
  /** What the clocks there show. */
  start: CalendarDateTime | null
  /** Without one, for good. */
  end: CalendarDateTime | null
  featuring: Featuring
}

/** What people have settled so far, beside how it was. */
export interface PublicationDraft extends PostPublication {
  original: PostPublication
}

export function createPublication(post: Page): PublicationDraft {
  const original = readPublication(post)
  return observable({ ...original, original }, {}, { deep: false })
}

export function readPublication({ schedule, promotingSchedule }: Page): PostPublication {
  const { startAt, endAt } = schedule ?? {}
  const timeZone = timeZoneOfDevice()
  const read = (moment: string | null | undefined) => (moment ? toWallClock(moment, timeZone) : null)
  return {
    choice: startAt || endAt ? 'planned' : 'now',
    timeZone,
    start: read(startAt),
    end: read(endAt),
    featuring: readFeaturing(promotingSchedule),
  }
}

export const startOf = ({ choice, start, timeZone }: PostPublication): Date | undefined =>
  choice === 'planned' && start ? toInstant(start, timeZone) : undefined

/** What is missing or wrong with the window of a planned page. */
export function findPublicationProblem({
  choice,
  start,
  end,
  timeZone,
}: PostPublication): 'start' | 'end' | 'over' | undefined {
  if (choice === 'now') return undefined
  if (!start) return 'start'
  if (!end) return undefined
  if (toInstant(end, timeZone) <= toInstant(start, timeZone)) return 'end'
  return toInstant(end, timeZone) <= new Date() ? 'over' : undefined
}

/** All that is sent to publish it. What nobody has changed since it was read stays as it is, also if a colleague has. */
export function writePublication({ original, ...publication }: PublicationDraft, { status }: Page): PageChanges {
  const schedule = writeSchedule(publication)
  const isOut = status === PostEnums.Status.Published
  const isNewWindow = !isOut || !isDeepEqual(schedule, writeSchedule(original))
  return {
    status: PostEnums.Status.Published,
    // An old window would still hold.
    ...(isNewWindow && { schedule }),
    ...(!isDeepEqual(publication.featuring, original.featuring) && {
      promotingSchedule: writeFeaturing(publication.featuring),
    }),
  }
}

const writeSchedule = ({ choice, start, end, timeZone }: PostPublication): PageSchedule | null =>
  choice === 'now'
    ? null
    : {
        startAt: start && toInstant(start, timeZone).toISOString(),
        endAt: end && toInstant(end, timeZone).toISOString(),
      }

/** The same moment without its minutes. */
export function startOfHour(date: Date): Date {
  const hour = new Date(date)
  hour.setMinutes(0, 0, 0)
  return hour
}

/** What people mean by "later", unless they choose another time. */
export const startOfNextHour = (date: Date): Date => startOfHour(new Date(date.getTime() + 60 * 60 * 1000))
