/*
 * Turns layers, nodes, zones and paths from the server's form into the one that screens use, and
 * nodes, zones and account layers back again. Reading lifts the fields of a nested setting onto
 * the item itself; writing nests them again. Layers and nodes map each other, as either may carry
 * the other, and this ends where the answer nests no further. Each function makes a new object and
 * leaves the one it was given alone.
 */
import { DTOType } from '~/platform/enums/dto-type'
import { MapEnums } from '~/platform/enums/map-enums'
import { ifFilled } from '~/platform/records'
import { mapItems } from '~/platform/requests/list-page'
import { escapeHtml, unescapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import type { ServerCalendarResource } from './calendar-resource'
import { calendarResourceMapper } from './calendar-resource-mapper'
import type {
  FloorLayer,
  FloorLayerZone,
  LayerNode,
  LayerZone,
  MapLayer,
  Path,
  ServerFloorLayer,
  ServerFloorLayerZone,
  ServerLayerNode,
  ServerLayerZone,
  ServerNodeSetting,
  ServerPath,
} from './floor-layer'
import {
  findLastPhoto,
  findPlanAddresses,
  mapStyle,
  processPoiFacilities,
  processPoiMediaAssets,
} from './map-item-mapper'
import type { MapMetadata } from './map-item'

const kinds = DTOType.Map

/** For floors with several layers. Names on them travel escaped; everywhere else they are as people typed them. */
export const layerMapper = {
  mapFloorLayer,
  mapLayerNode,
  mapLayerZone,
  // `layer` is taken out first, so a null one leaves the key missing instead of null.
  mapLayerPath: ({ layer, ...sent }: ServerPath): Path => ({
    ...sent,
    _dtoType: kinds.Path,
    type: 'Path',
    ...(layer && { layer: mapFloorLayer(layer) }),
  }),

  /** Nodes as the server takes them to save. */
  mapNodesToLayerSettings: (nodes: readonly NodeToSave[]): NodeSettingUpsertItem[] => nodes.map(writeNode),
  /** Zones as the server takes them to save. A new one has no id yet. */
  mapZonesToLayerSetting: (zones: readonly ZoneToSave[]): ZoneSettingUpsertItem[] => zones.map(writeZone),

  // A missing name becomes the empty text. The label for a nameless default layer is added for
  // floor layers, not here.
  mapMapLayer: (sent: MapLayer): MapLayer => ({ ...sent, name: readName(sent.name) }),
  // Expects the plain name, as `mapMapLayer` gives it: one that is still escaped would be escaped
  // a second time.
  writeMapLayer: (layer: MapLayer): MapLayer => ({ ...layer, name: escapeHtml(layer.name) }),
}

/**
 * Follows from what `writeNode` returns, so a field added there also changes what
 * `upsertLayerNodes` accepts.
 */
export type NodeSettingUpsertItem = ReturnType<typeof writeNode>
export type ZoneSettingUpsertItem = ReturnType<typeof writeZone>

type NodeToSave = Partial<Omit<LayerNode, 'calendarResource' | 'verticalNavigationId'>> & {
  /** Of the zone that the editor found. */
  zoneSettingId?: string
  /**
   * In the server's form, since `writeNode` passes it on unmapped. The mapped one of a `LayerNode`
   * doesn't fit here.
   */
  calendarResource?: ServerCalendarResource | null
  verticalNavigationId?: string | null
}
type ZoneToSave = Partial<LayerZone>

const readName = (sent: string | null | undefined) => unescapeHtml(sent ?? '')

/**
 * The spread comes first so that the mapped values replace the sent ones. An empty or missing id
 * becomes null. A default layer with an empty name gets the translated label, any other keeps the
 * empty text. Lists that weren't sent stay missing, which differs from a layer whose lists are
 * empty.
 */
function mapFloorLayer({ contentId, zones, nodes, ...sent }: ServerFloorLayer): FloorLayer {
  const plan = findPlanAddresses(contentId)
  return {
    ...sent,
    id: sent.id || null,
    name: readName(sent.name) || (sent.isDefault ? t('MAPS.LABELS.DEFAULT_LAYER', 'Default') : ''),
    metadata: processLayerMetadata(sent.metadata),
    _dtoType: kinds.Floor,
    ...(plan && contentId && { floorPlanContentId: contentId, ...plan }),
    ...(zones && { zones: mapItems(zones, mapFloorLayerZone) }),
    ...(nodes && { nodes: mapItems(nodes, mapLayerNode) }),
  }
}

/** Both counts become numbers, however they come. */
function processLayerMetadata(metadata: MapMetadata | null | undefined): MapMetadata {
  // Without metadata there are no counts either. Otherwise "7" and 7 both give 7, while a missing
  // count reads as "undefined", fails to parse and becomes 0.
  if (!metadata) return {}
  const { UnmappedNodeCount, UnmappedZoneCount } = MapEnums.FloorMetadata
  const readCount = (key: string) => Number.parseInt(String(metadata[key]), 10) || 0
  return {
    ...metadata,
    [UnmappedNodeCount]: readCount(UnmappedNodeCount),
    [UnmappedZoneCount]: readCount(UnmappedZoneCount),
  }
}

/**
 * `geoJson` is taken out and put back as `geoJSON`, so the rest of the code knows one spelling.
 */
const mapFloorLayerZone = ({ geoJson, ...sent }: ServerFloorLayerZone): FloorLayerZone => ({
  ...sent,
  geoJSON: geoJson,
  name: readName(sent.name),
  style: mapStyle(sent.style),
  _dtoType: kinds.Zone,
})

/**
 * The empty values stand before the setting, whose own replace them; a node without a setting thus
 * still has lists to loop over. A setting without metadata replaces the empty record with
 * undefined.
 */
function mapLayerNode({ setting, layer, ...sent }: ServerLayerNode): LayerNode {
  return {
    ...sent,
    zoneName: readName(sent.zoneName),
    style: mapStyle(sent.style),
    _dtoType: kinds.POI,
    metadata: {},
    mediaAssets: [],
    facilities: [],
    ...(setting && readSetting(setting)),
    ...(layer && { layer: mapFloorLayer(layer) }),
  }
}

/**
 * The fields are listed by hand, so a new one has to be added here to reach the node. `setting`
 * stays as it was sent: its name is still escaped, while the node's own `name` is plain.
 */
const readSetting = (setting: ServerNodeSetting) => ({
  setting,
  name: readName(setting.name),
  description: setting.description,
  type: setting.type,
  subType: setting.subType,
  identifier: setting.identifier,
  isBookable: setting.isBookable,
  verticalNavigationId: setting.verticalNavigationId,
  metadata: setting.metadata,
  mediaAssets: processPoiMediaAssets(setting.mediaAssets),
  facilities: processPoiFacilities(setting.facilities),
  ...(setting.calendarResource && {
    calendarResource: ifFilled(calendarResourceMapper.mapCalendarResource)(setting.calendarResource),
  }),
  ...(setting.sensorReadings && { sensorReadings: setting.sensorReadings }),
  ...findLastPhoto(setting.mediaAssets, MapEnums.PoiAsset.RoomPhoto),
})

/**
 * With a setting, a null or missing `isReservable` becomes false. Without one, the name,
 * description and flag are missing altogether.
 */
function mapLayerZone({ setting, ...sent }: ServerLayerZone): LayerZone {
  return {
    ...sent,
    _dtoType: kinds.Zone,
    ...(setting && {
      name: readName(setting.name),
      description: setting.description,
      isReservable: setting.isReservable === true,
    }),
  }
}

/**
 * Reverses `readSetting`: the node's own fields make up the setting, and changes made within
 * `node.setting` are not sent. Fields not listed here, such as `layer` and `_dtoType`, stay
 * behind. A missing name stays undefined instead of being escaped.
 */
const writeNode = (node: NodeToSave) => ({
  id: node.id,
  settingId: node.settingId,
  layerId: node.layerId,
  geoJSON: node.geoJSON,
  zoneId: node.zoneId,
  zoneName: node.zoneName,
  zoneSettingId: node.zoneSettingId,
  assignment: node.assignment,
  style: node.style,
  mediaAssets: node.mediaAssets,
  nodeType: node.nodeType,
  setting: {
    name: node.name && escapeHtml(node.name),
    description: node.description,
    identifier: node.identifier,
    metadata: node.metadata,
    type: node.type,
    subType: node.subType,
    verticalNavigationId: node.verticalNavigationId,
    isBookable: node.isBookable,
    facilities: node.facilities,
    calendarResource: node.calendarResource,
  },
})

/**
 * The zone's `id` travels inside the setting, with `settingId` beside it. Metadata and the layer's
 * ids are not sent.
 */
const writeZone = (zone: ZoneToSave) => ({
  geoJSON: zone.geoJSON,
  style: zone.style,
  settingId: zone.settingId,
  setting: {
    name: zone.name && escapeHtml(zone.name),
    description: zone.description,
    id: zone.id,
    isReservable: zone.isReservable,
  },
})
