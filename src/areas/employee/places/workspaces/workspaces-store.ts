import type { CalendarDateTime } from '@internationalized/date'
import { observable } from 'mobx'
import {
  keepColleaguesChoice,
  nextHalfHour,
  reservationFiltersHelper,
  showsColleaguesOnPlans,
} from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { createLastSeen } from '~/data/reservations/bookings/last-seen'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { resourceClient } from '~/data/reservations/places/resource-client'
import type { BookingDuration } from '~/data/reservations/times/booking-durations'
import { listDurations } from '~/parts/floor-plan/plan-time'
import { type BuildingEntry, mapBuilding } from '~/parts/reservations/buildings/building-list'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { latest } from '~/platform/requests/task'
import { router, routerService } from '~/platform/router/router'
import { keepAsking } from '~/platform/session/ask-again'
import { toWallClock } from '~/platform/time/time-zone-helper'

const { getDefaultWorkspaceFilters, getFilterDifference, updateFilterQueryString } = reservationFiltersHelper
const { getResourceReservableDuration } = browseReservationUIService
const { Duration } = ReservationEnums

/** Whoever opens the page again needn't wait for its building. */
const lastBuilding = createLastSeen<BuildingEntry>()

export type WorkspacesStore = ReturnType<typeof createWorkspacesStore>

/** Where, when and for how long somebody looks for a place. The address has it too. */
export function createWorkspacesStore() {
  const page = observable(
    {
      filters: getOwnDefaults(),
      /** What counts as no filter at all. */
      defaultFilters: getOwnDefaults(),
      durationItems: [] as Pick<BookingDuration, 'value' | 'label'>[],
      /** Both show the same places of a building. */
      view: 'plan' as 'plan' | 'list',
      /** While the address is being read, nothing is written into it. */
      filterInit: true,
      /** The building that the address names didn't come. It does so by itself when the line is back. */
      hasFailed: false,
    },
    undefined,
    { deep: false },
  )
  /** The address as this page has left it, and whether the page is just changing it. */
  let ownAddress = ''
  let isMoving = false
  const readBuilding = latest((id: string) => {
    const includeHealthInfo = browseReservationUIService.isSurfaceSensorInformationEnabled()
    return keepAsking(
      async () => {
        const building = await resourceClient.getResource(id, { includeHealthInfo })
        return building && mapBuilding(building)
      },
      () => change(page, { hasFailed: true }),
    )
  })
  const readLimits = latest(getResourceReservableDuration)

  function onFiltersChange(changes: Partial<WorkspaceFilters>): void {
    const filters = { ...page.filters, ...changes }
    // People also say what they want by taking away "Without colleagues".
    keepColleaguesChoice(page.filters, filters)
    change(page, { filters })
    if (!page.filterInit) writeAddress()
  }

  /** People choose by the clocks of the building. */
  function goTo(location: BuildingEntry | null): void {
    const { startDate, timeZone: zoneBefore } = page.filters
    const timeZone = (appliesTimeZones() && location?.timeZone) || null
    const isUntouched = startDate.compare(nextHalfHour(zoneBefore ?? undefined)) <= 0
    const chosen: Partial<WorkspaceFilters> = {
      location,
      timeZone,
      startDate: isUntouched ? nextHalfHour(timeZone ?? undefined) : notTooEarly(startDate, timeZone),
      floor: null,
      floorSource: null,
      zone: null,
      zones: [],
    }
    change(page, { filters: { ...page.filters, ...chosen } })
  }

  /** Goes before a building that the address names, also while that is on its way. From the first one, "back" leads here. */
  async function setLocation(location: BuildingEntry | null): Promise<void> {
    readBuilding.cancel()
    const isFirst = !page.filters.location
    if (location) lastBuilding.keep(location, location.id)
    change(page, { filterInit: false })
    goTo(location)
    // Whoever goes elsewhere meanwhile has their way.
    if (isFirst && location) {
      isMoving = true
      await routerService.changeParameters({ buildingid: location.id }).catch(() => undefined)
      isMoving = false
    }
    writeAddress()
    await updateDurationItems()
  }

  /** As long as the chosen floor lets people book, or else the building. */
  async function updateDurationItems(): Promise<void> {
    const { floor, location } = page.filters
    const bounding = floor && floor !== 'all' ? floor : location?.id
    const limits = bounding ? await readLimits(bounding).catch(() => ({})) : {}
    const durationItems = listDurations(limits)
    change(page, { durationItems })
    const isOffered = durationItems.some(({ value }) => String(value) === String(page.filters.duration))
    const first = durationItems.find(({ value }) => value !== Duration.AllDay)
    if (!isOffered && first) onFiltersChange({ duration: first.value })
  }

  function writeAddress(): void {
    // People may have gone on while something was still being read.
    if (router.globals.current.name !== 'browse.places.workspaces' || routerService.isLeaving()) return
    const { filters, defaultFilters } = page
    const { location, timeZone } = filters
    updateFilterQueryString({ ...getFilterDifference(filters, defaultFilters), location, timeZone })
    ownAddress = readWhereAndWhen()
  }

  return {
    page,
    setLocation,
    onFiltersChange,
    writeAddress,

    /** Begins with what the address says. A building that is gone is left out. */
    async open(): Promise<void> {
      const [buildingId, start, duration] = [
        routerService.getParameter('buildingid'),
        routerService.getParameter('start'),
        routerService.getParameter('duration'),
      ]
      change(page, {
        filterInit: true,
        hasFailed: false,
        filters: getOwnDefaults(),
        defaultFilters: getOwnDefaults(),
      })
      const known = lastBuilding.find(buildingId)
      const building = known ?? (buildingId ? await readBuilding(buildingId).catch(() => null) : null)
      if (building && !known) lastBuilding.keep(building, buildingId)
      goTo(building)
      const { timeZone } = page.filters
      if (Date.parse(start)) {
        onFiltersChange({ startDate: notTooEarly(toWallClock(start, timeZone ?? undefined), timeZone) })
      }
      // A number of minutes, or a word.
      if (duration) onFiltersChange({ duration: Number(duration) || duration })
      change(page, { filterInit: false })
      writeAddress()
      await updateDurationItems()
    },

    /** Nobody books what has passed while the page lay open: then it looks for what is free from now on. */
    leavePast(): void {
      const { startDate, timeZone } = page.filters
      if (page.filterInit || startDate.compare(earliestStart(timeZone)) >= 0) return
      change(page, { defaultFilters: { ...page.defaultFilters, startDate: nextHalfHour() } })
      onFiltersChange({ startDate: nextHalfHour(timeZone ?? undefined) })
    },

    /** Whether the address on show speaks of another building or time: somebody has followed a link to this page. */
    isElsewhere: (): boolean => !page.filterInit && !isMoving && readWhereAndWhen() !== ownAddress,
  }
}

function readWhereAndWhen(): string {
  const { buildingid, start, duration } = router.urlService.search()
  return [buildingid, start, duration].join()
}

/** Also what nobody can book: people look for the printer too. */
const getOwnDefaults = () =>
  reservationFiltersHelper.updateFiltersToIncludeNonReservable({
    ...getDefaultWorkspaceFilters(),
    showAttendees: showsColleaguesOnPlans(),
  })

const appliesTimeZones = () => featureService.isFeatureOn(PlatformEnums.Features.ModuleReservationPlacesTimeZone)

/** At 14:10 people book from 14:00. */
export function earliestStart(timeZone?: string | null): CalendarDateTime {
  const now = toWallClock(Date.now(), timeZone ?? undefined)
  return now.set({ minute: now.minute - (now.minute % 30), second: 0, millisecond: 0 })
}

function notTooEarly(start: CalendarDateTime, timeZone: string | null | undefined): CalendarDateTime {
  const earliest = earliestStart(timeZone)
  return start.compare(earliest) < 0 ? earliest : start
}
