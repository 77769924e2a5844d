/*
 * Checks the rules around visits from end to end, by calling the services against an instance that
 * each test starts for itself. `start` signs somebody in and returns the instance's `data`,
 * through which tests set up places, accounts and records directly, and `signInAs`, which changes
 * who makes the calls that follow. Many tests then act through the service and read the visit
 * again, since its status is worked out from bookings, checkpoints and answers. The last table
 * needs no instance and calls the mapper itself.
 */
import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { location } from '~instance/locations/location'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { reservationApiService } from '~/data/reservations/reservation-api-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import type { ServerVisitorsEvent, VisitorsInvitation } from './visit'
import { visitorsApiService } from './visitors-api-service'
import { visitorsMapper } from './visitors-mapper'

const birch = place({ name: 'Birch', locationId: harbourHouse.id })
/**
 * Keeps the id of Harbour House but adds a type. `start` filters out the entry with that id, so
 * the house isn't in the list twice.
 */
const house = { ...harbourHouse, type: 'Building' as const }
/**
 * Times are counted from now, so the visits stay current whenever the tests run. A negative number
 * would give a time in the past.
 */
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString()
/**
 * Has no id, because the service is to make the visitor from these details when they come with a
 * booking or an invitation.
 */
const priya = { firstName: 'Priya', lastName: 'Raman', email: 'priya@raman.example', visitorType: 'guest' }

/**
 * Jonas is signed in unless a test names somebody else. Maya is used where a test needs an
 * administrator.
 */
const start = (as = jonas) =>
  startInstance({
    people: [maya, jonas, hannah],
    as,
    locations: [house, ...locations.filter(({ id }) => id !== house.id)],
    places: [birch],
  })

test('a visitor who was invited with a booking checks in once, and is gone when the booking is cancelled', async () => {
  await start()
  const reservation = await reservationApiService.createReservation({
    resources: [{ id: birch.id }],
    startAt: inMinutes(0),
    endAt: inMinutes(60),
    visitors: [priya],
  })
  // Nobody has sent an invitation. The visit found here comes from the `visitors` of the booking
  // alone, with its room and with the person who booked as host.
  const { items } = await visitorsApiService.getMyEvents()
  const [found] = items
  const [guest] = found?.visitors ?? []
  expect(found).toMatchObject({ resources: [{ name: 'Birch' }], hosts: [{ userId: jonas.id }] })
  expect(guest).toMatchObject({ fullName: 'Priya Raman', visitorStatus: 'Expected' })

  // The action takes the visitor's own id together with the visit's. The same call is made twice,
  // and the second has to fail because the visitor is already in.
  const checkIn = () => visitorsApiService.postVisitorAction(guest?.visitorId ?? '', found?.id ?? '', 'checkin')
  expect((await checkIn())?.visitors[0]?.visitorStatus).toBe('CheckedIn')
  await expect(checkIn()).rejects.toMatchObject({ error: { data: { message: 'Visitor already checked in' } } })

  // The booking's event and the visit are two records with their own ids. Asking with the first
  // has to lead to the second.
  const eventId = reservation?.events?.[0]?.id ?? ''
  expect((await visitorsApiService.getEventInvititationById(eventId))?.id).toBe(found?.id)
  await reservationApiService.cancelEvent(eventId)
  // Cancelling the booking takes the visit out of those that are pending. Deleting it below clears
  // it from the list without filters as well.
  expect(await visitorsApiService.getMyEvents({ filters: [{ key: 'statuses', value: 'Pending' }] })).toMatchObject({
    size: 0,
  })
  await visitorsApiService.deleteEvent(found?.id ?? '')
  expect(await visitorsApiService.getMyEvents()).toMatchObject({ size: 0 })
})

test('visitors come to each time of a series, unless they refuse what they are asked at the reception', async () => {
  const { data, signInAs } = await start()
  // Series are switched on for the account before one is booked.
  data.accounts.change(ownAccount.id, { reservations: { isRecurrenceEventEnabled: true } })
  // The rule is for external attendees, so it is Priya who is asked and not Jonas. With
  // RemoveAttendance, a refusal costs her the place on the visit.
  const consent = { id: 'consent', category: 'Checkpoint', type: 'Consent', attendeeUserTypes: ['External'] }
  // The rule has to be on the room before it is booked, as the checkpoints are expected on the
  // visits that the booking makes.
  data.places.change(birch.id, { reservationRules: [{ ...consent, attendeeCompliance: 'RemoveAttendance' }] })
  await reservationApiService.createReservation({
    resources: [{ id: birch.id }],
    startAt: inMinutes(20),
    endAt: inMinutes(60),
    visitors: [priya],
    recurrence: { pattern: { type: 'Weekly', interval: 1 }, range: { type: 'Numbered', numberOfOccurrences: 2 } },
  })
  // Gives one status for each visitor of each visit. Two weekly times with one guest make two
  // entries, and a visitor who has been removed leaves none.
  const readStatuses = async () =>
    (await visitorsApiService.getMyEvents()).items.flatMap(({ visitors }) => visitors.map((one) => one.visitorStatus))
  const [first] = (await visitorsApiService.getMyEvents()).items
  const checkIn = () =>
    visitorsApiService.postVisitorAction(first?.visitors[0]?.visitorId ?? '', first?.id ?? '', 'checkin')
  // The consent is still pending, so the check-in is turned down and both times go on waiting for
  // it.
  await expect(checkIn()).rejects.toMatchObject({ error: { status: 400 } })
  expect(await readStatuses()).toEqual(['PendingCheckpoints', 'PendingCheckpoints'])
  // The list can also be narrowed by the status of the visitors, and both visits of the series
  // match.
  const waiting = { filters: [{ key: 'checkinstatus', value: 'PendingCheckpoints' }] }
  expect(await visitorsApiService.getMyEvents(waiting)).toMatchObject({ size: 2 })

  // Refusing this one checkpoint is enough to empty both times, as the last line of the test
  // shows.
  const [checkpoint] = data.checkpoints.all()
  // Runs as whoever is signed in when it is called. Hannah, who isn't the host, gets a 403, and
  // the same call succeeds for Jonas.
  const refuse = () =>
    visitorsApiService.updateVisitorCheckpoint({ checkpointId: checkpoint?.id ?? '', status: 'Failed' })
  await signInAs(hannah)
  await expect(refuse()).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(jonas)
  await refuse()
  expect(await readStatuses()).toEqual([])
})

test('who is invited to a room has it booked, and both end together', async () => {
  await start()
  // The invitation names a room among its resources, and no booking is made by hand. The one found
  // below comes from the invitation.
  const invitation = await visitorsApiService.createInvite({
    hosts: [{ userId: jonas.id }],
    resourceIds: [birch.id],
    startAt: inMinutes(60),
    endAt: inMinutes(120),
    visitors: [priya],
  })
  expect((await reservationApiService.getMyEvents()).items).toMatchObject([{ resource: { name: 'Birch' } }])
  // Cancelling needs the id of the visit and not that of the invitation, so the visit is looked up
  // first.
  const [found] = (await visitorsApiService.getEventsFromInvite(invitation?.id ?? '')).items
  await visitorsApiService.cancelEvent(found?.id ?? '')
  // The booking stays in the list with the status Cancelled and isn't removed.
  expect((await reservationApiService.getMyEvents()).items).toMatchObject([{ status: 'Cancelled' }])
})

test('hosts hear at once what a place asks of them, unless they have switched that off', async () => {
  const { data } = await start()
  // `organizerCompliance` puts the question to the host. That is why the visitor is shown as
  // HostPendingCheckpoints and not as PendingCheckpoints.
  const notice = { id: 'shoes', category: 'Checkpoint', type: 'Notice', organizerCompliance: 'Required' }
  data.places.change(birch.id, { reservationRules: [notice] })
  // Both invitations are for the same room, so the hours keep them apart: 3 gives minutes 180 to
  // 210 from now, and 1 gives 60 to 90. `switches` is spread last and can replace anything above
  // it.
  const invite = (hours: number, switches = {}) =>
    visitorsApiService.createInvite({
      hosts: [{ userId: jonas.id }],
      resourceIds: [birch.id],
      startAt: inMinutes(60 * hours),
      endAt: inMinutes(60 * hours + 30),
      visitors: [priya],
      ...switches,
    })
  expect(await invite(3, { disableCheckpoint: true })).toMatchObject({ checkpoints: [] })
  const [checkpoint] = (await invite(1))?.checkpoints ?? []
  // Reads the first visit in the list, which has to be the one an hour from now although it was
  // made second. The other has no checkpoint and would hide what is tested.
  const readStatus = async () => (await visitorsApiService.getMyEvents()).items[0]?.visitors[0]?.visitorStatus
  expect(await readStatus()).toBe('HostPendingCheckpoints')
  await visitorsApiService.updateVisitorCheckpoint({ checkpointId: checkpoint?.id ?? '', status: 'Pass' })
  expect(await readStatus()).toBe('Expected')
})

test('where hosts keep their visitors to themselves, others find them only by the whole address', async () => {
  const lena = visitor({ firstName: 'Lena', lastName: 'Roth', email: 'lena@roth.example' })
  const { data } = await start()
  data.visitors.add(lena)
  // Hannah is the host and Jonas is signed in, so Lena is somebody else's visitor to him.
  data.visits.add(visit({ hostId: hannah.id, resourceId: house.id, visitorIds: [lena.id] }))
  const all = { filters: [{ key: 'includeUninvited', value: true }] }
  // The first search runs before privacy is switched on and finds Lena. Without it, the empty
  // result below could also mean that the search never finds her.
  expect(await visitorsApiService.getVisitors(all)).toMatchObject({ size: 1 })
  data.accounts.change(ownAccount.id, { visitors: { isHostPrivacyEnabled: true, isVisitorEmailRequired: true } })
  expect(await visitorsApiService.getVisitors(all)).toMatchObject({ size: 0 })
  // The whole address still finds her, so that a second host can invite somebody whom the
  // directory already knows.
  expect(await visitorsApiService.searchVisitors({ emails: ['lena@roth.example'] })).toMatchObject({ size: 1 })
})

test('administrators find who comes to their locations, also where hosts keep their visitors to themselves', async () => {
  const { data, signInAs } = await start(maya)
  const [lena, otto] = ['Lena', 'Otto'].map((firstName) => data.visitors.add(visitor({ firstName, lastName: 'Roth' })))
  // The Boathouse lies inside the house. Lena goes to the inner location and Otto to the outer
  // one, which shows whether a right or a filter reaches further than it should.
  const elsewhere = data.locations.add(location({ name: 'Boathouse', parentId: house.id }))
  data.visits.add(visit({ hostId: jonas.id, resourceId: elsewhere.id, visitorIds: [lena?.id ?? ''] }))
  data.visits.add(visit({ hostId: jonas.id, resourceId: house.id, visitorIds: [otto?.id ?? ''] }))
  // Hannah's right covers the Boathouse alone. She hosts neither visit, so she can find Lena
  // through this right but not Otto, who goes to the house around it.
  data.people.change(hannah.id, { rights: [`networks.${elsewhere.id}.#`] })
  data.accounts.change(ownAccount.id, { visitors: { isHostPrivacyEnabled: true } })
  // `includeUninvited` is part of each search, and `filters` adds to it. First names are enough to
  // tell the two visitors apart.
  const find = async (filters = {}) => {
    const { items } = await visitorsApiService.getVisitors(
      criteriaHelper.withFilters({ limit: 9 }, { includeUninvited: true, ...filters }),
    )
    return items.map(({ firstName }) => firstName)
  }
  expect(await find()).toEqual(['Lena', 'Otto'])
  expect(await find({ locationid: elsewhere.id })).toEqual(['Lena'])
  await signInAs(hannah)
  expect(await find()).toEqual(['Lena'])
})

test('hosts hear who has come and who asks to come in, unless they have switched that off', async () => {
  const { data } = await start(maya)
  // `details` comes last, so a test can add a switch or another type to an otherwise equal
  // invitation.
  const invite = (details: object) =>
    visitorsApiService.createInvite({
      hosts: [{ userId: jonas.id }],
      resourceIds: [house.id],
      startAt: inMinutes(0),
      endAt: inMinutes(60),
      visitors: [priya],
      ...details,
    })
  // Pairs who was told with the title of the first preview, in the order the notifications are
  // stored. Jonas is the host, so the notices go to him although Maya is signed in.
  const readTold = () =>
    data.notifications.all().map(({ recipientId, previews }) => [recipientId, previews?.[0]?.title])
  // Goes from the invitation to its visit and checks in the first visitor. An invitation that is
  // null leads to empty ids.
  const checkIn = async (invitation: VisitorsInvitation | null) => {
    const [found] = (await visitorsApiService.getEventsFromInvite(invitation?.id ?? '')).items
    return visitorsApiService.postVisitorAction(found?.visitors[0]?.visitorId ?? '', found?.id ?? '', 'checkin')
  }
  await checkIn(await invite({ disableNotification: true }))
  expect(readTold()).toEqual([])
  await checkIn(await invite({}))
  // A drop-in produces its notice when the invitation is made, before any check-in.
  const dropIn = await invite({ type: 'DropIn' })
  expect(readTold()).toEqual([
    [jonas.id, 'Priya Raman is here'],
    [jonas.id, 'Priya Raman asks to come in'],
  ])
  // Somebody who drops in has to be confirmed first. The same check-in fails before the status is
  // changed and succeeds after it.
  await expect(checkIn(dropIn)).rejects.toMatchObject({ error: { status: 400 } })
  await visitorsApiService.updateInviteStatus(dropIn?.id ?? '', 'confirm')
  expect(await checkIn(dropIn)).toMatchObject({ visitors: [{ visitorStatus: 'CheckedIn' }] })
})

test('old visitors are masked or deleted as an account has settled, and masked ones can only be deleted', async () => {
  const { data } = await start(maya)
  // A hundred days is past the thirty of the policy, so both visitors are old enough to be masked.
  const old = { createdAt: fromNow({ days: -100 }) }
  const [lena, otto] = ['Lena', 'Otto'].map((firstName) =>
    data.visitors.add(visitor({ firstName, lastName: 'Roth', ...old })),
  )
  // Otto has a visit and Lena has none. That is the one difference between them that this test
  // sets up.
  data.visits.add(visit({ hostId: jonas.id, resourceId: house.id, visitorIds: [otto?.id ?? ''] }))
  const policy = { type: 'Visitor', action: 'Obfuscate', days: 30 }
  // The new policy shows its effect in the very next read, with no wait in between.
  await visitorsApiService.patchConfiguration({ retentionPolicies: [policy] })
  const id = lena?.id ?? ''
  expect(await visitorsApiService.getVisitor(id)).toMatchObject({ isObfuscated: true, firstName: '•••••' })
  await expect(visitorsApiService.patchVisitor({ id, firstName: 'Lena' })).rejects.toMatchObject({
    error: { status: 403 },
  })
  await visitorsApiService.deleteVisitors([id])
  // Lena is already gone by now, deleted by hand, so this stricter policy can only concern Otto.
  await visitorsApiService.patchConfiguration({ retentionPolicies: [{ ...policy, action: 'Delete', days: 1 }] })
  expect((await visitorsApiService.getVisitors()).items).toEqual([])
  // Reads the table itself, since the list above is empty while Otto's record still stands. His
  // name is unmasked, so neither policy has touched him.
  expect(data.visitors.all().map(({ firstName }) => firstName)).toEqual(['Otto'])
})

test('a question for some locations is only asked of those who come there', async () => {
  const { data } = await start()
  const shoes = { ...newRecord(), order: 0, displayName: 'Size of your shoes', isRequired: true }
  data.visitorFields.add({ ...shoes, id: 'shoes', locations: [{ id: house.id }], visitorTypes: ['guest'] })
  // Counts the questions beyond the five that each account begins with, so 1 means that the one
  // about shoes is asked.
  const ask = async (about: Record<string, string | undefined>) =>
    (await visitorsApiService.getConfiguration(criteriaHelper.withFilters({}, about))).visitorFields.length - 5
  const [other] = locations.filter(({ id }) => id !== house.id)
  // Without filters the question is included. Birch is a room in the house, so its id leads to the
  // house's questions, and "Guest" matches "guest". A supplier or another location leaves the
  // question out.
  expect([
    await ask({}),
    await ask({ locationid: birch.id, visitortype: 'Guest' }),
    await ask({ locationid: house.id, visitortype: 'Supplier' }),
    await ask({ locationid: other?.id }),
  ]).toEqual([1, 1, 0, 0])
})

test('visitors whom somebody invites in their own calendar are expected here too', async () => {
  const { data } = await start()
  // The booking carries the id of a calendar entry, and the patch below finds it by the same id in
  // `iCalUId`.
  data.bookings.add(booking({ resourceIds: [birch.id], attendeeIds: [jonas.id], calendarEventId: 'from-elsewhere' }))
  // An attendee from a calendar has the visitor type in `externalSubType`, so the field is renamed
  // and the old name dropped. `externalType` marks the attendee as a visitor.
  const { visitorType: externalSubType, ...details } = priya
  const attendees = [{ ...details, externalType: 'Visitor', externalSubType }]
  await reservationApiService.patchExternalReservation({ iCalUId: 'from-elsewhere', attendees })
  expect((await visitorsApiService.getMyEvents()).items).toMatchObject([
    { visitors: [{ fullName: 'Priya Raman', visitorStatus: 'Expected' }] },
  ])
})

test('somebody without the right neither sees nor changes another host’s visits', async () => {
  const lena = visitor({ firstName: 'Lena', lastName: 'Roth' })
  const { data, signInAs } = await start(maya)
  data.visitors.add(lena)
  const { id } = data.visits.add(visit({ hostId: maya.id, resourceId: house.id, visitorIds: [lena.id] }))
  // Maya is counted as seeing the visit first, which shows that the empty list for Jonas comes
  // from his rights and not from missing data.
  expect(await visitorsApiService.getEventSummary()).toMatchObject({ totalExpected: 1, totalVisitors: 1 })
  await signInAs(jonas)
  expect(await visitorsApiService.getEvents()).toMatchObject({ size: 0 })
  await expect(visitorsApiService.cancelEvent(id)).rejects.toMatchObject({ error: { status: 403 } })
})

test('two visitors can’t have the same address', async () => {
  await start()
  const created = await visitorsApiService.createVisitor(priya)
  // The first name differs, so the conflict can come from the address alone.
  await expect(visitorsApiService.createVisitor({ ...priya, firstName: 'P.' })).rejects.toMatchObject({
    error: { status: 409 },
  })
  // Case makes no difference in the search, and the one result is the visitor who was made first.
  expect(await visitorsApiService.searchVisitors({ emails: ['PRIYA@raman.example'] })).toMatchObject({
    items: [{ id: created?.id }],
  })
})

test('a visitor is expected once they have answered what all have to', async () => {
  const { data } = await start()
  // The required question is added before the visitor is changed, as the status below depends on
  // whether it has been answered.
  data.visitorFields.add({ ...newRecord(), id: 'company', order: 0, displayName: 'Company', isRequired: true })
  const lena = data.visitors.add(visitor({ firstName: 'Lena', lastName: 'Roth' }))
  data.visits.add(visit({ hostId: jonas.id, resourceId: house.id, visitorIds: [lena.id] }))
  const readStatus = async () => (await visitorsApiService.getMyEvents()).items[0]?.visitors[0]?.visitorStatus
  // Changing another field doesn't answer the question, so registration stays open until the next
  // patch brings a value for "company".
  await visitorsApiService.patchVisitor({ id: lena.id, lastName: 'Roth-Meier' })
  expect(await readStatus()).toBe('PendingRegistration')
  await visitorsApiService.patchVisitor({ id: lena.id, customFields: [{ id: 'company', value: 'Kilnworks' }] })
  expect(await readStatus()).toBe('Expected')
})

test('the form for visitors begins with what every account asks', async () => {
  const { data } = await start()
  const stamps = { createdAt: '', updatedAt: '' }
  // Company is stored before the car but has the higher order, so the result shows that `order`
  // decides and not the time of adding.
  data.visitorFields.add({ id: 'company', order: 3, displayName: 'Company', ...stamps })
  data.visitorFields.add({ id: 'car', order: 1, displayName: 'Car', ...stamps })
  const { visitorFields } = await visitorsApiService.getConfiguration()
  // The built-in questions take 0 to 4, and the account's own follow at their order plus five: the
  // car goes from 1 to 6 and the company from 3 to 8.
  expect(visitorFields.map(({ id, order }) => [id, order])).toEqual([
    ['firstName', 0],
    ['lastName', 1],
    ['email', 2],
    ['visitorType', 3],
    ['photoContentUrl', 4],
    ['car', 6],
    ['company', 8],
  ])
})

test('administrators move what visitors come for, and the others make room', async () => {
  const { data } = await start(maya)
  // Each purpose waits for the one before, so the stored order is certain and the first record is
  // Meeting.
  for (const label of ['Meeting', 'Delivery', 'Interview']) await visitorsApiService.createVisitorPurpose({ label })
  await visitorsApiService.patchVisitorPurpose(data.visitPurposes.all()[0]?.id ?? '', { order: 3 })
  const { items } = await visitorsApiService.getVisitorPurposes()
  // Meeting goes to 3, and the two that stood behind it each move up by one, which leaves no gap
  // and no number twice.
  expect(items.map(({ label, order }) => [label, order])).toEqual([
    ['Delivery', 1],
    ['Interview', 2],
    ['Meeting', 3],
  ])
})

/**
 * The starting point for each row below: registered and not confirmed, with no checkpoint. A row
 * replaces just what its case is about.
 */
const invited = { id: 'g', visitorId: 'v', visitorStatus: 'NotConfirmed', preregistrationStatus: 'Complete' }
/**
 * Makes one pending checkpoint whose rule has the given compliance, which is the part that decides
 * whether it holds somebody up.
 */
const asked = (attendeeCompliance: string) => ({
  checkpoints: [
    { id: 'c', status: 'Pending', reservationRule: { id: 'r', name: '', category: '', type: '', attendeeCompliance } },
  ],
})

// The first row has two obstacles at once, and registration is the one that is shown. In the
// second, the visit does without registration, so Partial is no obstacle. The row with null
// checkpoints makes sure that a missing list isn't read as something pending.
test.each<[string, object, Partial<ServerVisitorsEvent>]>([
  ['PendingRegistration', { preregistrationStatus: 'Partial', ...asked('Required') }, {}],
  ['NotConfirmed', { preregistrationStatus: 'Partial' }, { disablePreRegistration: true }],
  ['PendingCheckpoints', asked('RemoveAttendance'), {}],
  ['NotConfirmed', asked('Optional'), {}],
  ['NotConfirmed', { checkpoints: null }, {}],
  ['InviteCanceled', { visitorStatus: 'CheckedIn' }, { invitationStatus: 'InviteCanceled' }],
  ['CheckedIn', { visitorStatus: 'CheckedIn' }, { visitors: undefined, invitationStatus: undefined }],
])('a visitor is shown as %s', (status, guest, event) => {
  const visitors = [{ ...invited, ...guest }]
  // `visitors` comes after the event's own fields, so the guest stays in the visit even where a
  // row sets `visitors` to undefined.
  expect(
    visitorsMapper.mapEvent({ id: 'e', startAt: '2027-01-04T09:00:00Z', ...event, visitors }).visitors,
  ).toMatchObject([{ visitorStatus: status }])
})
