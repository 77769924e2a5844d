import { observer } from 'mobx-react-lite'
import type { AvailabilityResult } from '~/data/reservations/availability/place-availability'
import type { Resource } from '~/data/reservations/places/resource'
import { Button } from '~/kit/buttons/button'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { openBuildingMapView, openBuildingResourcesModal } from './building-overlays'
import { PlaceActions } from './place-actions'
import * as styles from './place-view.css'

interface Props {
  building: Resource & { isMapViewSupported: boolean }
  hasWorkspaces: boolean
  /** Whether the building itself can be booked. */
  hasPass: boolean
  availability?: AvailabilityResult
}

/** What people do with a building: look for a place in it, or put the whole of it into the meeting. */
export const CalendarPluginBuildingSidebar = observer(function CalendarPluginBuildingSidebar({
  building,
  hasWorkspaces,
  hasPass,
  availability,
}: Props) {
  const isSeries = Boolean(calendarPluginService.getMeeting().meeting.time?.recurrence)
  const hindrance = !hasPass
    ? ''
    : isSeries
      ? t('PLUGIN.CALENDAR.MESSAGES.NO_BUILDING_FOR_SERIES', 'A building can’t be booked for a series.')
      : undefined
  return (
    <PlaceActions place={building} hindrance={hindrance} availability={availability}>
      <div className={styles.ways}>
        {hasWorkspaces && (
          <Button category="blind" size="small" onClick={() => openBuildingResourcesModal(building)}>
            {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.VIEW_WORKSPACES', 'Rooms and desks')}
          </Button>
        )}
        {building.isMapViewSupported && (
          <Button category="blind" size="small" onClick={() => openBuildingMapView(building)}>
            {t('RESERVATIONS.PLACE.FLOOR_PLAN', 'Floor plan')}
          </Button>
        )}
      </div>
    </PlaceActions>
  )
})
