/*
 * Shows the two fields that say where an event is. Both get the same event object out of one
 * written post, which the state initialiser creates once, so later renders don't start over with a
 * blank event.
 */
import { useState } from 'react'
import { createWrittenPost } from '~/data/posts/writing/written-post'
import { wideStack } from '~/kit/styles/arranging.css'
import { ConferenceField } from '~/parts/posts/writing/conference-field'
import { EventPlacesField } from '~/parts/posts/writing/event-places-field'
import type { KitExample } from '../kit-example'

export const example: KitExample = { group: 'Booking', title: 'Where an event is', Example: EventPlaces }

function EventPlaces() {
  const [{ event }] = useState(() => createWrittenPost('event', { id: '', name: '' }))
  return (
    <div className={wideStack}>
      <EventPlacesField event={event} />
      <ConferenceField event={event} />
    </div>
  )
}
