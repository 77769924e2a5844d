import type { ValueOf } from './value-of'

/** What channels, contents, devices and people have in common: kinds of records, rights, errors and sizes. */
export const RAZEnums = {
  /** Stands for "none" where the server wants an id. */
  Guid: { Empty: '00000000-0000-0000-0000-000000000000' },
  /** HTTP statuses are texts here, so compare with `String(status)`. */
  ErrorType: {
    BadRequest: '400',
    Forbidden: '403',
    NotFound: '404',
    InternalServerError: '500',
    Unauthorized: 'Unauthorized',
    AuthorizationFailed: 'AuthorizationFailed',
    BasicUser: 'BasicUser',
    InsufficientPermission: 'InsufficientPermission',
    InvalidToken: 'InvalidToken',
    NoActivePassportSetup: 'NoActivePassportSetup',
    NoCalendarAccess: 'NoCalendarAccess',
    NoConnection: 'NoConnection',
    NoEmployeeAppAccess: 'NoEmployeeAppAccess',
    NoReservationIotAccess: 'NoReservationIotAccess',
    NotAccountOwner: 'NotAccountOwner',
    NotSupported: 'NotSupported',
    ServerUnreachable: 'ServerUnreachable',
    SessionExpired: 'SessionExpired',
    UnhandledError: 'UnhandledError',
    UserInactive: 'UserInactive',
    UserNotLinked: 'UserNotLinked',
  },
  /** What the information page can say. */
  InfoType: {
    BuiltInIntegrationSetupSuccess: 'BuiltInIntegrationSetupSuccess',
    BuiltInIntegrationLoggedOut: 'BuiltInIntegrationLoggedOut',
  },
  /** Ids of the console's areas. Case counts: `Devices` is the older area, `devices` the new one. */
  Extension: {
    Browse: 'browse',
    Dashboard: 'Dashboard',
    Library: 'Library',
    NewLibrary: 'newlibrary',
    Posts: 'posts',
    Channels: 'Channels',
    Spaces: 'spaces',
    Audiences: 'Audiences',
    Pages: 'pages',
    Broadcasts: 'broadcasts',
    Devices: 'Devices',
    NewDevices: 'devices',
    NewDevicesLocations: 'NewDevicesLocations',
    DeviceRecovery: 'DeviceRecovery',
    DeviceSettings: 'DeviceSettings',
    Users: 'Users',
    NewUsers: 'newuser',
    Maps: 'maps',
    Reservations: 'reservations',
    ReservationServices: 'reservationServices',
    Visitors: 'visitors',
    Alerts: 'Alerts',
    Analytics: 'analytics',
    AppConfiguration: 'AppConfiguration',
    AppSettings: 'AppSettings',
    Reports: 'Reports',
    DeviceTasks: 'DeviceTasks',
    Integrations: 'Integrations',
    Cards: 'Cards',
    Downloads: 'downloads',
    Languages: 'Languages',
  },
  ResourceType: {
    Portal: 1,
    Account: 2,
    UserGroup: 3,
    User: 4,
    Device: 5,
    DeviceGroup: 6,
    Channel: 7,
    ChannelGroup: 8,
    UserLocation: 9,
    Network: 10,
    Audience: 11,
  },
  PermissionType: { ReadOnly: 'ReadOnly' },
  /** Joins the filters of a device list. */
  Operator: { Or: 'Or' },

  /** `Sign` is what people know as an advanced channel. */
  ChannelType: { Playlist: 'Playlist', Live: 'Live', Sign: 'Signs', Topic: 'Topic', Community: 'Community' },
  SignsType: { Advanced: 'Advanced', Basic: 'Basic', DataOnly: 'DataOnly' },
  Orientation: { Landscape: 'Landscape' },
  ThemeType: { Feed: 'Feed' },
  /** How people come to follow a channel. */
  SubscriptionMode: { Mandatory: 'Mandatory', Automatic: 'Automatic', Optional: 'Optional' },
  PlaylistSourceType: { Content: 'Content', Folder: 'Folder' },
  Sorting: { Name: 'Name', Custom: 'Custom', Newest: 'Newest', Oldest: 'Oldest' },
  ApprovalAction: { Add: 'Add', Delete: 'Delete', Disable: 'Disable', Update: 'Update', Sort: 'Sort' },
  ApprovalNavbarAction: {
    Tab: 'Tab',
    Approvals: 'Approvals',
    ApprovalUpdate: 'ApprovalUpdate',
    ApprovalDismiss: 'ApprovalDismiss',
    ApprovalUndo: 'ApprovalUndo',
  },
  ChangeSetStatus: { Pending: 'Pending', Approved: 'Approved', Declined: 'Declined', Canceled: 'Canceled' },

  /** A playlist's screen layout. */
  ZoneType: { Content: 'content', Playlist: 'playlist', Ticker: 'ticker' },
  AllowedZoneTypes: { PlaylistOnly: 'PlaylistOnly' },
  MultiZone: { MaximumZoneNameLength: 20 },
  MultiZoneDefaultResolution: { Width: 1920, Height: 1080 },
  /** What becomes of a playlist's zones when its layout changes. */
  DeviceTemplateAction: {
    None: 'None',
    UpdateTemplate: 'UpdateTemplate',
    MergeFromDefaultZone: 'MergeFromDefaultZone',
    MergeFromPlaylistZones: 'MergeFromPlaylistZones',
  },
  TagRuleType: { None: 'None', ContentTag: 'ContentTag', DeviceTag: 'DeviceTag' },
  TagRuleOperator: { Equal: 'equal', NotEqual: 'notEqual', Contain: 'contain', NotContain: 'notContain' },

  /** The order counts: some records hold a type as its place in this list, from 0. */
  ContentType: {
    Undefined: 'Undefined',
    Image: 'Image',
    Card: 'Card',
    Video: 'Video',
    Audio: 'Audio',
    Flash: 'Flash',
    Dynamic_Media: 'Dynamic_Media',
    PDF: 'PDF',
    PowerPoint: 'PowerPoint',
    Zip: 'Zip',
    HTML_Text: 'HTML_Text',
    Web_Page: 'Web_Page',
    External_Content: 'External_Content',
    Script: 'Script',
    Document: 'Document',
    Spreadsheet: 'Spreadsheet',
    Other: 'Other',
  },
  ContentErrorType: { UnableToPreview: 'UnableToPreview' },
  ContentPreviewType: { Original: 'Original' },
  /** Sizes in which the server draws a picture. */
  ImageProfile: {
    Low: 'image-low',
    Medium: 'image-mid',
    High: 'image-high',
    Thumbnail: 'image-thumb',
    Small: 'image-small',
  },
  /** Where a content can be previewed as its readers will see it. */
  AppPreviewType: {
    Article: 'Article',
    DeviceApp: 'DeviceApp',
    EmployeeApp: 'EmployeeApp',
    Email: 'Email',
    EmailSinglePost: 'EmailSinglePost',
    EmailNewsletter: 'EmailNewsletter',
    EnterpriseMessaging: 'EnterpriseMessaging',
  },

  /** Locations, with the floors and zones that trees show below them. */
  NetworkType: {
    Default: 'Default',
    Geo: 'Geo',
    Campus: 'Campus',
    Building: 'Building',
    Floor: 'Floor',
    Zone: 'Zone',
  },
  NetworkDirectoryType: { Device: 'Device', DeviceGroup: 'DeviceGroup', Network: 'Network' },
  UserDirectoryType: { User: 'User', Group: 'Group' },
  UserAttributeRuleOperator: {
    Equal: 'Equal',
    NotEqual: 'NotEqual',
    Contain: 'Contain',
    NotContain: 'NotContain',
    Match: 'Match',
  },
  GuestType: { VisitorPreRegistration: 'VisitorPreRegistration' },
  BuiltInIntegrationSessionType: { BackgroundJob: 'BackgroundJob' },
  /** Apps for chats that posts can be sent to. */
  PassportProvider: { Slack: 'slack', FacebookWorkplace: 'facebook-workplace' },

  /** Devices report their type in any case; all but `IEC` are kept in small letters. */
  DeviceType: {
    Android: 'android',
    BrightSign: 'brightsign',
    ChromeOS: 'chromeos',
    Cisco: 'cisco',
    CiscoCE: 'ciscoce',
    CiscoWebexShare: 'webexshare',
    CRE: 'cre',
    Crestron: 'crestron',
    DirectX: 'directx',
    DMP4310: 'dmp-4310',
    DMP4400: 'dmp-4400',
    Edge300: 'edge300',
    Edge340: 'edge340',
    HTML5Client: 'html5client',
    IEC: 'IEC',
    Intel: 'intel',
    IOS: 'ios',
    LGWebOS: 'lgwebos',
    Linux: 'linux',
    MacOS: 'macos',
    Mersive: 'mersive',
    PWA: 'pwa',
    SamsungTV: 'samsungtv',
    SureVue: 'surevue',
    TizenTV: 'tizentv',
    UWP: 'uwp',
    WebexBoard: 'webexboard',
    WebexControlHub: 'webexcontrolhubdevice',
    WebexPhone: 'webexphone',
    WebexRoomKit: 'webexroomkit',
    WebexUnknown: 'webexunknown',
    Windows: 'windows',
  },
  /** How a device chooses among the channels that it gets. */
  ChannelMode: { SingleChannel: 'SingleChannel', Autoplay: 'Autoplay', ChannelBrowsing: 'ChannelBrowsing' },
  /** Ways to register devices. One menu offers these and the deployment methods together. */
  PolicyType: {
    Network: 'Network',
    BrightSignAutoRun: 'BrightSignAutoRun',
    ChromeDeviceManagement: 'ChromeDeviceManagement',
    CiscoCRE: 'CiscoCRE',
    CiscoWebexShare: 'CiscoWebexShare',
    CrestronXiO: 'CrestronXiO',
    Synaptics: 'Synaptics',
  },
  DeploymentMethod: {
    Preregister: 'Preregister',
    SerialNumber: 'SerialNumber',
    MicrosoftTeamsRoom: 'MicrosoftTeamsRoom',
  },
} as const

export type ErrorType = ValueOf<typeof RAZEnums.ErrorType>
export type ResourceType = ValueOf<typeof RAZEnums.ResourceType>
export type ChannelType = ValueOf<typeof RAZEnums.ChannelType>
export type SignsType = ValueOf<typeof RAZEnums.SignsType>
export type ContentType = ValueOf<typeof RAZEnums.ContentType>
export type ImageProfile = ValueOf<typeof RAZEnums.ImageProfile>
export type NetworkType = ValueOf<typeof RAZEnums.NetworkType>
