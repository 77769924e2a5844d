/**
 * Keys under which the server keeps what it knows about buildings, floors and places. A place has two ids: `settingId`
 * stays when its layer is copied, so apps and zones keep that one; entrances, and whoever saves a place, take its `id`.
 */
export const MapEnums = {
  PoiMetadata: { CalendarResourceName: 'calendarResourceName', Capacity: 'capacity' },
  FloorMetadata: {
    PoiCount: 'poiCount',
    FloorPlanWidth: 'floorPlanWidth',
    FloorPlanHeight: 'floorPlanHeight',
    ScalePixels: 'scalePixels',
    ScaleUnit: 'scaleUnit',
    UnmappedNodeCount: 'unmappedNodeCount',
    UnmappedZoneCount: 'unmappedZoneCount',
    /** How a plan opens, to be drawn alike by those who look at it and those who edit it. */
    FloorPlanDefaultPositionX: 'floorPlanDefaultPositionX',
    FloorPlanDefaultPositionY: 'floorPlanDefaultPositionY',
    FloorPlanDefaultZoom: 'floorPlanDefaultZoom',
    FloorPlanDefaultPositionXMobile: 'floorPlanDefaultPositionXMobile',
    FloorPlanDefaultPositionYMobile: 'floorPlanDefaultPositionYMobile',
    FloorPlanDefaultZoomMobile: 'floorPlanDefaultZoomMobile',
  },
  MapEditorViewMode: { Mobile: 'mobile', Web: 'web' },
  BuildingMetadata: { FloorCount: 'floorCount', PoiCount: 'poiCount' },
  LayerSettings: {
    Status: { Inactive: 'inactive', Active: 'active' },
    SizeUnit: { Meter: 'meter', Feet: 'feet' },
  },
  BuildingAsset: { BuildingPhoto: 'buildingPhoto' },
  PoiAsset: { RoomPhoto: 'roomPhoto' },
  /** Ids of the nodes that stand above the real locations. */
  LocationTreeNode: { AllLocations: 'alllocations', AllBuildings: 'buildings' },
  /** The first three are whole theme keys; the others end one, after a place's type and sub-type. */
  ThemeProperty: {
    RoomDefaultColor: 'room.default.color',
    SpaceDefaultColor: 'space.default.color',
    PoiDefaultColor: 'poi.default.color',
    StatusAvailableColor: 'status.available.color',
    StatusUnavailableColor: 'status.unavailable.color',
    StatusCheckinColor: 'status.checkin.color',
    StatusInactiveColor: 'status.inactive.color',
    Color: 'color',
    DisplayMarker: 'display.marker',
    DisplayMarkerStyle: 'display.markerstyle',
    DisplayLabel: 'display.label',
    DisplayHealthInfo: 'display.healthinfo',
    PhotoContentId: 'photo.contentid',
  },
  NodeType: { PointOfInterest: 'PointOfInterest' },
} as const
