import { Capacitor, registerPlugin, type PluginListenerHandle } from '@capacitor/core'

/**
 * What the client asks of the phone itself, by the names of the plug-ins that answer. Only their native halves are
 * used, which `npx cap sync` takes from the packages in `package.json`; the JavaScript of these packages stands in for
 * phones in browsers, and the client needs no such thing.
 */
export interface NativePlugins {
  App: Events<{ appUrlOpen: { url: string }; backButton: object; resume: undefined }> & {
    /** The link that opened the app, also after the page has loaded again. */
    getLaunchUrl(): Promise<{ url: string } | undefined>
    getInfo(): Promise<{ version: string }>
    exitApp(): Promise<void>
  }
  Badge: { set(options: { count: number }): Promise<void> }
  Camera: {
    checkPermissions(): Promise<{ camera: string }>
    requestPermissions(options: { permissions: 'camera'[] }): Promise<{ camera: string }>
  }
  /** Windows over the app: `open` shows a browser of its own, `openWebView` one that can speak to the app. */
  CapgoInAppBrowser: Events<{
    urlChangeEvent: { url: string }
    messageFromWebview: { detail?: unknown; rawMessage?: string }
    pageLoadError: object
    closeEvent: object
  }> & {
    open(options: { url: string }): Promise<unknown>
    openWebView(options: {
      url: string
      title?: string
      clearCookiesOnOpen?: boolean
      clearCacheOnOpen?: boolean
      hidden?: boolean
      isPresentAfterPageLoad?: boolean
    }): Promise<unknown>
    close(): Promise<unknown>
  }
  Clipboard: { write(options: { string: string }): Promise<void> }
  Device: {
    getId(): Promise<{ identifier: string }>
    getInfo(): Promise<{ platform: 'ios' | 'android' | 'web'; model: string }>
  }
  FileOpener: { open(options: { filePath: string }): Promise<void> }
  Filesystem: {
    writeFile(options: {
      path: string
      /** Base64. */
      data: string
      directory: 'DOCUMENTS' | 'EXTERNAL'
      recursive: boolean
    }): Promise<{ uri: string }>
  }
  FirebaseMessaging: Events<{
    /** Only while the app is open, and then Android shows nothing of it. */
    notificationReceived: { notification: { data?: unknown } }
    notificationActionPerformed: { notification: { data?: unknown } }
  }> & {
    requestPermissions(): Promise<{ receive: string }>
    subscribeToTopic(options: { topic: string }): Promise<void>
    unsubscribeFromTopic(options: { topic: string }): Promise<void>
  }
  Keyboard: Events<{ keyboardDidShow: object; keyboardDidHide: undefined }> & {
    /** "native" makes the page smaller while the keyboard is shown. */
    setResizeMode(options: { mode: 'native' }): Promise<void>
  }
  /** What the organisation's device management sets for the app. */
  ManagedConfigurations: { getString(options: { key: string }): Promise<{ value: string | null }> }
  Network: Events<{ networkStatusChange: { connected: boolean } }> & {
    getStatus(): Promise<{ connected: boolean }>
  }
  Preferences: {
    get(options: { key: string }): Promise<{ value: string | null }>
    set(options: { key: string; value: string }): Promise<void>
  }
  ScreenOrientation: {
    lock(options: { orientation: 'portrait' }): Promise<void>
    unlock(): Promise<void>
  }
  /** The device's key store. */
  SecureStoragePlugin: {
    keys(): Promise<{ value: string[] }>
    get(options: { key: string }): Promise<{ value: string }>
    set(options: { key: string; value: string }): Promise<unknown>
  }
  StatusBar: {
    setBackgroundColor(options: { color: string }): Promise<void>
    setOverlaysWebView(options: { overlay: boolean }): Promise<void>
    /** "DARK" is light text, for dark backgrounds. */
    setStyle(options: { style: 'DARK' | 'LIGHT' }): Promise<void>
  }
}

interface Events<Kinds> {
  addListener<Kind extends keyof Kinds & string>(
    eventName: Kind,
    listener: (event: Kinds[Kind]) => void,
  ): Promise<PluginListenerHandle>
}

const plugin = <Name extends keyof NativePlugins>(name: Name) => registerPlugin<NativePlugins[Name]>(name)

export const native: NativePlugins = {
  App: plugin('App'),
  Badge: plugin('Badge'),
  Camera: plugin('Camera'),
  CapgoInAppBrowser: plugin('CapgoInAppBrowser'),
  Clipboard: plugin('Clipboard'),
  Device: plugin('Device'),
  FileOpener: plugin('FileOpener'),
  Filesystem: plugin('Filesystem'),
  FirebaseMessaging: plugin('FirebaseMessaging'),
  Keyboard: plugin('Keyboard'),
  ManagedConfigurations: plugin('ManagedConfigurations'),
  Network: plugin('Network'),
  Preferences: plugin('Preferences'),
  ScreenOrientation: plugin('ScreenOrientation'),
  SecureStoragePlugin: plugin('SecureStoragePlugin'),
  StatusBar: plugin('StatusBar'),
}

export const isOnIos = (): boolean => Capacitor.getPlatform() === 'ios'

/** For calls whose outcome nobody waits for. Phones differ in what they can do. */
export function attempt(call: Promise<unknown>): void {
  call.catch((failure: unknown) => console.warn('The phone didn’t do it:', failure))
}
