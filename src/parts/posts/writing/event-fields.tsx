import { getLocalTimeZone, today } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { mapsLocationListHelper } from '~/data/locations/location-list'
import { findTimeProblem, moveStartDate, moveStartTime } from '~/data/posts/writing/event-times'
import type { WrittenEvent } from '~/data/posts/writing/written-post'
import { ComboBox } from '~/kit/fields/combo-box'
import { FieldError } from '~/kit/fields/field-frame'
import { type RowRange, textOfRow } from '~/kit/fields/suggestions'
import { Switch } from '~/kit/fields/switch'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { wideStack } from '~/kit/styles/arranging.css'
import { MapEnums } from '~/platform/enums/map-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'
import { hasOwnClocks } from '~/platform/time/zones'
import { fromDay, fromTimeOfDay, toDay, toTimeOfDay } from './days'
import * as styles from './event-fields.css'

/** When and where an event is, and whether people answer. Its times are those of its own time zone. */
export const QuickPostEventForm = observer(function QuickPostEventForm({ event }: { event: WrittenEvent }) {
  const { location } = event
  return (
    <div className={wideStack}>
      <ShareboxDateTimePicker event={event} />
      <ComboBox
        label={t('EMPLOYEEAPP.EVENTS.LABELS.PLACE', 'Place')}
        placeholder={t('EMPLOYEEAPP.EVENTS.LABELS.PLACE_DESC', 'A building, or anywhere else')}
        allowCustomValues
        allowEmptyValue
        value={location ? { value: location } : null}
        onChange={(place) => change(event, { location: place ? textOfRow(place) : '' })}
        retrieveItemsAsync={searchLocation}
      />
      <RsvpSwitch event={event} />
    </div>
  )
})

export const RsvpSwitch = observer(function RsvpSwitch({ event }: { event: WrittenEvent }) {
  return (
    <Switch
      label={t('EMPLOYEEAPP.EVENTS.LABELS.RSVP', 'People say whether they come')}
      checked={event.isRsvpEnabled}
      onChange={(isOn) => change(event, { isRsvpEnabled: isOn })}
    />
  )
})

interface PickerProps {
  event: WrittenEvent
  /** To choose the time zone. Without it, one that isn't the device's own is only named. */
  zoneField?: ReactNode
}

/** When an event is. */
export const ShareboxDateTimePicker = observer(function ShareboxDateTimePicker({ event, zoneField }: PickerProps) {
  const { allDay, startDate, endDate, isEdit } = event
  const lastsLonger = allDay || startDate !== endDate
  const min = isEdit ? undefined : today(getLocalTimeZone())
  const problem = findTimeProblem(event)
  return (
    <div className={wideStack}>
      <Switch
        label={t('COMMON.LABELS.ALL_DAY', 'All day')}
        checked={allDay}
        onChange={(isOn) => change(event, { allDay: isOn, endDate: isOn ? endDate : startDate })}
      />
      <div className={styles.pair}>
        <DateField
          label={allDay ? t('COMMON.LABELS.FIRST_DAY', 'First day') : t('EMPLOYEEAPP.EVENTS.LABELS.DAY', 'Day')}
          min={min}
          value={toDay(startDate)}
          onChange={(day) => change(event, moveStartDate(event, fromDay(day)))}
        />
        {lastsLonger && (
          <DateField
            label={t('COMMON.LABELS.LAST_DAY', 'Last day')}
            min={toDay(startDate) ?? min}
            value={toDay(endDate)}
            onChange={(day) => change(event, { endDate: fromDay(day) })}
          />
        )}
      </div>
      {!allDay && <EventPostTimepicker event={event} namesZone={!zoneField} />}
      {!allDay && zoneField}
      {problem && <FieldError>{problem}</FieldError>}
    </div>
  )
})

interface TimeProps {
  event: WrittenEvent
  namesZone: boolean
}

const EventPostTimepicker = observer(function EventPostTimepicker({ event, namesZone }: TimeProps) {
  const { startDate, endDate, startTime, endTime, timeZone } = event
  const zone = timeZoneHelper.getTimeZone(timeZone)
  // Whoever is elsewhere would read them by their own clock.
  const isElsewhere = namesZone && zone && !hasOwnClocks(zone.value)
  return (
    <div className={styles.pair}>
      <TimeField
        label={t('COMMON.LABELS.FROM', 'From')}
        step={15}
        value={toTimeOfDay(startTime)}
        hint={isElsewhere ? timeZoneHelper.getTimeZoneGmtOffsetLabel(startDate || Date.now(), zone) : undefined}
        onChange={(time) => change(event, moveStartTime(event, fromTimeOfDay(time)))}
      />
      <TimeField
        label={t('COMMON.LABELS.UNTIL', 'Until')}
        step={15}
        min={startDate === endDate && startTime ? toTimeOfDay(startTime)?.add({ minutes: 1 }) : undefined}
        value={toTimeOfDay(endTime)}
        onChange={(time) => change(event, { endTime: fromTimeOfDay(time) })}
      />
    </div>
  )
})

const searchLocation = async (keywords: string, { start, limit }: RowRange) => {
  const { items } = await mapsLocationListHelper.getLocations(
    { id: MapEnums.LocationTreeNode.AllLocations },
    {
      keywords,
      start,
      maxResults: limit,
      sortBy: 'name',
      filters: [
        { key: 'traversesubnetworks', value: true },
        { key: 'flatten', value: true },
      ],
    },
  )
  return items.map(({ id, name }) => ({ id, name }))
}
