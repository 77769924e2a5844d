import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type {
  BookingOptions,
  BookingSubject,
  EventDrawerOptions,
  FinderOptions,
  PlaceDrawerOptions,
} from '~/data/reservations/dialogs/drawer-options'
import type { DialogProps } from '~/platform/dialogs'

/**
 * What each drawer is drawn with. `dismiss('cancel')` ends only this one, `dismiss('closeAll')` also those below it. One
 * that has something to lose sets its `guard`, which every way out passes.
 */
interface DrawerProps<Item, Options> extends Omit<DialogProps<'reservationSidebarModal'>, 'resolve'> {
  item: Item
  options: Options
}

export type EventDrawerProps = DrawerProps<{ id: string }, EventDrawerOptions>
export type PlaceDrawerProps = DrawerProps<{ id: string }, PlaceDrawerOptions>
export type BookingDrawerProps = DrawerProps<ReservationEvent | BookingSubject | null, BookingOptions>
/** `close` takes the places that people have picked. */
export type FinderProps = DrawerProps<readonly ReservableResource[], FinderOptions>
