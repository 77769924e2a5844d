import { observable, runInAction } from 'mobx'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { Resource } from '~/data/reservations/places/resource'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { isGetStartedSkipped } from './calendar-plugin-get-started'

/** What fills the pane between the meeting's time and its people. */
export type PaneView =
  | { name: 'getStarted' }
  | { name: 'search' }
  | { name: 'building'; id: string }
  /** A room, a desk or the like. */
  | { name: 'resource'; id: string }
  /** Where the meeting is. Nobody knew that place here when people went there. */
  | { name: 'meetingPlace' }
  /** Who comes. */
  | { name: 'summary' }

interface Visit {
  key: string
  view: PaneView
  reopen?: Reopen
}
/** Opens again what lay over the view before, such as a plan. */
type Reopen = () => unknown

const visits = observable.array<Visit>([], { deep: false })
let hasMoved = false

/**
 * Where people are in the pane, and where they have been. Only what they tap there leads anywhere: whatever the calendar
 * reports, the view stays.
 */
export const paneViews = {
  /** Each view once, the one on show last. The others wait as people have left them. */
  getVisits: (): readonly Visit[] => visits,
  isOnShow: (name: PaneView['name']): boolean => visits.at(-1)?.view.name === name,
  hasBack: (): boolean => visits.length > 1 && !paneViews.isOnShow('getStarted'),
  /** Whether people have gone anywhere, or the first view stands there by itself. */
  hasMoved: (): boolean => hasMoved,

  /** With the meeting's place, else with the search, unless people were quicker. */
  begin(): void {
    if (visits.length > 0) return
    paneViews.openMeetingPlace()
    if (!isGetStartedSkipped()) open({ name: 'getStarted' })
    hasMoved = false
  },
  openMeetingPlace(): void {
    const { place } = calendarPluginService.getMeeting().meeting
    if (place?.resource) paneViews.onResourceView(place.resource)
    else open({ name: place ? 'meetingPlace' : 'search' })
  },

  /** What the pane is for, as long as people want to read that; then the search. */
  onLogoClick: (): void => (isGetStartedSkipped() ? paneViews.gotoListView() : open({ name: 'getStarted' })),
  gotoListView: (): void => open({ name: 'search' }),
  openBuilding: (id: string, reopen?: Reopen): void => open({ name: 'building', id }, reopen),
  openResource: (id: string, reopen?: Reopen): void => open({ name: 'resource', id }, reopen),
  /** Either of the two. */
  onResourceView: (place: PlaceOfKind, reopen?: Reopen): void => open(viewOfPlace(place), reopen),
  openSummary(): void {
    if (hasSummary()) open({ name: 'summary' })
  },
  /** Puts a place into the meeting, instead of the one on show, and goes on to who comes. */
  onResourceSelect(place: Resource | ReservableResource): void {
    void calendarPluginService.getMeeting().setSelectedResource(place)
    paneViews.openSummary()
  },

  goBack(): void {
    if (visits.length < 2) return
    hasMoved = true
    const left = runInAction(() => visits.pop())
    left?.reopen?.()
  },

  clear: (): void => void runInAction(() => visits.clear()),
}

type PlaceOfKind = Pick<Resource, 'id' | 'type'>

export const viewOfPlace = ({ id, type }: PlaceOfKind): PaneView => ({
  name: type === ReservationEnums.ResourceType.Building ? 'building' : 'resource',
  id,
})

function open(view: PaneView, reopen?: Reopen): void {
  const key = Object.values(view).join(' ')
  if (visits.at(-1)?.key === key) return
  hasMoved = true
  // Nobody goes back to what they were told at the beginning.
  const others = visits.filter((visit) => visit.key !== key && visit.view.name !== 'getStarted')
  runInAction(() => visits.replace([...others, { key, view, reopen }]))
}

/** Whether people see here who comes. As long as nobody knows, they do. */
export const hasSummary = (): boolean => readKindsForMeetings()?.workspaces ?? true

/** What people can put into a meeting. Nothing until the organisation's settings have arrived. */
export function readKindsForMeetings(): { workspaces: boolean; buildings: boolean } | undefined {
  const kinds = reservationSettings.getReservationConfiguration()?.resourceReservationConfiguration
  return (
    kinds && {
      workspaces: Boolean(kinds.isWorkspaceReservationEnabled),
      buildings: Boolean(kinds.isBuildingReservationEnabled) && permissionHelper.canAccessEaVisitors(),
    }
  )
}
