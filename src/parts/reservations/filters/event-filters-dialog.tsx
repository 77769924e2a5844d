import { type CalendarDate, Time, toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { useState } from 'react'
import type { EventFilters } from '~/data/reservations/availability/workspace-filters'
import { translateEventStatus } from '~/data/reservations/bookings/event-labels'
import { Select } from '~/kit/fields/select'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { widerStack } from '~/kit/styles/arranging.css'
import { FiltersFooter } from '~/parts/records/filters-footer'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { ReservationBuildingTypeahead } from '../buildings/reservation-building-typeahead'

const { NotConfirmed, Pending, Checkin, Active, Conflict, Completed } = ReservationEnums.EventStatus

/** Which bookings a list shows: how they stand, when they are and where. */
export default function EventFiltersDialog({ resolve, close, dismiss }: DialogProps<'reservationEventFiltersModal'>) {
  const { defaultFilters } = resolve.model
  const [filters, setFilters] = useState<EventFilters>({ ...defaultFilters, ...resolve.model.filters })
  const { status, startDate, endDate, location } = filters
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_BOOKINGS', 'Which reservations?')}</ModalHeader>
      <ModalBody className={widerStack}>
        <Select
          label={t('COMMON.LABELS.STATUS', 'Status')}
          options={[
            { value: 'all', label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_BOOKINGS', 'All') },
            ...[Pending, NotConfirmed, Checkin, Active, Conflict, Completed].map((value) => ({
              value,
              label: translateEventStatus(value),
            })),
          ]}
          value={status}
          onChange={(chosen) => setFilters({ ...filters, status: chosen })}
        />
        <DateRangeField
          clearable
          value={{ start: startDate && toCalendarDate(startDate), end: endDate && toCalendarDate(endDate) }}
          onChange={({ start, end }) => setFilters({ ...filters, startDate: startOf(start), endDate: endOf(end) })}
        />
        <ReservationBuildingTypeahead
          label={t('COMMON.LABELS.BUILDING', 'Building')}
          options={{ placeholder: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_BUILDINGS', 'All buildings') }}
          model={location}
          onChange={(building) =>
            setFilters({ ...filters, location: building?.id ? { id: building.id, name: building.name } : null })
          }
        />
      </ModalBody>
      <FiltersFooter
        onReset={() => setFilters(defaultFilters)}
        onCancel={() => dismiss('cancel')}
        onShow={() => close(filters)}
      />
    </>
  )
}

const startOf = (day: CalendarDate | null) => day && toCalendarDateTime(day)
const endOf = (day: CalendarDate | null) => day && toCalendarDateTime(day, new Time(23, 59, 59, 999))
