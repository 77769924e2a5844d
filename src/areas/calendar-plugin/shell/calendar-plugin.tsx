import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { usePageTitle } from '~/kit/layout/page-title'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isSessionHandedOver } from '~/platform/session/sign-out'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { CalendarPluginNoAccess } from './calendar-plugin-no-access'
import * as styles from './calendar-plugin.css'
import { MeetingSummary } from './meeting-summary'
import { PaneBar } from './pane-bar'
import { hasSummary, paneViews, readKindsForMeetings } from './pane-views'
import { PaneViews, ViewSkeleton } from './pane-views-area'
import { PeopleBar } from './people-bar'
import { SessionOver } from './session-over'

/** The pane beside a meeting: when and where it is, one view, and how many come. */
export default observer(function CalendarPlugin() {
  usePageTitle(t('PLUGIN.CALENDAR.TITLE', 'Your meeting'))
  useEffect(followMeeting, [])
  const { meeting, readAgain } = calendarPluginService.getMeeting()
  useEffect(() => beginWithPlace(), [meeting])
  const { hasFailed, reload } = useLoaded(readSettings)
  const obstacle = findObstacle(hasFailed)
  const isReady = !obstacle && meeting.standing === 'read' && readKindsForMeetings() !== undefined

  return (
    <div className={styles.pane}>
      {obstacle !== 'over' && <PaneBar hasViews={!obstacle} />}
      {!obstacle && <MeetingSummary meeting={meeting} />}
      <div className={styles.body}>
        {obstacle ? (
          <Obstacle kind={obstacle} onTryAgain={obstacle === 'no settings' ? reload : readAgain} />
        ) : isReady ? (
          <PaneViews />
        ) : (
          <ViewSkeleton />
        )}
      </div>
      {!obstacle && hasSummary() && <PeopleBar meeting={meeting} />}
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

/** Opens the first view, as soon as it is known whose place the meeting has. */
function beginWithPlace(): () => void {
  const { meeting } = calendarPluginService.getMeeting()
  return when(() => meeting.standing === 'read' && meeting.place?.standing !== 'reading', paneViews.begin)
}

/** Without an answer nobody knows what can be booked, which isn't the same as nothing. */
async function readSettings(): Promise<void> {
  if (!(await reservationSettings.refreshReservationConfiguration())) throw new Error('The settings didn’t arrive.')
}

type ObstacleKind = 'over' | 'unreachable' | 'no meeting' | 'no settings' | 'no access'

/** What keeps the pane from being of use. Nothing while that is being found out. */
function findObstacle(haveSettingsFailed: boolean): ObstacleKind | undefined {
  const { standing } = calendarPluginService.getMeeting().meeting
  if (isSessionHandedOver()) return 'over'
  if (standing === 'unreachable') return 'unreachable'
  if (standing === 'failed') return 'no meeting'
  const kinds = readKindsForMeetings()
  if (!kinds) return haveSettingsFailed ? 'no settings' : undefined
  return kinds.workspaces || kinds.buildings ? undefined : 'no access'
}

function Obstacle({ kind, onTryAgain }: { kind: ObstacleKind; onTryAgain(): unknown }) {
  switch (kind) {
    case 'over':
      return <SessionOver />
    case 'no access':
      return <CalendarPluginNoAccess />
    case 'unreachable':
      return (
        <EmptyState
          size="big"
          title={t('PLUGIN.CALENDAR.UNREACHABLE.TITLE', 'This calendar isn’t connected yet')}
          text={t(
            'PLUGIN.CALENDAR.UNREACHABLE.TEXT',
            'We can’t see your meeting from here. Your administrator can add the calendar’s address.',
          )}
        />
      )
    case 'no meeting':
      return (
        <LoadFailure
          title={t('PLUGIN.CALENDAR.MESSAGES.MEETING_FAILED', 'Your calendar doesn’t tell us about this meeting')}
          onTryAgain={onTryAgain}
        />
      )
    case 'no settings':
      return (
        <LoadFailure
          title={t('PLUGIN.CALENDAR.MESSAGES.SETTINGS_FAILED', 'We can’t look for places right now')}
          onTryAgain={onTryAgain}
        />
      )
  }
}
