import { EllipsisVertical } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useCallback, useRef, useState } from 'react'
import type { ExternalAttendee } from '~/data/reservations/outside-calendars/external-reservation-mapper'
import { userService } from '~/data/users/user-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useVisibleRows } from '~/kit/lists/rows/use-visible-rows'
import { Avatar } from '~/kit/media/avatar'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { grow } from '~/kit/styles/arranging.css'
import { bold, cutOff, softOnGrey } from '~/kit/styles/text.css'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { keyOf } from '../meeting/meeting'
import { findAttendeeMenu, getAttendanceTypeLabel, onAttendeeMenuClick } from './attendee-menu'
import * as styles from './people.css'

/** Hundreds may come. Only those in sight are drawn. */
export const CalendarPluginAttendeeList = observer(function CalendarPluginAttendeeList({
  attendees,
}: {
  attendees: readonly ExternalAttendee[]
}) {
  const container = useRef<HTMLUListElement>(null)
  const [focusedKey, setFocusedKey] = useState<string>()
  const keys = attendees.map(({ attendee }) => keyOf(attendee.email)).join('\n')
  const { rows, margin } = useVisibleRows({
    container,
    count: attendees.length,
    keptIndex: attendees.findIndex(({ attendee }) => keyOf(attendee.email) === focusedKey),
    usualSize: 64,
    getItemKey: useCallback((index) => keys.split('\n')[index] ?? index, [keys]),
  })
  return (
    <ul
      ref={container}
      className={styles.list}
      aria-label={t('PLUGIN.CALENDAR.LABELS.PEOPLE', 'Who’s coming')}
      style={{ height: rows.getTotalSize() }}
    >
      {rows.getVirtualItems().map(({ key, index, start }) => {
        const entry = attendees[index]
        return (
          entry && (
            <li
              key={key}
              ref={rows.measureElement}
              data-index={index}
              aria-setsize={attendees.length}
              aria-posinset={index + 1}
              className={styles.row}
              style={{ top: start - margin }}
              onFocus={() => setFocusedKey(keyOf(entry.attendee.email))}
            >
              <Attendee entry={entry} />
            </li>
          )
        )
      })}
    </ul>
  )
})

const Attendee = observer(function Attendee({ entry }: { entry: ExternalAttendee }) {
  const { attendee, isOrganizer, isOptional } = entry
  const { name = '', email } = attendee
  const menu = findAttendeeMenu(entry)
  const facts = [
    isOrganizer && t('PLUGIN.CALENDAR.PEOPLE.ORGANIZER', 'Organizer'),
    isOptional && t('PLUGIN.CALENDAR.PEOPLE.OPTIONAL', 'Optional'),
    getAttendanceTypeLabel(entry),
  ]
  return (
    <>
      <Avatar url={findPicture(entry)} text={name} size={40} isDecorative />
      <div className={grow}>
        <p className={`${bold} ${cutOff}`} dir="auto">
          {name}
        </p>
        <p className={`${softOnGrey} ${cutOff}`}>
          {isBeingRead(entry) ? <SkeletonText width="40%" /> : facts.filter(Boolean).join(' · ')}
        </p>
      </div>
      {menu.length > 0 && (
        <LazyMenu
          title={name || email}
          items={menu}
          align="end"
          onAction={(value) => onAttendeeMenuClick(value, entry)}
          renderButton={(trigger) => (
            <IconButton
              {...trigger}
              category="iconNeutral"
              size="small"
              icon={EllipsisVertical}
              iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHANGE_ATTENDEE', 'Change how {{name}} comes', {
                name,
              })}
            />
          )}
        />
      )}
    </>
  )
})

/** How somebody comes isn't said before it is known, unless that may take long. */
function isBeingRead({ isPending, attendee }: ExternalAttendee): boolean {
  const { choices, havePeopleFailed, canChooseAttendance } = calendarPluginService.getMeeting().meeting
  return Boolean(isPending) && canChooseAttendance && !havePeopleFailed && !choices.has(keyOf(attendee.email))
}

const findPicture = ({ attendee, avatarContentId }: ExternalAttendee) =>
  attendee.userType === ReservationEnums.AttendeeUserType.User && attendee.userId
    ? userService.getUserAvatar(attendee.userId)
    : getContentPreviewUrl(avatarContentId ?? '')
