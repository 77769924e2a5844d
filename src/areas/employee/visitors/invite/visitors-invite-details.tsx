import { DoorOpen, MapPin, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { Switch } from '~/kit/fields/switch'
import { TextArea } from '~/kit/fields/text-area'
import { Icon } from '~/kit/icons/icon'
import { MoreBelow } from '~/kit/layout/more-below'
import { grow, row, stack } from '~/kit/styles/arranging.css'
import { bold, cutOff } from '~/kit/styles/text.css'
import { ReservationBuildingTypeahead } from '~/parts/reservations/buildings/reservation-building-typeahead'
import { ReservationDateRangePicker } from '~/parts/reservations/date-range/reservation-date-range-picker'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import { UserField } from '~/parts/users/user-field'
import { VisitorPurposesDropdown } from '~/parts/visitors/visitor-dropdowns'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { InviteForm } from './invite-form'
import * as styles from './invite.css'
import { findLocks } from './invitee'
import type { InviteeList } from './invitee-list'
import { InviteeType } from './visitors-invite-attendee-details'

interface Props {
  invite: InviteForm
  list: InviteeList
}

/** Where and when the visitors come, and what most people leave as it is. */
export const VisitorsInviteDetails = observer(function VisitorsInviteDetails({ invite, list }: Props) {
  const { form, onDatesChange } = invite
  return (
    <>
      <Place invite={invite} />
      <ReservationDateRangePicker model={form} options={form.dateRange} onChange={onDatesChange} />
      <MoreBelow>
        <More invite={invite} list={list} />
      </MoreBelow>
    </>
  )
})

const { Room, Space } = ReservationEnums.ResourceType

/** The place of a visit stays: people who have been invited know the way. */
const Place = observer(function Place({ invite }: { invite: InviteForm }) {
  const { event, form, onLocationChange, onResourceChange } = invite
  const { location, resource } = form
  if (event) {
    return (
      <p className={row}>
        <Icon path={MapPin} />
        <bdi className={bold}>{listFacts([resource?.name, location?.name])}</bdi>
      </p>
    )
  }
  const findRoom = async () => {
    const { startDate, endDate, timeZone, isAllDay, headCount } = form
    const when = { startDate, endDate, timeZone, isAllDay }
    const options = {
      ...when,
      types: [Room, Space],
      minCapacity: headCount,
      maxAllowedResources: 1,
      defaultBuildingId: location?.id,
    }
    const [place] = await reservationSidebarHelper.openResourceFinderSidebar([], options).result.catch(() => [])
    if (place) onResourceChange(place)
  }
  return (
    <div className={stack}>
      <ReservationBuildingTypeahead
        label={t('COMMON.LABELS.BUILDING', 'Building')}
        helper={
          location &&
          !resource && (
            <TextButton icon={DoorOpen} className={styles.besideLabel} onClick={() => void findRoom()}>
              {t('EMPLOYEEAPP.VISITORS.ACTIONS.ADD_ROOM', 'Add a room')}
            </TextButton>
          )
        }
        model={location}
        onChange={(building) =>
          onLocationChange(
            building && 'resource' in building
              ? { id: building.id, name: building.name, timeZone: building.timeZone }
              : null,
          )
        }
      />
      {resource && (
        <div className={row}>
          <Icon path={DoorOpen} />
          <bdi className={`${grow} ${cutOff} ${bold}`}>{resource.name}</bdi>
          <IconButton
            category="iconNeutral"
            size="small"
            icon={X}
            iconA11yMessage={t('EMPLOYEEAPP.VISITORS.ACTIONS.REMOVE_ROOM', 'Without a room')}
            onClick={() => onResourceChange(null)}
          />
        </div>
      )}
    </div>
  )
})

const { DisableCheckpoint, DisableNotification, DisablePreregistration } = VisitorsEnums.GatekeeperAdvancedPermission

const More = observer(function More({ invite, list }: Props) {
  const { form, onAllDayChange, onInviteDetailsChange, onTimeZoneChange } = invite
  const { host, purpose, notes, isAllDay, permissions } = form
  const [only, another] = form.guests
  const hasTypeChoice = only && !another && !findLocks(only).disableVisitorType
  return (
    <>
      {hasTypeChoice && <InviteeType list={list} invitee={only} />}
      <Switch
        label={t('COMMON.LABELS.ALL_DAY', 'All day')}
        checked={isAllDay}
        disabled={form.hasBegun}
        onChange={onAllDayChange}
      />
      <TimeZoneField value={form.timeZone} disabled={form.hasBegun} onChange={onTimeZoneChange} />
      <VisitorPurposesDropdown
        label={t('EMPLOYEEAPP.VISITORS.LABELS.PURPOSE', 'Purpose')}
        model={purpose}
        onChange={(key) => onInviteDetailsChange({ purpose: key })}
      />
      <UserField
        label={t('EMPLOYEEAPP.VISITORS.LABELS.HOST', 'Host')}
        value={host}
        onChange={(person) =>
          onInviteDetailsChange({ host: person?.id ? { id: person.id, name: person.name, email: person.email } : null })
        }
      />
      <TextArea
        label={t('EMPLOYEEAPP.VISITORS.LABELS.NOTES', 'Notes')}
        value={notes}
        maxLength={1000}
        onChange={({ target }) => onInviteDetailsChange({ notes: target.value })}
      />
      {permissions.includes(DisablePreregistration) && (
        <Switch
          label={t('EMPLOYEEAPP.VISITORS.LABELS.ENABLE_PREREGISTRATION', 'They register before they come')}
          checked={!form.disablePreRegistration}
          onChange={(isOn) => onInviteDetailsChange({ disablePreRegistration: !isOn })}
        />
      )}
      {permissions.includes(DisableNotification) && (
        <Switch
          label={t('EMPLOYEEAPP.VISITORS.LABELS.ENABLE_NOTIFICATION', 'They get an invitation by email')}
          checked={!form.disableNotification}
          onChange={(isOn) => onInviteDetailsChange({ disableNotification: !isOn })}
        />
      )}
      {permissions.includes(DisableCheckpoint) && (
        <Switch
          label={t('EMPLOYEEAPP.VISITORS.LABELS.ENABLE_CHECKPOINT', 'They agree to the rules of the place')}
          checked={!form.disableCheckpoint}
          onChange={(isOn) => onInviteDetailsChange({ disableCheckpoint: !isOn })}
        />
      )}
    </>
  )
})
