import { exportToExcel } from '~/platform/files/exports'
import { datetime } from '~/platform/time/format'
import { eaVisitorsTypesHelper } from './ea-visitors-types-helper'
import type { VisitorsEvent } from './visit'

/** Saves a spreadsheet with a line for each visitor. Times are those of the place. */
export const exportInvites = (visits: readonly VisitorsEvent[], title = 'visitors'): Promise<void> =>
  exportToExcel(visits.flatMap(toLines), title)

function toLines(visit: VisitorsEvent) {
  const { startAt, endAt, startTimeZone, isAllDay, purpose, hosts, resources } = visit
  const day = (date: string | undefined) => datetime(date, 'MMMM DD, YYYY', startTimeZone)
  const time = (date: string | undefined) => datetime(date, 't', startTimeZone)
  return visit.visitors.map((visitor) => ({
    'Start Date': day(startAt),
    'End Date': day(endAt),
    'Visitor Name': `${visitor.firstName ?? ''} ${visitor.lastName ?? ''}`.trim(),
    'Visitor Type': eaVisitorsTypesHelper.getLabelForVisitorType(visitor.visitorType ?? ''),
    'Visitor Email': visitor.email ?? '',
    Purpose: eaVisitorsTypesHelper.getLabelForVisitorPurpose(purpose ?? ''),
    Host: hosts[0]?.name ?? '',
    Time: isAllDay ? 'All Day' : `${time(startAt)} - ${time(endAt)}`,
    Building: resources[0]?.name ?? '',
    Location: resources[0]?.locationName ?? '',
    'Invite Status': visit.status ?? '',
    'Registration Status': visitor.preregistrationStatus ?? '',
    'Checked-in Time': time(visitor.checkedInTime),
    'Checked-out Time': time(visitor.checkedOutTime),
  }))
}
