import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { ComboBox } from '~/kit/fields/combo-box'
import { Switch } from '~/kit/fields/switch'
import { Card } from '~/kit/layout/card'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { ReservationRecurrencePattern } from '~/parts/recurrence/reservation-recurrence-pattern'
import { ReservationDateRangePicker } from '~/parts/reservations/date-range/reservation-date-range-picker'
import { completeRange } from '~/parts/reservations/date-range/reservation-range'
import { LoadFailure } from '~/parts/screens/load-failure'
import { type PickedPerson, pickedPerson } from '~/parts/users/person-rows'
import { UserField, UsersField } from '~/parts/users/user-field'
import { DTOType } from '~/platform/enums/dto-type'
import { change } from '~/platform/records'
import { reLogin } from '~/platform/session/sign-out'
import { t } from '~/platform/texts/texts'
import { type EventRow, hostSearch, type PlaceRow } from './find-for-host'
import * as styles from './host-test.css'
import { createTestHost, type TestHost } from './test-host'

/** Plays a calendar beside the pane, to try what the two say to each other. */
export default function CalendarPluginOutlookTest() {
  const { result: user, hasFailed, reload } = useLoaded(readUser)
  return (
    <EmployeePage
      title={t('PLUGIN.TEST.TITLE', 'Try the calendar pane')}
      lead={t('PLUGIN.TEST.LEAD', 'This page plays the calendar, so no meeting goes out.')}
    >
      {hasFailed && !user ? (
        <LoadFailure onTryAgain={reload} />
      ) : user ? (
        <TestPage user={user} />
      ) : (
        <Spinner size="large" />
      )}
    </EmployeePage>
  )
}

async function readUser(): Promise<PickedPerson> {
  const [user] = await Promise.all([
    userService.getCurrentUser(),
    // Only for the fields that depend on it.
    reservationSettings.refreshReservationConfiguration(),
  ])
  return pickedPerson(user)
}

function TestPage({ user }: { user: PickedPerson }) {
  const [test] = useState(() => createTestHost(user))
  useEffect(() => test.start(), [test])
  return (
    <div className={styles.columns}>
      <div className={styles.pane}>
        <Pane test={test} />
        <Heard test={test} />
      </div>
      <div className={wideStack}>
        <TimeCard test={test} />
        <PlaceCard test={test} />
        <PeopleCard test={test} />
        <CheckCard test={test} />
      </div>
    </div>
  )
}

interface Props {
  test: TestHost
}

const Pane = observer(function Pane({ test: { host, setPane } }: Props) {
  // Browsers refuse to show a page in itself, so its address says what it is for.
  const address = `${window.location.pathname}?integrationType=${DTOType.BuiltInIntegrationType.OutlookPlugin}#!/plugins/calendar`
  if (host.round === 0) return null
  return (
    // oxlint-disable-next-line react/iframe-missing-sandbox -- It is this client, with the same login.
    <iframe
      key={host.round}
      ref={setPane}
      className={styles.frame}
      src={address}
      title={t('PLUGIN.TEST.PANE', 'The pane')}
    />
  )
})

const Heard = observer(function Heard({ test: { host } }: Props) {
  return (
    <Card title={t('PLUGIN.TEST.HEARD', 'What the pane says')}>
      <ol className={styles.heard} reversed>
        {host.heard.map((name, index) => (
          <li key={host.heard.length - index}>{name}</li>
        ))}
      </ol>
      {host.heard.length === 0 && <p className={soft}>{t('PLUGIN.TEST.NOTHING_HEARD', 'Nothing yet')}</p>}
      {host.isSignedOut && <Button onClick={() => reLogin()}>{t('PLUGIN.TEST.SIGN_IN', 'Sign in again')}</Button>}
    </Card>
  )
})

/** Tells the pane something, as calendars do by themselves. */
const Report = ({ label, onClick }: { label: string; onClick: () => void }) => (
  <Button category="secondary" className={styles.report} onClick={onClick}>
    {label}
  </Button>
)

const TimeCard = observer(function TimeCard({ test }: Props) {
  const { host } = test
  const { startDate } = completeRange(host.range, {})
  return (
    <Card title={t('PLUGIN.TEST.TIME', 'When')}>
      <div className={wideStack}>
        <ComboBox<EventRow>
          label={t('PLUGIN.TEST.RESERVATION', 'One of your reservations')}
          value={
            host.reservation && { id: host.reservation.id, name: host.keywords, title: '', event: host.reservation }
          }
          onChange={(chosen) => chosen && 'event' in chosen && chosen.event && test.onEventSelected(chosen.event)}
          retrieveItemsAsync={hostSearch.searchReservations}
        />
        <ReservationDateRangePicker model={host.range} options={{ dateOnly: host.isAllDay }} />
        <Switch
          label={t('COMMON.LABELS.ALL_DAY', 'All day')}
          checked={host.isAllDay}
          onChange={(isAllDay) => change(host, { isAllDay })}
        />
        <ReservationRecurrencePattern
          model={host.recurrence}
          startDate={startDate}
          onChange={(recurrence) => change(host, { recurrence })}
        />
        <Report label={t('PLUGIN.TEST.SEND_TIME', 'Report the time')} onClick={test.sendUpdateFiltersCommand} />
      </div>
    </Card>
  )
})

const PlaceCard = observer(function PlaceCard({ test }: Props) {
  const { host } = test
  const { resource } = host
  return (
    <Card title={t('PLUGIN.TEST.PLACE', 'Where')}>
      <div className={wideStack}>
        <ComboBox<PlaceRow>
          label={t('PLUGIN.TEST.PLACE_NAME', 'A place, or the address of a room')}
          allowEmptyValue
          allowCustomValues
          value={resource && { ...resource, name: resource.name || resource.email || resource.id }}
          onChange={(chosen) => change(host, { resource: chosen && (chosen.id ? chosen : { email: chosen.value }) })}
          retrieveItemsAsync={hostSearch.findPlaces}
        />
        <div className={wrappingRow}>
          <Report label={t('PLUGIN.TEST.SEND_PLACE', 'Report the place')} onClick={test.sendSetLocationCommand} />
          <Report label={t('PLUGIN.TEST.CLEAR_PLACE', 'Report none')} onClick={test.sendSetClearLocationCommand} />
          <Report label={t('PLUGIN.TEST.TYPED_PLACE', 'Report a typed place')} onClick={test.sendOutlook2016Location} />
          <Report
            label={t('PLUGIN.TEST.UNKNOWN_ROOM', 'Report an unknown room')}
            onClick={test.sendUnavailableProviderResource}
          />
        </div>
      </div>
    </Card>
  )
})

const PeopleCard = observer(function PeopleCard({ test }: Props) {
  const { host } = test
  return (
    <Card title={t('PLUGIN.TEST.PEOPLE', 'Who')}>
      <div className={wideStack}>
        <UsersField
          label={t('PLUGIN.TEST.ATTENDEES', 'Invited')}
          allowCustomValues
          value={host.attendees}
          onChange={(attendees) => change(host, { attendees })}
          find={hostSearch.findPeopleAndVisitors}
        />
        <Report label={t('PLUGIN.TEST.SEND_PEOPLE', 'Report the people')} onClick={test.sendAttendeesChangedCommand} />
        <UserField
          label={t('PLUGIN.TEST.ORGANIZER', 'Organizer')}
          value={host.organizer}
          onChange={(organizer) => change(host, { organizer })}
        />
        <Report
          label={t('PLUGIN.TEST.SEND_ORGANIZER', 'Report the organizer')}
          onClick={test.sendOrganizerChangedCommand}
        />
      </div>
    </Card>
  )
})

const CheckCard = observer(function CheckCard({ test }: Props) {
  const { availability, isChecking } = test.host
  return (
    <Card title={t('PLUGIN.TEST.SENDING', 'Before it’s sent')}>
      <div className={wideStack}>
        <Button loading={isChecking} onClick={test.checkAvailability}>
          {t('PLUGIN.TEST.CHECK', 'Ask whether it can go out')}
        </Button>
        <p role="status">{availability}</p>
      </div>
    </Card>
  )
})
