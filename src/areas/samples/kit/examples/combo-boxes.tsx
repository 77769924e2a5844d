/*
 * Shows the combo box with grouped pages, with its own rows and free text, with a failing list,
 * with no results and switched off. The lists come from the functions at the end, which filter
 * sample records by the typed text and answer after a short delay. What is picked goes into the
 * state of ComboBoxes and returns as the value.
 */
import { UserPlus } from 'lucide-react'
import { useState } from 'react'
import { ComboBox } from '~/kit/fields/combo-box'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { RowRange, TypedValue } from '~/kit/fields/suggestions'
import { Avatar } from '~/kit/media/avatar'
import { grow, row } from '~/kit/styles/arranging.css'
import { cutOff, soft } from '~/kit/styles/text.css'
import type { KitExample } from '../kit-example'
import { samplePeople, places, type Person, type Workplace } from '../sample-records'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Fields', title: 'Search and choose', Example: ComboBoxes }

function ComboBoxes() {
  // Besides a record, the value may be typed text or null; an empty list of places starts it at
  // null.
  const [place, setPlace] = useState<Workplace | TypedValue | null>(places[0] ?? null)
  const [host, setHost] = useState<Person | TypedValue | null>(null)
  const [room, setRoom] = useState<Workplace | TypedValue | null>(null)
  // Feeds the hint under the host field; the empty string keeps the general hint.
  const [invited, setInvited] = useState('')
  const [isOnline, setIsOnline] = useState(false)

  return (
    <div className={fields}>
      <State wide name="With headings, page by page">
        <ComboBox label="Building" value={place} onChange={setPlace} allowEmptyValue retrieveItemsAsync={findPlaces} />
      </State>
      <State wide name="Own rows, free text, an action below">
        <ComboBox
          label="Host"
          hint={invited ? `${invited} gets an invitation` : 'Whoever isn’t here yet can be invited'}
          placeholder="Name of a colleague"
          value={host}
          onChange={setHost}
          allowCustomValues
          allowEmptyValue
          retrieveItemsAsync={findPeople}
          renderStart={(person) => (
            <Avatar url={'url' in person ? person.url : undefined} text={person.label} size={24} isDecorative />
          )}
          renderItem={(person, typed) => (
            <span className={`${row} ${grow}`}>
              <Avatar url={person.url} text={person.label} size={28} isDecorative />
              <span className={`${grow} ${cutOff}`}>
                <MatchedText text={person.label} typed={typed} />
              </span>
              <span className={soft}>{person.team}</span>
            </span>
          )}
          footerItems={[
            {
              label: 'Invite someone new',
              icon: UserPlus,
              // Without typed text the hint speaks of “Someone”. The host stays as it was, since
              // this changes the hint alone.
              onClick: ({ keywords }) => setInvited(keywords || 'Someone'),
            },
          ]}
        />
      </State>
      <State wide name="The list fails once">
        <ComboBox
          label="Room"
          value={room}
          onChange={setRoom}
          retrieveItemsAsync={async (text, page) => {
            // The first call sets the flag and throws; the render that follows passes a new
            // function which sees true and searches. A second call to the old function would still
            // see false and fail as well.
            if (isOnline) return findPlaces(text, page)
            setIsOnline(true)
            throw new Error('offline')
          }}
        />
      </State>
      <State wide name="Nothing to find">
        <ComboBox
          label="Locker"
          emptyText="No lockers in this building"
          value={null}
          onChange={() => {}}
          retrieveItemsAsync={() => answer([])}
        />
      </State>
      <State wide name="Off">
        <ComboBox
          label="Building"
          disabled
          value={places[1] ?? null}
          onChange={setPlace}
          retrieveItemsAsync={findPlaces}
        />
      </State>
    </div>
  )
}

/**
 * Headings are rows of their own, put in before the list is cut into pages.
 */
async function findPlaces(text: string, { start, limit }: RowRange) {
  const hits = places.filter((place) => place.label.toLowerCase().includes(text.toLowerCase()))
  // A heading goes in wherever the town differs from that of the hit before, and so before the
  // first hit. Towns A, A, B give five rows: heading A, two places, heading B, one place. Places
  // of one town must therefore stand together in the records, or its heading comes twice.
  const rows = hits.flatMap((place, index) =>
    place.town === hits[index - 1]?.town
      ? [place]
      : [{ id: '', label: place.town, town: place.town, _isGroup: true }, place],
  )
  // Start and limit count headings too, so the size must as well: of those five rows, start 2 and
  // limit 2 give the second place and heading B.
  return answer({ items: rows.slice(start, start + limit), size: rows.length })
}

/**
 * Answers with all hits at once as a plain array, without pages or a size. Empty text matches
 * everybody.
 */
const findPeople = (text: string) =>
  answer(samplePeople.filter((person) => person.label.toLowerCase().includes(text.toLowerCase())))

/** As late as a server in the same town. */
const answer = <T,>(value: T) => new Promise<T>((resolve) => setTimeout(() => resolve(value), 250))
