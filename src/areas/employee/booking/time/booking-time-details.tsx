import { observer } from 'mobx-react-lite'
import { ReservationRecurrencePattern } from '~/parts/recurrence/reservation-recurrence-pattern'
import { change } from '~/platform/records'
import type { BookingTime, BookingTimeOptions, TimeChange } from './booking-time'

interface Props {
  model: BookingTime
  options: BookingTimeOptions
  onChange: (changed?: TimeChange) => void
}

export const BookingTimeDetails = observer(function BookingTimeDetails({ model, options, onChange }: Props) {
  return (
    <ReservationRecurrencePattern
      model={model.recurrence}
      startDate={model.startDate}
      timeZone={model.timeZone}
      options={options}
      onChange={(recurrence) => {
        change(model, { recurrence })
        onChange('recurrence')
      }}
    />
  )
})
