import { observer } from 'mobx-react-lite'
import { userService } from '~/data/users/user-service'
import { UserField } from '~/parts/users/user-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { BookingPeopleField } from '../people/booking-people-field'
import type { BookingForm } from './booking-form'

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
        isBuildingPass={isBuildingPass}
        isConcierge={options.isConcierge === true}
        visitPurpose={form.purpose}
        onPurposeChange={(purpose) => change(form, { purpose })}
      />
    </>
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
