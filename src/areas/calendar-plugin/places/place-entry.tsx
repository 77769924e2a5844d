import { observer } from 'mobx-react-lite'
import type { ReservableResource } from '~/data/reservations/reservable-resource'
import { startOfSearch } from '~/data/reservations/workspace-filters'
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
export const PlaceEntry = ({ item }: { item: FoundPlace }) => (
  <ReservationCardWorkspace model={asPlace(item)} location={item.location}>
    <PlaceState place={item} />
  </ReservationCardWorkspace>
)

const PlaceState = observer(function PlaceState({ place }: { place: FoundPlace }) {
  const { checkHasSupportedProvider, isCurrentSelectedResource } = calendarPluginHelper
  const { filters } = calendarPluginService.getMeeting().meeting
  if (isCurrentSelectedResource(place)) {
    return <span className={styles.note}>{t('PLUGIN.CALENDAR.LABELS.IN_MEETING', 'In your meeting')}</span>
  }
  if (!checkHasSupportedProvider(place)) return <span className={styles.note}>{writeOnlyInApp()}</span>
  // Some buildings are there for the rooms in them.
  const isBuilding = place.type === ResourceType.Building
  if (isBuilding && !(readKindsForMeetings()?.buildings && place.isReservable)) return null
  const model: ReservableResource = asPlace(place)
  const startAt = filters && startOfSearch(filters)
  // A series can't do without its first time, whatever is free later.
  const isTaken = model.conflicts?.some((conflict) => Date.parse(conflict.startAt) === startAt?.getTime())
  return (
    <ReservationCardWorkspaceStatus
      model={isTaken ? { ...model, reservableStatus: ResourceStatus.Unavailable, conflicts: [] } : model}
      showReason
      startAt={startAt}
    />
  )
})

export const writeOnlyInApp = () => t('PLUGIN.CALENDAR.LABELS.ONLY_IN_APP', 'Can only be booked in the app')
