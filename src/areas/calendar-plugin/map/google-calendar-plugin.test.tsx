import { fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeAll, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { type Checkpoint, checkpoint } from '~instance/reservations/checkpoint'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/parts/checkpoints/dialogs'
import '../routes'

const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const review = booking({
  title: 'Range review',
  resourceIds: [birch.id],
  attendeeIds: [jonas.id],
  startAt: fromNow({ days: 1 }),
  endAt: fromNow({ days: 1, minutes: 60 }),
})

beforeAll(() => registerRoutes(definedRoutes))
afterEach(async () => {
  await closeDialogs()
  document.body.replaceChildren()
})

type LinkParameters = Parameters<typeof routerService.navigate<'plugins.googlecalendar'>>[1]

async function open(parameters: LinkParameters, checkpoints: Checkpoint[] = []): Promise<void> {
  await startInstance({
    people: [jonas, maya],
    locations,
    places: [birch],
    bookings: [review],
    checkpoints,
    as: jonas,
  })
  drawScreens()
  await routerService.navigate('plugins.googlecalendar', parameters)
}

test.each([
  ['a place that no plan shows', { resourceid: birch.id }, 'No plan shows Birch'],
  ['a building without plans', { locationid: harbourHouse.id }, 'This building has no plan yet'],
  ['a meeting that asks nothing', { checkpointeventid: review.id }, 'There’s nothing left for you to do before it.'],
  ['a place that is gone', { resourceid: 'gone' }, 'This link leads nowhere anymore'],
  ['a building that is gone', { locationid: 'gone' }, 'This link leads nowhere anymore'],
  ['a meeting that is gone', { checkpointeventid: 'gone' }, 'This link leads nowhere anymore'],
  ['nothing', {}, 'This link names no place'],
])('a link to %s says so', async (_, parameters, text) => {
  await open(parameters)
  await screen.findByText(text)
})

test('what a place asks for opens at once, and again when people want', async () => {
  const rule = {
    id: 'shoes',
    name: 'Closed shoes',
    category: 'Checkpoint',
    type: 'Notice',
    value: { html: '<p>Hot!</p>' },
  }
  const { reservationId } = review
  await open({ checkpointeventid: review.id }, [
    checkpoint({ reservationId, resourceId: birch.id, rule, personId: jonas.id }),
  ])
  await screen.findByRole('heading', { name: 'Closed shoes' })
  await closeDialogs()
  fireEvent.click(await screen.findByRole('button', { name: 'Confirm' }))
  fireEvent.click(await screen.findByRole('button', { name: 'Got it' }))
  await screen.findByText('There’s nothing left for you to do before it.')
})
