import { observer } from 'mobx-react-lite'
import { ReservationDateRangePicker } from '~/parts/reservations/date-range/reservation-date-range-picker'
import type { BookingTime, BookingTimeOptions, TimeChange } from './booking-time'

interface Props {
  model: BookingTime
  options: BookingTimeOptions
  onChange: (changed?: TimeChange) => void
}

export const ReservationDatePicker = observer(function ReservationDatePicker({ model, options, onChange }: Props) {
  return <ReservationDateRangePicker model={model} options={options} onChange={() => onChange()} />
})
