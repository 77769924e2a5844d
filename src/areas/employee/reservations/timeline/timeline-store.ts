import type { CalendarDateTime } from '@internationalized/date'
import { computed, observable, runInAction } from 'mobx'
import type { MouseEvent as ReactMouseEvent } from 'react'
import { reservationEvents } from '~/data/reservations/bookings/reservation-events'
import { type DayBounds, startOfWork } from '~/data/reservations/calendar/calendar-days'
import type { CalendarColumn, CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import { type CalendarEvent, wholeEvent } from '~/data/reservations/calendar/calendar-layout'
import { conciergeUIService } from '~/data/reservations/calendar/concierge-ui-service'
import { eventQuestions } from '~/data/reservations/dialogs/event-questions'
import { onComingBack } from '~/platform/browser/coming-back'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { authorizationService } from '~/platform/session/authorization-service'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { openCalendarEvent } from '../open-event'
import { createColumnBookings } from './column-bookings'
import { createRest } from './use-rest'

const { CalendarSource } = ReservationEnums
const { EventCancel, EventDelete, ReservationCreate, ReservationDelete, ReservationUpdate } =
  ConsoleEventEnums.Reservations
const changes: readonly string[] = [EventCancel, EventDelete, ReservationCreate, ReservationDelete, ReservationUpdate]

/** What is open beside an element of the calendar. */
export type Opened =
  | { kind: 'event'; event: CalendarEvent; trigger: Element }
  | { kind: 'column'; column: CalendarColumn; trigger: Element }
  /** What can be booked at a time, where somebody has pressed it. */
  | ({ kind: 'time'; column: CalendarColumn; startDate: CalendarDateTime } & Point)
  /** The bookings of a day, or those of them for which there was no room. */
  | { kind: 'day'; column: CalendarColumn; day: DayBounds; eventIds?: readonly string[]; trigger: Element }

/** In the window. */
type Point = Pick<MouseEvent, 'clientX' | 'clientY'>

/** One booking fires several events, and each would read everything again. */
const gathering = 300

/** The bookings on show, and what people do with them. */
export function createTimelineStore(filters: CalendarFilters) {
  const bookings = createColumnBookings()
  const state = observable(
    {
      opened: undefined as Opened | undefined,
      /** Bookings have been seen side by side in one column. It stays so, or columns would change with each day. */
      isCrowded: false,
    },
    {},
    { deep: false },
  )
  /** The same list until another place or order is chosen. */
  const columns = computed(() => filters.resources.slice())
  let refreshing: ReturnType<typeof setTimeout> | undefined

  const open = (opened: Opened | undefined) => runInAction(() => (state.opened = opened))
  const refreshSoon = () => {
    clearTimeout(refreshing)
    refreshing = setTimeout(bookings.refresh, gathering)
  }

  return {
    filters,
    state,
    bookings,
    /** Hundreds of cards ask for it, and each time the login would be read from storage. */
    myId: authorizationService.getCurrentUser()?.id,
    rest: createRest(),
    getColumns: () => columns.get(),
    open,
    close: () => open(undefined),
    makeRoom: () => runInAction(() => (state.isCrowded = true)),

    /** Reads what people may do, and follows what changes elsewhere. Answers how to stop. */
    start(): () => void {
      void conciergeUIService.init()
      void eaReservationCalendarHelper.init()
      const unsubscribe = reservationEvents.subscribe(({ type, state: progress }) => {
        // Nothing is new yet when something has only begun.
        if (changes.includes(type) && progress !== 'start') refreshSoon()
      })
      // Others book while the page lies in the background.
      const stopReturning = onComingBack(refreshSoon)
      return () => {
        clearTimeout(refreshing)
        unsubscribe()
        stopReturning()
        bookings.stop()
      }
    },

    openEvent: (event: CalendarEvent) => void openCalendarEvent(event, bookings.refresh),

    editEvent: (event: CalendarEvent) => void eaReservationCalendarHelper.openEditEventSidebar(event),

    cancelEvent: (event: CalendarEvent) => void eventQuestions.openDeleteEventModal(wholeEvent(event)).catch(() => {}),

    mayCreateIn: (column: CalendarColumn): boolean =>
      !bookings.find(column.id)?.hasFailed &&
      eaReservationCalendarHelper.canCreateReservation(filters.calendarSource, [column]),

    /** Books at a time that somebody has pressed. Where several things can be booked, it asks. */
    createAt(column: CalendarColumn, startDate: CalendarDateTime, { clientX, clientY }: Point): void {
      if (filters.calendarSource === CalendarSource.Manager) open({ kind: 'time', column, startDate, clientX, clientY })
      else eaReservationCalendarHelper.createReservationIn(filters, column, { startDate })
    },

    create: (column: CalendarColumn, options: { startDate?: CalendarDateTime; isBuildingPass?: boolean }) =>
      void eaReservationCalendarHelper.createReservationIn(filters, column, options),

    /** Without the last person, a calendar of people reads all of them again. */
    mayRemove: (): boolean => filters.calendarSource !== CalendarSource.Manager || filters.resources.length > 1,
    /** What is left of a team are chosen people. */
    remove: ({ id }: CalendarColumn) =>
      change(filters, { resources: filters.resources.filter((column) => column.id !== id), peopleType: 'specific' }),
  }
}

export type TimelineStore = ReturnType<typeof createTimelineStore>

/** The second click of a double click, which was meant for what stood here before: it opens nothing. */
export const isRepeated = ({ detail }: Pick<MouseEvent, 'detail'>): boolean => detail > 1

/** Where somebody has pressed a button. Keys press its middle. */
export function pointOf({ detail, clientX, clientY, currentTarget }: ReactMouseEvent<HTMLElement>): Point {
  if (detail > 0) return { clientX, clientY }
  const { left, top, width, height } = currentTarget.getBoundingClientRect()
  return { clientX: left + width / 2, clientY: top + height / 2 }
}

/** Where a booking begins in a folded day: when people begin to work. Past days offer nothing. */
export function beginningOf({ from, to }: DayBounds): CalendarDateTime | undefined {
  return to > Date.now() ? toWallClock(from).set({ hour: startOfWork }) : undefined
}

/** The half hour that lies at this share of the day. */
export function halfHourAt({ from, to }: DayBounds, share: number): CalendarDateTime | undefined {
  if (to <= Date.now()) return undefined
  const pressed = toWallClock(from + share * (to - from))
  return pressed.set({ minute: pressed.minute < 30 ? 0 : 30, second: 0, millisecond: 0 })
}
