import { useState } from 'react'
import type { CalendarResource } from '~/data/maps/calendar-resource'
import { calendarResourceApiService } from '~/data/reservations/outside-calendars/calendar-resource-api-service'
import { countSeats } from '~/data/reservations/places/place-labels'
import { ComboBox } from '~/kit/fields/combo-box'
import { hint, words } from '~/kit/fields/list-entry.css'
import { RadioGroup } from '~/kit/fields/radio-group'
import { MatchedText } from '~/kit/fields/suggestion-list'
import { type SuggestionRow, textOfRow } from '~/kit/fields/suggestions'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack } from '~/kit/styles/arranging.css'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { EditedPoi } from '../store/edited-floor'
import { type BookingWay, changeBookingWay, linkToCalendar, listBookingWays, readBookingWay } from './place-changes'

interface Props {
  place: EditedPoi
  onChange(changes: Partial<EditedPoi>): void
  /** Somebody has chosen another way. */
  onWayChange(way: BookingWay): void
}

/** Where a place gets its bookings from: this app, a room of the organisation's calendar, or nowhere. */
export function BookingWayFields({ place, onChange, onWayChange }: Props) {
  const stored = readBookingWay(place)
  // Until people have found the room, the place isn't linked to one.
  const [isInCalendar, setIsInCalendar] = useState(false)
  const way = stored === 'none' && isInCalendar ? 'passport' : stored
  const onLinkToResource = (chosen: BookingWay) => {
    if (chosen === way) return
    setIsInCalendar(chosen === 'passport')
    onWayChange(chosen)
    if (stored !== 'none' || chosen === 'reservations') onChange(changeBookingWay(place, chosen))
  }
  return (
    <div className={wideStack}>
      <RadioGroup
        aria-label={t('MAPS.EDITOR.BOOKINGS', 'Whose calendar')}
        options={listBookingWays()}
        value={way}
        onChange={onLinkToResource}
      />
      {way === 'passport' && <CalendarRoomFields place={place} onChange={onChange} />}
    </div>
  )
}

function CalendarRoomFields({ place, onChange }: Omit<Props, 'onWayChange'>) {
  const { calendarResource: linked } = place
  const [chosen, setChosen] = useState<SuggestionRow | null>(null)
  const { result: providers = [] } = useLoaded(() => findProviders())
  const provider = chosen ?? providers.find(({ id }) => id === linked?.calendarProviderId) ?? providers[0] ?? null
  const name = linked?.name || linked?.email
  const onCalendarResourceItemClick = (row: RoomRow | null) => {
    // Whoever leaves the field in the middle of a name hasn't chosen a room.
    if (!row || row.room || isAddress(textOfRow(row))) onChange(linkToCalendar(place, row && readRoom(row)))
  }
  return (
    <>
      <ComboBox
        label={t('MAPS.EDITOR.CALENDAR', 'Calendar')}
        value={provider}
        onChange={setChosen}
        retrieveItemsAsync={(typed) => findProviders(typed).then((found) => found.toSorted(byLabel))}
      />
      <ComboBox<RoomRow>
        // Another calendar has other rooms.
        key={provider?.id}
        label={t('MAPS.EDITOR.CALENDAR_ROOM', 'Room')}
        placeholder={t('MAPS.EDITOR.CALENDAR_ROOM_PLACEHOLDER', 'Name or email address')}
        value={name ? { value: name } : null}
        allowCustomValues
        isCustomValue={isAddress}
        allowEmptyValue
        retrieveItemsAsync={(typed) => (provider?.id ? findRooms(provider.id, typed) : Promise.resolve([]))}
        renderItem={(row, typed) => (
          <span className={words}>
            <bdi>
              <MatchedText text={textOfRow(row)} typed={typed} />
            </bdi>
            {row.room && <span className={hint}>{describeRoom(row.room)}</span>}
          </span>
        )}
        onChange={onCalendarResourceItemClick}
      />
    </>
  )
}

interface RoomRow extends SuggestionRow {
  room?: CalendarResource
}

const isAddress = (text: string) => text.includes('@')

const readRoom = (row: RoomRow): Partial<CalendarResource> => row.room ?? { name: textOfRow(row) }

const byLabel = (one: SuggestionRow, other: SuggestionRow) => textOfRow(one).localeCompare(textOfRow(other))

const findProviders = (keywords?: string) =>
  calendarResourceApiService
    .getCalendarProviders({ start: 0, maxResults: 20, keywords: keywords || undefined })
    .map(({ items }) =>
      items.map(({ id, appAccountName, appDisplayName }) => ({ id, label: `${appAccountName} (${appDisplayName})` })),
    )
    .catch(sayThatCalendarsFailed)

const findRooms = (providerId: string, keywords: string) =>
  calendarResourceApiService
    .getCalendarResource(providerId, { keywords: keywords || undefined, limit: 20 })
    .map(({ items }): RoomRow[] => items.map((room) => ({ id: room.id, name: room.name, room })))
    .catch(sayThatCalendarsFailed)

function sayThatCalendarsFailed(failure: unknown): never {
  console.error('The calendars could not be read', failure)
  notificationHelper.showError(t('MAPS.EDITOR.CALENDARS_FAILED', 'Error retrieving calendar providers'))
  throw failure
}

function describeRoom({ capacity, city, state, floor }: CalendarResource): string {
  const isNamed = floor?.toLowerCase().includes('floor')
  return listFacts([
    capacity ? countSeats(capacity) : undefined,
    city || state,
    floor && (isNamed ? floor : t('MAPS.EDITOR.FLOOR', 'Floor {{number}}', { number: floor })),
  ])
}
