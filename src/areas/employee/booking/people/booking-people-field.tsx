import { observer } from 'mobx-react-lite'
import type { BookedPlace, BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import { AttendeeTypeahead } from '~/parts/reservations/attendees/attendee-typeahead'
import { t } from '~/platform/texts/texts'

interface Props {
  attendees: readonly BookingAttendee[]
  onChange: (attendees: readonly BookingAttendee[]) => void
  places: readonly BookedPlace[]
  /** How many can be there in person: Infinity for any number. */
  availableCapacity: number
  isRecurrence: boolean
  isBuildingPass: boolean
  /** A concierge books for others. */
  isConcierge: boolean
  /** Why visitors come. */
  visitPurpose: string
  onPurposeChange: (purpose: string) => void
}

/** Who comes, visitors included. */
export const BookingPeopleField = observer(function BookingPeopleField(props: Props) {
  const { attendees, onChange, places, availableCapacity, isRecurrence, isBuildingPass, isConcierge } = props
  return (
    <AttendeeTypeahead
      label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHO_IS_COMING', 'Who is coming')}
      model={attendees}
      onChange={onChange}
      availableCapacity={availableCapacity === Infinity ? undefined : availableCapacity}
      isRecurrence={isRecurrence}
      isBuildingPass={isBuildingPass}
      options={{ resources: places, isConcierge }}
    />
  )
})
