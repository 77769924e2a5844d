/*
 * Checks the directory of events through the real routes against a started test instance. One test
 * answers an invitation in the list, and the other narrows the list by its address and follows the
 * filters into the link of an event. Each starts its own instance and goes to an address before it
 * draws the screens, because the page takes its tab and filters from the router.
 */
import { cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { post } from '~instance/posts/post'
import { eventPostClient } from '~/data/posts/event-post-client'
import { findNeighbours } from '~/data/posts/post-lists'
import { ovQueryClient } from '~/parts/screens/query-client'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../posts/routes'
import './routes'

/**
 * Choir starts in one day and Firing in two, which sets their order in the list. Choir alone asks
 * for an answer.
 */
const [choir, firing] = ['Choir', 'Firing'].map((title, index) =>
  post({
    title,
    postType: 'Event',
    authorIds: [maya.id],
    postSettings: {
      startAt: fromNow({ days: index + 1 }),
      endAt: fromNow({ days: index + 2 }),
      isRsvpEnabled: title === 'Choir',
    },
  }),
)

// The dotted names make "browse" the parent of the other states, so it has to be registered too.
// The imports of the route files fill `definedRoutes`.
beforeAll(() => {
  registerRoutes([{ name: 'browse', url: '/browse' }, ...definedRoutes])
})
// Takes down the screens and empties the cache of queries, so that neither reaches the next test.
afterEach(() => {
  cleanup()
  ovQueryClient.clear()
})

test('people say in the list whether they come, where that is asked; an address without its event leads there', async () => {
  const posts = [choir, firing].flatMap((event) => event ?? [])
  const { data } = await startInstance({ as: jonas, people: [maya], posts })
  // The empty id stands for an address that has lost its event, and the directory is expected in
  // its place.
  await routerService.goTo({ state: 'browse.events.article', params: { pid: '' } })
  expect(router.globals.current.name).toBe('browse.eventdirectory')
  drawScreens()
  const [first, second] = await screen.findAllByRole('article')
  await userEvent.click(within(first!).getByRole('button', { name: 'Attend' }))
  await within(first!).findByRole('button', { name: 'Attending' })
  await within(first!).findByText('You')
  // Firing doesn't ask for answers, so its row has no button at all.
  expect(within(second!).queryByRole('button')).toBeNull()
  expect(data.attendances.all()).toMatchObject([{ postId: choir?.id, status: 'Accepted' }])
  expect(router.globals.current.name).toBe('browse.eventdirectory')
})

test('events of some days in one place stand again after a reload, and the next one is one of them', async () => {
  const event = (title: string, days: number, place: string) =>
    post({
      title,
      postType: 'Event',
      authorIds: [maya.id],
      postSettings: { startAt: fromNow({ days }), endAt: fromNow({ days, minutes: 60 }), locations: [{ name: place }] },
    })
  // The comma is on purpose: the address separates values by commas, so the filter works because
  // it holds the id of the place and not its name.
  const yard = 'Porto, kiln yard'
  const posts = [
    event('Glazing', 1, yard),
    event('Choir', 2, 'Roof'),
    event('Firing', 3, yard),
    event('Fair', 9, yard),
  ].flatMap((one) => one ?? [])
  await startInstance({ as: jonas, people: [maya], posts })
  const { items: places } = await eventPostClient.getEventLocations()
  const locations = places.find(({ name }) => name === yard)?.id
  // The first ten characters are the day without the time. Choir drops out by its place and Fair,
  // nine days ahead, by this end, which leaves Glazing and Firing. “May” is no day and must not
  // narrow anything.
  const enddate = fromNow({ days: 5 }).slice(0, 10)
  // Somebody has typed the first day into the address.
  await routerService.navigate('browse.eventdirectory', { startdate: 'May', enddate, locations })
  drawScreens()
  await waitFor(() =>
    expect(screen.getAllByRole('article').map((one) => within(one).getByRole('heading').textContent)).toEqual([
      'Glazing',
      'Firing',
    ]),
  )
  // Its name isn't in the address.
  await screen.findByRole('button', { name: `Remove ${yard}` })

  // The event's link has to carry the filters along. Its address is in the hash, so the parameters
  // are read from what follows the question mark there.
  const link = screen.getByRole<HTMLAnchorElement>('link', { name: /Glazing/ })
  const { params } = router.globals
  const found = Object.fromEntries(new URLSearchParams(link.hash.split('?')[1]))
  expect(found).toMatchObject({ locations: params.locations, enddate: params.enddate })
  // Asks for the neighbours with nothing but what the link holds. Choir lies between the two in
  // time, so Firing comes next only if the place still counts.
  const { next } = await findNeighbours(posts[0]?.id ?? '', 0, { cgid: 'event', filter: found.filter, events: found })
  expect(next?.title).toBe('Firing')
})
