import { PlatformSupportedVersionEnums as since } from '~/platform/enums/platform-supported-version-enums'
import { environmentHelper } from '~/platform/environment'
import { compareVersions, versionHelper } from '~/platform/versions'

const comparisons = {
  '>': (order: number) => order > 0,
  '>=': (order: number) => order >= 0,
  '=': (order: number) => order === 0,
  '<=': (order: number) => order <= 0,
  '<': (order: number) => order < 0,
}

export const compare = (versionFrom: string, versionTo: string, operator: keyof typeof comparisons): boolean =>
  comparisons[operator](compareVersions(versionFrom, versionTo))

/** Whether the organisation's server is new enough. False until it has said how old it is; open while developing. */
export const isPlatformVersionCompatible = (minPlatformVersion: string): boolean =>
  environmentHelper.isDevEnviroment() || versionHelper.isCompatible(minPlatformVersion)

const isOffered = (feature: keyof typeof since) => () => isPlatformVersionCompatible(since[feature])

export const isBroadcastConnectorsSupported = isOffered('broadcastConnectors')
export const isExploreSupported = isOffered('eaExplore')
export const isFeedConnectorsSupported = isOffered('feedConnectors')
export const isFeedFollowingSupported = isOffered('eaFeedsFollowing')
export const isGlobalSearchSupported = isOffered('globalSearch')
export const isPoiResourceReservable = isOffered('poiResourceReservable')
export const isQuickPostAvailable = isOffered('quickPost')
export const isReservationApprovalSupported = isOffered('reservationApproval')
export const isReservationLocationNameHierarchySupported = isOffered('reservationLocationNameHierarchy')
export const isReservationReservableRecurrencePostAvailable = isOffered('reservationReservableRecurrencePost')
export const isVisitorsHostPrivacySupported = isOffered('visitorsHostPrivacy')
