/** Words that the client shares with the server's pages and with the programs that host it. */
export const SystemEnums = {
  Separator: {
    Empty: '',
    Slash: '/',
    Protocol: '://',
    Colon: ':',
    Hash: '#',
    Question: '?',
    And: '&',
    Equal: '=',
    Period: '.',
  },
  /** Names in a page's query, and the value that switches one on. */
  Key: {
    True: 'true',
    IsCrossLaunch: 'isCrossLaunch',
    Embed: 'embed',
    RedirectUrl: 'redirectUrl',
    ReturnUrl: 'ReturnUrl',
    IsBuiltInIntegration: 'isBuiltInIntegration',
    CloseWindowTimeout: 'closeWindowTimeout',
  },
  Path: { LoginRoot: '/app/login.aspx', Logout: '/app/logout.aspx', SignIn: '/app/login.aspx' },
  Cookie: { User: 'User', LastLogin: 'LastLogin', Language: 'Language' },
  /** Why the phone app shows its login screen. */
  LoginType: {
    Default: 'Default',
    ReLogin: 'ReLogin',
    Logout: 'Logout',
    SessionTimeout: 'SessionTimeout',
    LoginByUser: 'LoginByUser',
    Intent: 'Intent',
    NoConnection: 'NoConnection',
    AddNewUser: 'AddNewUser',
  },
  /** Who a window message is for: the client (`Plugin`, `Integration`, `Mobile`) or the program around it. */
  PostMessageAction: {
    Plugin: 'Plugin',
    PluginContainer: 'PluginContainer',
    Integration: 'Integration',
    IntegrationContainer: 'IntegrationContainer',
    Mobile: 'Mobile',
  },
  PluginPostMessageEvent: {
    PageReady: 'PageReady',
    ValidateEvent: 'ValidateEvent',
    OnResourcesChanged: 'OnResourcesChanged',
    OnAttendeesChanged: 'OnAttendeesChanged',
    OnOrganizerChanged: 'OnOrganizerChanged',
    OnScheduleChanged: 'OnScheduleChanged',
    UpdateResources: 'UpdateResources',
    RemoveAttendees: 'RemoveAttendees',
    GetCommonId: 'GetCommonId',
    Timeout: 'Timeout',
    Unlink: 'Unlink',
    AuthorizationSuccess: 'AuthorizationSuccess',
    OnAccessTokenRefreshed: 'OnAccessTokenRefreshed',
  },
  IntegrationPostMessageEvent: { Timeout: 'Timeout', Unlink: 'Unlink', OnHistoryChanged: 'OnHistoryChanged' },
  /** What our older pages, in frames of the console, tell it and ask of it. Capitals don't count. */
  ConsoleMessage: { Event: 'console.event', Command: 'console.command' },
  ConsoleEvent: {
    NetworkCreated: 'network.created',
    UserProfileRefreshed: 'user.profile.refreshed',
    AccountThemeRefreshed: 'account.theme.refreshed',
    ExtensionLoaded: 'extension.loaded',
    CurrentUser: 'current.user',
  },
  ConsoleCommand: { GoToState: 'gotostate', CreateToken: 'createToken' },
  /** With `DisableLocationSync` the calendar keeps a meeting's rooms itself. */
  PluginCapabilities: { DisableLocationSync: 'DisableLocationSync' },
  /** Milliseconds. */
  TimerValue: {
    OneMinute: 60_000,
    BuiltInDefaultCloseWindow: 5000,
    DefaultNotificationDelay: 500,
    FocusDelay: 100,
    GuestLogoutDelay: 3000,
    MobileDeleteUserRetry: 5000,
    PluginPostMessageTimeout: 30_000,
    PluginResourceSelectionDebounce: 300,
    PreviewResizeInteval: 250,
  },
  OperatingSystem: {
    IOS: 'IOS',
    MacOS: 'MacOS',
    Windows: 'Windows',
    Android: 'Android',
    Linux: 'Linux',
    Unknown: 'Unknown',
  },
  /** The example that the login screen shows until someone types their organisation's server name. */
  DefaultValues: { PrivateCloudSubdomain: 'yourcompany' },
  ErrorType: { Unauthorized: 'Unauthorized' },
  /** Providers whose sign-in window can't be watched, so that only the server knows when people are done: none yet. */
  Passport: { HandleAsPopupBlocked: [] as readonly string[] },
} as const
