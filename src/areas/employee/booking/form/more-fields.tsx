import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { BookingOrganizer } from '~/data/reservations/dialogs/drawer-options'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { MoreBelow } from '~/kit/layout/more-below'
import { ReservationOnDemandCheckpoint } from '~/parts/checkpoints/on-demand/reservation-on-demand-checkpoint'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { BookingForm } from '~/parts/reservations/form/booking-form'
import {
  isBookingPrivate,
  isOrganizerAvailabilityBusy,
  writeDefaultName,
} from '~/parts/reservations/form/booking-values'
import { findSensitivity } from '~/parts/reservations/form/place-rules'

interface Props {
  booking: BookingForm
  /** How it repeats, and by whose clocks. */
  timeDetails?: ReactNode
}

/** What most people leave as it is. */
export const MoreFields = observer(function MoreFields({ booking, timeDetails }: Props) {
  return (
    <MoreBelow>
      {timeDetails}
      <Details booking={booking} />
    </MoreBelow>
  )
})

const Details = observer(function Details({ booking }: { booking: BookingForm }) {
  const { event, form, time, isBuildingPass } = booking
  const { canChange } = findSensitivity(form.places)
  return (
    <>
      <Input
        label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NAME', 'Name')}
        placeholder={
          writeDefaultName(form.organizer, isBuildingPass) ||
          t('EMPLOYEEAPP.RESERVATIONS.LABELS.NAME_HINT', 'What it’s about')
        }
        value={form.title}
        maxLength={255}
        onChange={({ target }) => change(form, { title: target.value })}
      />
      <ReservationOnDemandCheckpoint
        model={event ?? undefined}
        resources={form.places}
        chosen={form.services}
        eventOptions={{ startDate: form.startAt }}
        onChange={({ value }) => change(form, { services: value })}
      />
      <MeetingField booking={booking} />
      <Switch
        label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.PRIVATE', 'Private')}
        hint={t('EMPLOYEEAPP.RESERVATIONS.LABELS.PRIVATE_HINT', 'Others see only that the place is taken.')}
        checked={isBookingPrivate(form)}
        disabled={!canChange}
        onChange={(isPrivate) => change(form, { isPrivate })}
      />
      {!isBuildingPass && (
        <Switch
          label={writeBusy(form.organizer)}
          checked={isOrganizerAvailabilityBusy(form.isBusy, time)}
          onChange={(isBusy) => change(form, { isBusy })}
        />
      )}
    </>
  )
})

/** For those who aren't there. Where nobody hosts one, there is nothing to choose. */
const MeetingField = observer(function MeetingField({ booking: { form } }: { booking: BookingForm }) {
  const { chosenMeetingHost = '', meetingHosts = [] } = form
  const isOffered = !chosenMeetingHost || meetingHosts.some(({ value }) => value === chosenMeetingHost)
  const hosts = isOffered ? meetingHosts : [{ value: chosenMeetingHost, label: chosenMeetingHost }, ...meetingHosts]
  if (hosts.length === 0) return null
  return (
    <Select
      label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ONLINE_MEETING', 'Online meeting')}
      options={[{ value: '', label: t('COMMON.LABELS.NONE', 'None') }, ...hosts]}
      value={chosenMeetingHost}
      onChange={(meetingHost) => change(form, { meetingHost })}
    />
  )
})

const writeBusy = (organizer: BookingOrganizer | null): string =>
  !organizer || organizer.id === permissionHelper.getCurrentUserId()
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.BUSY', 'Show me as busy')
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.BUSY_ORGANIZER', 'Show {{name}} as busy', { name: organizer.name })
