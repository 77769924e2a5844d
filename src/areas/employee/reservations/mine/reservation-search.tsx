import { useRef, useState } from 'react'
import type { EventFilters } from '~/data/reservations/availability/workspace-filters'
import { writeEventTime } from '~/data/reservations/bookings/event-labels'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { SuggestingSearchField } from '~/kit/fields/suggesting-search-field'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { MatchedText } from '~/kit/fields/suggestion-list'
import { cutOff, soft } from '~/kit/styles/text.css'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { t } from '~/platform/texts/texts'
import { searchReservations } from './my-events'
import * as styles from './my-reservations.css'

interface Suggestion extends SuggestionRow {
  event: ReservationEvent
}

interface Props {
  filters: EventFilters
  onChoose: (event: ReservationEvent) => void
}

/** Finds one booking. The list stays as it is. */
export function ReservationSearch({ filters, onChoose }: Props) {
  const input = useRef<HTMLInputElement>(null)
  const [keywords, setKeywords] = useState('')
  const [isOpen, setIsOpen] = useState(false)
  const label = t('EMPLOYEEAPP.RESERVATIONS.LABELS.SEARCH_MINE', 'Search your reservations')
  return (
    <SuggestingSearchField<Suggestion>
      value={keywords}
      onChange={setKeywords}
      isOpen={isOpen && keywords.trim() !== ''}
      setIsOpen={setIsOpen}
      onChoose={({ event }) => {
        setKeywords('')
        setIsOpen(false)
        onChoose(event)
      }}
      label={label}
      placeholder={label}
      inputRef={input}
      retrieveItemsAsync={(text) =>
        searchReservations(text.trim(), filters).map((events) =>
          events.map((event) => ({ id: event.id, label: event.title, event })),
        )
      }
      renderItem={({ event }, typed) => <Found event={event} typed={typed} />}
      emptyText={t('EMPLOYEEAPP.SEARCH.LABELS.NOTHING_FOUND', 'Nothing found. Try another word.')}
    />
  )
}

const Found = ({ event, typed }: { event: ReservationEvent; typed: string }) => (
  <>
    <PlacePicture place={event.resource} size={40} />
    <span className={styles.found}>
      <bdi className={cutOff}>
        <MatchedText text={event.title} typed={typed} />
      </bdi>
      <span className={`${soft} ${cutOff}`}>{writeEventTime(event)}</span>
    </span>
  </>
)
