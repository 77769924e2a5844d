import { contentHelper } from '~/data/library/content-helper'
import type { Resource } from '~/data/reservations/places/resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { type ExportRow, exportToExcel, longestText } from '~/platform/files/exports'
import { type Criteria, criteriaHelper, largestPage } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type WorkbookColumn, workbookColumns, writeAmenities } from './workbook-columns'

interface PlaceExport {
  /** What the file is called, such as the name of the floor. */
  title: string
  /** Answers a part of the places. */
  read(criteria: Criteria): PromiseLike<ListPage<Resource>>
}

/** Saves places as a workbook, which can be brought in again. Says itself when there are none, or when it fails. */
export async function exportPlaces({ title, read }: PlaceExport): Promise<void> {
  try {
    const places = await readAllPlaces(read)
    if (places.length === 0) {
      notificationHelper.showWarning(t('RESERVATIONS.EXPORT.NOTHING', 'There are no places here to export.'))
      return
    }
    await exportToExcel(places.map(writeLine), contentHelper.getSafeFilename(title), textColumns)
  } catch {
    notificationHelper.showError(
      t('RESERVATIONS.EXPORT.FAILED', 'Not all places could be read, so nothing was exported. Please try again.'),
    )
  }
}

async function readAllPlaces(read: PlaceExport['read']): Promise<Resource[]> {
  const criteria = criteriaHelper.createCriteria({ limit: largestPage, sortBy: 'name' })
  const { items } = await serviceUtils.getAllItemsPaged(read, criteria)
  // Somebody may add one meanwhile, and push another onto the next page.
  return [...new Map(items.map((place) => [place.id, place])).values()]
}

const { Orvanti, Provider } = ReservationEnums.CalendarProviderSource

function writeLine(place: Resource): ExportRow {
  const { provider, providerCalendar, description = '' } = place
  const values: Record<WorkbookColumn, unknown> = {
    id: place.id,
    name: place.name,
    networkId: place.networkId,
    networkName: place.networkName,
    floorId: place.floorId,
    floorName: place.floorName,
    type: place.type,
    subtype: place.subType,
    status: place.status,
    capacity: place.capacity,
    reservable: place.isReservable,
    // What a provider brings keeps its calendar there, whatever a workbook says.
    calendarSource: providerCalendar ? Provider : provider?.id ? undefined : Orvanti,
    providerId: provider?.id,
    providerCalendarId: providerCalendar?.calendarId,
    amenities: writeAmenities(place.facilities),
    // Half a text would take the place of the whole one when it comes back.
    description: description.length > longestText ? undefined : description,
  }
  return Object.fromEntries(workbookColumns.map(({ key, label }) => [label, values[key]]))
}

const textColumns = workbookColumns
  .filter(({ key }) => key !== 'capacity' && key !== 'reservable')
  .map(({ label }) => label)
