import { expect, test } from 'vitest'
import { appLink } from '~instance/app-links/app-link'
import { channel } from '~instance/channels/channel'
import { content, library } from '~instance/library/content'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { post } from '~instance/posts/post'
import { booking } from '~instance/reservations/booking'
import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { feedClient } from '~/data/feeds/feed-client'
import { libraryService } from '~/data/library/library-service'
import { addSourcesOnce } from '~/data/playlists/add-sources'
import { reservationApiService } from '~/data/reservations/reservation-api-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { criteriaHelper, type Filters } from '~/platform/requests/criteria'
import { authenticationService } from '~/platform/session/authentication-service'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import { analyticsHelper, readTotal } from './analytics-helper'
import { analyticsService } from './analytics-service'

const { BroadcastEvent, ChannelEvent, ConnectEvent, ContentFeedEvent, LibraryEvent, ReservationEvent, UserEvent } =
  AnalyticsEnum

const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const loom = place({ name: 'Loom', locationId: millYard.id })
const house = library({ name: 'House' })
const tide = content({ name: 'Low tide', libraryId: house.id })
const welcome = channel({ name: 'Welcome' })
const lunch = appLink({ name: 'Lunch' })
const aboutTide = post({ title: 'Low tide at six', contentId: tide.id, feedIds: [welcome.id] })
const author = person({ firstName: 'Aylin', lastName: 'Demir', rights: [`libraries.library.${house.id}.rw`] })
const given = { locations, places: [birch, loom], libraries: [house], contents: [tide], channels: [welcome] }

async function count(eventName: string, filterBy: object = {}): Promise<number | null> {
  const filters = analyticsHelper.createFilters({ filterBy: { ...filterBy } }) ?? []
  const query = analyticsHelper.createCriteria({}, [eventName], undefined, [{ filters }])
  const anHour = 3_600_000
  const dateRanges = [{ startDate: new Date(Date.now() - anHour), endDate: new Date(Date.now() + anHour) }]
  const [result] = await analyticsService.getAnalyticsReport({ ...query, dateRanges })
  return readTotal(result)
}

const toFilters = (filters: Filters) => criteriaHelper.createCriteria({ filters }).filters

test('whatever people do counts once', async () => {
  await startInstance({ ...given, appLinks: [lunch], posts: [aboutTide], people: [maya], as: maya })
  const [startAt, endAt] = ['2099-05-04T09:00:00Z', '2099-05-04T10:00:00Z']
  await reservationApiService.createReservation({ resources: [{ id: birch.id }], startAt, endAt })
  await appLinksApiService.addAppLinkUsage(lunch.id)
  const { id } = await libraryService.createContent({ name: 'High tide', type: 'Image', libraryId: house.id })
  await addSourcesOnce({ channelId: welcome.id, sources: [{ type: 'Content', contentId: id, name: 'High tide' }] })
  await feedClient.addFeedView(welcome.id)
  const view = { eventName: ContentFeedEvent.PostView, postId: aboutTide.id }
  await analyticsService.createContentFeedEvent(view)

  expect(await count(ReservationEvent.ReservationCreate, { resourceId: birch.id })).toBe(1)
  expect(await count(ConnectEvent.AppLinkOpen, { appLinkId: lunch.id })).toBe(1)
  expect(await count(LibraryEvent.ContentCreate)).toBe(1)
  expect(await count(ChannelEvent.ContentAdd, { contentId: id, channelId: welcome.id })).toBe(1)
  expect(await count(ConnectEvent.ViewChannel, { channelId: welcome.id })).toBe(1)
  expect(await count(ConnectEvent.ViewContent, { contentId: tide.id })).toBe(1)
  const { items, size } = await analyticsService.getAnalyticsEvents({
    limit: 9,
    filters: toFilters({ eventnames: LibraryEvent.ContentCreate }),
  })
  expect([size, items[0]?.sourceName]).toEqual([2, maya.displayName])
  const atBirch = {
    eventnames: ReservationEvent.ReservationCreate,
    resourcetype: 'Room,Space',
    buildingid: harbourHouse.id,
  }
  const countListed = async (filters: Filters) =>
    (await analyticsService.getAnalyticsEvents({ maxResults: 0, filters: toFilters(filters) })).size
  expect(await countListed(atBirch)).toBe(1)
  expect(await countListed({ ...atBirch, buildingid: `!${harbourHouse.id}` })).toBe(0)
})

test('people count what is their business, and nothing else', async () => {
  const bookings = [birch, loom, loom].map(({ id }) =>
    booking({ resourceIds: [id], attendeeIds: [jonas.id], createdAt: new Date().toISOString() }),
  )
  const refused = expect.objectContaining({ error: expect.objectContaining({ status: 403 }) })
  const { signInAs } = await startInstance({ ...given, bookings, people: [maya, jonas, author], as: hannah })
  expect(await count(ReservationEvent.ReservationCreate)).toBe(2)
  await expect(count(UserEvent.Login)).rejects.toEqual(refused)

  await signInAs(author)
  expect(await count(ConnectEvent.ViewContent, { contentId: tide.id })).toBe(0)
  await expect(count(ConnectEvent.ViewContent)).rejects.toEqual(refused)

  await signInAs(jonas)
  await expect(count(ReservationEvent.ReservationCreate)).rejects.toEqual(refused)
  await expect(count(BroadcastEvent.BroadcastCreate)).rejects.toEqual(refused)

  const countLogins = async () => (await authenticationService.getActiveJWTs({ maxResults: 0 })).size
  expect(await countLogins()).toBe(1)
  await signInAs(maya)
  expect(await countLogins()).toBe(4)
})
