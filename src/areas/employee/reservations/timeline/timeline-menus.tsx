/*
 * Shows the one menu or card that the store holds as opened: for a booking, a column, a pressed
 * time or a day. The kind of what is opened picks the component and tells which fields come with
 * it. Choices and closing go back to the store, so nothing here keeps its own record of being
 * open. The column's menu and the time's menu build their booking entries with the same function
 * and hand the chosen key to the same helper.
 */
import { Building2, CalendarPlus, CircleMinus, CircleX, Info, Pencil } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CalendarDateTime } from '@internationalized/date'
import { boundsOf } from '~/data/reservations/calendar/calendar-days'
import type { CalendarColumn } from '~/data/reservations/calendar/calendar-filters'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import { wholeEvent } from '~/data/reservations/calendar/calendar-layout'
import { nameEvent, writeWholeTime } from '~/data/reservations/calendar/calendar-labels'
import { getRecurrenceLabel } from '~/data/reservations/times/recurrence-label'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { Button } from '~/kit/buttons/button'
import { Menu } from '~/kit/overlays/menu'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { Popover } from '~/kit/overlays/popover'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { EaReservationsCalendarEventCard } from './event-card'
import { beginningOf, pointOf, type Opened, type TimelineStore } from './timeline-store'
import * as styles from './timeline-menus.css'

/**
 * Picks the one member of Opened that has this kind, so a component can read the fields of its
 * kind without checking or casting.
 */
type OpenedAs<Kind extends Opened['kind']> = { store: TimelineStore; opened: Extract<Opened, { kind: Kind }> }

/** Whatever is open beside a booking, a day or a name. */
export const TimelineMenus = observer(function TimelineMenus({ store }: { store: TimelineStore }) {
  const { opened } = store.state
  // The optional chaining matters: with nothing opened the kind is undefined, which lands in the
  // default and draws nothing.
  switch (opened?.kind) {
    case 'event':
      return <EventMenu store={store} opened={opened} />
    case 'column':
      return <ColumnMenu store={store} opened={opened} />
    case 'time':
      return <TimeMenu store={store} opened={opened} />
    case 'day':
      return <DayCard store={store} opened={opened} />
    default:
      return null
  }
})

/** When it is, and what may be done with it. */
function EventMenu({ store, opened: { event, trigger } }: OpenedAs<'event'>) {
  const { canEdit, canCancel } = eaReservationCalendarHelper.getEventPermission(event)
  // A calendar elsewhere has yet to hear of it. Until then nobody can change it.
  const isDisabled = wholeEvent(event).syncStatus === ReservationEnums.EventSyncStatus.InProgress
  const hint = isDisabled
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.SYNCHRONISING', 'Being entered in the calendar')
    : undefined
  // What isn't permitted is false here and filtered out below. What merely waits for the calendar
  // stays in sight, disabled and with the hint. Details can be opened in either case.
  const entries: (MenuEntry | false)[] = [
    { value: 'open', label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.DETAILS', 'Details'), icon: Info },
    canEdit && { value: 'edit', label: t('COMMON.ACTIONS.CHANGE', 'Change'), icon: Pencil, isDisabled, hint },
    canCancel && {
      value: 'cancel',
      label: t('COMMON.ACTIONS.CANCEL', 'Cancel'),
      icon: CircleX,
      isNegative: true,
      isDisabled,
      hint,
    },
  ]
  // A booking that doesn't recur leaves an empty second part, which is filtered out before
  // joining, so no stray dot follows the time.
  const times = [writeWholeTime(event), event.recurrence && getRecurrenceLabel(event.recurrence)]
  const act = (value: string) => {
    if (value === 'open') store.openEvent(event)
    if (value === 'edit') store.editEvent(event)
    if (value === 'cancel') store.cancelEvent(event)
  }
  return (
    <Menu
      isOpen
      onOpenChange={store.close}
      triggerRef={{ current: trigger }}
      title={nameEvent(event)}
      items={[
        {
          header: times.filter(Boolean).join(' · '),
          showHeader: true,
          items: entries.filter((entry) => entry !== false),
        },
      ]}
      onAction={act}
    />
  )
}

/** From here the keyboard books too. */
function ColumnMenu({ store, opened: { column, trigger } }: OpenedAs<'column'>) {
  // Any key other than this one is taken for a booking, so no booking entry may use the same
  // value.
  const remove = {
    value: 'remove',
    label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.REMOVE_FROM_CALENDAR', 'Remove from the calendar'),
    icon: CircleMinus,
  }
  // Nobody has pointed at a time here, so it comes from the day chosen in the filters: 08:00 on a
  // day well ahead, for instance. On a past day it is undefined, and the booking is begun without
  // a time.
  const startDate = beginningOf(boundsOf(store.filters.date))
  // The same two questions decide whether the column's head is a button at all. Keep them alike,
  // or the menu could open with nothing in it.
  const items = [
    ...(store.mayCreateIn(column) ? [{ items: createEntries(store, column) }] : []),
    ...(store.mayRemove() ? [{ items: [remove], insertDivider: true }] : []),
  ]
  return (
    <Menu
      isOpen
      onOpenChange={store.close}
      triggerRef={{ current: trigger }}
      title={column.name}
      items={items}
      onAction={(key) => (key === 'remove' ? store.remove(column) : create(store, column, key, startDate))}
    />
  )
}

function TimeMenu({ store, opened: { column, startDate, clientX, clientY } }: OpenedAs<'time'>) {
  // A pressed time has no element of its own, so a tiny one is put at the pointer. It is kept in
  // state and not in a ref because setting it must draw again: the menu can only be placed once
  // its trigger exists.
  const [place, setPlace] = useState<HTMLElement | null>(null)
  return (
    <>
      <span ref={setPlace} className={styles.place} style={{ left: clientX, top: clientY }} />
      {place && (
        <Menu
          isOpen
          onOpenChange={store.close}
          triggerRef={{ current: place }}
          title={listFacts([column.name, datetime(toInstant(startDate), 'LT')])}
          items={createEntries(store, column)}
          onAction={(key) => create(store, column, key, startDate)}
        />
      )}
    </>
  )
}

/** All bookings of a day, as they are now. */
const DayCard = observer(function DayCard({ store, opened }: OpenedAs<'day'>) {
  // With eventIds the card lists just those bookings and offers no new one. Without them it lists
  // the whole day and may end with a button to book.
  const { column, day, eventIds, trigger } = opened
  const { calendarSource } = store.filters
  const date = toWallClock(day.from)
  // Laid out as a single day even while the calendar shows a week or month, since the events are
  // wanted as one flat list. They come from the store on each drawing, so an id in eventIds whose
  // booking has gone simply matches nothing.
  const { events } = eaReservationCalendarHelper.processCalendarEvents(
    store.bookings.find(column.id)?.events ?? [],
    { calendarSource, viewType: 'day', ...eaReservationCalendarHelper.setStartEndDates(date, 'day') },
    column.id,
  )
  // Undefined for a day that is over, which also takes the button away.
  const startDate = beginningOf(day)
  const title = listFacts([column.name, datetime(day.from, 'dddd, LL')])
  return (
    <Popover show onClose={store.close} triggerRef={{ current: trigger }} title={title}>
      <p className={styles.day} aria-hidden>
        {title}
      </p>
      <ul className={styles.events}>
        {events
          .filter(({ id }) => !eventIds || eventIds.includes(id))
          .map((event) => (
            <li key={event.id}>
              <EaReservationsCalendarEventCard store={store} event={event} className={styles.event} />
            </li>
          ))}
      </ul>
      {!eventIds && startDate && store.mayCreateIn(column) && (
        <Button
          category="secondary"
          size="small"
          icon={CalendarPlus}
          fullWidth
          onClick={(event) => {
            // The point is taken while the button still stands. Closing comes before booking,
            // because a close afterwards would also shut whatever createAt had opened.
            const point = pointOf(event)
            store.close()
            store.createAt(column, startDate, point)
          }}
        >
          {nameBookingIn(column)}
        </Button>
      )}
    </Popover>
  )
})

/** Managers can also book passes for buildings, and only what the organisation lets people book. */
function createEntries({ filters }: TimelineStore, column: CalendarColumn): MenuEntry[] {
  // There may be no settings. Then no pass is offered, and the ordinary booking remains.
  const kinds = reservationSettings.getReservationConfiguration()?.resourceReservationConfiguration
  const createReservation = { value: 'createReservation', label: nameBookingIn(column), icon: CalendarPlus }
  const createBuildingPass = { value: 'createBuildingPass', label: namePass(), icon: Building2 }
  const hasPass =
    filters.calendarSource === ReservationEnums.CalendarSource.Manager && kinds?.isBuildingReservationEnabled
  // A manager gets both entries where both kinds are enabled, and just the pass where workspaces
  // are not. Everybody else gets the ordinary booking, whatever the settings say. That hasPass
  // holds also proves that kinds exists, so the last line can read it directly.
  if (!hasPass) return [createReservation]
  return kinds.isWorkspaceReservationEnabled ? [createReservation, createBuildingPass] : [createBuildingPass]
}

/** A whole building is booked by a pass. */
const nameBookingIn = ({ resource }: CalendarColumn): string =>
  resource?.type === ReservationEnums.ResourceType.Building
    ? namePass()
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CREATE_RESERVATION', 'Book a room or desk')
/**
 * A function and not a constant, so the text is looked up when a menu is drawn and not once when
 * the module loads.
 */
const namePass = () => t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.RESERVE_BUILDING', 'Book a building pass')

/**
 * Any key but the pass's makes an ordinary booking. A missing startDate is handed on as undefined.
 */
const create = (store: TimelineStore, column: CalendarColumn, key: string, startDate?: CalendarDateTime) =>
  store.create(column, { startDate, isBuildingPass: key === 'createBuildingPass' })
