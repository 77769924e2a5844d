import { observer } from 'mobx-react-lite'
import { userService } from '~/data/users/user-service'
import { TextButton } from '~/kit/buttons/text-button'
import { stack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { describeListedVisitor } from '~/parts/reservations/attendees/attendee-typeahead'
import type { BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import { UserField } from '~/parts/users/user-field'
import { change } from '~/platform/records'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { askForVisitor } from './people/booked-visitor'
import { BookingPeopleField } from './people/booking-people-field'
import type { BookingForm } from './booking-form'
import { isVisitor } from './booking-people'

/** For whom it is, where people book for others, and who comes. */
export const PeopleFields = observer(function PeopleFields({ booking }: { booking: BookingForm }) {
  const { form, time, options, isBuildingPass, onAttendeesChanged } = booking
  return (
    <>
      {options.allowOrganizerChange && <OrganizerField booking={booking} />}
      <BookingPeopleField
        attendees={form.attendees}
        onChange={onAttendeesChanged}
        places={form.places}
        availableCapacity={form.availableCapacity}
        isRecurrence={time.recurrence !== null}
        areVisitorsOnline={form.areVisitorsOnline}
        isBuildingPass={isBuildingPass}
        isConcierge={options.isConcierge === true}
        visitPurpose={form.purpose}
        onPurposeChange={(purpose) => change(form, { purpose })}
      />
      {form.areVisitorsOnline && <OnlineVisitors booking={booking} />}
    </>
  )
})

/** Nobody is told at the reception to expect them, so people should know. */
const OnlineVisitors = observer(function OnlineVisitors({ booking }: { booking: BookingForm }) {
  const { form, time, onAttendeesChanged } = booking
  const names = arrayToLabel(form.attendees.filter(isVisitor).map(({ name }) => name))
  if (!names) return null
  const askForAddress = async (visitor: BookingAttendee) => {
    const answer = await askForVisitor(describeListedVisitor(visitor, form.purpose), form.attendees)
    if (answer) onAttendeesChanged(answer.attendees)
  }
  return (
    <div role="status" className={`${stack} ${soft}`}>
      <p>
        {time.recurrence
          ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ONLINE_IN_SERIES', 'Visitors to a series take part online: {{names}}.', {
              names,
            })
          : t(
              'EMPLOYEEAPP.RESERVATIONS.LABELS.ONLINE_IN_PLACES',
              'With several places, visitors take part online: {{names}}.',
              {
                names,
              },
            )}
      </p>
      {form.unreachableVisitors.map((visitor) => (
        <TextButton key={visitor.id ?? visitor.name} onClick={() => void askForAddress(visitor)}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.ADD_ADDRESS', 'Add an email address for {{name}}', {
            name: visitor.name,
          })}
        </TextButton>
      ))}
    </div>
  )
})

const OrganizerField = observer(function OrganizerField({ booking }: { booking: BookingForm }) {
  const { organizer } = booking.form
  return (
    <UserField
      label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ORGANIZER', 'Organizer')}
      value={
        organizer && {
          ...organizer,
          iconModel: { name: organizer.name, thumbnail: userService.getUserAvatar(organizer.id) },
        }
      }
      onChange={(person) => {
        if (person?.id) booking.onOrganizerChange({ id: person.id, name: person.name, email: person.email })
      }}
    />
  )
})
