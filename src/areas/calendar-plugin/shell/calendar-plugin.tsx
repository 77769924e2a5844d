import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { reservationSettings } from '~/data/reservations/reservation-settings'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import type { Meeting } from '../meeting/meeting'
import * as styles from './calendar-plugin.css'

import { MeetingSummary } from './meeting-summary'
import { PaneBar } from './pane-bar'
import { paneViews, readKindsForMeetings } from './pane-views'
import { PaneViews, ViewSkeleton } from './pane-views-area'
import { PeopleBar } from './people-bar'

/** The pane beside a meeting: when and where it is, one view, and how many come. */
export default observer(function CalendarPlugin() {
  useEffect(followMeeting, [])
  const { meeting, readAgain } = calendarPluginService.getMeeting()
  useEffect(() => beginWithPlace(meeting), [meeting])
  const { hasFailed, reload } = useLoaded(readSettings)
  const kinds = readKindsForMeetings()
  const isRead = meeting.standing === 'read'

  return (
    <div className={styles.pane}>
      <PaneBar />
      {isRead && <MeetingSummary meeting={meeting} />}
      <div className={styles.body}>
        {meeting.standing === 'unreachable' ? (
          <p className={styles.message}>
            {t(
              'PLUGIN.CALENDAR.MESSAGES.UNREACHABLE',
              'This calendar isn’t set up for places yet. Your administrator can add its address.',
            )}
          </p>
        ) : meeting.standing === 'failed' ? (
          <LoadFailure
            title={t('PLUGIN.CALENDAR.MESSAGES.MEETING_FAILED', 'Your calendar doesn’t tell us about this meeting')}
            onTryAgain={readAgain}
          />
        ) : hasFailed && !kinds ? (
          <LoadFailure
            title={t('PLUGIN.CALENDAR.MESSAGES.SETTINGS_FAILED', 'We can’t look for places right now')}
            onTryAgain={reload}
          />
        ) : isRead && kinds ? (
          <PaneViews />
        ) : (
          <ViewSkeleton />
        )}
      </div>
      {isRead && kinds?.workspaces && <PeopleBar meeting={meeting} />}
    </div>
  )
})

function followMeeting(): () => void {
  void calendarPluginService.start()
  return () => {
    calendarPluginService.stop()
    paneViews.clear()
  }
}

/** Opens the first view, once it is known whose place the meeting has. By then somebody may already look elsewhere. */
const beginWithPlace = (meeting: Meeting): (() => void) =>
  when(() => meeting.standing === 'read' && meeting.place?.standing !== 'reading', paneViews.begin)

/** Without an answer nobody knows what can be booked: that isn't the same as nothing. */
async function readSettings(): Promise<void> {
  if (!(await reservationSettings.refreshReservationConfiguration())) throw new Error('The settings didn’t arrive.')
}
