/*
 * Draws one place or person of the timeline: a head with the name, then the bookings day by day.
 * The column takes its events from the store, lets the calendar helper lay them out, and gives the
 * open day to an hourly track and the others to folded groups. The track places bookings as shares
 * of the day's length, which one function turns into CSS for cards, bars, ghosts and the buttons
 * for what didn't fit. A press goes the other way: from a point to a share, to a half hour, to a
 * booking made through the store.
 */
import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type CSSProperties, memo, type MouseEvent, useLayoutEffect } from 'react'
import type { DayBounds } from '~/data/reservations/calendar/calendar-days'
import type { CalendarColumn } from '~/data/reservations/calendar/calendar-filters'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import type { CalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { Icon } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { EaReservationsCalendarEventCard } from './event-card'
import { EaReservationsCalendarEventGroup } from './event-group'
import { DaysOnAxis } from './days-on-axis'
import { type Crowd, layInLanes, type Spot } from './lanes'
import { type TimelineShape, hoursOf } from './timeline-shape'
import { halfHourAt, isRepeated, type TimelineStore } from './timeline-store'
import { useRest } from './use-rest'
import * as styles from './timeline.css'

interface Props {
  store: TimelineStore
  shape: TimelineShape
  column: CalendarColumn
  index: number
}

/** A place or person, with all days on show. */
export const TimelineColumn = memo(
  observer(function TimelineColumn({ store, shape, column, index }: Props) {
    // While this is false, pictures are left out and bookings are bare bars, which cost less to
    // draw than cards.
    const hasWords = useRest(store.rest)
    // Missing events mean that nothing has been read yet, while an empty list means that nothing
    // is booked. The open day shows ghosts for the first and not for the second.
    const { events } = store.bookings.find(column.id) ?? {}
    const { calendarSource } = store.filters
    const layout = eaReservationCalendarHelper.processCalendarEvents(
      events ?? [],
      { ...shape, calendarSource },
      column.id,
    )
    // Keyed by instant, so a day finds its group only if the group's date is exactly the day's
    // beginning. A day without a group gets an empty list.
    const groups = new Map(layout.eventGroups.map((group) => [group.date.getTime(), group]))
    const cell = { store, shape, column, index }
    return (
      <div role="group" aria-label={column.name} className={styles.track}>
        <ColumnHead {...cell} hasWords={hasWords} />
        <DaysOnAxis shape={shape}>
          {shape.days.map((day, position) => {
            const found = shape.viewType === 'day' ? layout.events : (groups.get(day.from)?.events ?? [])
            return position === shape.openDay ? (
              <OpenDay key={day.from} {...cell} day={day} events={found} isReading={!events} hasWords={hasWords} />
            ) : (
              <EaReservationsCalendarEventGroup key={day.from} {...cell} day={day} events={found} />
            )
          })}
        </DaysOnAxis>
      </div>
    )
  }),
)

/** Its name, which stays in sight. It opens what can be done with the column, if there is anything. */
const ColumnHead = observer(function ColumnHead({
  store,
  shape,
  column,
  index,
  hasWords,
}: Props & { hasWords: boolean }) {
  const { id, name, resource } = column
  const hasFailed = store.bookings.find(id)?.hasFailed
  const open = (event: MouseEvent<HTMLElement>) => {
    // The same handler serves the right button, where the browser would otherwise open its own
    // menu on top.
    event.preventDefault()
    store.open({ kind: 'column', column, trigger: event.currentTarget })
  }
  // A current capacity of 0 doesn't fall back to the general one, as only null and undefined do.
  // The 0 is then dropped from the detail, like a missing network name.
  const words = (
    <>
      {shape.isWide && <span className={styles.picture}>{hasWords && <Picture column={column} />}</span>}
      <span className={styles.nameWords}>
        <b className={styles.nameText} dir="auto">
          {name}
        </b>
        {shape.isWide && resource && (
          <span className={styles.nameDetail}>
            {[resource.networkName, (resource.currentCapacity ?? resource.capacity) || undefined]
              .filter(Boolean)
              .join(' · ')}
          </span>
        )}
      </span>
    </>
  )
  return (
    <div className={styles.head}>
      {store.mayCreateIn(column) || store.mayRemove() ? (
        <button
          type="button"
          tabIndex={-1}
          data-item={index}
          aria-haspopup="menu"
          className={styles.name}
          onClick={open}
          onContextMenu={open}
        >
          {words}
        </button>
      ) : (
        <div className={styles.name}>{words}</div>
      )}
      {hasFailed && (
        <button type="button" tabIndex={-1} data-item={index} className={styles.again} onClick={store.bookings.refresh}>
          <Icon path={RotateCw} size={14} />
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.LOAD_AGAIN', 'Not loaded. Try again')}
        </button>
      )}
    </div>
  )
})

/**
 * Without a resource the column is a person, and its id is used as the user's id to find the
 * image.
 */
const Picture = ({ column: { id, name, resource } }: { column: CalendarColumn }) =>
  resource ? (
    <PlacePicture place={resource} size={44} />
  ) : (
    <Avatar url={getUserProfileImage(id)} text={name} size={40} isDecorative />
  )

interface OpenDayProps extends Props {
  day: DayBounds
  events: CalendarEvent[]
  /**
   * Also true after a failed request, as there are no events then either. That is why the ghosts
   * check for failure themselves.
   */
  isReading: boolean
  hasWords: boolean
}

/** In pixels: below it a title runs down. */
const narrowestWord = 72

/**
 * Two or three lanes: a column of 100 px has room for one word but still gets two, 160 px gets
 * two, and 250 px gets three.
 */
const lanesWithWords = ({ column }: TimelineShape) => Math.min(Math.max(Math.floor(column / narrowestWord), 2), 3)

/** So short that it can still be pressed. */
const shortestCard = 24

/** A day by the hour. A tap between the bookings books that time. */
const OpenDay = observer(function OpenDay({
  store,
  shape,
  column,
  index,
  day,
  events,
  isReading,
  hasWords,
}: OpenDayProps) {
  const { isWide, hour } = shape
  const length = hoursOf(day) * hour
  // Lanes are reckoned in shares of the day, so the shortest card is converted: at 62 px an hour a
  // day of 24 hours is 1488 px long, and 24 px are 0.016 of it, or about 23 minutes.
  const { placed, crowds } = layInLanes(events, shortestCard / length, isWide ? 3 : lanesWithWords(shape))
  const isCrowded = placed.some(({ lanes }) => lanes > 1)
  // The store is told in an effect because rendering must not change state, and in a layout effect
  // so that it hears before the browser paints. It is told again only if crowding ends and comes
  // back, or the store is another.
  useLayoutEffect(() => {
    if (isCrowded) store.makeRoom()
  }, [store, isCrowded])
  // Today still counts, since its end is compared and not its beginning. The clock is read when
  // the track is drawn.
  const mayCreate = day.to > Date.now() && store.mayCreateIn(column)
  const book = (event: MouseEvent<HTMLElement>) => {
    // Presses on cards and buttons inside the track bubble up to here. Without the comparison of
    // targets, opening a booking would also book the time beneath it.
    if (event.target !== event.currentTarget || isRepeated(event)) return
    event.preventDefault()
    // A press 905 px down a track of 1488 px is a share of 0.608, or 14.6 hours, and gives 14:30.
    // There may be no time to offer, and then nothing is booked.
    const startDate = halfHourAt(day, shareOf(event, isWide))
    if (startDate) store.createAt(column, startDate, event)
  }
  return (
    // The keyboard books from the column's own menu.
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions
    <div
      className={styles.openTrack}
      data-free={mayCreate || undefined}
      style={isWide ? { width: length } : { height: length }}
      onClick={mayCreate ? book : undefined}
      onContextMenu={mayCreate ? book : undefined}
    >
      {isReading && !store.bookings.find(column.id)?.hasFailed && <Ghosts isWide={isWide} />}
      {placed.map(({ event, ...spot }) => {
        // Cards and bars share this style, so nothing moves when one takes the place of the other.
        // A card of 100 px gets (100 - 14) / 16, so 5 lines, and even the shortest gets one.
        const style = styleOf(spot, isWide)
        return hasWords ? (
          <EaReservationsCalendarEventCard
            key={event.id}
            store={store}
            event={event}
            item={index}
            room={isWide ? roomOf(spot, length) : shape.column / spot.lanes < narrowestWord ? 'slim' : 'column'}
            className={`${styles.spot} ${spot.length * length > (isWide ? 150 : 130) ? styles.long : ''}`}
            style={{ ...style, '--lines': Math.max(1, Math.floor((spot.length * length - 14) / 16)) } as CSSProperties}
          />
        ) : (
          <i key={event.id} className={styles.bar} style={style} />
        )
      })}
      {hasWords &&
        crowds.map((crowd) => (
          <MoreButton
            key={crowd.from}
            crowd={crowd}
            isWide={isWide}
            index={index}
            onOpen={(trigger) =>
              store.open({ kind: 'day', column, day, eventIds: crowd.events.map(({ id }) => id), trigger })
            }
          />
        ))}
    </div>
  )
})

interface MoreProps {
  /**
   * Goes to styleOf as it is, so besides its events it needs a place and a lane, like a booking.
   */
  crowd: Crowd
  isWide: boolean
  index: number
  onOpen: (trigger: Element) => void
}

/**
 * The ids of these events go along when it opens, so the day's card lists just them and not the
 * whole day.
 */
const MoreButton = ({ crowd, isWide, index, onOpen }: MoreProps) => (
  <button
    type="button"
    tabIndex={-1}
    data-item={index}
    className={`${styles.spot} ${styles.more}`}
    style={styleOf(crowd, isWide)}
    aria-label={t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.MORE_RESERVATIONS',
      '{{count | one: # more reservation | other: # more reservations}}',
      {
        count: crowd.events.length,
      },
    )}
    onClick={({ currentTarget }) => onOpen(currentTarget)}
  >
    +{crowd.events.length}
  </button>
)

/** Stand where bookings will, until the first answer. */
const Ghosts = ({ isWide }: { isWide: boolean }) =>
  [0.38, 0.56].map((from) => (
    <i key={from} className={styles.ghost} style={styleOf({ from, length: 0.08, lane: 0, lanes: 1 }, isWide)} />
  ))

/**
 * For wide screens, where the length in pixels decides how much a card can say. At 80 px an hour,
 * 90 minutes are 120 px: some if alone, little beside another. Half an hour is 40 px: slim if
 * alone, none beside another.
 */
function roomOf({ length, lanes }: Spot, dayLength: number): 'none' | 'slim' | 'little' | 'column' | 'some' | 'much' {
  if (lanes > 1) return length * dayLength < 44 ? 'none' : 'little'
  if (length * dayLength < 90) return length * dayLength < 44 ? 'slim' : 'column'
  return length * dayLength < 150 ? 'some' : 'much'
}

/** Time runs along the axis, and lanes lie across it, with a little air. */
function styleOf({ from, length, lane, lanes }: Spot, isWide: boolean): CSSProperties {
  // The pixels taken off keep neighbours apart: a booking from 200 to 300 px covers 202 to 299,
  // and the next one begins at 302.
  const [start, size] = [`calc(${from * 100}% + 2px)`, `calc(${length * 100}% - 3px)`]
  const across = `(100% - 2 * var(--air))`
  // Of two lanes, the second begins halfway between the two strips of air, and each is 2 px
  // narrower than its half. A single lane takes the whole breadth.
  const [side, breadth] = [
    `calc(var(--air) + ${across} * ${lane / lanes})`,
    `calc(${across} / ${lanes} - ${lanes > 1 ? 2 : 0}px)`,
  ]
  // Logical sides mirror by themselves in right-to-left text. Pointer coordinates don't, so
  // shareOf has to turn them round.
  return isWide
    ? { insetInlineStart: start, width: size, insetBlockStart: side, height: breadth }
    : { insetBlockStart: start, height: size, insetInlineStart: side, width: breadth }
}

/** How far along the axis somebody has pressed. */
function shareOf({ currentTarget, clientX, clientY }: MouseEvent<HTMLElement>, isWide: boolean): number {
  // The box and the pointer are both measured from the viewport, so scrolling doesn't change the
  // result.
  const { left, right, top, width, height } = currentTarget.getBoundingClientRect()
  if (!isWide) return (clientY - top) / height
  // Right to left, the day begins at the right edge: 250 px from it on a track of 1000 px is a
  // share of 0.25.
  return (getComputedStyle(currentTarget).direction === 'rtl' ? right - clientX : clientX - left) / width
}
