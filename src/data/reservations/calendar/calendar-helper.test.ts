import { parseDateTime } from '@internationalized/date'
import { describe, expect, it } from 'vitest'
import { booking } from '~instance/reservations/booking'
import { concierge } from '~instance/concierges/concierge'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'
import { newRecord } from '~instance/core/table'
import { place } from '~instance/places/place'
import { checkpoint } from '~instance/reservations/checkpoint'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, millYard, ownAccount, top } from '~/testing/people'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { conciergeClient } from '../people/concierge-client'
import type { ReservationRule } from '../rules/reservation-rule'
import { reservationSettings } from '../settings/reservation-settings'
import { conciergeReportsServiceHelper } from './calendar-downloads'
import { applyFilters, copyCalendarFilters, createCalendarFilters } from './calendar-filters'
import { eaReservationCalendarHelper } from './calendar-helper'
import { asCalendarEvent } from './calendar-layout'
import { conciergeUIService } from './concierge-ui-service'

const { Concierge, Manager } = ReservationEnums.CalendarSource

describe('conciergeUIService', () => {
  it('adds up what somebody may do in a location and above it', async () => {
    const campus = location({ name: 'Porto', type: 'Campus', parentId: top.id })
    const warehouse = location({ name: 'Warehouse', parentId: campus.id })
    await startInstance({
      locations: [...locations, campus, warehouse],
      concierges: [
        concierge({ personId: jonas.id, locationId: campus.id, permissions: ['Create'] }),
        concierge({ personId: jonas.id, locationId: warehouse.id, permissions: ['Edit'] }),
        concierge({ personId: jonas.id, locationId: harbourHouse.id, permissions: ['Cancel'] }),
      ],
      as: jonas,
    })
    await conciergeUIService.init()
    const [inWarehouse, inHouse, inMill] = [warehouse, harbourHouse, millYard].map(({ id }) =>
      conciergeUIService.getLocationPermission(id),
    )
    expect(inWarehouse).toEqual({ canCreate: true, canEdit: true, canCancel: false })
    expect(inHouse).toEqual({ canCreate: false, canEdit: false, canCancel: true })
    expect(inMill).toEqual({ canCreate: false, canEdit: false, canCancel: false })
  })
})

describe('a manager', () => {
  it('reads a large team’s bookings in parts, each once, and changes only what the team has organized', async () => {
    const team = Array.from({ length: 60 }, (_, index) =>
      person({ firstName: `Potter ${index}`, lastName: 'Reed', managerId: jonas.id }),
    )
    const [first, last] = [team[0], team.at(-1)].map((one) => one?.id ?? '') as [string, string]
    const managerViewConfiguration = { isEnabled: true, allowManagerEditSubordinatesEvent: true }
    const together = booking({ resourceIds: [], attendeeIds: [first, last], title: 'Together' })
    const invited = booking({ resourceIds: [], attendeeIds: ['somebody else', last], title: 'Invited' })
    await startInstance({
      people: team,
      bookings: [together, invited],
      accounts: [{ ...ownAccount, reservations: { managerViewConfiguration } }],
      as: jonas,
    })
    await reservationSettings.refreshReservationConfiguration()
    const resources = team.map(({ id, displayName }) => ({ id, name: displayName }))
    const filters = createCalendarFilters(Manager, { viewType: 'week', resources })

    const { items, size } = await eaReservationCalendarHelper.getAllManagerEvents(filters)
    expect(items.map(({ title }) => title).toSorted()).toEqual(['Invited', 'Together'])
    expect(size).toBe(2)
    const page = await eaReservationCalendarHelper.getManagerEvents(filters, { start: 1, limit: 1, sortBy: 'startat' })
    expect(page).toMatchObject({ items: [{}], size: 2 })

    const ids = team.map(({ id }) => id)
    const editable = items.filter((event) => asCalendarEvent(event, Manager, ids).calendarPermission.canEdit)
    expect(editable.map(({ title }) => title)).toEqual(['Together'])
  })
})

it('leaves a calendar as it is until changed filters are applied', () => {
  const filters = createCalendarFilters(Concierge, { date: parseDateTime('2021-10-14T08:00'), viewType: 'list' })
  expect(filters.endDate.toString()).toBe('2022-01-31T23:59:59.999')
  const copy = copyCalendarFilters(filters)
  copy.resources.push({ id: 'kiln', name: 'Kiln' })
  copy.viewType = 'day'
  expect(filters).toMatchObject({ resources: [], viewType: 'list' })
  applyFilters(filters, copy)
  expect(filters.resources).toEqual([{ id: 'kiln', name: 'Kiln' }])
  expect(filters.endDate.toString()).toBe('2021-10-14T23:59:59.999')
})

it('lists what has been ordered from a menu, for all places that have it', async () => {
  const [alder, birch] = [
    place({ name: 'Alder', locationId: harbourHouse.id }),
    place({ name: 'Birch', locationId: harbourHouse.id }),
  ] as const
  const lunch = (id: string): ReservationRule => ({ id, category: 'Checkpoint', type: 'Service' })
  const meals = [alder, birch].map(({ id }, index) => {
    const meeting = booking({ title: `Meeting ${index}`, resourceIds: [id], attendeeIds: [jonas.id] })
    const order = { ...newRecord(), orderedBy: jonas.id, status: 'Received' }
    const items = [{ id: 'soup', name: 'Soup', amount: index + 1, instructions: 'Hot' }]
    const { reservationId } = meeting
    const asked = checkpoint({ reservationId, resourceId: id, rule: lunch(`lunch ${index}`), orderId: order.id })
    return { meeting, order: { ...order, items }, asked }
  })
  await startInstance({
    locations,
    places: [alder, birch],
    bookings: meals.map(({ meeting }) => meeting),
    checkpoints: meals.map(({ asked }) => asked),
    serviceOrders: meals.map(({ order }) => order),
    concierges: [concierge({ personId: jonas.id, locationId: harbourHouse.id })],
    as: jonas,
  })
  const filters = createCalendarFilters(Concierge, { viewType: 'week', resources: [alder, birch] })
  const { getConciergeReportsServiceCriteria } = conciergeReportsServiceHelper
  const itemsOf = async (menu: { id: string; extraCheckpointIds?: string[] }) =>
    (await conciergeClient.getReservationConciergeReportsService(getConciergeReportsServiceCriteria(menu, filters)))
      .items
  const first = { title: 'Meeting 0', resource: 'Alder', organizer: 'Jonas Lindqvist', item: 'Soup', quantity: 1 }
  expect(await itemsOf({ id: 'lunch 0' })).toEqual([expect.objectContaining({ ...first, note: 'Hot' })])
  expect(await itemsOf({ id: 'lunch 0', extraCheckpointIds: ['lunch 1'] })).toHaveLength(2)
})
