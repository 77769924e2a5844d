import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { BannerAlert } from '~/kit/media/banner-alert'
import { stack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import type { Meeting } from '../meeting/meeting'
import { CalendarPluginAttendeeList } from './calendar-plugin-attendee-list'
import * as styles from './people.css'

/** Who comes to the meeting, and how. */
export default observer(function CalendarPluginReservationSummary() {
  const { meeting, updateExternalReservationData } = calendarPluginService.getMeeting()
  const { canInviteVisitors, attendees, havePeopleFailed } = meeting
  useEffect(() => {
    if (canInviteVisitors) void visitorConfiguration.refreshVisitorUserConfiguration()
  }, [canInviteVisitors])
  const crowd = describeCrowd(meeting)
  return (
    <section className={`${stack} ${styles.view}`} aria-label={t('PLUGIN.CALENDAR.LABELS.PEOPLE', 'Who’s coming')}>
      <div role="status">{crowd && <BannerAlert type="warning" message={crowd} />}</div>
      {havePeopleFailed && (
        <LoadFailure text={describeFailure(meeting)} onTryAgain={() => void updateExternalReservationData()} />
      )}
      {attendees.length > 0 ? (
        <div className={styles.sheet}>
          <CalendarPluginAttendeeList attendees={attendees} />
        </div>
      ) : (
        <EmptyState
          title={t('PLUGIN.CALENDAR.PEOPLE.NONE', 'Nobody is invited yet')}
          text={t('PLUGIN.CALENDAR.PEOPLE.ADD_THEM', 'Add people in your calendar, and they appear here.')}
        />
      )}
    </section>
  )
})

/** Nothing as long as everybody finds a seat. */
function describeCrowd({ place, inPerson }: Meeting): string | undefined {
  const { name = '', capacity = 0, currentCapacity = capacity } = place?.resource ?? {}
  const count = inPerson - currentCapacity
  return currentCapacity > 0 && count > 0
    ? t('PLUGIN.CALENDAR.PEOPLE.TOO_MANY', '{{count}} more than {{name}} seats', { count, name })
    : undefined
}

const describeFailure = ({ choices, chosenPurpose }: Meeting): string =>
  choices.size > 0 || chosenPurpose !== undefined
    ? t('PLUGIN.CALENDAR.PEOPLE.NOT_STORED', 'How people come isn’t saved yet. What you chose is still here.')
    : t('PLUGIN.CALENDAR.PEOPLE.NOT_READ', 'We can’t tell right now how people come.')
