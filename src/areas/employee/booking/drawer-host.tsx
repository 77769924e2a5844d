import { lazyPart } from '~/kit/overlays/lazy-part'
import type { DialogProps } from '~/platform/dialogs'

const EventDrawer = lazyPart(() => import('./event/event-drawer'))
const WorkspaceDrawer = lazyPart(() => import('./places/workspace-drawer'))
const BuildingDrawer = lazyPart(() => import('./places/building-drawer'))
const ZoneDrawer = lazyPart(() => import('./places/zone-drawer'))
const ResourceFinder = lazyPart(() => import('./finders/resource-finder'))
const BuildingFinder = lazyPart(() => import('./finders/building-finder'))
const BookingDrawer = lazyPart(() => import('./form/booking-drawer'))
const SingleBookingDrawer = lazyPart(() => import('./form/single-booking-drawer'))

/** The drawers with bookings and places, by their type. */
export default function DrawerHost({ resolve: { model }, ...dialog }: DialogProps<'reservationSidebarModal'>) {
  switch (model.sidebarType) {
    case 'event':
      return <EventDrawer {...dialog} {...model} />
    case 'workspace':
      return <WorkspaceDrawer {...dialog} {...model} />
    case 'building':
      return <BuildingDrawer {...dialog} {...model} />
    case 'zone':
      return <ZoneDrawer {...dialog} {...model} />
    case 'resourceFinder':
      return <ResourceFinder {...dialog} {...model} />
    case 'buildingFinder':
      return <BuildingFinder {...dialog} {...model} />
    case 'multiResourceReservation':
      return <BookingDrawer {...dialog} {...model} />
    case 'reservation':
      return <SingleBookingDrawer {...dialog} {...model} />
  }
}
