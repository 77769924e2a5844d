import { downloadService } from '~/data/downloads/download-service'
import { conciergeClient } from '~/data/reservations/concierge-client'
import { toInstant } from '~/platform/time/time-zone-helper'
import { datetime } from '~/platform/time/format'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { listStatuses, rangeOf } from './calendar-events'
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
      const { items } = await conciergeClient.getReservationConciergeReportsService(criteria)
      const rows = items.map(({ startAt, title, resource, organizer, item, quantity, note }) => ({
        [t('COMMON.LABELS.START', 'Start')]: datetime(startAt, 'll LT'),
        [t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION', 'Reservation')]: title,
        [t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACE', 'Place')]: resource,
        [t('EMPLOYEEAPP.RESERVATIONS.LABELS.ORGANIZER', 'Organizer')]: organizer,
        [t('EMPLOYEEAPP.RESERVATIONS.LABELS.ORDERED_ITEM', 'Item')]: item,
        [t('EMPLOYEEAPP.RESERVATIONS.LABELS.QUANTITY', 'Quantity')]: quantity,
        [t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOTE', 'Note')]: note,
      }))
      await downloadService.downloadXLSX(rows, menu.menuName ?? menu.label ?? '')
    } catch {
      showDownloadError()
    }
  },
}

/** The name of a download: "Reservations Oct 10 - Oct 16". */
export function nameDownload({ startDate, endDate }: Pick<CalendarFilters, 'startDate' | 'endDate'>): string {
  const [start, end] = [startDate, endDate].map((date) => datetime(toInstant(date), 'MMM DD'))
  return `${t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATIONS', 'Reservations')} ${start} - ${end}`
}

export const showDownloadError = () =>
  notificationHelper.showError(
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.DOWNLOAD_ERROR', 'Error downloading reservations. Please try again.'),
  )
