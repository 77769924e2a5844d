import { observable, runInAction } from 'mobx'
import {
  getAllConciergeEvents,
  getAllManagerEvents,
  type EventSearch,
} from '~/data/reservations/calendar/calendar-events'
import type { CalendarViewType } from '~/data/reservations/calendar/calendar-days'
import type { CalendarColumn, CalendarSource } from '~/data/reservations/calendar/calendar-filters'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Task } from '~/platform/requests/task'

/** What the calendar shows of its columns: which days, and which bookings. */
export interface ShownBookings extends Omit<EventSearch, 'resources'> {
  calendarSource: CalendarSource
  viewType: CalendarViewType
}

/** Positions of the first and the last column that people see. */
interface Sight {
  first: number
  last: number
}

/** The bookings of one place or person. */
interface ColumnBookings {
  /** Missing until the first answer for these days. Old ones stay until there are new ones. */
  events?: readonly ReservationEvent[]
  hasFailed: boolean
}

/** A request for each column would make hundreds. The longer the days, the fewer columns fill a page of the list. */
const columnsAtOnce: Readonly<Record<CalendarViewType, number>> = { day: 25, week: 10, month: 5, list: 25 }
const requestsAtOnce = 2
/**
 * So many columns beside those in sight are read ahead: most people scroll on, and fast. At first, a few more than that
 * come with one request, so that taking a column away asks for nothing.
 */
const [behind, ahead] = [8, 16]

interface Column extends ColumnBookings {
  days: string
  /** What was asked for, and when: see `round`. */
  search: string
  round: number
}

/**
 * Reads the bookings of the columns in and near sight, several columns with each request. Only the newest answer for a
 * column, its days and what is looked for counts.
 */
export function createColumnBookings() {
  const columns = observable.map<string, Column>([], { deep: false })
  const running = new Set<{ ids: string[]; round: number; task: Task<unknown> }>()
  let order: readonly CalendarColumn[] = []
  let shown: ShownBookings | undefined
  let days = ''
  let search = ''
  let sight: Sight = { first: 0, last: -1 }
  /** Grows whenever what is known may have changed on the server. */
  let round = 0

  const isKnown = (id: string, since: number) => {
    const column = columns.get(id)
    return column?.search === search && column.round >= since
  }
  const isMissing = (column: CalendarColumn | undefined) =>
    column !== undefined &&
    !isKnown(column.id, round) &&
    ![...running].some((request) => request.round === round && request.ids.includes(column.id))

  function readOn(): void {
    if (!shown || running.size >= requestsAtOnce) return
    const batch = nextBatch(shown.viewType)
    if (batch.length === 0) return
    read(batch, shown)
    readOn()
  }

  /** From the first column that is wanted now; where the next ones are there already, also those before it. */
  function nextBatch(viewType: CalendarViewType): CalendarColumn[] {
    const { first, last } = sight
    // What people have seen before is read again when it comes into sight, and what nobody has seen a little earlier.
    const isWanted = (index: number) =>
      isMissing(order[index]) && ((index >= first && index <= last) || !find(order[index]?.id ?? '')?.events)
    const end = Math.min(order.length - 1, last + ahead)
    let from = Math.max(0, first - behind)
    while (from <= end && !isWanted(from)) from++
    if (from > end) return []
    let to = from + 1
    while (to - from < columnsAtOnce[viewType] && isMissing(order[to])) to++
    while (to - from < columnsAtOnce[viewType] && isMissing(order[from - 1])) from--
    return order.slice(from, to)
  }

  function read(batch: CalendarColumn[], { calendarSource, ...bookings }: ShownBookings): void {
    const readAll =
      calendarSource === ReservationEnums.CalendarSource.Manager ? getAllManagerEvents : getAllConciergeEvents
    const task = readAll({ ...bookings, resources: batch })
    const request = { ids: batch.map(({ id }) => id), round, task }
    running.add(request)
    const finish = (answer: (id: string) => ColumnBookings) => {
      running.delete(request)
      // A later answer may have come before this one.
      const news = request.ids.filter((id) => !isKnown(id, request.round + 1))
      runInAction(() => news.forEach((id) => columns.set(id, { ...answer(id), days, search, round: request.round })))
      readOn()
    }
    task.then(
      ({ items }) => {
        const dealt = dealOut(items, calendarSource)
        finish((id) => ({ events: dealt.get(id) ?? [], hasFailed: false }))
      },
      () => finish((id) => ({ events: find(id)?.events, hasFailed: true })),
    )
  }

  const find = (id: string): ColumnBookings | undefined => {
    const column = columns.get(id)
    return column?.days === days ? column : undefined
  }

  return {
    /** What is known of a column for the days on show. */
    find,

    /** Reads what these columns lack. Call it whenever one of the three changes. */
    show(nextOrder: readonly CalendarColumn[], next: ShownBookings, nextSight: Sight): void {
      const { startDate, endDate, status, checkpoints, calendarSource } = next
      order = nextOrder
      shown = next
      sight = nextSight
      days = `${startDate.toString()} ${endDate.toString()}`
      const nextSearch = JSON.stringify([calendarSource, days, status, checkpoints])
      if (nextSearch !== search) {
        // Nobody waits for those any more.
        running.forEach(({ task }) => task.cancel())
        running.clear()
        search = nextSearch
      }
      readOn()
    },

    /** Something may have changed. What is in sight is read again, and the rest when people come to it. */
    refresh(): void {
      round++
      readOn()
    },

    stop(): void {
      running.forEach(({ task }) => task.cancel())
      running.clear()
      shown = undefined
    },
  }
}

/** A booking stands in the column of each place that it has, or of everybody who comes. */
function dealOut(events: readonly ReservationEvent[], calendarSource: CalendarSource): Map<string, ReservationEvent[]> {
  const byColumn = new Map<string, ReservationEvent[]>()
  for (const event of events) {
    const ids =
      calendarSource === ReservationEnums.CalendarSource.Manager
        ? [event.organizer?.id, ...event.attendees.map(({ id }) => id)]
        : [event.resource?.id, ...event.resources.map(({ id, resource }) => resource?.id ?? id)]
    for (const id of new Set(ids)) {
      if (id === undefined) continue
      const known = byColumn.get(id)
      if (known) known.push(event)
      else byColumn.set(id, [event])
    }
  }
  return byColumn
}
