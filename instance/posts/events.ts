import { toCalendarDate } from '@internationalized/date'
import type { AttendeeStatus, ServerPost } from '~/data/posts/post'
import { clockAt, zoneNamed } from '../core/clocks'
import { idOf } from '../core/ids'
import { listOf, pageOf, type Query } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import type { Post } from './post'
import {
  acceptedAttendees,
  findPost,
  isNewsFor,
  newestPosts,
  posts,
  showPerson,
  showPost,
  attendeeStatusOf,
} from './posts'

const eventsIn = (call: Call) => newestPosts(call).filter(({ postType }) => postType === 'Event')

/** Those that somebody may come to. */
const invitationsOf = (call: Call) => eventsIn(call).filter((event) => isNewsFor(event, call))

/** The post behind the address, if it is an event. */
function findEvent(call: Call) {
  const post = findPost(call.params.id, call)
  if (post.postType !== 'Event') throw new Refusal(404)
  return post
}

export const postEventOperations: Operations = {
  'GET /posts/events': (call) => posts.page(call, chosenEvents(call)),
  'GET /posts/events/locations': (call) => ({
    result: pageOf(placesOf(invitationsOf(call)), call),
  }),
  'GET /posts/events/organizers': (call) => {
    const ids = new Set(invitationsOf(call).flatMap(({ authorIds }) => authorIds))
    return {
      result: pageOf(
        [...ids].flatMap((id) => showPerson(id, call.data) ?? []),
        call,
        { search: ['displayName'] },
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
  const wanted = eventsIn(call).filter((event) => isWanted(event, query))
  const events = wanted.toSorted((one, two) => startOf(one).localeCompare(startOf(two)))
  if (isAsked('ispast')) return events.filter((event) => endOf(event) < now).toReversed()
  const coming = events.filter((event) => endOf(event) >= now)
  if (isAsked('isattending')) return coming.filter(({ id }) => attendeeStatusOf(id, me.id, data) === 'Accepted')
  return isAsked('isupcoming') ? coming : wanted
}

const startOf = ({ postSettings }: Post): string => postSettings?.startAt ?? ''

/** A whole day lasts until midnight. */
function endOf(event: Post): string {
  const { isAllDay, endAt = startOf(event) } = event.postSettings ?? {}
  return isAllDay ? `${endAt.slice(0, 10)}T23:59:59.999Z` : endAt
}

/** Whether it takes place at one of the places, and on one of the days as they are where somebody asks. */
function isWanted(event: Post, { startdate, enddate, locations, timezone }: Query): boolean {
  const places = listOf(locations)
  if (places.length > 0 && !placesOf([event]).some(({ id }) => places.includes(id))) return false
  const dayOf = (moment: string) =>
    event.postSettings?.isAllDay || !moment
      ? moment.slice(0, 10)
      : toCalendarDate(clockAt(Date.parse(moment), zoneNamed(timezone))).toString()
  const start = startOf(event)
  return (!startdate || dayOf(event.postSettings?.endAt ?? start) >= startdate) && (!enddate || dayOf(start) <= enddate)
}

/** Each once. What people have typed has an id of its own too. */
const placesOf = (events: Post[]) => {
  const places = events.flatMap(({ postSettings }) => postSettings?.locations ?? [])
  const named = places.map(({ name = '', locationId }) => ({ id: locationId ?? idOf(`event at ${name}`), name }))
  return [...new Map(named.map((place) => [place.id, place])).values()]
}
