/*
 * Loads up to 30 event posts and shows two of them in full, each as a placed screen.
 */
import { eventPostClient } from '~/data/posts/event-post-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EventDetail } from '~/parts/posts/event/event-detail'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { KitExample } from '../kit-example'

export const example: KitExample = { group: 'People and media', title: 'Event in full', Example: Events }

const readEvents = () => eventPostClient.getEventPosts({ limit: 30 })

/** One that awaits its room, and the newest. */
function Events() {
  const events = useLoaded(readEvents).result?.items ?? []
  // Either place can be undefined, while loading or when no event has a reservation; the map below
  // then renders nothing for it.
  const shown = [events.find(({ postSettings }) => postSettings?.reservation), events[0]]
  return shown.map((post) => post && <PlacedScreen key={post.id} Screen={EventDetail} properties={{ post }} />)
}
