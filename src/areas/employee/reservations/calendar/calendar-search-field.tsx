import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { writeEventTime } from '~/data/reservations/bookings/event-labels'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { nameOtherSide } from '~/data/reservations/calendar/calendar-labels'
import { SuggestingSearchField } from '~/kit/fields/suggesting-search-field'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { Avatar } from '~/kit/media/avatar'
import { stack } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { doSearch, type Found, type PeopleSearch } from './calendar-search'

type Row = Found | (SuggestionRow & { _isGroup: true })
const isFound = (row: Row): row is Found => !row._isGroup

interface Props {
  filters: CalendarFilters
  onItemClick: (item: Found) => void
  /** Finds other people than a manager's team. */
  searchPeople?: PeopleSearch
  /** People have just asked for it. */
  hasFocus?: boolean
}

/** Finds bookings, and what else the calendar could show. */
export const EaReservationsCalendarSearchAutocomplete = observer(function EaReservationsCalendarSearchAutocomplete({
  filters,
  onItemClick,
  searchPeople,
  hasFocus = false,
}: Props) {
  const input = useRef<HTMLInputElement>(null)
  useEffect(() => {
    if (hasFocus) input.current?.focus()
  }, [hasFocus])
  const [keywords, setKeywords] = useState('')
  const [isOpen, setIsOpen] = useState(false)
  const label =
    filters.calendarSource === ReservationEnums.CalendarSource.Manager
      ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.SEARCH_PEOPLE', 'Search people and reservations')
      : t('EMPLOYEEAPP.RESERVATIONS.LABELS.SEARCH_PLACES', 'Search places and reservations')
  return (
    <SuggestingSearchField<Row>
      value={keywords}
      onChange={setKeywords}
      isOpen={isOpen && keywords.trim() !== ''}
      setIsOpen={setIsOpen}
      onChoose={(row) => {
        setIsOpen(false)
        setKeywords('')
        if (isFound(row)) onItemClick(row)
      }}
      label={label}
      placeholder={t('COMMON.ACTIONS.SEARCH', 'Search')}
      inputRef={input}
      retrieveItemsAsync={(text) =>
        doSearch(text.trim(), filters, searchPeople).map((groups) =>
          groups.flatMap(({ groupName, items }): Row[] => [{ name: groupName, _isGroup: true }, ...items]),
        )
      }
      renderItem={(row, typed) => isFound(row) && <FoundRow item={row} typed={typed} />}
      emptyText={t('EMPLOYEEAPP.SEARCH.LABELS.NOTHING_FOUND', 'Nothing found. Try another word.')}
    />
  )
})

function FoundRow({ item: { id, name, event, column }, typed }: { item: Found; typed: string }) {
  const place = event?.resource ?? column?.resource
  const detail = event
    ? listFacts([nameOtherSide(event), writeEventTime(event)])
    : (place?.networkName ?? column?.email)
  return (
    <>
      {place ? (
        <PlacePicture place={place} size={40} />
      ) : (
        <Avatar
          url={getUserProfileImage(event?.organizer?.id ?? id)}
          text={event?.organizer?.name ?? name}
          isDecorative
        />
      )}
      <span className={stack} style={{ gap: 0 }}>
        <bdi className={cutOff}>
          <MatchedText text={name} typed={typed} />
        </bdi>
        {detail && <span className={`${soft} ${cutOff}`}>{detail}</span>}
      </span>
    </>
  )
}
