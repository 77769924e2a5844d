import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { resourceClient } from '~/data/reservations/places/resource-client'
import type { Resource } from '~/data/reservations/places/resource'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { type Criteria, type Filters, criteriaHelper } from '~/platform/requests/criteria'
import { createTask, type Task } from '~/platform/requests/task'
import { isReservationLocationNameHierarchySupported } from '~/platform/session/platform-version'
import { compareTexts } from '~/platform/texts/order'

/** A building to choose. */
export interface BuildingEntry extends SuggestionRow {
  id: string
  name: string
  /** Its region and campus: "Europe / North". Empty when it has none. */
  groupLabel: string
  type: typeof RAZEnums.NetworkType.Building
  resource: ListedBuilding
  reservableResourceCount?: number
  sourceObject?: unknown
  timeZone?: string
}

/** What the lists of buildings have in common. */
type ListedBuilding = Pick<Resource, 'id' | 'name'> &
  Partial<Pick<Resource, 'ancestors' | 'reservableResourceCount' | 'timeZone' | 'currentTimeZone'>> & {
    sourceObject?: unknown
  }

export interface BuildingSource {
  /** Separated by commas. */
  types?: string
  /** Those that can be booked themselves, with how they stand now. */
  getReservableBuildings?: boolean
  /** Those for whose bookings the signed-in person cares. */
  isConcierge?: boolean
}

type Row = BuildingEntry | Heading
interface Heading extends SuggestionRow {
  label: string
  _isGroup: true
  showDivider: false
}

interface BuildingPage {
  items: ListedBuilding[]
  size?: number
  nextPage?: string | number
  isEndOfPage?: boolean
}

const { Building, Campus, Geo } = RAZEnums.NetworkType

export function mapBuilding(resource: ListedBuilding): BuildingEntry {
  const { id, name, ancestors = [], reservableResourceCount, sourceObject, timeZone, currentTimeZone } = resource
  const groups = ancestors.filter(({ subType }) => subType === Geo || subType === Campus)
  return {
    id,
    name,
    groupLabel: groups
      .map((group) => group.name)
      .toReversed()
      .join(' / '),
    type: Building,
    resource,
    reservableResourceCount,
    sourceObject,
    timeZone: currentTimeZone ?? timeZone,
  }
}

/**
 * The buildings in which somebody can book, page by page, each group below a heading. A field counts headings as rows, the
 * server doesn't: so one list remembers how many it has given, and is asked for its pages in order.
 */
export function createBuildingList({ types, getReservableBuildings, isConcierge }: BuildingSource) {
  let headingCount = 0
  let lastGroupLabel = ''
  /** Bookable buildings come by cursor. */
  let next: { page?: string | number; isEnd: boolean } = { isEnd: false }

  function read(criteria: Criteria): Task<BuildingPage> {
    if (getReservableBuildings) {
      return availabilityClient.getReservableResources({
        ...criteriaHelper.withFilters(criteria, {
          reservablestatus: 'available,unavailable,checkin',
          types: 'building',
        }),
        limit: 40,
        start: undefined,
        page: next.page,
      })
    }
    return isConcierge ? conciergeClient.getMyConciergeLocations(criteria) : resourceClient.getMyBuildings(criteria)
  }

  function withHeadings(entries: BuildingEntry[]): Row[] {
    return entries.flatMap((entry) => {
      const isNewGroup = entry.groupLabel !== '' && entry.groupLabel !== lastGroupLabel
      lastGroupLabel = entry.groupLabel || lastGroupLabel
      return isNewGroup ? [{ label: entry.groupLabel, _isGroup: true, showDivider: false }, entry] : [entry]
    })
  }

  return function getItems(
    query: string,
    { start = 0, limit }: { start?: number; limit?: number } = {},
  ): Task<Row[] | { items: Row[]; size: number }> {
    const isInOrder = isReservationLocationNameHierarchySupported()
    if (start === 0) {
      headingCount = 0
      lastGroupLabel = ''
      next = { isEnd: false }
    }
    if (next.isEnd) return createTask((work) => work.resolve([]))
    const filters: Filters = {
      includesourceobject: true,
      includeHealthInfo: true,
      // The groups are made of them.
      PopulateNetworkAncestors: true,
      ...(query && { keywordfields: 'name,networkname', ancestorKeywordFields: 'geo.name,campus.name' }),
      types: types || undefined,
    }
    const criteria: Criteria = {
      sortBy: isInOrder ? 'locationnamehierarchy' : 'name',
      limit: limit ?? (isInOrder ? 20 : 40),
      start: start - headingCount,
      ...(query && { keywords: query }),
    }
    return read(criteriaHelper.withFilters(criteria, filters)).map((page) => {
      const entries = page.items.map(mapBuilding)
      if (!isInOrder) {
        // Each page stands alone.
        entries.sort((one, other) => compareTexts(one.groupLabel, other.groupLabel))
        lastGroupLabel = ''
      }
      const items = withHeadings(entries)
      headingCount += items.length - entries.length
      if (getReservableBuildings) {
        next = { page: page.nextPage, isEnd: page.isEndOfPage ?? true }
        // Nobody knows how many there are, only whether there are more.
        return { items, size: start + items.length + (next.isEnd ? 0 : 1) }
      }
      return isInOrder ? { items, size: (page.size ?? entries.length) + headingCount } : items
    })
  }
}
