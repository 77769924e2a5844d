/*
 * Sets up example records for reporting: templates made from the report types, custom templates
 * built on those, and schedules that use both. The order matters, because a custom template copies
 * its parent's fields and a schedule takes over its template's id and key. Run times and
 * recurrences are counted from now, so they stay recent whenever the module is loaded.
 */
import type { ReportRecurrence } from '~/data/reports/report'
import type { Organisation } from '../core/data'
import { fromNow } from '../core/times'
import { harbourHouse, jaipurWorkshop, millYard, netStore } from '../locations/pellandry'
import { hannah, isla, maya } from '../people/pellandry'
import { channelReport, contentReport, peopleReport } from './people-and-content-reports'
import { bookingReport, displayReport, visitReport } from './place-reports'
import { customTemplate, type ReportTemplate, reportSchedule, requestOf, systemTemplate } from './report'

/**
 * Templates wrap each criterion in a value and a state; "Visible" leaves the period open to
 * change. The const assertion keeps the state a literal type rather than any string.
 */
const preset = (pattern: string) =>
  ({ period: { value: { pattern, timeZone: 'Europe/London' }, state: 'Visible' } }) as const

/**
 * Names and templates are matched by position, so both lists have to stay in the same order. Only
 * the types whose schema has a period get a preset one; displays and people are read as they
 * stand.
 */
const [bookings, visits, displays, people, contents, channels] = [
  systemTemplate(bookingReport, 'Reservations', {
    criteria: preset('lastweek'),
    description: 'Who has booked which rooms and desks, and whether they came.',
  }),
  systemTemplate(visitReport, 'Visits', {
    criteria: preset('lastweek'),
    description: 'Everybody who was expected, and when they came and left.',
  }),
  systemTemplate(displayReport, 'Displays', { description: 'All displays, with how they are at the moment.' }),
  systemTemplate(peopleReport, 'People', { description: 'Everybody in the directory.' }),
  systemTemplate(contentReport, 'New content', {
    criteria: preset('lastmonth'),
    description: 'What was added to the libraries.',
  }),
  systemTemplate(channelReport, 'Channels', { state: 'Hidden' }),
] as const

/** For two people, who can't look elsewhere with it. */
const atTheMill: ReportTemplate = customTemplate(bookings, 'Rooms at Mill Yard', {
  description: 'For the house team: last week at the mill.',
  createdById: maya.id,
  criteria: { ...preset('lastweek'), location: { value: millYard, state: 'Locked' } },
  rules: [
    {
      filters: [
        {
          criteria: [hannah, isla].map(({ id }) => ({ operator: 'Equals', targetType: 'UserId', value: id })),
        },
      ],
    },
  ],
})

/** All of it is settled: there is nothing left to choose. */
const offline = customTemplate(displays, 'Displays that are off', {
  description: 'To begin the day with.',
  createdById: maya.id,
  criteria: {
    location: { state: 'Locked' },
    status: { value: 'Offline', state: 'Locked' },
    name: { state: 'Locked' },
  },
  columnsState: 'Locked',
})

/** The service that counted it is gone. */
const electricity = customTemplate(displays, 'Electricity', {
  createdById: maya.id,
  state: 'Hidden',
  reportTypeKey: 'energy',
})

/**
 * Only the date is taken from the counted moments, and a fixed wall clock is put behind it, to be
 * read in the given zone. If the day 30 days ago was 2026-03-02, the plan starts at
 * 2026-03-02T08:00:00, in London or in Kolkata time. It began in the past, so the plan is already
 * under way.
 */
const onMondays = (startTimezone: string): ReportRecurrence => ({
  pattern: { type: 'Weekly', interval: 1, daysOfWeek: ['Monday'] },
  range: { type: 'EndDate', endAt: `${fromNow({ days: 300 }).slice(0, 10)}T23:59:59.999` },
  startAt: `${fromNow({ days: -30 }).slice(0, 10)}T08:00:00`,
  startTimezone,
})
/**
 * Meant to be spread into a schedule: ranDaysAgo(5) gives a completed run five days back,
 * ranDaysAgo(2, 'Failed') one that went wrong.
 */
const ranDaysAgo = (days: number, lastRunStatus = 'Completed') => ({
  lastRunAt: fromNow({ days: -days }),
  lastRunStatus,
})
/**
 * A request holds the bare value, without the state that a template puts around it.
 */
const lastWeek = { period: { pattern: 'lastweek', timeZone: 'Europe/London' } }

/**
 * The templates have to be listed next to the schedules, which refer to them by id. A schedule
 * without a recurrence gets null from reportSchedule and is made by hand. The one for electricity
 * gives no request either, so it receives one with the template's own type key, "energy".
 */
export const records: Organisation = {
  reportTemplates: [bookings, visits, displays, people, contents, channels, atTheMill, offline, electricity],
  reportSchedules: [
    reportSchedule(bookings, {
      name: 'Rooms of the week',
      authorId: maya.id,
      locationId: harbourHouse,
      reportRequest: requestOf(bookings, lastWeek),
      notification: { subject: 'Rooms of the week', message: 'Good morning. This is who met where.' },
      recipients: [maya.id, hannah.id],
      recurrence: onMondays('Europe/London'),
      ...ranDaysAgo(5),
    }),
    reportSchedule(visits, {
      name: 'Guests of the workshop',
      authorId: maya.id,
      locationId: jaipurWorkshop,
      reportRequest: requestOf(visits, {
        period: { startAt: '2026-11-01T00:00:00.000', endAt: '2026-11-30T23:59:59.999', timeZone: 'Asia/Kolkata' },
        location: jaipurWorkshop,
      }),
      recipients: [maya.id],
      recurrence: onMondays('Asia/Kolkata'),
      ...ranDaysAgo(5),
    }),
    reportSchedule(electricity, {
      name: 'Electricity of the displays',
      authorId: maya.id,
      locationId: harbourHouse,
      ...ranDaysAgo(2, 'Failed'),
    }),
    reportSchedule(visits, {
      name: 'Guests of the net store',
      authorId: maya.id,
      locationId: harbourHouse,
      reportRequest: requestOf(visits, { ...lastWeek, location: netStore }),
    }),
    reportSchedule(displays, {
      name: 'Displays at the mill',
      authorId: hannah.id,
      locationId: millYard,
      reportRequest: requestOf(displays, { location: millYard }),
      recipients: [hannah.id],
    }),
  ],
}
