/*
 * Shows tag inputs and chips in six states. The tag inputs are controlled: the tags live in this
 * component's state, and the setters are passed directly as onChange, so the input delivers the
 * whole new list. Two of them add an async step, one to search for people and one to check what
 * was typed. The chips keep their selection and their presence in state here as well.
 */
import { useState } from 'react'
import { Chip } from '~/kit/fields/chip'
import { TagInput } from '~/kit/fields/tag-input'
import type { Tag } from '~/kit/fields/tags'
import { wrappingRow } from '~/kit/styles/arranging.css'
import type { KitExample } from '../kit-example'
import { type Person, samplePeople } from '../sample-records'
import { pictureOf } from '../sample-pictures'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Fields', title: 'Tags and chips', Example: Tags }

function Tags() {
  // The first tag is read-only and its tooltip tells why. It counts towards the limit shown by the
  // helper, which starts at 2 of 5.
  const [tags, setTags] = useState<Tag[]>([
    { value: 'Lobby', readOnly: true, tooltip: 'It comes from the display’s location.' },
    { value: 'Lunch' },
  ])
  // Tags here are whole person records, not just values. The search compares lower-cased labels
  // and accepts a match anywhere in them, so text typed in capitals still finds people. A tag may
  // lack a url, so chipProps tests for the property before reading it.
  const [guests, setGuests] = useState<Tag<Person>[]>(samplePeople.slice(0, 2))
  // The second entry is marked invalid by hand, in line with what checkTag would answer for it, so
  // the error state is visible from the start.
  const [emails, setEmails] = useState<Tag[]>([{ value: 'elif@pellandry.example' }, { value: 'jonas', invalid: true }])
  // Holds a single day, so pressing another chip moves the selection; pressing the selected one
  // again changes nothing.
  const [filter, setFilter] = useState('today')
  // Deleting the chip sets this to false, and nothing sets it back, so the chip returns when the
  // component is mounted anew.
  const [hasMaya, setHasMaya] = useState(true)

  return (
    <div className={fields}>
      <State wide name="Free tags; one stays, five fit">
        <TagInput
          label="Tags"
          hint="Paste a list, or press Enter after each"
          maxTags={5}
          helper={`${tags.length} of 5`}
          tags={tags}
          onChange={setTags}
        />
      </State>
      <State wide name="Only people whom the search knows">
        <TagInput
          label="Guests"
          placeholder="Add a colleague"
          tags={guests}
          onChange={setGuests}
          retrieveItemsAsync={async (text) =>
            samplePeople.filter(({ label }) => label.toLowerCase().includes(text.toLowerCase()))
          }
          chipProps={(tag) => ({ avatarProps: { text: tag.label, url: 'url' in tag ? tag.url : undefined } })}
        />
      </State>
      <State wide name="Checked one by one">
        <TagInput
          label="Email"
          placeholder="Add an address"
          invalidText="An address lacks its @ or its ending"
          tags={emails}
          onChange={setEmails}
          checkTag={async ({ value = '' }) => {
            // The delay of 700 ms makes the state between typing and verdict visible.
            await new Promise((resolve) => setTimeout(resolve, 700))
            // Needs characters without spaces, an @, more such characters, then a dot followed by
            // letters, digits or underscores up to the end. 'jonas' fails for lack of an @, and so
            // does text whose part after the @ has no dot.
            return /^\S+@\S+\.\w+$/.test(value)
          }}
        />
      </State>
      <State wide name="Off">
        <TagInput label="Displays" disabled tags={[{ value: 'Canteen' }]} onChange={() => {}} />
      </State>
      <State wide name="Chips to press">
        <div className={wrappingRow}>
          {['today', 'tomorrow', 'later'].map((day) => (
            <Chip key={day} size="large" isSelected={filter === day} onClick={() => setFilter(day)}>
              {day}
            </Chip>
          ))}
          <Chip href="#!/samplelayouts/kit">A link</Chip>
        </div>
      </State>
      <State wide name="Chips to read">
        <div className={wrappingRow}>
          {hasMaya && (
            <Chip
              avatarProps={{ text: 'Maya Okafor', url: pictureOf('Maya Okafor') }}
              onDelete={() => setHasMaya(false)}
              deleteButtonA11yLabel="Remove Maya Okafor"
            >
              Maya Okafor
            </Chip>
          )}
          <Chip iconProps={{ path: 'icon-room' }}>Room 3.02</Chip>
          <Chip isSelected>Chosen</Chip>
          <Chip isDisabled>Off</Chip>
        </div>
      </State>
    </div>
  )
}
