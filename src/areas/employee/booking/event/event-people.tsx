import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Attendee } from '~/data/reservations/bookings/attendee'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { TextButton } from '~/kit/buttons/text-button'
import { CardRow } from '~/kit/layout/card'
import { Avatar } from '~/kit/media/avatar'
import { text } from '~/kit/styles/text.css'
import { useProfileHref } from '~/parts/users/use-profile-href'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { AttendanceType } = ReservationEnums

/** So many show at first: some meetings have hundreds. */
const shownAtFirst = 5

/** Who has booked, and who comes. */
export const EventPeople = observer(function EventPeople({ event }: { event: ReservationEvent }) {
  const [isWhole, setIsWhole] = useState(false)
  const { organizer, attendees, resources } = event
  const guests = attendees.filter(({ userId }) => !userId || userId !== organizer?.id)
  if (!organizer && guests.length === 0) return null
  const title = t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHO_IS_COMING', 'Who’s coming')
  return (
    <section aria-label={title}>
      <h3 className={text.heading5}>{title}</h3>
      <ul>
        {organizer && <OrganizerRow key={organizer.id} organizer={organizer} />}
        {(isWhole ? guests : guests.slice(0, shownAtFirst)).map((guest, index) => (
          <CardRow
            key={guest.userId || guest.email || index}
            picture={<Avatar url={pictureOf(guest.user)} text={guest.name} size={40} isDecorative />}
            title={guest.name}
            subtitle={describe(guest, resources)}
          />
        ))}
      </ul>
      {!isWhole && guests.length > shownAtFirst && (
        <TextButton onClick={() => setIsWhole(true)}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.SHOW_ALL_PEOPLE', 'Show all {{number}}', { number: guests.length })}
        </TextButton>
      )}
    </section>
  )
})

/** Leads to their page, for people who may open it. */
function OrganizerRow({ organizer: { id, name, user } }: { organizer: NonNullable<ReservationEvent['organizer']> }) {
  const href = useProfileHref(id)
  return (
    <CardRow
      picture={<Avatar url={pictureOf(user)} text={name} size={40} isDecorative />}
      title={name}
      subtitle={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ORGANIZER', 'Organizer')}
      href={href ?? undefined}
    />
  )
}

const pictureOf = (user: object) => ('thumbnail' in user && typeof user.thumbnail === 'string' ? user.thumbnail : null)

/** "Accepted · Online", and of several places where they sit. */
function describe(
  { status, attendanceType, type, resources: [seat] }: Attendee,
  places: ReservationEvent['resources'],
) {
  const place = places.length > 1 && places.find(({ id }) => id === seat?.resourceId)?.resource?.name
  const isVisitor = type === AttendanceType.Visitor || attendanceType === AttendanceType.Visitor
  return [
    statuses[status ?? '']?.() ?? t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_ANSWERED', 'Hasn’t answered'),
    isVisitor && t('EMPLOYEEAPP.RESERVATIONS.LABELS.VISITOR', 'Visitor'),
    attendanceType === AttendanceType.Virtual && t('EMPLOYEEAPP.RESERVATIONS.LABELS.ONLINE', 'Online'),
    place,
  ]
    .filter(Boolean)
    .join(' · ')
}

const statuses: Readonly<Record<string, () => string>> = {
  Accepted: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.COMES', 'Comes'),
  Tentative: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.MAY_COME', 'May come'),
  Declined: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.DOES_NOT_COME', 'Doesn’t come'),
}
