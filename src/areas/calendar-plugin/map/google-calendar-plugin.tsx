import { useCurrentStateAndParams } from '@uirouter/react'
import { usePageTitle } from '~/kit/layout/page-title'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { withoutNulls } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { CalendarBuildingPlan } from './calendar-building-plan'
import { GcalResourceMapView } from './gcal-resource-map-view'
import { LinkedCheckpoints } from './linked-checkpoints'
import * as styles from './map.css'

interface LinkParameters {
  checkpointeventid?: string
  resourceid?: string
  locationid?: string
}

/** Some calendars have no pane, but links in their meetings: to what a place asks of people, and to where it is. */
export default function GoogleCalendarPlugin() {
  usePageTitle(t('PLUGIN.CALENDAR.TITLE', 'Your meeting'), 'section')
  const { params } = useCurrentStateAndParams()
  const {
    checkpointeventid: eventId,
    resourceid: resourceId,
    locationid: locationId,
  } = withoutNulls(params) as LinkParameters
  if (eventId) return <LinkedCheckpoints key={eventId} eventId={eventId} />
  return (
    <div className={styles.page}>
      {resourceId ? (
        <GcalResourceMapView
          key={resourceId}
          resourceId={resourceId}
          options={{ framedId: resourceId, showLegend: true, showSearch: false }}
        />
      ) : locationId ? (
        <CalendarBuildingPlan key={locationId} id={locationId} />
      ) : (
        <EmptyState
          size="big"
          title={t('PLUGIN.CALENDAR.MAP.EMPTY_LINK', 'This link names no place')}
          text={t('PLUGIN.CALENDAR.MAP.OPEN_AGAIN', 'Open it from your meeting again.')}
        />
      )}
    </div>
  )
}
