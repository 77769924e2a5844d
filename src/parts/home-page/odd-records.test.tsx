import { screen } from '@testing-library/react'
import type { ComponentType } from 'react'
import { beforeEach, test } from 'vitest'
import { appLink } from '~instance/app-links/app-link'
import { broadcast } from '~instance/broadcasts/broadcast'
import { channel } from '~instance/channels/channel'
import type { Organisation } from '~instance/core/data'
import { onDay } from '~instance/core/times'
import { place } from '~instance/places/place'
import { featured, post } from '~instance/posts/post'
import { booking } from '~instance/reservations/booking'
import type { WidgetType } from '~/data/theme/homepage'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { sessionService } from '~/platform/session/session-service'
import { drawWidget } from '~/testing/home-widget'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import type { HomeWidgetProps } from './widget-contract'
import { homeWidgets } from './widgets'

const first = channel({ name: 'Lunch', subscriberIds: [jonas.id] })
const welcome = channel({ name: 'Welcome', subscriberIds: [jonas.id] })
const event = (title: string, days: number) =>
  post({ title, postType: 'Event', postSettings: { startAt: onDay(days, '09:00'), endAt: onDay(days, '10:00') } })
const link = (name: string) => appLink({ name, promotedTo: [AppLinksEnums.PromotionType.HomeWidget] })
const birch = place({ name: 'Birch', locationId: '' })

/** Two of each: the first will say nothing. */
const records: Organisation = {
  broadcasts: [
    broadcast({ title: 'The lift rests today' }, { priority: 'Critical' }),
    broadcast({ title: 'Noodles until two' }),
  ],
  channels: [first, welcome],
  posts: [
    post({ title: 'Noodle week', feedIds: [first.id], ...featured(1) }),
    post({ title: 'We are moving to the mill', feedIds: [welcome.id], ...featured(1) }),
    event('Glaze talk', 1),
    event('Payroll questions, answered', 2),
  ],
  places: [birch],
  bookings: ['Call with the mill', 'Kitchen range review'].map((title) =>
    booking({ title, resourceIds: [birch.id], attendeeIds: [jonas.id] }),
  ),
  appLinks: [link('Lunch menu'), link('Payslips')],
}

beforeEach(async () => {
  await startInstance({ ...records, as: jonas })
  await sessionService.refreshUserSession()
})

/** The first record of a list comes with its id alone: all other fields are there, and null. */
function emptyFirstRecord(list: string): void {
  const { fetch } = globalThis
  globalThis.fetch = async (input, init) => {
    const answer = await fetch(input, init)
    if (!new Request(input, init).url.includes(list)) return answer
    const { items, ...page } = await answer.json()
    const [{ id, ...first }, ...others] = items
    const emptied = Object.fromEntries(Object.keys(first).map((field) => [field, null]))
    return Response.json({ ...page, items: [null, { ...emptied, id }, ...others] })
  }
}

test.each<[WidgetType, string, string]>([
  ['BroadcastNotifications', 'activebroadcasts', 'Noodles until two'],
  ['FeaturedPosts', 'activebroadcasts', 'Noodles until two'],
  ['FeaturedPosts', 'posts/me/promoted', 'Noodles until two'],
  ['UpcomingEvents', 'posts/events', 'Payroll questions, answered'],
  ['UpcomingReservations', 'users/me/events', 'Kitchen range review'],
  ['RecentFeeds', 'contentfeed/feeds', 'Welcome'],
  ['RecentPosts', 'posts/cursor', 'We are moving to the mill'],
  ['AppLinks', 'applinks/apps', 'Payslips'],
])('in the widget %s, a record of %s that says nothing leaves the others', async (type, list, other) => {
  emptyFirstRecord(list)
  const load = homeWidgets[type] as () => Promise<{ default: ComponentType<HomeWidgetProps> }>
  const { default: Widget } = await load()
  drawWidget(Widget, type, type === 'RecentPosts' ? { filter: {} } : {})
  await screen.findAllByText(other)
})
