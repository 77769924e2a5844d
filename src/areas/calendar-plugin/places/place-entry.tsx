import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { startOfSearch } from '~/data/reservations/availability/workspace-filters'
import { asPlace } from '~/parts/reservations/form/begin-booking'
import { ReservationCardWorkspace } from '~/parts/reservations/workspace-card/reservation-card-workspace'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { readKindsForMeetings } from '../shell/pane-views'
import { calendarPluginHelper } from './calendar-plugin-helper'
import type { FoundPlace } from './find-places'
import * as styles from './place-entry.css'

const { ResourceStatus, ResourceType } = ReservationEnums

/** A place in a list, with how it stands when the meeting is. */
export const PlaceEntry = observer(function PlaceEntry({ item }: { item: FoundPlace }) {
  const { filters } = calendarPluginService.getMeeting().meeting
  const startAt = filters && startOfSearch(filters)
  const place: ReservableResource = asPlace(item)
  // A series can't do without its first time, whatever is free later.
  const isTaken = place.conflicts?.some((conflict) => Date.parse(conflict.startAt) === startAt?.getTime())
  const model = isTaken ? { ...place, reservableStatus: ResourceStatus.Unavailable, conflicts: [] } : place
  return (
    <ReservationCardWorkspace model={model} location={item.location}>
      <PlaceState place={item}>
        <ReservationCardWorkspaceStatus model={model} showReason startAt={startAt} />
      </PlaceState>
    </ReservationCardWorkspace>
  )
})

/** What counts more than whether it is free, or else that. */
const PlaceState = observer(function PlaceState({ place, children }: { place: FoundPlace; children: ReactNode }) {
  const { checkHasSupportedProvider, isCurrentSelectedResource } = calendarPluginHelper
  if (isCurrentSelectedResource(place)) {
    return <span className={styles.note}>{t('PLUGIN.CALENDAR.LABELS.IN_MEETING', 'In your meeting')}</span>
  }
  if (!checkHasSupportedProvider(place)) return <span className={styles.note}>{writeOnlyInApp()}</span>
  // Some buildings are there for the rooms in them.
  const isBuilding = place.type === ResourceType.Building
  return isBuilding && !(readKindsForMeetings()?.buildings && place.isReservable) ? null : children
})

export const writeOnlyInApp = () => t('PLUGIN.CALENDAR.LABELS.ONLY_IN_APP', 'Can only be booked in the app')
