/*
 * Turns each booking into a record keyed by translated column headings and hands the records, in
 * the order given, to the download service as one XLSX file. The headings are looked up during the
 * export, so they follow the language in use then. The status goes through getEventStatus first,
 * so a booking that waits for approval reads that way here as well.
 */
import { downloadService } from '~/data/downloads/download-service'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { getEventStatus, translateEventStatus } from './event-labels'
import type { ReservationEvent } from './reservation'

/** Saves bookings as a spreadsheet, a row for each. Says itself when that fails. */
export const exportEvents = (items: readonly ReservationEvent[], title = 'reservations'): Promise<void> =>
  downloadService.downloadXLSX(items.map(writeRow), title)

/**
 * The translated headings are the keys of the row, so they have to differ in every language: of
 * two equal ones only the later value would stay.
 */
function writeRow(event: ReservationEvent): Record<string, unknown> {
  const { title, resource, resources, organizer, attendees, startAt, endAt, startTimeZone } = event
  const places = resources.flatMap((one) => one.resource?.name ?? [])
  // What the clocks at the place show: spreadsheets know no zones.
  const writeTime = (date: string) => toWallClock(date, startTimeZone).toDate('UTC')
  // Not every kind of user has an email, hence the `in` check below.
  const user = organizer?.user
  // Places "Room 1" and "Room 2" give "Room 1, Room 2". Without any names the join is an empty
  // string, and the main resource's name takes over.
  return {
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.TITLE', 'Title')]: title,
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.PLACE', 'Place')]: places.join(', ') || resource?.name,
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.BUILDING', 'Building')]: resource?.networkName,
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.START', 'Start')]: writeTime(startAt),
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.END', 'End')]: writeTime(endAt),
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.STATUS', 'Status')]: translateEventStatus(getEventStatus(event)),
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.ORGANIZER', 'Organizer')]: organizer?.name,
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.EMAIL', 'Email')]: user && 'email' in user ? user.email : undefined,
    [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.PEOPLE', 'People')]: attendees.length,
  }
}
