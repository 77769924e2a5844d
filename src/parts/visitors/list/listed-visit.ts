import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import type { VisitMenuEntry } from '~/data/visitors/visit-menu'
import { writeVisitors } from '~/data/visitors/visit-words'
import { beginLine } from '~/platform/texts/phrases'
import { datetime, daysFromToday } from '~/platform/time/format'

/** A visit as the list shows it. */
export interface ListedVisit extends VisitorsEvent {
  /** Who comes. */
  name: string
  /** Where the list begins, for a visit that has begun before. */
  effectiveStartAt?: string
  contextMenu: VisitMenuEntry[]
  isHeader?: false
}

export function prepareVisit(visit: VisitorsEvent, windowStart: Date): ListedVisit {
  const hasBegunBefore = new Date(visit.startAt) < windowStart
  return {
    ...visit,
    name: writeVisitors(visit),
    effectiveStartAt: hasBegunBefore ? windowStart.toISOString() : undefined,
    contextMenu: eaVisitorsService.getVisitorContextMenu(visit, visit.visitors.length > 1),
  }
}

/** "Today", "Tomorrow", or the day of the week with its date: where the visitor comes to, or where the list begins. */
export function nameDay({ startAt, effectiveStartAt, startTimeZone }: Days): string {
  const [day, timeZone] = effectiveStartAt ? [effectiveStartAt] : [startAt, startTimeZone]
  const isNear = Math.abs(daysFromToday(day, timeZone)) <= 1
  return beginLine(datetime(day, isNear ? 'd' : 'dddd, ll', timeZone))
}

type Days = Pick<ListedVisit, 'startAt' | 'effectiveStartAt' | 'startTimeZone'>
