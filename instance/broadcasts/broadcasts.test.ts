// @vitest-environment node
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ServerBroadcastSchedule } from '~/data/broadcasts/broadcast-schedule'
import { harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import { openData } from '../core/data'
import { device } from '../devices/device'
import { createInstance } from '../instance'
import { broadcast, inApp, onDisplays, rulesFor, rulesWithout } from './broadcast'
import { broadcastConnector } from './connector'
import { plannedTimes } from './planned-times'
import { endRun, findRunning, findRunningFor, findRunningOn, isRunning, nextRunOf, startRun } from './running'

// Only Date is replaced, so promises, and timers if something awaits one, still run for real in
// the async test below. Each test begins at 10:00 UTC on 1 May 2024, a Wednesday, and moves the
// clock by hand from there.
beforeEach(() => void vi.useFakeTimers({ now: Date.parse('2024-05-01T10:00:00Z'), toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

/**
 * One display in each of two houses, and below a person whose home is the second house. A rule for
 * Harbour House has to tell them apart.
 */
const entrance = device({ name: 'Entrance', networkId: harbourHouse.id })
const gate = device({ name: 'Gate', networkId: millYard.id })
const hannah = { ...maya, id: 'hannah', homeNetworkId: millYard.id }
const organisation = { locations, people: [maya, jonas, hannah], devices: [entrance, gate] }
const atHarbourHouse = rulesFor('NetworkId', harbourHouse.id)
const titles = (found: { content: { title?: string } }[]) => found.map(({ content }) => content.title)

const firstMondays = { type: 'RelativeMonthly' as const, interval: 1, daysOfWeek: ['Monday'], weekIndex: 'first' }
const weekly = { type: 'Weekly' as const, interval: 1, daysOfWeek: ['Friday'] }
test.each<[string, Partial<ServerBroadcastSchedule>, string[]]>([
  [
    'that begins between its days',
    { recurrence: { pattern: firstMondays, range: { type: 'Numbered', numberOfOccurrences: 2 } } },
    ['2024-05-06T08:00', '2024-06-03T08:00'],
  ],
  [
    'in a zone whose last day ends later than ours',
    {
      timeZone: 'America/Lima',
      recurrence: { pattern: weekly, range: { type: 'EndDate', endDate: '2024-05-11T04:59:59Z' } },
    },
    ['2024-05-03T14:00', '2024-05-10T14:00'],
  ],
  ['over several days', { type: 'MultiDay', multiDayEndAt: '2024-05-03T17:00:00' }, ['2024-05-01T08:00']],
])('a plan %s runs when its clocks say so', (_, plan, expected) => {
  // The Z of startAt doesn't count: the time is what a clock in timeZone shows. 09:00 in London is
  // 08:00 UTC in May, and 09:00 in Lima is 14:00 UTC. The end in the second case, 04:59:59 UTC on
  // 11 May, is still 23:59:59 on the 10th in Lima, so that Friday belongs to the plan. In the
  // first case 1 May is no Monday, so it isn't one of the two occurrences.
  const schedule: ServerBroadcastSchedule = {
    type: 'Standard',
    startAt: '2024-05-01T09:00:00Z',
    standardScheduleEnd: { endType: 'Duration', duration: '00:30:00' },
    timeZone: 'Europe/London',
    ...plan,
  }
  // Cut down to the minute, as in '2024-05-06T08:00'.
  expect(plannedTimes(schedule).map(({ from }) => new Date(from).toISOString().slice(0, 16))).toEqual(expected)
})

test('a plan starts and ends by itself, and doesn’t come back before its time once somebody stops it', () => {
  // Without a run of its own, it can only come on through its plan: from 12:00 to 13:00 UTC on
  // nine days in a row.
  const daily = broadcast(
    { title: 'We close' },
    {
      run: undefined,
      type: 'Schedule',
      schedule: {
        type: 'Standard',
        startAt: '2024-05-01T12:00:00',
        standardScheduleEnd: { endType: 'EndTime', endAt: '2024-05-01T13:00:00' },
        timeZone: 'UTC',
        recurrence: { pattern: { type: 'Daily', interval: 1 }, range: { type: 'Numbered', numberOfOccurrences: 9 } },
      },
    },
  )
  const data = openData({ ...organisation, broadcasts: [daily] })
  // Sets the clock first and asks then. The moments below go forward, because what has ended by
  // one of them is in the history for the next.
  const isOnAt = (moment: string) => {
    vi.setSystemTime(Date.parse(`2024-05-${moment}:00Z`))
    return isRunning(daily.id, data)
  }
  expect([isOnAt('01T11:59'), isOnAt('01T12:01'), isOnAt('01T13:01'), isOnAt('02T12:30')]).toEqual([
    false,
    true,
    false,
    true,
  ])
  // The clock stands at 12:30 on 2 May, in the middle of the planned hour. At 12:31 the plan would
  // still have it on, so the stop has to be remembered until the next start, on 3 May at 12:00.
  endRun(daily.id, data)
  expect([isOnAt('02T12:31'), nextRunOf(data.broadcasts.get(daily.id))]).toEqual([false, '2024-05-03T12:00:00.000Z'])
  expect(isOnAt('03T12:31')).toBe(true)
  // The first run ended at 13:00, as planned, although nobody asked before 13:01. The second ended
  // when it was stopped. The third still goes on, so it isn't in the history yet.
  expect(data.broadcastRuns.all().map(({ deactivatedAt }) => deactivatedAt.slice(8, 16))).toEqual([
    '01T13:00',
    '02T12:30',
  ])
})

test('a broadcast reaches its own people and displays, and a critical one covers the others until it is over', () => {
  // It is on from the beginning without startRun, because `broadcast` gives it a run unless told
  // otherwise, and it reaches all three people.
  const lunch = broadcast({ title: 'Lunch' }, { deviceTargetConfiguration: onDisplays(atHarbourHouse) })
  // Harbour House without Jonas. Hannah lives at Mill Yard, so Maya is the one who is left.
  const forOthers = inApp([...atHarbourHouse, ...rulesWithout('UserId', jonas.id)], 'Banner')
  const out = broadcast(
    { title: 'Leave' },
    {
      run: undefined,
      priority: 'Critical',
      deviceTargetConfiguration: onDisplays(atHarbourHouse),
      userTargetConfiguration: forOthers,
    },
  )
  const data = openData({ ...organisation, broadcasts: [lunch, out] })
  startRun(out.id, data)
  // People get both, the critical one first. Displays differ: below, the entrance shows nothing
  // but the critical one while it is on.
  expect(titles(findRunningFor(maya, data))).toEqual(['Leave', 'Lunch'])
  expect([jonas, hannah].map((person) => titles(findRunningFor(person, data)))).toEqual([['Lunch'], ['Lunch']])
  expect([entrance, gate].map((one) => titles(findRunningOn(one, data)))).toEqual([['Leave'], []])
  // One message, for Maya alone. Lunch was on already and wasn't started here, so nothing was sent
  // for it.
  expect(data.pushMessages.all().map(({ recipientIds }) => recipientIds)).toEqual([[maya.id]])
  endRun(out.id, data)
  expect(titles(findRunningOn(entrance, data))).toEqual(['Lunch'])
})

test('an alert reaches those behind its address, and nobody once it is over', async () => {
  // Puts the address itself into the rule, so that `reached` can read from a broadcast which
  // output it came from.
  const output = (address: string, status: 'Enabled' | 'Disabled' = 'Enabled') => ({
    address,
    status,
    userTargetConfiguration: inApp(rulesFor('UserId', address || 'everybody else')),
  })
  const office = broadcastConnector({
    name: 'Harbour office',
    connectionType: 'Push',
    authentication: { type: 'Basic', userName: 'office', password: 'tide' },
    outputs: [output(''), output('quay'), output('old town', 'Disabled')],
  })
  const { fetch, data } = createInstance({ ...organisation, broadcastConnectors: [office] })
  // The given fields come last and so replace the defaults, such as status or msgType. The
  // headline is escaped as XML demands, and the expected titles have a plain & again.
  const push = async (id: string, fields: Record<string, string>, login = 'office:tide') => {
    const all = { identifier: id, status: 'Actual', msgType: 'Alert', headline: `${id} &amp; more`, ...fields }
    const xml = Object.entries(all).map(([name, text]) => `<${name}>${text}</${name}>`)
    const answer = await fetch(
      new Request(`http://127.0.0.1/api/v3/broadcastimports/connectors/${office.id}/alerts`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/xml', Authorization: `Basic ${btoa(login)}` },
        body: `<alert>${xml.join('')}</alert>`,
      }),
    )
    return answer.status
  }
  const reached = () =>
    findRunning(data).map(({ content, userTargetConfiguration }) => [
      content.title,
      userTargetConfiguration?.rules?.[0]?.filters[0]?.criterias[0]?.value,
    ])

  // With a wrong password the alert is refused, and its headline doesn't turn up below.
  expect(await push('wrong', {}, 'office:guess')).toBe(401)
  await push('test', { status: 'Test', addresses: 'quay' })
  await push('closed', { addresses: '"old town"' })
  await push('flood', { addresses: 'quay nowhere', expires: '2024-05-01T12:00:00Z' })
  await push('flood', { addresses: 'quay' })
  await push('storm', {})
  // A test reaches nobody, and neither does a disabled output, whose alert doesn't go to everybody
  // else instead. “flood” goes to the quay, and to the output without an address because nobody is
  // behind “nowhere”. Its second sending has the same identifier and adds nothing. “storm” names
  // no address, so it goes to everybody else.
  expect(reached()).toEqual([
    ['flood & more', 'quay'],
    ['flood & more', 'everybody else'],
    ['storm & more', 'everybody else'],
  ])
  // The middle part of the reference is the identifier of the alert that is over. Both broadcasts
  // of “flood” stay.
  await push('clear', { msgType: 'Cancel', references: 'office,storm,2024-05-01' })
  expect(reached()).toHaveLength(2)
  // One second after “flood” expires, both are over without another message.
  vi.setSystemTime(Date.parse('2024-05-01T12:00:01Z'))
  expect(reached()).toEqual([])
})
