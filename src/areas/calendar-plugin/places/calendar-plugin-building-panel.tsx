import { observer } from 'mobx-react-lite'
import { getAvailableFloorCount, hasReservableWorkspaces } from '~/data/reservations/availability/home-building'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { PlaceFacts } from '~/parts/reservations/place/place-facts'
import { LoadFailure } from '~/parts/screens/load-failure'
import { AuthoredText } from '~/parts/texts/authored-text'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { readKindsForMeetings } from '../shell/pane-views'
import { CalendarPluginBuildingSidebar } from './calendar-plugin-building-sidebar'
import { calendarPluginHelper } from './calendar-plugin-helper'
import { PlaceHead, PlaceSkeleton } from './place-head'
import { PlaceStanding } from './place-standing'
import * as styles from './place-view.css'
import { useStanding } from './use-standing'

/** A building: what it is like, what is in it, and whether the meeting can be there as a whole. */
export default observer(function CalendarPluginBuildingPanel({ id }: { id: string }) {
  const kinds = readKindsForMeetings()
  const { result, hasFailed, reload } = useLoaded(() => readBuilding(id, kinds?.workspaces))
  const isSeries = Boolean(calendarPluginService.getMeeting().meeting.time?.recurrence)
  const building = result?.building
  const hasPass = Boolean(kinds?.buildings && building?.isReservable)
  const standing = useStanding(id, hasPass && !isSeries)

  if (hasFailed && !result) {
    return (
      <LoadFailure
        text={t('EMPLOYEEAPP.RESERVATIONS.ERRORS.BUILDING', 'Error getting the building info')}
        onTryAgain={reload}
      />
    )
  }
  if (!result) return <PlaceSkeleton />
  if (!building) {
    return <EmptyState title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACE_GONE', 'This place isn’t there anymore.')} />
  }
  return (
    <div className={styles.page}>
      <div className={styles.view}>
        <PlaceHead place={building} subtitle={building.location} />
        {hasPass && !isSeries && <PlaceStanding place={building} standing={standing} />}
        <PlaceFacts {...building} floorCount={result.availableFloorCount} />
        {building.description && <AuthoredText html={building.description} />}
      </div>
      <CalendarPluginBuildingSidebar
        building={building}
        hasWorkspaces={result.hasWorkspaces}
        hasPass={hasPass}
        availability={standing.availability}
      />
    </div>
  )
})

async function readBuilding(id: string, areWorkspacesOn = false) {
  const filters = { includesourceobject: true, ids: id }
  const [{ items }, hasWorkspaces, availableFloorCount] = await Promise.all([
    resourceClient.getResources(criteriaHelper.withFilters({ limit: 1 }, filters)),
    // Without these, there is still a building to show.
    areWorkspacesOn && hasReservableWorkspaces(id).catch(() => false),
    getAvailableFloorCount(id).catch(() => 0),
  ])
  const [building] = items
  return { building: building && calendarPluginHelper.processBuilding(building), hasWorkspaces, availableFloorCount }
}
