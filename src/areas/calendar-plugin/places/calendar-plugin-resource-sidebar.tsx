import { observer } from 'mobx-react-lite'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { translateResourceStatus } from '~/data/reservations/places/place-labels'
import type { Resource } from '~/data/reservations/places/resource'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { startOfSearch } from '~/data/reservations/availability/workspace-filters'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { PlaceFacts } from '~/parts/reservations/place/place-facts'
import { PlaceOnPlan } from '~/parts/reservations/place/place-on-plan'
import { ReservationWorkspaceRestrictions } from '~/parts/reservations/place/reservation-workspace-restrictions'
import { LoadFailure } from '~/parts/screens/load-failure'
import { AuthoredText } from '~/parts/texts/authored-text'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isGone } from '~/platform/requests/request-service'
import { joinFacts } from '~/platform/texts/facts'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { calendarPluginHelper } from './calendar-plugin-helper'
import { MeetingEvent, MeetingStep } from './meeting-event'
import { PlaceActions } from './place-actions'
import { PlaceHead, PlaceSkeleton } from './place-head'
import { PlaceHours, PlaceStanding } from './place-standing'
import { writeOnlyInApp } from './place-entry'
import { useStanding } from './use-standing'
import * as styles from './place-view.css'

/** A room or a desk: how it stands when the meeting is, what it is like, and the button that puts it into the meeting. */
export default observer(function CalendarPluginResourceSidebar({ id }: { id: string }) {
  const { filters } = calendarPluginService.getMeeting().meeting
  const { result: resource, hasFailed, reload } = useLoaded(() => readPlace(id))
  const standing = useStanding(id)

  if (hasFailed && !resource) {
    const tryAgain = () => {
      reload()
      standing.checkAgain()
    }
    return (
      <LoadFailure
        text={t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACE_NOT_LOADED', 'This place didn’t load')}
        onTryAgain={tryAgain}
      />
    )
  }
  if (resource === undefined || !filters) return <PlaceSkeleton />
  if (!resource) {
    return <EmptyState title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACE_GONE', 'This place isn’t there anymore.')} />
  }
  const kind = translateMapsPoi(resource.subType) ?? resource.subType
  const isBookable = resource.isReservable !== false
  return (
    <div className={styles.page}>
      <div className={styles.view}>
        <PlaceHead
          place={resource}
          subtitle={joinFacts([kind, listFacts([resource.floorName, resource.networkName])])}
        />
        {isBookable && (
          <>
            <PlaceStanding place={resource} standing={standing} />
            <PlaceHours id={id} />
          </>
        )}
        <MeetingEvent resourceId={id} />
        <PlaceFacts {...resource} />
        {resource.description && <AuthoredText html={resource.description} />}
        <ReservationWorkspaceRestrictions resource={resource} date={startOfSearch(filters)} />
        <PlaceOnPlan place={resource} time={filters} />
      </div>
      <PlaceActions place={resource} hindrance={findHindrance(resource)} availability={standing.availability}>
        <MeetingStep resourceId={id} />
      </PlaceActions>
    </div>
  )
})

/** Kitchens can't be booked at all. */
function findHindrance(place: Resource): string | undefined {
  if (place.isReservable === false) return translateResourceStatus(ReservationEnums.ResourceStatus.Inactive)
  return calendarPluginHelper.checkHasSupportedProvider(place) ? undefined : writeOnlyInApp()
}

/** Nothing when it has gone. */
const readPlace = (id: string) =>
  resourceClient
    .getResource(id, { includeHealthInfo: browseReservationUIService.isSurfaceSensorInformationEnabled() })
    .catch((failure: unknown) => {
      if (isGone(failure)) return null
      throw failure
    })
