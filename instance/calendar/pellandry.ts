/*
 * Builds the records with which the pretended calendar begins: meetings, the people who keep
 * theirs there, and one external reservation. Most meetings come whole from `meetingElsewhere`,
 * and the others spread its result first and then write over single fields, so what differs has to
 * stand after the spread. Times are reckoned when the module loads, through `soon` and `on`.
 * `withElif` has a name of its own because the reservation in `records` shares its id.
 */
import type { HostAttendee } from '~/areas/calendar-plugin/meeting/host-messages'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo, onDay, quarterFromNow } from '../core/times'
import { harbourHouse } from '../locations/pellandry'
import { aylin, hannah, isla, jonas, maya, zainab } from '../people/pellandry'
import { elif } from '../visitors/pellandry-people'
import { asAttendee } from '../reservations/people'
import { type Meeting, meetingElsewhere } from './meeting'

/**
 * The end is reckoned from now as well, not from the start: `soon(180, 90)` asks for the quarters
 * at 180 and 270 minutes. Without `as const` this would be a `string[]`, which doesn't fit the
 * pair that `meetingElsewhere` takes.
 */
const soon = (minutes: number, length = 60) => [quarterFromNow(minutes), quarterFromNow(minutes + length)] as const
/**
 * Both ends count from the same day, so a later end has hours beyond the day: '72:00' closes three
 * whole days that begin at '00:00', at the midnight after the last one.
 */
const on = (day: number, from: string, to: string) => [onDay(day, from), onDay(day, to)] as const

/**
 * Names and rooms are matched by position alone. Another room needs its place in the names, in the
 * list and in the cast, which is there because `map` forgets the length.
 */
const [alder, birch, cedar, kilnRoom] = ['alder', 'birch', 'cedar', 'kiln-room'].map(
  (room) => `${room}@daybook.example`,
) as [string, string, string, string]
/**
 * For places that `meetingElsewhere` can't express, since it takes one room by email: a building,
 * typed words, or two rooms at once.
 */
const at = (value: string, type = 'email') => ({ type, value })
/**
 * Takes over two fields, so that nothing else of a person's record gets into a meeting.
 */
const invited = ({ displayName: name, email }: { displayName: string; email: string }): HostAttendee => ({
  name,
  email,
})

/**
 * The id comes from the title, and the external reservation takes it from here, so both still
 * agree after a new title.
 */
const withElif: Meeting = {
  ...meetingElsewhere('Tiles for the stairs', '', on(6, '09:00', '10:30'), jonas.email),
  places: [at(harbourHouse, 'resourceId')],
  people: [invited(maya), { name: 'Elif Sarı', email: elif.email ?? '' }],
}

/** The third one was moved by a day. */
const glazeTests = [2, 9, 17, 23].map((day, index): Meeting => {
  // Made anew in each pass, but from the same title and day, so that all four times get the same
  // series id.
  const first = meetingElsewhere('Glaze tests', cedar, on(2, '11:00', '11:45'), jonas.email)
  // A weekly series from day 2 would fall on 2, 9, 16 and 23; the list has 17 for the third.
  const [startAt, endAt] = on(day, '11:00', '11:45')
  // Taken from the first time, not from this one, or the moved time would carry another weekday in
  // its recurrence than the rest.
  const weekday = new Date(first.startAt).toLocaleDateString('en', { weekday: 'long' })
  // The first time keeps the id of the series, and the others need their own because records are
  // changed by id. `numberOfOccurrences` has to follow the length of the list of days.
  return {
    ...first,
    id: index === 0 ? first.id : idOf(`glaze tests on day ${day}`),
    seriesId: first.id,
    recurrence: {
      pattern: { type: 'Weekly', interval: 1, daysOfWeek: [weekday], firstDayOfWeek: 'Monday' },
      range: { type: 'Numbered', numberOfOccurrences: 4 },
    },
    people: [invited(zainab)],
    startAt,
    endAt,
  }
})

/** What Jonas has in his calendar: each asks something else of the pane. */
const ofJonas: Meeting[] = [
  { ...meetingElsewhere('Mugs before lunch', alder, soon(15, 30), jonas.email), people: [invited(maya)] },
  { ...meetingElsewhere('Lids and handles', birch, on(6, '11:00', '12:00'), jonas.email), people: [invited(maya)] },
  { ...meetingElsewhere('At the tile makers', 'office@norwick.example', on(6, '14:00', '15:00'), jonas.email) },
  {
    ...meetingElsewhere('Coffee with the glaze people', '', on(7, '10:00', '11:00'), jonas.email),
    places: [at('The café at the corner', 'name')],
    people: [invited(maya)],
    here: { bookingId: idOf('meeting Coffee with the glaze people') },
    arrivesAt: onDay(365, '00:00'),
  },
  {
    ...meetingElsewhere('Two groups, one hour', birch, on(7, '14:00', '15:00'), jonas.email),
    places: [at(birch), at(cedar)],
    people: [invited(hannah), invited(zainab)],
  },
  withElif,
  ...glazeTests,
  {
    ...meetingElsewhere('Three days of sketching', alder, on(12, '00:00', '72:00'), jonas.email),
    isAllDay: true,
    people: [invited(isla)],
  },
  {
    ...meetingElsewhere('Everybody who has asked for a mug', birch, on(9, '16:00', '17:00'), jonas.email),
    people: Array.from({ length: 300 }, (_, index) => ({
      name: `Guest ${index + 1}`,
      email: `guest-${index + 1}@mugs.example`,
      isOptional: index % 5 === 0,
    })),
  },
  meetingElsewhere('Firing the long shelf', kilnRoom, on(10, '10:00', '12:00'), jonas.email),
]

/** Some of them were called by people whom nobody knows here. */
export const records: Organisation = {
  calendarOwners: [
    { id: jonas.id, launchId: 'book-a-room', ...madeDaysAgo(90) },
    { id: maya.id, launchId: 'find-the-room', ...madeDaysAgo(90) },
    { id: aylin.id, launchId: 'plan-the-menu', ...madeDaysAgo(90) },
  ],
  externalReservations: [
    {
      id: withElif.id,
      purpose: 'meeting',
      attendees: [{ userId: jonas.id, email: jonas.email, status: 'Accepted' }, asAttendee(elif)],
      ...madeDaysAgo(2),
    },
  ],
  calendarMeetings: [
    ...ofJonas,
    {
      ...meetingElsewhere('Whose kiln is it?', birch, on(5, '15:00', '16:00'), maya.email),
      people: [invited(jonas), invited(hannah)],
    },
    meetingElsewhere('Pilots and tugs', 'lighthouse@tidetable.example', soon(120), jonas.email),
    meetingElsewhere('Tide tables for next year', 'lighthouse@tidetable.example', on(1, '10:00', '11:30'), jonas.email),
    meetingElsewhere(
      'Harbour master visits',
      'sandbank@tidetable.example',
      on(2, '14:00', '15:00'),
      'master@harbour.example',
    ),
    meetingElsewhere('Wool for the winter', 'carding-room@almanac.example', soon(180, 90), hannah.email),
    meetingElsewhere('Night shift hands over', 'carding-room@almanac.example', on(1, '22:00', '24:00'), hannah.email),
    meetingElsewhere('Fish & chips', 'cork@daybook.example', on(1, '12:00', '13:00'), isla.email),
  ],
}
