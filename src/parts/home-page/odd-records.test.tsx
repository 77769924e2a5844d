import { screen } from '@testing-library/react'
import type { ComponentType } from 'react'
import { beforeEach, test } from 'vitest'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas } from '~instance/people/pellandry'
import type { WidgetType } from '~/data/theme/homepage'
import { sessionService } from '~/platform/session/session-service'
import { drawWidget } from '~/testing/home-widget'
import { startInstance } from '~/testing/instance'
import type { HomeWidgetProps } from './widget-contract'
import { homeWidgets } from './widgets'

beforeEach(async () => {
  await startInstance({ ...organisation, as: jonas })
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
