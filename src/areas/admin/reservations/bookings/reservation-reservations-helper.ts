import { CalendarX, Eye, Trash2, Unlink } from 'lucide-react'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

export type EventAction = 'view' | 'cancel' | 'delete' | 'deleteOrvanti'

type EventEntry = MenuEntry & { value: EventAction }

const { Cancelled, Completed } = ReservationEnums.EventStatus

export const reservationReservationsHelper = {
  /** What its administrators can do with a reservation now. */
  getTableContextMenu(event: ReservationEvent): EventEntry[] {
    const isCancelled = event.status === Cancelled
    const isOver = event.status === Completed || Date.parse(event.endAt) <= Date.now()
    const isElsewhereToo = Boolean(event.isExternal || event.provider)
    return [
      { value: 'view', label: t('COMMON.ACTIONS.VIEW', 'View'), icon: Eye },
      ...(isCancelled || isOver
        ? [entry('delete', t('COMMON.ACTIONS.DELETE', 'Delete'), Trash2)]
        : [entry('cancel', t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CANCEL_BOOKING', 'Cancel reservation'), CalendarX)]),
      ...(isElsewhereToo
        ? [entry('deleteOrvanti', t('RESERVATIONS.ACTIONS.DELETE_HERE', 'Delete here only'), Unlink)]
        : []),
    ]
  },

  /** What fits all of them at once. */
  getSharedMenu(events: readonly ReservationEvent[]): EventEntry[] {
    const [first = [], ...others] = events.map(reservationReservationsHelper.getTableContextMenu)
    return first.filter(
      ({ value }) => value !== 'view' && others.every((menu) => menu.some((other) => other.value === value)),
    )
  },
}

const entry = (value: EventAction, label: string, icon: MenuEntry['icon']): EventEntry => ({
  value,
  label,
  icon,
  isNegative: true,
})
