import type { Environment } from '~/platform/environment'
import type { CurrentUser } from '~/platform/session/authorization-service'
import type { LoginDetails } from '~/platform/session/login-record'

/** What only the app around the page can do. */
export interface MobileApp {
  isApp(): boolean
  /** What the app is and where it signs people in; nothing in a browser. */
  getApi(): { info: AppInfo } | undefined
  /** The fields are missing in a browser. */
  getDeviceInfo(): Partial<DeviceInfo>

  /** What the phone remembers, as a copy. Nothing before anybody has signed in. */
  getDetails(): AppDetails | undefined
  /** Replaces it at once; resolves when it is safely stored. */
  setDetails(details: AppDetails): Promise<void>

  /** Rejects with the code `NoConnection` while the phone has none. */
  checkNetworkConnection(): Promise<void>
  /** The callback hears of the present state at once, and then of each change. */
  subscribeToNetworkChanged: Subscribe<{ hasConnection: boolean }>
  unsubscribeToNetworkChanged: Subscribe<{ hasConnection: boolean }>

  /** For links with the app's own scheme, which other apps open. */
  subscribeToUrlChanged: Subscribe<Intent>
  unsubscribeToUrlChanged: Subscribe<Intent>
  /** The last such link that nobody has taken yet, also one that started the app. */
  getLastIntent(): Intent | undefined
  clearLastIntent(): void
  /**
   * Opens a link on the current user's server. For any other it answers who has to sign in first, as parameters for the
   * state `login`.
   */
  processIntentUrl(url: string): Promise<LoginInfo | undefined>

  /** Without a subscriber, the back button closes the app. */
  subscribeToBack: Subscribe<Event>
  unsubscribeToBack: Subscribe<Event>
  closeApp(): void

  subscribeKeyboardDisplayChanged: Subscribe<boolean>
  unsubscribeKeyboardDisplayChanged: Subscribe<boolean>
  /** Makes the page smaller while the keyboard is shown, so that nothing lies behind it. */
  shrinkView(): void
  resetStatusBar(): void
  lockPortrait(): void
  unlockOrientation(): void

  /** "_blank" opens a browser over the app, "_system" the phone's own. */
  openInAppBrowser(url: string, target: '_blank' | '_system'): void
  /** Answers the saved file's address on the phone. */
  downloadFile(url: string, fileName: string): Promise<string>
  /** Shows a saved file with whatever app the phone has for it. */
  openLocalFile(filePath: string): Promise<void>
  /** Shows a calendar file, so that it can be added to the phone's calendar. */
  downloadIcsFile(file: {
    downloadUrl: string
    fileName: string
    /** A page of ours that hands out the file, for phones that open it in a browser. */
    downloadPage?: string
  }): Promise<void>
  copyClipboard(text: string): void
  /** Rejects when the camera may not be used. */
  requestCameraPermission(): Promise<void>

  initializePushNotification(): void
  subscribePushNotificationTopic(topic: string): void
  unsubscribePushNotificationTopic(topic: string): void
  /** The callback gets the data of each push message that somebody taps. */
  onBackgroundPushNotificationMessage(callback: (payload: unknown) => void): void
  /** The callback hears of each that arrives while the app is open. The phone itself may show nothing then. */
  onForegroundPushNotificationMessage(callback: () => void): void

  /** Everybody who has signed in on this phone: the current user first, then whoever signed in last. */
  getUsers(): ListedUser[]
  getCurrentUser(): StoredUser | undefined
  /** Puts the signed-in person on the list, with the login that is stored now. */
  registerUserProfile(profile: ProfileOnPhone | undefined, session?: Partial<CurrentUser>): StoredUser | undefined
  /** Forgets somebody's login; they stay on the list. The server learns it from `userDeviceService.cleanUsers`. */
  logoutByUser(user: StoredUser): Promise<void>

  /**
   * Lets people sign in at a server, in a window over the app, and stores their login. Rejects with an `AppError`, or
   * without a reason when they close the window.
   */
  cloudLogin(serverUrl?: string, username?: string): Promise<LoginDetails>
  loginByUser(user: StoredUser): Promise<LoginDetails>
  getPublicCloudUrl(): Promise<string>
  /** The address of a server that somebody has typed, often just their organisation's name. */
  resolvePrivateCloudUrl(path: string): string
  /** How the sign-in pages look, by the wish of the organisation that manages the phone. */
  getBrandingConfiguration(): Promise<Branding>
}

type Subscribe<Event> = (callback: (event: Event) => void) => void

/** What went wrong, with a `code` of `RAZEnums.ErrorType` and a message for people. */
export interface AppError extends Error {
  code: string
}

export interface Intent {
  url: string
}

/** Why the app shows its sign-in screen, and whom it is for. */
export interface LoginInfo {
  /** See `SystemEnums.LoginType`. */
  type: string
  returnUrl: string
  user?: StoredUser
  /** Where the organisation of the link is, when nobody on this phone has signed in there. */
  serverUrl?: string
}

export interface AppInfo {
  version: string
  branding: Branding
  /** Where organisations without a server of their own sign in. Its address is empty when there is no such place. */
  publicCloud: { url: string; originRegex: string; loginPath: string }
  /** Servers of organisations. The domain completes a name that is typed without one. */
  privateCloud: { subdomain: string; loginPath: string }
  /** The build of the client inside the app. */
  console: Pick<Environment, 'version' | 'buildDate' | 'platform'>
}

export interface Branding {
  restrictLoginToInstance: string
  brandColorPrimary: string
  brandColorSecondary: string
  logo: string
  loginWelcomeText: string
  customDomainUrl: string
}

export interface DeviceInfo {
  deviceType: string
  deviceModel: string
  deviceSerialNumber: string
  /** The app's. */
  version: string
}

/** What the phone remembers from one start of the app to the next. */
export interface AppDetails {
  /** The server that the current login belongs to. */
  config?: ServerConfiguration
  loginDetails?: LoginDetails
  /** By the users' keys. */
  users?: Record<string, StoredUser>
  currentUser?: StoredUser
  /** Registrations that the server should forget, by their ids. */
  revokedUsers?: Record<string, StoredUser>
}

/** What a server says about itself. The build data are the app's; the server's own have names of their own. */
export interface ServerConfiguration extends Partial<Environment> {
  isPrivateCloud?: boolean
  serverLoginOrigin?: string
  serverLoginUrl?: string
  serverVersion?: string
  serverPlatform?: string
  serverBuildDate?: string
}

export interface ProfileOnPhone {
  id: string
  userName?: string
  name?: string
  firstName?: string
  lastName?: string
  email?: string
  thumbnail?: string | null
}

/** Somebody who has signed in on this phone, with what signs them in again. */
export interface StoredUser extends ProfileOnPhone, Partial<Pick<CurrentUser, AccountField>> {
  /** Names the person at one account of one server. */
  key: string
  instanceUrl?: string
  isPrivateCloud?: boolean
  /** Where the person signs in: the origin, and the whole address. */
  serverUrl?: string
  loginUrl?: string
  config?: ServerConfiguration
  loginDetails?: LoginDetails
  loginTimestamp: number
}

export type AccountField =
  | 'accountId'
  | 'accountName'
  | 'cloudUserId'
  | 'cloudAccountId'
  | 'accountNumber'
  | 'instanceId'
  | 'customDomainUrl'

export interface ListedUser extends StoredUser {
  /** Whether this is the current user. */
  isSelected: boolean
}
