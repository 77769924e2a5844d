import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { place } from '~instance/places/place'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { registerRoutes } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya } from '~/testing/people'
import { badgeJobKey, printBadges } from './badge-job'
import { eaVisitorsService } from './ea-visitors-service'
import { eaVisitorsTypesHelper } from './ea-visitors-types-helper'
import type { VisitorsEvent } from './visit'
import type { VisitorDomainEvent } from './visit-changes'
import { visitorsApiService } from './visitors-api-service'

const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString()
const [ida, ben] = ['<i>Ida</i>', 'Ben'].map((firstName) =>
  visitor({ firstName, lastName: 'Berg', email: `${firstName.replaceAll(/\W|i/g, '')}@berg.example` }),
) as [ReturnType<typeof visitor>, ReturnType<typeof visitor>]
const toJonas = (details: Partial<Parameters<typeof visit>[0]> = {}) =>
  visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [ida.id], startAt: inMinutes(-5), ...details })

const start = (visits = [toJonas()]) =>
  startInstance({
    people: [maya, jonas, hannah],
    as: jonas,
    locations: locations.map((one) => (one.id === harbourHouse.id ? { ...one, type: 'Building' as const } : one)),
    places: [birch],
    visitors: [ida, ben],
    visits,
  })

async function readVisit(): Promise<VisitorsEvent> {
  const [found] = (await visitorsApiService.getEvents()).items
  if (!found) throw new Error('There is no visit.')
  return found
}
const answer = async (isYes: boolean) => {
  await vi.waitFor(() => expect(openDialogs).toHaveLength(1))
  const { props, request } = openDialogs[0] ?? expect.fail()
  expect(request.component).toBe('confirmationModal')
  const { resolve } = props
  if (isYes) props.close(true as never)
  else await props.dismiss('cancel')
  return resolve
}

beforeAll(() => {
  const nothing = async () => ({ default: () => null })
  registerDialogs({ confirmationModal: nothing })
  registerRoutes([
    { name: 'print', url: '/print', component: nothing },
    { name: 'print.visitorbadge', url: '/visitor-badge?inviteid&visitorid&showphoto', component: nothing },
  ])
})
beforeEach(() => toasts.clear())

test('types keep their keys, have names for people, and are found by what somebody types', async () => {
  const { data } = await start()
  const names = ['guest', 'courier', 'Steinmetz']
  names.forEach((key, index) =>
    data.visitorTypes.add({ ...newRecord(), key, label: `${key}!`, order: index, isDisabled: key === 'courier' }),
  )
  await eaVisitorsService.refreshVisitorUserConfiguration()
  expect(eaVisitorsTypesHelper.getVisitorTypes()).toMatchObject([
    { value: 'guest', label: 'Guest' },
    { value: 'Steinmetz', label: 'Steinmetz!' },
  ])
  expect(eaVisitorsTypesHelper.getVisitorTypes(true)[1]).toMatchObject({ value: 'courier', disabled: true })
  const { getVisitorTypeFromLabel, isVisitorTypeValid } = eaVisitorsTypesHelper
  expect(['GUEST', 'steinmetz!', 'steinmetz', 'New hire', 'nobody'].map(getVisitorTypeFromLabel)).toEqual([
    'guest',
    'Steinmetz',
    'Steinmetz',
    'NewHire',
    '',
  ])
  expect(['Guest', 'STEINMETZ', 'courier', 'NewHire', ''].map(isVisitorTypeValid)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ])
})

const times = { checkedInTime: inMinutes(-50), checkedOutTime: inMinutes(-10) }
const registered = { preregistrationStatus: 'Complete' }
test.each<[string, object, Partial<VisitorsEvent>]>([
  ['Canceled', { ...registered, ...times }, { status: 'Cancelled' }],
  ['Canceled', registered, { invitationStatus: 'InviteCanceled' }],
  ['Registration not complete', times, { status: 'Completed' }],
  ['Didn’t come', registered, { status: 'Completed' }],
  ['Not checked out', { ...registered, checkedInTime: 'x', visitorStatus: 'CheckedIn' }, { status: 'Completed' }],
  ['Checked out', { ...registered, ...times, visitorStatus: 'CheckedOut' }, { status: 'Completed' }],
  ['Pending (registration)', { preregistrationStatus: 'complete' }, {}],
  ['Pending (checkpoints)', { ...registered, checkpointStatus: 'Pending' }, {}],
  ['Pending (host’s checkpoints)', { ...registered, visitorStatus: 'HostPendingCheckpoints' }, {}],
  ['Expected', registered, {}],
])('a visitor is shown as “%s”', (label, guest, visitDetails) => {
  const shown = eaVisitorsService.getVisitorStatusIcon(guest, visitDetails)
  expect(shown.fullLabel).toContain(label)
})

test('people are offered what they may do with a visit, and nothing else', async () => {
  const party = toJonas({ visitorIds: [ida.id, ben.id] })
  const { data, signInAs } = await start([party])
  const menuOf = (found: VisitorsEvent, isParty = false, isAttendee = false) =>
    eaVisitorsService
      .getVisitorContextMenu(found, isParty, isAttendee)
      .map(({ value }) => value)
      .join(' ')
  const found = await readVisit()
  expect(menuOf(found, true)).toBe('preview checkinParty cancel')
  expect(menuOf({ ...found, visitors: found.visitors.slice(0, 1) }, false, true)).toBe('preview checkin printBadge')

  await eaVisitorsService.postVisitorAction({ visitorId: ida.id }, found, 'checkin')
  expect(menuOf(await readVisit(), true)).toBe('preview checkinParty checkoutParty printBadgeParty')
  expect(menuOf({ ...found, startAt: inMinutes(24 * 60), endAt: inMinutes(25 * 60) }, true)).toBe('preview cancel')
  expect(menuOf({ ...found, status: 'Completed' }, true)).toBe('preview delete')
  const dropIn = { invitationType: 'DropIn', invitationStatus: 'NotConfirmed' }
  expect(menuOf({ ...found, ...dropIn }, true)).toBe('preview cancel')

  const grant = { locationId: harbourHouse.id, targets: [{ id: hannah.id }] }
  data.gatekeepers.add({ ...newRecord(), ...grant, permissions: ['ViewAllEventsAtLocation', 'Checkin'] })
  await signInAs(hannah)
  expect(menuOf(await readVisit(), true)).toBe('preview checkinParty checkoutParty printBadgeParty')
  await expect(visitorsApiService.patchEvent({ id: party.id, title: 'Mine' })).rejects.toMatchObject({
    error: { status: 403 },
  })
})

test('screens hear of a check-in, also when the reception was faster', async () => {
  await start()
  const found = await readVisit()
  const heard: string[] = []
  const stop = eaVisitorsService.subscribe(({ type, state }: VisitorDomainEvent) => heard.push(`${type} ${state}`))
  const checkIn = () => eaVisitorsService.postVisitorAction({ visitorId: ida.id }, found, 'checkin')
  await checkIn()
  expect((await checkIn())?.visitors).toMatchObject([{ visitorStatus: 'CheckedIn' }])
  stop()
  expect(heard).toEqual(['start', 'success', 'start', 'success'].map((state) => `Visitors.InviteCreate ${state}`))
})

test('whoever cancels hears for how many, and whether it worked', async () => {
  const { data, network } = await start([toJonas({ visitorIds: [ida.id, ben.id] })])
  const found = await readVisit()
  const asked = eaVisitorsService.cancelInvite(found)
  expect(await answer(false)).toMatchObject({
    content: expect.stringContaining('<b>&lt;i&gt;Ida&lt;/i&gt; Berg and 1 more</b>'),
  })
  await asked
  expect(toasts).toHaveLength(0)

  const cancel = async () => {
    const cancelling = eaVisitorsService.cancelInvite(found)
    await answer(true)
    await cancelling
    return toasts.at(-1)
  }
  network.troubles.push({ request: '/cancel', effect: 'fails' })
  expect(await cancel()).toMatchObject({ type: 'error' })
  network.troubles.length = 0
  data.visitGuests.add({ ...newRecord(), id: found.visitors[1]?.id ?? '', checkedInAt: inMinutes(-1) })
  const heard: VisitorDomainEvent[] = []
  const stop = eaVisitorsService.subscribe((event: VisitorDomainEvent) => heard.push(event))
  expect(await cancel()).toMatchObject({ type: 'error', message: expect.stringContaining('come already') })
  // Screens learn how the visit stands by now.
  expect(heard.at(-1)).toMatchObject({ state: 'success', item: { visitors: [{}, { visitorStatus: 'CheckedIn' }] } })
  stop()
  data.visitGuests.remove(found.visitors[1]?.id ?? '')
  expect(await cancel()).toMatchObject({ type: 'success' })
  expect((await readVisit()).status).toBe('Cancelled')

  // Somebody else has deleted it meanwhile.
  data.visits.remove(found.id)
  const deleting = eaVisitorsService.deleteInvite(found)
  await answer(true)
  await deleting
  expect(toasts.at(-1)).toMatchObject({ type: 'success' })
})

test('an invitation whose answer gets lost doesn’t go out twice', async () => {
  await start([])
  const answering = globalThis.fetch
  let lost = 0
  let isOffline = false
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    if (isOffline && request.method === 'POST') throw new TypeError('Failed to fetch')
    const response = await answering(request)
    if (lost > 0 && request.url.includes('/invitations')) {
      lost--
      throw new TypeError('Failed to fetch')
    }
    return response
  }
  const invitation = {
    hosts: [{ userId: jonas.id }],
    resourceIds: [birch.id],
    startAt: inMinutes(60),
    endAt: inMinutes(120),
    visitors: [{ firstName: 'Priya', lastName: 'Raman', email: 'Priya@raman.example' }],
  }
  // The answer, and then also that to the question whether it has arrived.
  lost = 2
  await expect(eaVisitorsService.createInvite(invitation)).rejects.toThrow()
  expect(await eaVisitorsService.createInvite(invitation)).toMatchObject({ visitors: [{ fullName: 'Priya Raman' }] })
  lost = 1
  await eaVisitorsService.createInvite({ ...invitation, startAt: inMinutes(180), endAt: inMinutes(200) })
  expect(await visitorsApiService.getMyEvents()).toMatchObject({ size: 2 })

  // The same people at the same time, but nobody expects them any more.
  await eaVisitorsService.cancelVisit(await readVisit())
  isOffline = true
  await expect(eaVisitorsService.createInvite(invitation)).rejects.toThrow()
})

test('a visitor is in, out or not expected any more, also when only the answer got lost', async () => {
  const { network } = await start([])
  const invite = (from: number) =>
    eaVisitorsService.createInvite({
      hosts: [{ userId: jonas.id }],
      resourceIds: [birch.id],
      startAt: inMinutes(from),
      endAt: inMinutes(from + 30),
      visitors: [{ firstName: 'Priya', lastName: 'Raman', email: 'priya@raman.example' }],
    })
  await invite(0)
  const visit = await readVisit()
  const [visitor] = visit.visitors
  if (!visitor) throw new Error('Nobody was invited.')
  network.troubles = [{ request: 'POST /api/v3/visitors/events', effect: 'is done, but its answer is lost' }]
  const statusAfter = async (action: 'checkin' | 'checkout') =>
    (await eaVisitorsService.postVisitorAction(visitor, visit, action))?.visitors[0]?.visitorStatus
  expect([await statusAfter('checkin'), await statusAfter('checkout')]).toEqual(['CheckedIn', 'CheckedOut'])

  await invite(60)
  const { items } = await visitorsApiService.getMyEvents()
  const later = items.find(({ id }) => id !== visit.id)
  if (!later) throw new Error('Nobody was invited again.')
  expect(await eaVisitorsService.cancelVisit(later)).toMatchObject({ id: later.id })
  network.troubles.push({ request: 'DELETE /api/v3/visitors/events', effect: 'is done, but its answer is lost' })
  await expect(eaVisitorsService.deleteVisit(later)).resolves.toBe(true)
  network.troubles = [{ request: 'POST /api/v3/visitors/events', effect: 'fails' }]
  await expect(eaVisitorsService.cancelVisit(visit)).rejects.toThrow()
})

test('a room is free for a visit unless somebody else has it, and some buildings take no visitors', async () => {
  const { data } = await start([])
  const time = { startDate: new Date(inMinutes(60)), endDate: new Date(inMinutes(120)) }
  const check = (resourceId: string, more = {}) =>
    eaVisitorsService.checkEventAvailability({ resourceId, ...time, ...more })
  expect(await check(birch.id)).toMatchObject({ isAvailable: true, resource: { name: 'Birch' }, constraintErrors: [] })
  await visitorsApiService.createInvite({
    hosts: [{ userId: jonas.id }],
    resourceIds: [birch.id],
    startAt: time.startDate.toISOString(),
    endAt: time.endDate.toISOString(),
    visitors: [{ email: ben.email }],
  })
  expect(await check(birch.id)).toMatchObject({ isAvailable: false })
  expect(await check(birch.id, { excludeEventId: (await readVisit()).id })).toMatchObject({ isAvailable: true })

  expect(await check(harbourHouse.id)).toMatchObject({ isAvailable: true })
  const rule = { id: 'none', category: 'Constraint', type: 'AllowVisitorReservations', value: { enabled: false } }
  data.locations.change(harbourHouse.id, { reservationRules: [rule] })
  expect(await check(harbourHouse.id)).toMatchObject({ isAvailable: false, constraintErrors: [{}] })
})

test('badges are printed for those who are there', async () => {
  await start([toJonas({ visitorIds: [ida.id, ben.id] })])
  await eaVisitorsService.postVisitorAction({ visitorId: ben.id }, await readVisit(), 'checkin')
  const opened: unknown[][] = []
  window.open = (...call) => {
    opened.push(call)
    return window
  }
  printBadges([await readVisit()])
  expect(opened).toEqual([['#!/print/visitor-badge', '_blank']])
  const { badges, timestamp } = JSON.parse(sessionStorage.getItem(badgeJobKey) ?? '')
  expect(badges).toMatchObject([{ invite: { visitors: [{}, {}] }, visitor: { visitorId: ben.id }, showPhoto: true }])
  expect(Date.now() - timestamp).toBeLessThan(5000)
})

test('what can’t be done yet is told apart from what can, also for guests', () => {
  const rule = (attendeeCompliance: string) => ({ id: 'r', name: '', category: '', type: '', attendeeCompliance })
  const checkpoints = [
    { id: 'now', status: 'Pending', reservationRule: rule('Required') },
    { id: 'soon', status: 'Pending', validFrom: inMinutes(60), reservationRule: rule('RemoveAttendance') },
    { id: 'soon, perhaps', status: 'Pending', validFrom: inMinutes(60), reservationRule: rule('Optional') },
    { id: 'done', status: 'Pass', validTo: inMinutes(-60), reservationRule: rule('Required') },
    { id: 'failed', status: 'Failed', reservationRule: rule('Required') },
  ]
  const ids = (list: { id: string }[]) => list.map(({ id }) => id)
  expect(ids(eaVisitorsService.getPendingCheckpoints({ checkpoints }))).toEqual(['now'])
  expect(ids(eaVisitorsService.getFuturePendingCheckpoints({ checkpoints }))).toEqual(['soon', 'soon, perhaps'])
  expect(ids(eaVisitorsService.getFuturePendingRequiredCheckpoints({ checkpoints }))).toEqual(['soon'])
  expect(ids(eaVisitorsService.getVisitorFailedOrOutstandingRequiredCheckpoints({ checkpoints }))).toEqual([
    'now',
    'soon',
    'failed',
  ])
  expect(eaVisitorsService.getPendingCheckpoints({ checkpoints: null })).toEqual([])
})
