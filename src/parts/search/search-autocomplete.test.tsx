import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import type { Organisation } from '~instance/core/data'
import { place } from '~instance/places/place'
import { post } from '~instance/posts/post'
import { booking } from '~instance/reservations/booking'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { BrowseSearchAutocomplete, type SearchOptions } from './search-autocomplete'

const component = async () => ({ default: () => null })
registerRoutes([
  { name: 'browse', url: '/browse', component },
  { name: 'browse.search', url: '/search?keyword&tag&types', component },
  { name: 'browse.places', url: '/places', component },
  { name: 'browse.places.search', url: '/search?keywords&type', component },
  { name: 'browse.channel', url: '/channel/{chid}?cgid', component, hasQuietQuery: true },
])

const everybody = { targetId: ownAccount.id, targetType: RAZEnums.ResourceType.Account, name: 'Pellandry' }
const osier = place({ name: 'Osier', locationId: '' })
const records = {
  places: [place({ name: 'Birch', locationId: '' }), osier],
  bookings: [booking({ title: 'Kitchen range review', resourceIds: [osier.id], attendeeIds: [jonas.id] })],
  posts: [post({ title: 'Does the mill have mice?', postType: 'Question' })],
  channels: [channel({ name: 'Lunch', publishTo: [everybody] })],
} satisfies Organisation

beforeEach(async () => {
  await startInstance({ ...records, as: jonas })
  await act(() => routerService.navigate('browse.search', { keyword: null }))
})

function renderField(options?: SearchOptions) {
  drawWithTexts(<BrowseSearchAutocomplete options={options} />)
  return { user: userEvent.setup(), field: screen.getByRole<HTMLInputElement>('combobox') }
}

const isOffered = (name: RegExp | string) => screen.findByRole('option', { name })

test('finds rooms and own bookings as soon as it is known that people may book', async () => {
  const { user, field } = renderField({ searchTypes: 'content , reservation' })
  await user.type(field, 'birch')
  await screen.findByText(/Nothing found/)
  await browseReservationUIService.refreshReservationConfiguration()
  await user.clear(field)
  await user.type(field, 'birch')
  await isOffered(/Birch/)
  await user.clear(field)
  await user.type(field, 'kitchen range')
  await isOffered(/Kitchen range review/)
})

test.each([
  ['content, channel', 'mice', /Does the mill have mice/, true],
  ['channel', 'lunch', /Lunch/, false],
])('in %s, %s finds its hit; all news is offered where there is some', async (searchTypes, word, hit, hasNews) => {
  const { user, field } = renderField({ searchTypes })
  await user.type(field, word)
  await isOffered(hit)
  expect(screen.queryByRole('option', { name: 'Show all news' }) !== null).toBe(hasNews)
})

test('shows nothing of an earlier text, and says when nothing could be searched', async () => {
  const { fetch } = globalThis
  const { user, field } = renderField({ searchTypes: 'channel, channelgroup' })
  await user.type(field, 'lunc')
  await isOffered(/Lunch/)
  await user.type(field, 'x')
  expect(screen.queryByRole('option', { name: /Lunch/ })).toBeNull()

  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await user.type(field, '{Backspace}h')
  await screen.findByText('The list didn’t load')
  globalThis.fetch = fetch
  await user.click(await isOffered('Try again'))
  await user.click(await isOffered(/Lunch/))
  await waitFor(() => expect(router.globals.current.name).toBe('browse.channel'))
  expect(field.value).toBe('')

  await user.type(field, 'h')
  await act(() => routerService.changeParameters({ cgid: 'channels' }))
  expect(field.value).toBe('h')
})

test('Enter leads to one page, the last kind’s, and is remembered', async () => {
  const { user, field } = renderField({ searchTypes: 'content, reservation' })
  const steps = vi.fn()
  const stop = router.transitionService.onSuccess({}, steps)
  await user.type(field, ' desk {Enter}')
  await waitFor(() => expect(router.globals.current.name).toBe('browse.places.search'))
  expect(routerService.stateParams.keywords).toBe('desk')
  expect(steps).toHaveBeenCalledOnce()
  stop()
  expect(field.value).toBe('desk')

  await user.clear(field)
  await user.click(await isOffered('desk'))
  await user.clear(field)
  await user.click(await isOffered('Clear recent searches'))
  await user.click(field)
  await screen.findByText('A word or two will do.')
})
