import { when } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { InviteAttendee } from '~/data/visitors/invite-attendee'
import { visitClient } from '~/data/visitors/visit-client'
import { visitorClient } from '~/data/visitors/visitor-client'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import type { InviteDrawerItem } from '~/data/visitors/visitors-sidebar-helper'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { __env } from '~/platform/environment'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { datetime } from '~/platform/time/format'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard, ownAccount } from '~/testing/people'
import { createInviteForm } from './invite-form'
import { describeTrouble } from './invitee'
import { createInviteeList } from './invitee-list'
import { findInviteObstacle, getSendLabel } from './obstacles'
import { sendInvite } from './send-invite'
import { watchInvite } from './watch-invite'

const [birch, alder] = ['Birch', 'Alder'].map((name) => place({ name, locationId: harbourHouse.id })) as [
  ReturnType<typeof place>,
  ReturnType<typeof place>,
]
const elif = visitor({ firstName: 'Elif', lastName: 'Sarı', email: 'elif@sari.example' })
const casper = visitor({ firstName: 'Casper', lastName: 'Grey' })
const account = {
  ...ownAccount,
  features: {
    [PlatformEnums.Features.GuestRegistrationWithoutEmail.name]: true,
    [PlatformEnums.Features.VisitorsWatchlist.name]: true,
  },
}
const house = {
  accounts: [account],
  locations: locations.map((one) => (one.id === harbourHouse.id ? { ...one, type: 'Building' as const } : one)),
  places: [birch, alder],
  people: [jonas, maya],
  visitors: [elif, casper],
  as: jonas,
}

registerDialogs({ visitorCheckpointModal: async () => ({ default: () => null }) })

const stops: (() => void)[] = []
beforeEach(() => toasts.clear())
afterEach(() => stops.splice(0).forEach((stop) => stop()))

/** A drawer that is open and has filled in what it can. */
async function open(item?: InviteDrawerItem) {
  await Promise.all([userPreferenceHelper.refreshPreferences(), featureService.refreshFeatures()])
  await browseReservationUIService.refreshReservationConfiguration()
  const event = item && 'id' in item ? await visitClient.getEvent(item.id) : null
  const invite = createInviteForm({ item, event })
  stops.push(watchInvite(invite))
  await when(() => invite.form.location !== null && invite.form.isAnswered)
  return { invite, form: invite.form, list: createInviteeList(invite) }
}

type Drawer = Awaited<ReturnType<typeof open>>

async function choose({ form, list }: Drawer, { id }: { id: string }) {
  const found = await visitorClient.getVisitor(id)
  const key = form.attendees.at(-1)!.key
  list.onVisitorChange(key, found)
  await vi.waitFor(() => expect(form.attendees.at(-1)?.visitorId).toBe(id))
}

const asGuest = (firstName: string, email = ''): InviteAttendee => ({
  user: email ? { email } : undefined,
  firstName,
  lastName: 'Berg',
  visitorType: 'Guest',
})

test('somebody is invited by choosing them, once, however often people tap', async () => {
  const { data } = await startInstance(house)
  const drawer = await open()
  expect([findInviteObstacle(drawer.invite), drawer.form.isDirty]).toEqual(['Who’s coming?', false])
  await choose(drawer, elif)
  expect([getSendLabel(drawer.invite), findInviteObstacle(drawer.invite)]).toEqual(['Invite Elif Sarı', undefined])
  expect(await Promise.all([sendInvite(drawer.invite), sendInvite(drawer.invite)])).toEqual([true, false])
  expect(data.visits.all()).toMatchObject([{ hostId: jonas.id, resourceId: harbourHouse.id }])
  expect(toasts.at(-1)?.message).toMatch(/^<b>Elif Sarı<\/b> is invited/)
})

test('an invitation whose answer was lost isn’t sent again', async () => {
  const { data, network } = await startInstance(house)
  const drawer = await open()
  await choose(drawer, elif)
  network.troubles.push(
    { request: 'POST /api/v3/visitors/invitations', effect: 'is done, but its answer is lost' },
    { request: 'GET /api/v3/visitors/invitations', effect: 'fails' },
  )
  expect([await sendInvite(drawer.invite), drawer.form.notice?.message]).toEqual([
    false,
    'That didn’t go through. Please try again.',
  ])
  network.troubles.length = 0
  expect(await sendInvite(drawer.invite)).toBe(true)
  expect(data.visits.all()).toHaveLength(1)
})

test('whoever is later hears that the room is gone, keeps everything, and takes another one', async () => {
  const { data } = await startInstance(house)
  const drawer = await open()
  const { form, invite } = drawer
  await choose(drawer, elif)
  invite.onResourceChange(birch)
  invite.onInviteDetailsChange({ notes: 'Bring tiles' })
  await when(() => form.isAnswered)
  const [startAt, endAt] = [form.startDate, form.endDate].map((at) => toInstant(at, form.timeZone).toISOString())
  data.bookings.add(booking({ resourceIds: [birch.id], attendeeIds: [maya.id], startAt, endAt }))
  expect(await sendInvite(invite)).toBe(false)
  await vi.waitFor(() => expect(findInviteObstacle(invite)).toBe('Birch is taken then. Choose another room.'))
  expect([form.notice, form.notes, form.guests.length]).toEqual([null, 'Bring tiles', 1])
  invite.onResourceChange(alder)
  expect(await sendInvite(invite)).toBe(true)
})

test('of a visit that lasts for days, people read on which of them the room is taken', async () => {
  const { data } = await startInstance(house)
  const drawer = await open()
  const { form, invite } = drawer
  await choose(drawer, elif)
  const startDate = form.startDate.add({ days: 1 }).set({ hour: 9, minute: 0 })
  change(form, { startDate, endDate: startDate.add({ days: 7 }) })
  invite.onDatesChange()
  const taken = [3, 5].map((days) => toInstant(startDate.add({ days }), form.timeZone))
  for (const startAt of taken) {
    const endAt = new Date(startAt.getTime() + 3_600_000).toISOString()
    data.bookings.add(
      booking({ resourceIds: [birch.id], attendeeIds: [maya.id], startAt: startAt.toISOString(), endAt }),
    )
  }
  invite.onResourceChange(birch)
  await when(() => form.isAnswered)
  const days = taken.map((day) => datetime(day, 'd', form.timeZone)).join(', ')
  expect(findInviteObstacle(invite)).toBe(`Birch is taken for some of the time: ${days}. Choose another room.`)
})

test('a visit to a room moves with its title, its place and everybody’s registration', async () => {
  const { data } = await startInstance(house)
  const first = await open()
  await choose(first, elif)
  first.invite.onResourceChange(birch)
  first.invite.onInviteDetailsChange({ timeZone: 'Asia/Kolkata' })
  change(first.form, {
    startDate: first.form.startDate.add({ days: 1 }).set({ hour: 9, minute: 0 }),
    endDate: first.form.endDate.add({ days: 1 }).set({ hour: 10, minute: 0 }),
  })
  first.invite.onDatesChange()
  expect(await sendInvite(first.invite)).toBe(true)
  const [booked] = data.bookings.all()
  data.bookings.change(booked!.id, { title: 'Tiles' })

  const [visit] = (await visitClient.getMyEvents()).items
  const second = await open({ id: visit!.id })
  const { form, invite } = second
  expect([form.startDate.hour, form.isDirty, findInviteObstacle(invite), getSendLabel(invite)]).toEqual([
    9,
    false,
    undefined,
    'Save changes',
  ])
  change(form, { startDate: form.startDate.add({ minutes: 30 }), endDate: form.endDate.add({ minutes: 30 }) })
  invite.onDatesChange()
  expect(await sendInvite(invite)).toBe(true)
  expect(data.bookings.all()).toMatchObject([{ title: 'Tiles', resourceIds: [birch.id] }])
  const [moved] = (await visitClient.getMyEvents()).items
  expect(toWallClock(moved!.startAt, 'Asia/Kolkata')).toMatchObject({ hour: 9, minute: 30 })
  expect(moved?.visitors.map(({ id }) => id)).toEqual(visit?.visitors.map(({ id }) => id))
})

test('a visit that has begun keeps its start, and may last longer', async () => {
  const startAt = new Date(Date.now() - 2 * 3_600_000).toISOString()
  const running = visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [elif.id], startAt })
  const { data } = await startInstance({ ...house, visits: [running] })
  const { form, invite } = await open({ id: running.id })
  expect(form.dateRange).toMatchObject({ disableStartDate: true, minDate: null })
  change(form, { endDate: form.endDate.add({ hours: 1 }) })
  invite.onDatesChange()
  expect(await sendInvite(invite)).toBe(true)
  expect(data.visits.all()).toMatchObject([{ startAt, endAt: toInstant(form.endDate, form.timeZone).toISOString() }])
})

test('of two people who change who comes to a visit, neither undoes the other’s changes', async () => {
  const both = visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [elif.id, casper.id] })
  const ada = visitor({ firstName: 'Ada', lastName: 'Reed', email: 'ada@reed.example' })
  const { data } = await startInstance({ ...house, visitors: [...house.visitors, ada], visits: [both] })
  const [first, second] = [await open({ id: both.id }), await open({ id: both.id })]
  first.list.addAnother()
  await choose(first, ada)
  second.list.remove(second.form.attendees[1]!.key)
  expect([await sendInvite(first.invite), await sendInvite(second.invite)]).toEqual([true, true])
  expect(data.visits.all()[0]?.guests.map(({ visitorId }) => visitorId)).toEqual([elif.id, ada.id])
})

test('nobody on the watchlist is invited, not even without an address', async () => {
  const { data } = await startInstance({
    ...house,
    watchedPeople: [{ ...casper, id: 'watched' }],
  })
  const drawer = await open()
  const { form, invite, list } = drawer
  await choose(drawer, elif)
  list.addAnother()
  await choose(drawer, casper)
  list.onNextClick()
  expect([getSendLabel(invite), await sendInvite(invite)]).toEqual(['Invite 2 visitors', false])
  expect(findInviteObstacle(invite)).toMatch(/on the watchlist/)
  expect(data.visits.all()).toHaveLength(0)
  list.showNextError()
  const [, watched] = form.attendees
  expect(list.state.editedKey).toBe(watched?.key)
  expect(form.attendees.map((one) => describeTrouble(one, form.faults))).toEqual([undefined, 'On the watchlist'])
  list.remove(watched!.key)
  expect(await sendInvite(invite)).toBe(true)
})

test('a spreadsheet’s faults are shown one after the other, and nobody is lost on the way back', async () => {
  await startInstance(house)
  const drawer = await open({
    isImport: true,
    visitors: [
      asGuest('Ann', 'ann@berg.example'),
      asGuest('Ben', 'ben(at)berg'),
      asGuest('Cid', 'ANN@berg.example'),
      asGuest('Dan', 'dan'),
    ],
  })
  const { form, invite, list } = drawer
  const [, ben, cid, dan] = form.attendees
  expect([list.state.editingAttendees, list.state.disableNext, findInviteObstacle(invite)]).toEqual([
    true,
    true,
    '3 visitors have to be put right.',
  ])
  const showNext = () => {
    list.showNextError()
    return list.state.editedKey
  }
  expect([showNext(), showNext(), showNext(), showNext()]).toEqual([ben?.key, cid?.key, dan?.key, ben?.key])
  list.back()
  expect(form.attendees).toHaveLength(4)

  showNext()
  list.onVisitorChange(ben!.key, { value: 'ben@berg.example' })
  expect(showNext()).toBe(cid?.key)
  list.onVisitorChange(cid!.key, { value: 'cid@berg.example' })
  list.remove(dan!.key)
  expect(form.attendees.map(({ firstName }) => firstName)).toEqual(['Ann', 'Ben', 'Cid'])
  list.onNextClick()
  expect(getSendLabel(invite)).toBe('Invite 3 visitors')
  expect(await sendInvite(invite)).toBe(true)
})

test('a home that takes no visitors isn’t suggested', async () => {
  const closed = { id: 'none', category: 'Constraint', type: 'AllowVisitorReservations', value: { enabled: false } }
  await startInstance({
    ...house,
    locations: house.locations.map((one) =>
      one.id === harbourHouse.id ? { ...one, reservationRules: [closed] } : { ...one, type: 'Building' as const },
    ),
  })
  await userPreferenceHelper.refreshPreferences()
  const invite = createInviteForm({})
  stops.push(watchInvite(invite))
  await when(() => invite.form.location !== null)
  await when(() => invite.form.location === null)
  invite.onLocationChange({ id: millYard.id, name: 'Mill Yard', timeZone: 'Asia/Kolkata' })
  expect(invite.form.timeZone).toBe('Asia/Kolkata')
})

test('where hosts keep their visitors to themselves, an address still finds the name of a colleague’s visitor', async () => {
  const visitors = { isHostPrivacyEnabled: true, isVisitorEmailRequired: true }
  await startInstance({ ...house, accounts: [{ ...account, visitors }] })
  __env.platformVersion = '99.0.0'
  const { form, invite, list } = await open()
  await when(() => visitorConfiguration.isFeatureHostPrivacyEnabled())
  const key = form.attendees[0]!.key
  list.onVisitorChange(key, { value: 'nobody@sari.example' })
  list.onVisitorChange(key, { value: 'ELIF@sari.example' })
  await vi.waitFor(() => expect(form.attendees).toMatchObject([{ firstName: 'Elif', showHostPrivacyBanner: true }]))
  expect(await sendInvite(invite)).toBe(true)
})

test('a host who leaves something open has invited all the same; one who refuses hasn’t', async () => {
  const consent = { id: 'consent', category: 'Checkpoint', type: 'Consent', organizerCompliance: 'Required' }
  const kilnRoom = { ...birch, reservationRules: [consent] }
  const { data } = await startInstance({ ...house, places: [kilnRoom] })
  const drawer = await open()
  const { form, invite } = drawer
  await choose(drawer, elif)
  invite.onResourceChange(kilnRoom)
  const answer = async (status: string) => {
    const sending = sendInvite(invite)
    await vi.waitFor(() => expect(openDialogs).toHaveLength(1))
    const { resolve, dismiss } = openDialogs[0]!.props
    const [checkpoint] = (resolve as { model: { checkpoints: { status?: string }[] } }).model.checkpoints
    checkpoint!.status = status
    await dismiss('cancel')
    return sending
  }
  expect([await answer('Failed'), form.notice?.message]).toEqual([false, expect.stringMatching(/withdrawn/)])
  // The dialog withdraws it.
  data.bookings.remove(data.bookings.all()[0]!.id)
  expect(await answer('Pending')).toBe(true)
  expect(toasts.at(-1)?.message).toMatch(/is invited.*something for you to do/)
  expect(data.bookings.all()).toHaveLength(1)
})

test('whoever invites for a colleague books the room in their name, and hears what is left for them to do', async () => {
  const consent = { id: 'consent', category: 'Checkpoint', type: 'Consent', organizerCompliance: 'Required' }
  const { data } = await startInstance({ ...house, places: [{ ...birch, reservationRules: [consent] }] })
  const drawer = await open()
  const { invite } = drawer
  await choose(drawer, elif)
  invite.onResourceChange(birch)
  invite.onInviteDetailsChange({ host: { id: maya.id, name: maya.displayName, email: maya.email } })
  expect(await sendInvite(invite)).toBe(true)
  expect(data.bookings.all()).toMatchObject([{ resourceIds: [birch.id], attendees: [{ userId: maya.id }, {}] }])
  expect(toasts.at(-1)?.message).toMatch(/is invited.*something for Maya Okafor to do/)
  expect(openDialogs).toHaveLength(0)
})

test('whoever may not book for a host reads that, and what they can do', async () => {
  const ada = person({ firstName: 'Ada', lastName: 'Reed', accountId: 'another' })
  const { data } = await startInstance({ ...house, people: [...house.people, ada] })
  const drawer = await open()
  const { form, invite } = drawer
  await choose(drawer, elif)
  invite.onResourceChange(birch)
  invite.onInviteDetailsChange({ host: { id: ada.id, name: ada.displayName } })
  expect(await sendInvite(invite)).toBe(false)
  expect(form.notice?.message).toMatch(/^You can’t book Birch for Ada Reed\./)
  expect(data.bookings.all()).toEqual([])
})
