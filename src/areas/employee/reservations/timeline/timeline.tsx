import { observer } from 'mobx-react-lite'
import {
  type CSSProperties,
  type FocusEvent,
  type KeyboardEvent,
  type Ref,
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { type DayBounds, startOfWork } from '~/data/reservations/calendar/calendar-days'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { getTextScale } from '~/kit/layout/text-size'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { useWidth } from '~/kit/layout/use-width'
import { handleListKey } from '~/kit/lists/rows/list-keyboard'
import { useVisibleRows } from '~/kit/lists/rows/use-visible-rows'
import { mediaQueries } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import { TimelineAxis } from './timeline-axis'
import { TimelineColumn } from './timeline-column'
import { NowLine } from './now-line'
import { type TimelineShape, hoursOf, shapeTimeline, startOfAxisDay } from './timeline-shape'
import { createTimelineStore, type TimelineStore } from './timeline-store'
import { TimelineMenus } from './timeline-menus'
import * as styles from './timeline.css'
import { useHeldFinger } from './use-held-finger'

/** What a page can ask of its calendar, besides changing the filters. */
export interface TimelineApi {
  /** Brings now into sight, or today. */
  gotoNow(): void
  /** Brings a place or person into sight. */
  gotoResource(id: string): void
}

interface Props {
  /** It shows them by day, week or month, follows every change, and reads what it lacks by itself. */
  filters: CalendarFilters
  ref?: Ref<TimelineApi>
}

/**
 * The bookings of places or people beside each other: one scrolling box, as high as the window has room for.
 *
 *     <EaReservationCalendarView filters={filters} ref={timeline} />
 */
export const EaReservationCalendarView = observer(function EaReservationCalendarView({ filters, ref }: Props) {
  const [store] = useState(() => createTimelineStore(filters))
  useEffect(() => store.start(), [store])

  const { ref: measured, width } = useWidth()
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const { date, viewType, resources } = filters
  const columnCount = resources.length
  const { isCrowded } = store.state
  const day = date.toString().slice(0, 10)
  const shape = useMemo(
    () => shapeTimeline(date, viewType, { isWide, width, textScale: getTextScale(), columnCount, isCrowded }),
    // The time of the chosen day doesn't matter here.
    // oxlint-disable-next-line react/exhaustive-deps
    [day, viewType, isWide, width, columnCount, isCrowded],
  )

  const box = useRef<HTMLDivElement>(null)
  const top = useTopOf(box)
  useHeldFinger(box)
  useSteadyColumns(box, shape)
  const goToNow = () => box.current && scrollAlong(box.current, shape, findNow(shape))
  useImperativeHandle(ref, () => ({
    gotoNow: () => void goToNow(),
    gotoResource: (id) => {
      const index = filters.resources.findIndex((column) => column.id === id)
      if (box.current && index >= 0) scrollAcross(box.current, shape, index * shape.column)
    },
  }))
  // Only another day or view moves the calendar: whoever reads it stays where they are when it shows other bookings.
  const hasWidth = width > 0
  const beginAtNow = useEffectEvent(goToNow)
  useLayoutEffect(() => void beginAtNow(), [day, shape.viewType, isWide, hasWidth])

  return (
    <div ref={measured} className={styles.frame}>
      <div
        ref={box}
        role="region"
        aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.CALENDAR', 'Calendar')}
        // It is one stop for the Tab key; arrow keys go on from there.
        tabIndex={0}
        data-wide={isWide || undefined}
        className={styles.box}
        style={{ ...sizesOf(shape), '--top': `${top}px` } as CSSProperties}
        onFocus={enter}
        onBlur={leave}
      >
        <TimelineAxis shape={shape} filters={filters} />
        <Columns key={`${isWide} ${shape.column}`} store={store} shape={shape} />
      </div>
      <TimelineMenus store={store} />
    </div>
  )
})

/** Those in and near sight. The others aren't in the page. */
const Columns = observer(function Columns({ store, shape }: { store: TimelineStore; shape: TimelineShape }) {
  const { filters, bookings } = store
  const { status, checkpoints, calendarSource } = filters
  const columns = store.getColumns()
  const container = useRef<HTMLDivElement>(null)
  const [current, setCurrent] = useState(-1)
  const { rows, margin } = useVisibleRows({
    container,
    count: columns.length,
    keptIndex: current,
    usualSize: shape.column,
    horizontal: !shape.isWide,
    getItemKey: useCallback((index) => columns[index]?.id ?? index, [columns]),
  })

  const { startIndex: first = 0, endIndex: last = -1 } = rows.range ?? {}
  const { startDate, endDate, viewType } = shape
  useEffect(() => {
    bookings.show(
      columns,
      { calendarSource, startDate, endDate, viewType, status, checkpoints: checkpoints.slice() },
      { first, last },
    )
  })

  const { isScrolling } = rows
  useLayoutEffect(() => store.rest.setScrolling(isScrolling), [store, isScrolling])

  const goTo = (index: number) => {
    setCurrent(index)
    const box = container.current?.parentElement
    if (box) scrollAcross(box, shape, index * shape.column)
    requestAnimationFrame(() => container.current?.querySelector<HTMLElement>(`[data-item="${index}"]`)?.focus())
  }
  const handleKey = (event: KeyboardEvent<HTMLElement>) =>
    handleListKey(event, { count: columns.length, focusIndex: goTo, hasWideRows: false })
  const remember = ({ target }: FocusEvent<HTMLElement>) => {
    const item = target.closest<HTMLElement>('[data-item]')
    if (item) setCurrent(Number(item.dataset.item))
  }

  const size = columns.length * shape.column
  return (
    <div
      ref={container}
      className={styles.columns}
      style={shape.isWide ? { height: size } : { width: size }}
      onKeyDown={handleKey}
      onFocus={remember}
    >
      <NowLine shape={shape} />
      {rows.getVirtualItems().map(({ index, key, start }) => {
        const column = columns[index]
        return (
          column && (
            <div
              key={key}
              className={styles.column}
              style={shape.isWide ? { insetBlockStart: start - margin } : { insetInlineStart: start - margin }}
            >
              <TimelineColumn store={store} shape={shape} column={column} index={index} />
            </div>
          )
        )
      })}
    </div>
  )
})

const sizesOf = ({ names, hour, fold, column, length, days, openDay }: TimelineShape) => ({
  // Folded days that lie over an open one.
  '--before': `${Math.max(openDay, 0) * fold}px`,
  '--after': `${openDay < 0 ? 0 : (days.length - 1 - openDay) * fold}px`,
  '--names': `${names}px`,
  '--hour': `${hour}px`,
  '--fold': `${fold}px`,
  '--column': `${column}px`,
  '--length': `${length}px`,
})

/** How far from the top of the page an element stands, so that it can fill the rest of the window. */
function useTopOf(element: { readonly current: HTMLElement | null }): number {
  const [top, setTop] = useState(0)
  useLayoutEffect(() => {
    const measure = () => setTop(Math.round((element.current?.getBoundingClientRect().top ?? 0) + window.scrollY))
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(document.body)
    // The window may be full before and after something above it comes or goes.
    const page = element.current?.parentElement?.parentElement
    if (page) observer.observe(page)
    return () => observer.disconnect()
  }, [element])
  return top
}

/** On a phone, the first column in sight stays there when columns get another width. */
function useSteadyColumns(box: { readonly current: HTMLElement | null }, shape: TimelineShape): void {
  const last = useRef(shape)
  useLayoutEffect(() => {
    const { isWide, column } = last.current
    last.current = shape
    if (!box.current || isWide || shape.isWide || column === shape.column) return
    scrollAcross(box.current, shape, (Math.abs(box.current.scrollLeft) / column) * shape.column)
  }, [box, shape])
}

/** So much of the past stays in sight before now. */
const beforeNow = 100

/** Where now is on the axis; on other days, where people begin to work. */
function findNow(shape: TimelineShape): number {
  const { days, openDay, hour, isWide } = shape
  const now = Date.now()
  const day = days[openDay]
  if (day) {
    const isToday = day.from <= now && now < day.to
    return isToday ? ((now - day.from) / 3_600_000) * hour - beforeNow : workBegins(day) * hour
  }
  const today = days.findIndex(({ from, to }) => from <= now && now < to)
  return today < 0 || (isWide && today === 0) ? 0 : startOfAxisDay(shape, today)
}

/** In hours that have passed since midnight. */
const workBegins = (day: DayBounds) => hoursOf({ from: day.from, to: new Date(day.from).setHours(startOfWork) })

function scrollAlong(box: HTMLElement, { isWide }: TimelineShape, position: number): void {
  if (isWide) box.scrollLeft = inReadingDirection(box, position)
  else box.scrollTop = position
}

function scrollAcross(box: HTMLElement, { isWide }: TimelineShape, position: number): void {
  if (isWide) box.scrollTop = position
  else box.scrollLeft = inReadingDirection(box, position)
}

const inReadingDirection = (box: HTMLElement, position: number) =>
  getComputedStyle(box).direction === 'rtl' ? -position : position

/** Goes on to where people were, or to the first thing in sight. From there, Shift and Tab lead out again. */
function enter({ target, currentTarget: box }: FocusEvent<HTMLElement>): void {
  box.tabIndex = -1
  if (target !== box) return
  const items = [...box.querySelectorAll<HTMLElement>('[data-item]')]
  const last = items.find((item) => item.dataset.current !== undefined)
  ;(last ?? items[0])?.focus({ preventScroll: last === undefined })
}

function leave({ target, currentTarget: box, relatedTarget }: FocusEvent<HTMLElement>): void {
  if (relatedTarget instanceof Node && box.contains(relatedTarget)) return
  box.querySelectorAll<HTMLElement>('[data-current]').forEach((item) => delete item.dataset.current)
  if (target !== box) target.dataset.current = ''
  box.tabIndex = 0
}
