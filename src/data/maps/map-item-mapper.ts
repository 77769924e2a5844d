/*
 * Holds the steps that the mappers of buildings, floors and places share: cleaning a style,
 * choosing a photo, and turning the content id of a plan into addresses. The functions only derive
 * new values from what was sent and keep nothing between calls. They accept null and undefined,
 * since servers may leave these fields out.
 */
import type { Facility } from '~/data/reservations/places/resource'
import { resourceMapper } from '~/data/reservations/places/resource-mapper'
import { MapEnums } from '~/platform/enums/map-enums'
import { isEmpty } from '~/platform/guids'
import { ifFilled } from '~/platform/records'
import { mapItems } from '~/platform/requests/list-page'
import { getContentPreviewUrl, getContentUrl } from '~/platform/requests/media-addresses'
import type { MapItemStyle, MediaAsset } from './map-item'
import type { PoiPhoto } from './poi'

/** Without what nobody has chosen, so that the theme decides. */
export const mapStyle = ifFilled((sent: MapItemStyle): MapItemStyle =>
  Object.fromEntries(
    Object.entries(sent).filter(([name, value]) => !(leftToTheTheme.has(name) && value === 'Undefined')),
  ),
)

/** Servers write "Undefined" into these. */
const leftToTheTheme = new Set(['showLabel', 'showMarker', 'showHealth', 'fillColor', 'labelColor'])

/**
 * Adds `_photoContentId` to each room photo, next to its `contentId`; other assets pass as they
 * are.
 */
export const processPoiMediaAssets = (sent: readonly MediaAsset[] | null | undefined): PoiPhoto[] =>
  mapItems(sent, (asset) => (asset.key === roomPhoto ? { ...asset, _photoContentId: asset.contentId } : asset))

const { BuildingAsset, PoiAsset } = MapEnums
/**
 * Stands below a function that uses it, which is fine as long as nobody calls that function while
 * this module loads.
 */
const roomPhoto = PoiAsset.RoomPhoto

/** The last photo counts. */
export function findLastPhoto(
  assets: readonly MediaAsset[] | null | undefined,
  key: typeof roomPhoto | typeof BuildingAsset.BuildingPhoto,
): { _photoContentId?: string } {
  // Of two room photos "one" and "two", "two" is taken. An entry may be null, hence `asset?.key`.
  // Without a match the result is an empty record, so that spreading it adds no key.
  const photo = assets?.findLast((asset) => asset?.key === key)
  return photo ? { _photoContentId: photo.contentId } : {}
}

export const processPoiFacilities = (sent: readonly Partial<Facility>[] | null | undefined): Facility[] =>
  mapItems(sent, resourceMapper.mapResourceFacility)

/** Nothing without a plan. */
export const findPlanAddresses = (contentId: string | null | undefined) =>
  contentId && !isEmpty(contentId)
    ? { floorPlanUrl: getContentUrl(contentId), floorPlanThumbnailUrl: getContentPreviewUrl(contentId) ?? '' }
    : undefined
