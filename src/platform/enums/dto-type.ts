/** What a record is: mappers write these into `_dtoType`, and pickers, trees and search tell records apart by it. */
export const DTOType = {
  ContentLibrary: {
    Library: 'libraryLibrary',
    Folder: 'libraryFolder',
    Content: 'libraryContent',
    CardTemplate: 'libraryCardTemplate',
    ContentCategory: 'libraryContentCategory',
    Tag: 'libraryTag',
  },
  Channel: { Channel: 'channelChannel', ChannelGroup: 'channelChannelGroup' },
  Network: {
    Network: 'networkNetwork',
    Device: 'networkDevice',
    DeviceGroup: 'networkDeviceGroup',
    Tag: 'networkTag',
  },
  Map: {
    Building: 'mapBuilding',
    Floor: 'mapFloor',
    POI: 'mapPoi',
    Theme: 'mapTheme',
    Zone: 'mapZone',
    Path: 'mapPath',
  },
  Reservation: {
    Directory: 'reservationDirectory',
    Provider: 'reservationProvider',
    Resource: 'reservationResource',
    ReservableResource: 'reservationReservableResource',
    Reservation: 'reservationReservation',
    Event: 'reservationEvent',
    UserPermissions: 'reservationUserPermissions',
  },
  User: { User: 'userUser', UserGroup: 'userUserGroup' },
  /** Programs that host the client. */
  BuiltInIntegrationType: {
    Unknown: 'unknown',
    WebexControlHub: 'webexcontrolhub',
    OutlookPlugin: 'outlookplugin',
    VisitorManagement: 'visitormanagement',
    MicrosoftTeamsEmployeeApp: 'microsoftteamsemployeeapp',
    GcalPlugin: 'gcalplugin',
  },
  /** What such a program opened the client for. */
  BuiltInIntegrationAction: {
    Unknown: 'unknown',
    Setup: 'setup',
    CrossLaunchDeviceManagement: 'crossLaunchDeviceManagement',
    CrossLaunchChannelManagement: 'crossLaunchChannelManagement',
    CrossLaunchPluginPlaces: 'crossLaunchPluginPlaces',
    CrossLaunchEmployeeApp: 'crossLaunchEmployeeApp',
  },
  Visitors: {
    Visitor: 'visitorsVisitor',
    Host: 'visitorsHost',
    Invitation: 'visitorsInvitation',
    Event: 'visitorsEvent',
    Gatekeeper: 'visitorsGatekeeper',
  },
} as const
