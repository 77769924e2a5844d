import { DoorOpen, MapPin, Monitor } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import {
  findEventLocations,
  findRecentWorkspaces,
  findReservableSpaces,
  getTimeOfRooms,
  isBookable,
  isFree,
} from '~/data/posts/writing/event-places'
import { writeEventTimes } from '~/data/posts/writing/event-times'
import type { WrittenEvent, WrittenLocation } from '~/data/posts/writing/written-post'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { TextButton } from '~/kit/buttons/text-button'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { hint, icon, words } from '~/kit/fields/list-entry.css'
import { MatchedText } from '~/kit/fields/suggestion-list'
import { TagInput } from '~/kit/fields/tag-input'
import type { Tag } from '~/kit/fields/tags'
import { Icon } from '~/kit/icons/icon'
import { cutOff } from '~/kit/styles/text.css'
import { isDeepEqual } from '~/platform/equality'
import { change } from '~/platform/records'
import { isUnanswered } from '~/platform/session/direct-requests'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { useShareboxReservableSpaces } from './event-lookups'

interface PlaceRow extends SuggestionRow {
  id: string
  name: string
  type?: string
  capacity?: number
  /** Where it is, and whether it can be had. */
  note?: string
}

/**
 * Where an event is: rooms and desks that are free then, which are booked with it, buildings, or whatever people type. When
 * the event moves, its rooms are looked at again, and those that somebody else has are marked.
 */
export const EventPlacesField = observer(function EventPlacesField({ event }: { event: WrittenEvent }) {
  const { locations = [] } = event
  useFreshAvailability(event)
  return (
    <TagInput<PlaceRow>
      label={t('EMPLOYEEAPP.EVENTS.LABELS.PLACE', 'Place')}
      placeholder={t('EMPLOYEEAPP.EVENTS.LABELS.PLACE_OR_ROOM', 'Any room, building or place')}
      allowCustomValues="ifNoRow"
      suggestsAtOnce
      tags={locations.map(toTag)}
      onChange={(tags) => change(event, { locations: tags.map((tag) => toLocation(tag, locations)) })}
      retrieveItemsAsync={(text) => findPlaces(text, event)}
      chipProps={(tag) => ({ iconProps: { path: signOf('type' in tag ? tag.type : undefined) } })}
      renderItem={(row, typed) => <PlaceRowContent row={row} typed={typed} />}
      invalidText={t('EMPLOYEEAPP.EVENTS.ERRORS.PLACE_TAKEN', 'Somebody else has this place then.')}
    />
  )
})

const signOf = (type: string | undefined) => (type === 'Room' ? DoorOpen : type === 'Space' ? Monitor : MapPin)

/** Taken rooms are shown too, so that nobody looks for them. One list may fail without the others. */
async function findPlaces(text: string, event: WrittenEvent): Promise<PlaceRow[]> {
  const time = getTimeOfRooms(event)
  const [recent, rooms, locations] = await Promise.allSettled([
    text ? [] : findRecentWorkspaces(event),
    time ? findReservableSpaces({ ...time, keyword: text }) : [],
    findEventLocations(text),
  ])
  const recentRows = readRows(recent).map(toRoomRow)
  const otherRows = readRows(rooms).flatMap((room) =>
    recentRows.some(({ id }) => id === room.id) ? [] : toRoomRow(room),
  )
  const found = [
    ...withHeading(t('COMMON.LABELS.RECENT', 'Recent'), recentRows),
    ...withHeading(t('EMPLOYEEAPP.EVENTS.LABELS.ROOMS', 'Rooms and desks'), otherRows),
    ...withHeading(t('COMMON.LABELS.LOCATIONS', 'Locations'), readRows(locations)),
  ]
  // Nobody knows then whether what somebody has typed is a room.
  if (found.length === 0 && rooms.status === 'rejected' && isUnanswered(rooms.reason)) throw rooms.reason
  return found
}

const readRows = <Row,>(result: PromiseSettledResult<Row[]>): Row[] =>
  result.status === 'fulfilled' ? result.value : []

function toRoomRow(room: ReservableResource): PlaceRow {
  const { id, name, type, capacity, floorName, networkName } = room
  const isTaken = !isFree(room)
  return {
    id,
    name,
    type,
    note: listFacts([isTaken && t('EMPLOYEEAPP.EVENTS.LABELS.TAKEN', 'Taken then'), floorName, networkName]),
    disabled: isTaken,
    ...(capacity && { capacity }),
  }
}

const PlaceRowContent = ({ row: { name, type, note }, typed }: { row: PlaceRow; typed: string }) => (
  <>
    <Icon path={signOf(type)} className={icon} />
    <span className={words}>
      <bdi className={cutOff}>
        <MatchedText text={name} typed={typed} />
      </bdi>
      {note && <bdi className={`${hint} ${cutOff}`}>{note}</bdi>}
    </span>
  </>
)

const withHeading = (name: string, rows: PlaceRow[]): PlaceRow[] =>
  rows.length > 0 ? [{ id: name, name, _isGroup: true }, ...rows] : []

const toTag = ({ id, name, type, validWhenSelected, viewMoreId }: WrittenLocation): Tag<PlaceRow> => ({
  ...(type ? { id, name, type } : { id, name }),
  invalid: !validWhenSelected,
  ...(viewMoreId && {
    tooltip: (
      <TextButton onClick={() => reservationSidebarHelper.openEventSidebar({ id: viewMoreId })}>
        {t('COMMON.ACTIONS.VIEW_MORE', 'View more')}
      </TextButton>
    ),
  }),
})

function toLocation(tag: Tag<PlaceRow>, earlier: readonly WrittenLocation[]): WrittenLocation {
  if (tag.id === undefined) return { id: tag.value, name: tag.value, validWhenSelected: true }
  const { id, name, type, capacity } = tag
  const known = earlier.find((one) => one.id === id)
  return known ?? { id, name, ...(type && { type }), ...(capacity && { capacity }), validWhenSelected: true }
}

/** What can't be read stays as it was: the server refuses a room that is taken. */
function useFreshAvailability(event: WrittenEvent): void {
  const isChecked = (one: WrittenLocation) => isBookable(one) && !isDeepEqual(one.storedFor, writeEventTimes(event))
  const roomIds = (event.locations ?? []).filter(isChecked).map(({ id }) => id)
  const { data: rooms } = useShareboxReservableSpaces({ ...getTimeOfRooms(event), resourceIds: roomIds })
  const mark = useEffectEvent(() => {
    const { locations = [] } = event
    const isValid = (one: WrittenLocation) =>
      !isChecked(one) || !rooms || rooms.some((room) => room.id === one.id && isFree(room))
    if (locations.every((one) => one.validWhenSelected === isValid(one))) return
    change(event, { locations: locations.map((one) => ({ ...one, validWhenSelected: isValid(one) })) })
  })
  const isNoneChecked = roomIds.length === 0
  useEffect(() => {
    if (rooms || isNoneChecked) mark()
  }, [rooms, isNoneChecked])
}
