import { timeLabels, writeMoment, writeUntil } from '~/data/reservations/times/time-labels'
import { joinEnds, listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { daterange, datetime } from '~/platform/time/format'
import { eaVisitorsTypesHelper } from './ea-visitors-types-helper'
import type { VisitorsEvent } from './visit'

/** What visits are called to which nobody has given a title. People needn't see it. */
export const usualVisitTitle = 'Visitor Invitation'

/** The first by name, and how many come with them. A visit without visitors goes by its purpose. */
export function writeVisitors({ visitors, purpose = '' }: Pick<VisitorsEvent, 'visitors' | 'purpose'>): string {
  const [first] = visitors
  if (!first) {
    return eaVisitorsTypesHelper.getLabelForVisitorPurpose(purpose) || t('EMPLOYEEAPP.VISITORS.LABELS.VISIT', 'Visit')
  }
  const name = first.fullName || first.email || t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR', 'Visitor')
  return visitors.length > 1
    ? t('EMPLOYEEAPP.VISITORS.LABELS.AND_MORE_VISITORS', '{{name}} and {{number}} more', {
        name,
        number: visitors.length - 1,
      })
    : name
}

type Times = Pick<VisitorsEvent, 'startAt' | 'endAt' | 'isAllDay' | 'startTimeZone'>

/** "Today at 2:00 PM - 3:00 PM", by the clocks of the place; those from elsewhere with its name. */
export function writeVisitTime({ startAt, endAt, isAllDay, startTimeZone }: Times): string {
  const zone = timeLabels.getTimeZoneLabel(startTimeZone)
  if (!isAllDay) return joinWords(' ', timeLabels.getTimeLabel(startAt, endAt ?? startAt, startTimeZone), zone)
  const days = [startAt, endAt ?? startAt].map((date) => datetime(date, 'd', startTimeZone))
  return joinWords(' · ', [...new Set(days)].reduce(joinEnds), t('COMMON.LABELS.ALL_DAY', 'All day'), zone)
}

/** The same below the day on which a list shows it, which may be a later one than its first. */
export function writeTimeOnDay({ startAt, endAt, isAllDay, startTimeZone: timeZone }: Times, day: string): string {
  const isOnDay = (date: string) => datetime(date, 'll', timeZone) === datetime(day, 'll', timeZone)
  const write = (date: string) => (isOnDay(date) ? datetime(date, 't', timeZone) : writeMoment(date, timeZone))
  const span = () => {
    if (isAllDay) return t('COMMON.LABELS.ALL_DAY', 'All day')
    if (!endAt) return write(startAt)
    if (!isOnDay(startAt)) return writeUntil(endAt, isOnDay(endAt), timeZone)
    return isOnDay(endAt) ? daterange(startAt, endAt, 'LT', timeZone) : joinEnds(write(startAt), write(endAt))
  }
  return joinWords(' ', span(), timeLabels.getTimeZoneLabel(timeZone))
}

/** The room or building, and what it lies in. */
export function writeVisitPlace({ resources: [place] }: Pick<VisitorsEvent, 'resources'>): string {
  const names = [place?.name, place?.floorName, place?.locationName].filter(Boolean)
  return listFacts([...new Set(names)])
}

const joinWords = (separator: string, ...words: string[]) => words.filter(Boolean).join(separator)
