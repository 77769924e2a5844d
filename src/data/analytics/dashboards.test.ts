import { parseDate } from '@internationalized/date'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { device } from '~instance/devices/device'
import { content } from '~instance/library/content'
import { person } from '~instance/people/person'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { libraryService } from '~/data/library/library-service'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { findGroupings, getDateRange, type Grouping } from '~/platform/time/periods'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import type { AnalyticsWidget } from './analytics-widget'
import { dashboards } from './dashboards'
import { broadcastAnalyticsHelper } from './widgets/broadcast-analytics-helper'
import { channelAnalyticsHelper } from './widgets/channel-analytics-helper'

const now = new Date('2024-05-15T09:00:00')
beforeEach(() => void vi.useFakeTimers({ now, toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

const { BroadcastEvent, ChannelEvent, ConnectEvent, ReservationEvent, UserEvent, VisitorEvent } = AnalyticsEnum

/** Twice on each of the last days, before nine. */
const times = Array.from({ length: 220 }, (_, index) =>
  new Date(2024, 4, 15 - Math.floor(index / 2), 7 + (index % 2), 30).toISOString(),
)
const pick = <Value>(values: Value[], index: number) => values[index % values.length]

const contentTypes = Object.values(RAZEnums.ContentType)
const contents = times.map((createdAt, index) =>
  content({ name: `Content ${index}`, libraryId: 'house', type: pick(contentTypes, index), createdAt }),
)
const people = times.map((createdAt, index) => person({ firstName: 'Guest', lastName: `${index}`, createdAt }))
const devices = times.map((createdAt, index) =>
  device({ name: `Display ${index}`, networkId: harbourHouse.id, type: `model ${index % 9}`, createdAt }),
)

/** Everything that leaves no record here, with all that any figure asks for. */
const analyticsEvents = [BroadcastEvent, ChannelEvent, ConnectEvent, ReservationEvent, UserEvent, VisitorEvent]
  .flatMap((events) => Object.values(events))
  .flatMap((name) =>
    times.map((createdAt, index) => ({
      ...newRecord(),
      name,
      createdAt,
      personId: pick([maya.id, jonas.id], index) ?? '',
      details: {
        contentType: pick(contentTypes, index),
        priority: pick(['Critical', 'Standard', 'Unheard of'], index),
        triggerType: pick(['Schedule', 'Manual', 'API', 'Siren'], index),
        resourceType: pick(['Room', 'Space', 'Building'], index),
        visitorType: `type ${index % 13}`,
        visitorPurpose: pick(['meeting', 'other', undefined, 'delivery'], index),
      },
    })),
  )

/** Titles of figures and cards that count the same; "+" where only both together do. */
const same: Record<keyof typeof dashboards, string[][]> = {
  content: [['Content Added', 'Content Added by Period', 'Content Added by Type']],
  channels: [['Channel Allocations', 'Channel Allocations by Period', 'Channel Allocations by Content Type']],
  apps: [
    ['Total Views', 'Content Views by Period'],
    ['Total App Posts', 'Number of Content Posted to Apps', 'Content Posted to Apps by Content Type'],
  ],
  devices: [['Devices Registered', 'Device Count by Period', 'Devices by Type']],
  users: [
    ['Logins', 'User Logins'],
    ['Users Registered', 'Total Users'],
  ],
  broadcasts: [['Total Broadcasts', 'Broadcasts by Priority', 'Broadcasts by Source']],
  reservations: [
    ['Total Reservations', 'Reservations by Resource Type', 'Workspace Reservations + Building Pass Reservations'],
  ],
  visitors: [
    ['Visitor Invitations Sent', 'Visitors By Type', 'Visitors By Purpose'],
    ['Total Visitor Checkins', 'Visitor Checkins By Period'],
  ],
}

const getDays = (first: string, last: string, grouping: Grouping = 'auto') => ({
  firstDay: parseDate(first),
  lastDay: parseDate(last),
  grouping,
})
const lastWeek = getDateRange(getDays('2024-05-09', '2024-05-15'))

const ready = async <Widget extends AnalyticsWidget>(widget: Widget): Promise<Widget> => {
  await vi.waitFor(() => expect(widget.data ?? widget.hasFailed).toBeTruthy())
  return widget
}
const sum = (values: (number | null)[] = []) => values.reduce<number>((total, value) => total + (value ?? 0), 0)

/** What a card adds up to. A ring has to say the same in its middle. */
function addUp({ title, type, data }: AnalyticsWidget): number {
  if (type === 'trend') return data?.current ?? -1
  if (!data || !('datasets' in data)) throw new Error(`${title} has no figures.`)
  const total = sum(data.datasets[0]?.data)
  if (type === 'donut-chart' && data.centerLabel !== String(total)) {
    throw new Error(`${title} adds up to ${total}, and says ${data.centerLabel}.`)
  }
  return total
}

test.each([
  ['2024-05-15', '2024-05-15'],
  ['2024-04-16', '2024-05-15'],
  ['2024-03-20', '2024-04-10'],
])('from %s to %s every dashboard agrees with itself, however it is grouped', async (first, last) => {
  const gone = contents.slice(0, 40).filter((_, index) => index % 4 === 0)
  const { data } = await startInstance({ locations, contents, people, devices, analyticsEvents, as: maya })
  gone.forEach(({ id }) => data.contents.remove(id))

  const [{ startDate, endDate }] = getDateRange(getDays(first, last)).fullRange
  const isCounted = ({ createdAt = '' }: { createdAt?: string }) =>
    createdAt >= startDate.toISOString() && createdAt < endDate.toISOString()
  const expected = contents.filter(isCounted).length
  const { items } = await libraryService.getContents({ limit: -1 })
  expect(items.filter(isCounted).length + gone.filter(isCounted).length).toBe(expected)

  for (const grouping of findGroupings(getDays(first, last))) {
    const range = getDateRange(getDays(first, last, grouping))
    for (const [name, groups] of Object.entries(same) as [keyof typeof dashboards, string[][]][]) {
      const { summaries, widgets } = dashboards[name](range)
      // oxlint-disable-next-line no-await-in-loop
      const cards = await Promise.all([...summaries, ...widgets].map(ready))
      expect(cards.filter(({ hasFailed }) => hasFailed)).toEqual([])
      const find = (title: string) =>
        cards.find((card) => title === (card.type === 'trend' ? card.data?.label : card.title))
      for (const title of groups.flat()) {
        const counted = title.split(' + ').map((one) => {
          const card = find(one)
          if (!card) throw new Error(`“${one}” isn’t there.`)
          return addUp(card)
        })
        expect([grouping, title, sum(counted)]).toEqual([grouping, title, expected])
      }
    }
  }
})

test('bookings can be looked at for one place, whose floor stays the only one', async () => {
  const second = floor({ name: 'Floor 2', locationId: harbourHouse.id })
  const third = floor({ name: 'Floor 3', locationId: harbourHouse.id })
  const [birch, elm] = [second, third].map(({ id: floorId, name }) =>
    place({ name: `Room on ${name}`, locationId: harbourHouse.id, floorId }),
  )
  const shed = place({ name: 'Shed', locationId: harbourHouse.id })
  const createdAt = new Date(2024, 4, 14, 12).toISOString()
  const bookings = [birch, birch, elm, shed, harbourHouse].map((one) =>
    booking({ resourceIds: [one?.id ?? ''], attendeeIds: [jonas.id], createdAt }),
  )
  await startInstance({
    locations,
    floors: [second, third],
    places: [birch, elm, shed].flatMap((one) => one ?? []),
    bookings,
    as: maya,
  })

  const read = async (placeId?: string) => {
    const chosen = placeId ? ((await resourceClient.getResource(placeId)) ?? undefined) : undefined
    const { summaries, widgets } = dashboards.reservations(lastWeek, chosen)
    const [total] = await Promise.all([...summaries, ...widgets].map(ready))
    const floors = widgets.find(({ title }) => title === 'Most Reserved Floors')?.data
    return {
      total: total?.type === 'trend' && total.data?.current,
      floors: Array.isArray(floors) && floors.map(({ label, value }) => `${label} ${value}`),
      about: widgets.filter(({ title }) => title?.includes('Building')).map(({ title }) => title),
    }
  }
  expect(await read()).toEqual({
    total: 5,
    floors: ['Floor 2 2', 'Floor 3 1'],
    about: ['Building Pass Reservations', 'Most Reserved Buildings'],
  })
  expect(await read(harbourHouse.id)).toMatchObject({ total: 5, about: ['Building Pass Reservations'] })
  expect(await read(third.id)).toEqual({ total: 1, floors: ['Floor 3 1'], about: [] })
  expect(await read(birch?.id)).toEqual({ total: 2, floors: ['Floor 2 2'], about: [] })
})

test('approvals say how soon people answer, over all answers', async () => {
  const answer = (approvalStatus: string, responseTime?: number) => ({
    ...newRecord(),
    name: ChannelEvent.ContentApproval,
    personId: maya.id,
    details: { approvalStatus, responseTime },
  })
  const answers = [answer('Approved', 10), answer('Approved', 10), answer('Approved', 10), answer('Declined', 30)]
  const { data } = await startInstance({ analyticsEvents: answers, as: maya })
  const read = async () => {
    const facts = (await ready(channelAnalyticsHelper.getApprovalWidget(lastWeek.fullRange))).data
    return [facts?.mainFact, ...(facts?.secondaryFacts ?? [])].map((fact) => `${fact?.label} ${fact?.value}`)
  }
  expect(await read()).toEqual(['Approvals 4', 'Approved 3', 'Denied 1', 'Avg. Response Time 15s'])
  answers.slice(1).forEach(({ id }) => data.analyticsEvents.remove(id))
  data.analyticsEvents.change(answers[0]?.id ?? '', { details: { approvalStatus: 'Withdrawn' } })
  expect(await read()).toEqual(['Approval 1', 'Approved 0', 'Denied 0', 'Avg. Response Time N/A'])
})

test('without one of its three answers, a ring of targets isn’t drawn', async () => {
  const event = { name: BroadcastEvent.BroadcastCreate, personId: maya.id }
  const sent = { ...newRecord(), ...event, details: { deviceTarget: true, userTarget: true } }
  const { network } = await startInstance({ analyticsEvents: [sent], as: maya })
  network.troubles = [{ request: 'POST /api/v3/analytics/pivotreports', effect: 'gets lost every third time' }]
  const targets = await ready(broadcastAnalyticsHelper.getBroadcastsByTarget(lastWeek.fullRange))
  expect([targets.hasFailed, targets.data]).toEqual([true, undefined])
  network.troubles = []
  targets.reload()
  await vi.waitFor(() => expect(targets.data).toMatchObject({ labels: ['Devices', 'Users'], centerLabel: '2' }))
})
