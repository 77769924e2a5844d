import { downloadService } from '~/data/downloads/download-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { toInstant } from '~/platform/time/time-zone-helper'
import { datetime } from '~/platform/time/format'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { exportEvents } from '../bookings/event-export'
import { conciergeClient } from '../people/concierge-client'
import { getAllConciergeEvents, getAllManagerEvents, listStatuses, rangeOf } from './calendar-events'
import type { CalendarCheckpoint, CalendarFilters } from './calendar-filters'

/** What has been ordered from a menu, for the places on show. */
export const conciergeReportsServiceHelper = {
  /** The period is that of the view. Several places may have the menu, each in a checkpoint of its own. */
  getConciergeReportsServiceCriteria(
    menu: Pick<CalendarCheckpoint, 'id' | 'extraCheckpointIds'>,
    filters: Pick<CalendarFilters, 'startDate' | 'endDate' | 'resources' | 'status'>,
  ) {
    const { startat, endat } = rangeOf(filters)
    return {
      start: 0,
      sortBy: 'startAt',
      includesourceobject: true,
      startat,
      endAt: endat,
      resourceids: filters.resources.map(({ id }) => id),
      resourceCheckpointRules: [menu.id, ...(menu.extraCheckpointIds ?? [])].map((resourceCheckpointId) => ({
        resourceCheckpointId,
      })),
      statuses: listStatuses(filters.status),
    }
  },

  /** Saves a spreadsheet that is named after the menu. Never rejects: people hear of a failure. */
  async downloadReport(menu: CalendarCheckpoint, filters: CalendarFilters): Promise<void> {
    const criteria = conciergeReportsServiceHelper.getConciergeReportsServiceCriteria(menu, filters)
    try {
      const { items } = await serviceUtils.getAllItemsPaged(conciergeClient.getReservationConciergeReportsService, {
        ...criteria,
        limit: largestPage,
      })
      const rows = items.map(({ startAt, title, resource, organizer, item, quantity, note }) => ({
        [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.START', 'Start')]: datetime(startAt, 'll LT'),
        [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.TITLE', 'Title')]: title,
        [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.PLACE', 'Place')]: resource,
        [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.ORGANIZER', 'Organizer')]: organizer,
        [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.ORDERED_ITEM', 'Item')]: item,
        [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.QUANTITY', 'Quantity')]: quantity,
        [t('EMPLOYEEAPP.RESERVATIONS.EXPORT.NOTE', 'Note')]: note,
      }))
      await downloadService.downloadXLSX(rows, menu.menuName ?? menu.label ?? '')
    } catch {
      showDownloadError()
    }
  },
}

/** Saves every booking of the places or people on show, also of those that nobody has scrolled to. Never rejects. */
export async function downloadEvents(filters: CalendarFilters): Promise<void> {
  const readAll =
    filters.calendarSource === ReservationEnums.CalendarSource.Manager ? getAllManagerEvents : getAllConciergeEvents
  const { startDate, endDate } = filters
  try {
    const { items } = await readAll(filters)
    const [start, end] = [startDate, endDate].map((date) => datetime(toInstant(date), 'MMM DD'))
    const title = t('EMPLOYEEAPP.RESERVATIONS.EXPORT.NAME', 'Reservations')
    await exportEvents(items, `${title} ${start} - ${end}`)
  } catch {
    showDownloadError()
  }
}

const showDownloadError = () =>
  notificationHelper.showError(
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.DOWNLOAD_ERROR', 'Error downloading reservations. Please try again.'),
  )
