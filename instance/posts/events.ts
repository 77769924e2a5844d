import type { AttendeeStatus, ServerPost } from '~/data/posts/post'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import type { Post } from './post'
import { acceptedAttendees, findPost, newestPosts, posts, showPerson, showPost, attendeeStatusOf } from './posts'

const eventsIn = (call: Call) => newestPosts(call).filter(({ postType }) => postType === 'Event')

/** The post behind the address, if it is an event. */
function findEvent(call: Call) {
  const post = findPost(call.params.id, call)
  if (post.postType !== 'Event') throw new Refusal(404)
  return post
}

export const postEventOperations: Operations = {
  'GET /posts/events': (call) => posts.page(call, chosenEvents(call)),
  'GET /posts/events/locations': (call) => ({
    result: pageOf(namesOf(eventsIn(call).flatMap(({ postSettings }) => postSettings?.locations ?? [])), call),
  }),
  'GET /posts/events/organizers': (call) => {
    const ids = new Set(eventsIn(call).flatMap(({ authorIds }) => authorIds))
    return {
      result: pageOf(
        [...ids].flatMap((id) => showPerson(id, call.data) ?? []),
        call,
      ),
    }
  },
  'GET /posts/events/:id': (call): ServerPost => showPost(findEvent(call), call),
  'GET /posts/events/:id/attendees': (call) => pageOf(acceptedAttendees(findEvent(call).id, call.data).items, call),
  'POST /posts/events/:id/attendees/me': (call) => {
    const { id: postId, postSettings } = findEvent(call)
    if (!postSettings?.isRsvpEnabled) throw new Refusal(403)
    const { data, me } = call
    const { attendeeStatus: status } = call.body<{ attendeeStatus: AttendeeStatus }>()
    const others = acceptedAttendees(postId, data).items.filter(({ userId }) => userId !== me.id)
    if (status === 'Accepted' && others.length >= (postSettings.capacity ?? Infinity)) {
      throw new Refusal(409, 'All places are taken.')
    }
    const earlier = data.attendances.all().find((one) => one.postId === postId && one.personId === me.id)
    if (earlier) data.attendances.change(earlier.id, { status })
    else data.attendances.add({ ...newRecord(), postId, personId: me.id, status })
    return { attendeeStatus: attendeeStatusOf(postId, me.id, data) }
  },
}

/** What is coming, or where somebody goes, the soonest first; what is over, the latest first. Otherwise all. */
function chosenEvents(call: Call): Post[] {
  const { data, me, query } = call
  const now = new Date().toISOString()
  const isAsked = (filter: string) => query[filter] === 'true'
  const events = eventsIn(call).toSorted((one, two) => startOf(one).localeCompare(startOf(two)))
  if (isAsked('ispast')) return events.filter((event) => endOf(event) < now).toReversed()
  const coming = events.filter((event) => endOf(event) >= now)
  if (isAsked('isattending')) return coming.filter(({ id }) => attendeeStatusOf(id, me.id, data) === 'Accepted')
  return isAsked('isupcoming') ? coming : eventsIn(call)
}

const startOf = ({ postSettings }: Post): string => postSettings?.startAt ?? ''

/** A whole day lasts until midnight. */
function endOf(event: Post): string {
  const { isAllDay, endAt = startOf(event) } = event.postSettings ?? {}
  return isAllDay ? `${endAt.slice(0, 10)}T23:59:59.999Z` : endAt
}

const namesOf = (places: { name?: string }[]) =>
  [...new Set(places.map(({ name = '' }) => name))].map((name) => ({ name }))
