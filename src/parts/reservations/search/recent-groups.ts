import type { RecentPlaces, RecentWorkspace } from '~/data/reservations/availability/reservation-places-helper'
import { t } from '~/platform/texts/texts'

/** Stands in a list over those that follow. */
export interface ListHeading {
  id: string
  name: string
  isHeader: true
}

/** The rooms and desks to start from, as lists show them. */
export function groupRecentWorkspaces({ rooms, spaces, workspaces, hasHistory }: RecentPlaces) {
  // Of what merely lies around there is one list.
  const around: RecentWorkspace[] = hasHistory ? [] : workspaces
  return [
    ...withHeading('rooms', t('EMPLOYEEAPP.PLACES.LABELS.YOUR_ROOMS', 'Rooms that you booked lately'), rooms),
    ...withHeading('spaces', t('EMPLOYEEAPP.PLACES.LABELS.YOUR_SPACES', 'Desks that you booked lately'), spaces),
    ...withHeading('workspaces', t('COMMON.RESOURCES.WORKSPACES', 'Rooms and desks'), around),
  ]
}

/** Nothing without items. */
export const withHeading = <Item>(id: string, name: string, items: readonly Item[]): (Item | ListHeading)[] =>
  items.length > 0 ? [{ id, name, isHeader: true }, ...items] : []
