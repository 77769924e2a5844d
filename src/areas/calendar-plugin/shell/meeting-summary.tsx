import { ChevronRight, MapPin } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { timesOf } from '~/data/reservations/availability/reservable-search'
import { writeEventTime } from '~/data/reservations/bookings/event-labels'
import { Pressable } from '~/kit/buttons/pressable'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { BannerAlert } from '~/kit/media/banner-alert'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { Meeting } from '../meeting/meeting'
import * as styles from './meeting-summary.css'
import { paneViews } from './pane-views'

/** When and where the meeting is, whatever else is on show. */
export const MeetingSummary = observer(function MeetingSummary({ meeting }: { meeting: Meeting }) {
  const { place, availability, notice, standing } = meeting
  const isRead = standing === 'read'
  return (
    <>
      <section className={styles.meeting} aria-label={t('PLUGIN.CALENDAR.LABELS.MEETING', 'Your meeting')}>
        <h1 className={styles.time}>{isRead ? writeTime(meeting) : <SkeletonText width="70%" />}</h1>
        <Pressable
          className={styles.place}
          aria-label={isRead ? undefined : t('COMMON.LABELS.LOADING', 'Loading')}
          disabled={!isRead}
          onClick={paneViews.openMeetingPlace}
        >
          <PlacePicture place={availability?.resource ?? place?.resource} icon={place ? undefined : MapPin} size={40} />
          <span className={styles.words}>
            <b className={styles.name} dir="auto">
              {isRead ? namePlace(meeting) : <SkeletonText width="50%" />}
            </b>
            <span className={styles.state}>
              {isRead ? (
                [writeState(meeting), writeOthers(meeting)].filter(Boolean).join(' · ')
              ) : (
                <SkeletonText width="30%" />
              )}
            </span>
          </span>
          <Icon path={ChevronRight} />
        </Pressable>
      </section>
      <div role="status" className={styles.notice}>
        {notice && <BannerAlert message={notice} />}
      </div>
    </>
  )
})

function writeTime({ time }: Meeting): string {
  const { startat: startAt, endat: endAt, IsAllDayEvent: isAllDay = false } = timesOf(time ?? {})
  if (!startAt || !endAt) return ''
  return writeEventTime({
    startAt: startAt.toISOString(),
    endAt: endAt.toISOString(),
    isAllDay,
    startTimeZone: time?.timeZone ?? undefined,
  })
}

function namePlace({ place, typedPlaces }: Meeting): string {
  if (!place) return typedPlaces[0] ?? t('PLUGIN.CALENDAR.LABELS.NO_PLACE', 'No place yet')
  if (place.resource) return place.resource.name
  if (place.standing === 'known') return t('PLUGIN.CALENDAR.LABELS.FOREIGN_PLACE', 'A room of somebody else')
  return t('PLUGIN.CALENDAR.LABELS.PLACE_UNREAD', 'The meeting’s room')
}

function writeState({ place, availability, hasCheckFailed }: Meeting): string {
  if (!place) return t('PLUGIN.CALENDAR.ACTIONS.FIND_PLACE', 'Find a place')
  if (place.standing === 'failed' || hasCheckFailed) return t('PLUGIN.CALENDAR.LABELS.NOT_CHECKED', 'Not checked')
  if (place.standing === 'known' && !place.resource) return place.entry?.value ?? ''
  if (!availability) return t('PLUGIN.CALENDAR.LABELS.CHECKING', 'Checking …')
  if (availability.conflicts.length > 0) {
    return t('EMPLOYEEAPP.RESERVATIONS.LABELS.PARTLY_TAKEN', 'Taken on some days')
  }
  return availability.isAvailable
    ? t('PLUGIN.CALENDAR.LABELS.FREE', 'Free then')
    : t('PLUGIN.CALENDAR.LABELS.TAKEN', 'Not free then')
}

/** Of several rooms one is on show. */
function writeOthers({ place, places }: Meeting): string | undefined {
  const others = places.filter((one) => one !== place)
  if (others.length === 0) return undefined
  const names = others.map(({ resource, entry }) => resource?.name ?? entry?.value ?? '')
  return t('PLUGIN.CALENDAR.LABELS.ALSO_IN', 'also in {{names}}', { names: arrayToLabel(names) })
}
