import { type CalendarDate, endOfWeek, getLocalTimeZone, startOfWeek, today } from '@internationalized/date'
import { useCurrentStateAndParams } from '@uirouter/react'
import type { VisitorFilters } from '~/data/visitors/visitor-choices'
import { isFilterOn } from '~/data/visitors/visitor-choices'
import { useCurrentMinute } from '~/kit/layout/use-current-minute'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { instantsOf } from '~/kit/pickers/day-instants'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { getLocale } from '~/platform/texts/texts'
import { readDay } from '~/platform/time/read-day'

/** Which visits the page shows. */
export interface VisitFilters extends VisitorFilters, VisitDays {
  keywords: string
  locationId?: string
}

export interface VisitDays {
  startDate: CalendarDate
  /** Without one the list goes on. */
  endDate: CalendarDate | null
}

/**
 * They stand in the page's address, so that a reload, a sent link and the way back find the same visits. Until somebody
 * chooses other days, the usual ones are on show: this week, unless given. The page at a reception stays open for longer.
 */
export function useVisitFilters(usual: VisitDays = getWeek()) {
  useCurrentMinute()
  const { params } = useCurrentStateAndParams()
  const read = (name: string): string => (typeof params[name] === 'string' ? params[name] : '')
  const from = readDay(read('from'))
  const filters: VisitFilters = {
    keywords: read('search'),
    locationId: read('locationid') || undefined,
    visitorType: read('visitortype') || 'all',
    purpose: read('purpose') || 'all',
    checkinStatus: read('checkinstatus') || 'all',
    hostId: read('hostid') || 'all',
    startDate: from ?? usual.startDate,
    endDate: from ? (readDay(read('until')) ?? null) : usual.endDate,
  }

  /** The way back leads to where people came from, not through everything that they chose. */
  function show(changes: Partial<VisitFilters>): void {
    const { keywords, locationId, visitorType, purpose, checkinStatus, hostId, startDate, endDate } = {
      ...filters,
      ...changes,
    }
    const isUsual = String([startDate, endDate]) === String([usual.startDate, usual.endDate])
    void routerService.changeParameters(
      {
        search: keywords || null,
        locationid: locationId ?? null,
        visitortype: valueOf(visitorType) ?? null,
        purpose: valueOf(purpose) ?? null,
        checkinstatus: valueOf(checkinStatus) ?? null,
        hostid: valueOf(hostId) ?? null,
        from: isUsual ? null : String(startDate),
        until: isUsual || !endDate ? null : String(endDate),
      },
      'replace',
    )
  }
  return { filters, show }
}

/** What leaves visits out of the window. */
export function toQuery(filters: VisitFilters): ListQuery & { filters: NonNullable<ListQuery['filters']> } {
  const { keywords, locationId, visitorType, purpose, hostId, checkinStatus } = filters
  const chosen = {
    locationid: locationId,
    visitortype: valueOf(visitorType),
    purpose: valueOf(purpose),
    hostid: valueOf(hostId),
    checkinstatus: valueOf(checkinStatus),
  }
  return { keywords, filters: criteriaHelper.withFilters({}, chosen).filters ?? [] }
}

/** The days before today, if today comes after them, and the rest of the window, where people look first. */
export function foldPast({ startDate, endDate }: VisitDays) {
  const now = today(getLocalTimeZone())
  const isTodayWithin = startDate.compare(now) < 0 && (!endDate || endDate.compare(now) >= 0)
  if (!isTodayWithin) return { rest: { startDate, endDate } }
  const isThisWeek = startDate.compare(getWeek().startDate) >= 0
  return {
    past: { startDate, endDate: now.subtract({ days: 1 }), isThisWeek },
    rest: { startDate: now, endDate },
  }
}

/** Days begin and end on this device's clock. */
export function withWindow(criteria: Criteria, { startDate, endDate }: VisitDays) {
  const { startDate: startAt, endDate: endAt } = instantsOf({ start: startDate, end: endDate })
  return criteriaHelper.withFilters({ ...criteria, sortBy: 'startAt' }, { startAt, endAt })
}

function getWeek() {
  const now = today(getLocalTimeZone())
  return { startDate: startOfWeek(now, getLocale()), endDate: endOfWeek(now, getLocale()) }
}

const valueOf = (filter: string | undefined) => (isFilterOn(filter) ? filter : undefined)
