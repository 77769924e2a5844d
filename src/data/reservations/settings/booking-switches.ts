import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { isReservationApprovalSupported } from '~/platform/session/platform-version'
import { reservationSettings } from './reservation-settings'

const {
  ReservationMultiLayerFloor,
  ReservationPathfinding,
  ReservationReservableNeighborHoods,
  ReservationResourceLock,
  ReservationSurfaceSensorInformation,
  VisitorsWatchlist,
} = PlatformEnums.Features

/** What people can book in this organisation, and what they can do with bookings. */
export const bookingSwitches = {
  canBookWorkspaces: (): boolean => isBookable('isWorkspaceReservationEnabled'),
  canBookPasses: (): boolean => isBookable('isBuildingReservationEnabled'),
  canInviteVisitors: (): boolean => isBookable('isVisitorReservationEnabled'),
  /** Whether somebody may have to approve a booking. Without it, such rules hold for nobody. */
  isApprovalEnabled: isReservationApprovalSupported,
  /** Whether people are offered other times and places when theirs is taken. */
  isSmartSuggestionsEnabled: (): boolean =>
    reservationSettings.getReservationConfiguration()?.isSmartSuggestionsEnabled !== false,
  /** Whether organizers see what others have answered, and people change their own answers. */
  isReservationEditableCheckpointsEnabled: (): boolean =>
    reservationSettings.getReservationConfiguration()?.isReservationEditableCheckpointsEnabled !== false,
  /** Whether zones can be booked. */
  isReservableNeighborhoodEnabled: (): boolean => featureService.isFeatureOn(ReservationReservableNeighborHoods),
  /** Whether places are kept for people while they fill in the form. */
  isResourceLockEnabled: (): boolean => featureService.isFeatureOn(ReservationResourceLock),
  /** Whether places of different calendar providers can be booked together. */
  isMultiResourcesMixProviderEnabled: (): boolean =>
    reservationSettings.getReservationConfiguration()?.isMultiResourcesMixProviderEnabled === true,
  /** Whether visitors are looked up among those who may not come. */
  isWatchlistEnabled: (): boolean => featureService.isFeatureOn(VisitorsWatchlist),
  /** Whether people are shown the way to places. Paths belong to layers. */
  isWayfindingEnabled: (): boolean =>
    featureService.isFeatureOn(ReservationPathfinding) && featureService.isFeatureSupported(ReservationMultiLayerFloor),
  /** Whether people see how warm, light and loud places are. */
  isSurfaceSensorInformationEnabled: (): boolean => featureService.isFeatureOn(ReservationSurfaceSensorInformation),
}

type BookableKind = 'isWorkspaceReservationEnabled' | 'isBuildingReservationEnabled' | 'isVisitorReservationEnabled'

/** Nobody takes anything from people before the organisation has said what it wants. */
function isBookable(kind: BookableKind): boolean {
  const kinds = reservationSettings.getReservationConfiguration()?.resourceReservationConfiguration
  return !kinds || Boolean(kinds[kind])
}
