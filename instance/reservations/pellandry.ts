/*
 * Gathers the bookings and checkpoints of the example organisation into one set of records. It
 * makes the meetings of the coming days itself and joins them with desks, visits, special cases,
 * room bookings and past ones from the neighbouring modules. Bookings with checkpoints have names,
 * because a checkpoint finds its booking by reservation id. All times are worked out once, when
 * the module loads, and don't move on afterwards.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { hannah, jonas, maya, ottilie, zainab } from '../people/pellandry'
import * as rooms from '../places/pellandry-rooms'
import {
  keepTheLog,
  lunchWhileItHeats,
  mayaApproves,
  picturesForTheNews,
  visitorsKeepBack,
  whatIsFired,
  whatToWear,
} from '../places/pellandry-rules'
import { onDay, quarterFromNow } from '../core/times'
import { ada } from '../visitors/pellandry-people'
import type { Booking } from './booking'
import { checkpoint } from './checkpoint'
import { checkpointsOfRooms, dayOfRooms } from './pellandry-calendar'
import { cases } from './pellandry-cases'
import { desks } from './pellandry-desks'
import { meeting, type Times } from './pellandry-meeting'
import { pastBookings } from './pellandry-past'
import { checkpointsOfVisits, visitsByBooking } from './pellandry-visits'
import { asAttendee } from './people'

/**
 * Only the ids are needed here. They come from the text, so it has to match the spelling used for
 * these people elsewhere.
 */
const kofi = idOf('person Kofi Mensah')
const esther = idOf('person Esther Adeyemi')
const ingrid = idOf('person Ingrid Solberg')
const lea = idOf('person Léa Fontaine')

/**
 * Starts about 26 hours from now, which leaves the open checkpoints below time to be answered.
 */
const firstFiring = meeting('First firing', rooms.kilnRoom, [hannah.id, maya.id], anHourIn(26 * 60))
/**
 * Ada isn't a colleague, so she can't be passed as an id to meeting; the whole list is replaced to
 * add her as a visitor.
 */
const firingWithGuest: Booking = {
  ...meeting('Firing with the new bricks', rooms.kilnRoom, [kofi], anHourIn(29 * 60)),
  attendees: [{ userId: kofi, status: 'Accepted' }, asAttendee(ada)],
}
const testFiring = meeting('Test firing', rooms.kilnRoom, [jonas.id, maya.id], [onDay(2, '13:00'), onDay(2, '15:00')])
const launchTalk = meeting('Talk about the launch', rooms.hazel, [jonas.id, zainab.id], anHourIn(50 * 60))

/**
 * Negative minutes give meetings that have begun: -20 runs until about 40 minutes from now, and
 * meeting marks it as checked in. The slow firing goes past midnight, from 21:00 to 06:00. Titles
 * must differ, as the ids are made from them.
 */
const meetings: Booking[] = [
  meeting('Call with the mill', rooms.nutshell, [jonas.id], anHourIn(-20)),
  meeting('Kitchen range review', rooms.birch, [jonas.id, maya.id], anHourIn(45)),
  { ...meeting('Keys and gates', rooms.alder, [hannah.id, maya.id], anHourIn(3 * 60)), isSynchronising: true },
  { ...meeting('Handles, round two', rooms.alder, [jonas.id], anHourIn(5 * 60)), isSynchronising: true },
  firstFiring,
  firingWithGuest,
  testFiring,
  launchTalk,
  { ...meeting('Next year’s salaries', rooms.birch, [maya.id, esther], anHourIn(4 * 60)), sensitivity: 'Private' },
  meeting('Slow firing', rooms.kilnRoom, [kofi], [onDay(3, '21:00'), onDay(4, '06:00')]),
  {
    ...meeting('Casting', rooms.slipRoom, [hannah.id], anHourIn(30 * 60)),
    unavailableReason: 'ProviderResourceDecline',
  },
  {
    ...meeting('Bowls for the market', rooms.wheelRoom, [ottilie.id, lea], anHourIn(-30)),
    accountId: newAccount.id,
  },
  meeting('Which clay for the summer course', rooms.hazel, [jonas.id], [onDay(9, '14:00'), onDay(9, '15:00')]),
  meeting('Photos of the spring range', rooms.alder, [zainab.id], [onDay(8, '09:00'), onDay(8, '12:00')]),
]

/** Every week at the same time. Once the photographers have the room. */
const drawings = [1, 8, 15, 22].map((day): Booking => {
  const startAt = onDay(day, '10:00')
  // The long English name has the form of firstDayOfWeek below. The days are seven apart, so all
  // four get the same one.
  const weekday = new Date(startAt).toLocaleDateString('en', { weekday: 'long' })
  // Each has its own id, but they keep the one reservation id that comes from the shared title.
  // The range says 4 because there are four days in the list. On day 8 the photos of the spring
  // range have the room from 09:00 to 12:00, which covers 10:00 to 10:30.
  return {
    ...meeting('Drawings of the week', rooms.alder, [jonas.id, ingrid], [startAt, onDay(day, '10:30')]),
    id: idOf(`drawings on day ${day}`),
    recurrence: {
      pattern: { type: 'Weekly', interval: 1, daysOfWeek: [weekday], firstDayOfWeek: 'Monday' },
      range: { type: 'Numbered', numberOfOccurrences: 4 },
    },
    unavailableReason: day === 8 ? 'Conflict' : undefined,
  }
})

/**
 * The lists are simply joined and nothing removes duplicates, so ids have to be distinct across
 * all of them.
 */
const bookings: Booking[] = [
  ...visitsByBooking,
  ...desks,
  ...meetings,
  ...drawings,
  ...cases,
  ...dayOfRooms,
  ...pastBookings,
]

/**
 * Hannah and Maya get four each for the first firing, eight in all, and the rule's id is part of
 * the checkpoint's id to keep them apart. Jonas's answer was given yesterday for a firing two days
 * ahead. The approval of the launch names no person, unlike the others here.
 */
const checkpoints = [
  ...checkpointsOfVisits,
  ...checkpointsOfRooms,
  // Neither has done yet what the kiln room asks.
  ...[hannah, maya].flatMap(({ id }) =>
    [whatToWear, keepTheLog, whatIsFired, lunchWhileItHeats].map((rule) =>
      checkpoint({
        id: idOf(`checkpoint of ${id} ${rule.id}`),
        reservationId: firstFiring.reservationId,
        resourceId: rooms.kilnRoom,
        rule,
        personId: id,
      }),
    ),
  ),
  // Jonas can still change what he has answered, and Maya may say no.
  checkpoint({
    id: idOf('what Jonas fires'),
    reservationId: testFiring.reservationId,
    resourceId: rooms.kilnRoom,
    rule: whatIsFired,
    personId: jonas.id,
    status: ReservationEnums.CheckpointStatus.Pass,
    completedAt: onDay(-1, '16:00'),
    inputResponses: [
      { type: 'Text', valueType: 'String', name: 'ware', displayName: 'What do you fire?', value: 'Test tiles' },
      { type: 'Text', valueType: 'String', name: 'heat', displayName: 'How hot?', value: 'Glaze, 1240 °C' },
    ],
  }),
  ...[jonas, maya].map(({ id }) =>
    checkpoint({
      id: idOf(`pictures of ${id}`),
      reservationId: testFiring.reservationId,
      resourceId: rooms.kilnRoom,
      rule: picturesForTheNews,
      personId: id,
    }),
  ),
  checkpoint({
    id: idOf('what Ada agrees to'),
    reservationId: firingWithGuest.reservationId,
    resourceId: rooms.kilnRoom,
    rule: visitorsKeepBack,
    personId: ada.id,
  }),
  checkpoint({
    id: idOf('approval of the launch'),
    reservationId: launchTalk.reservationId,
    resourceId: rooms.hazel,
    rule: mayaApproves,
  }),
]

export const records: Organisation = { bookings, checkpoints }

/** About so many minutes from now. */
function anHourIn(minutes: number): Times {
  // Both ends go through the same rounding, so 45 gives a start in about 45 minutes and an end in
  // about 105.
  return [quarterFromNow(minutes), quarterFromNow(minutes + 60)]
}
