import type { NativePlugins } from '~/platform/phone/native'

/** What can be seen of the phone. */
export interface PhoneState {
  isConnected: boolean
  isAppOpen: boolean
  /** A page in a window over the app; only some windows may speak to it. */
  window?: { url: string; speaksToApp: boolean } | undefined
  clipboard?: string
  /** What push messages reach the phone. */
  topics: string[]
  /** Those that it shows until somebody taps them. */
  messages: PhoneMessage[]
  /** By their addresses, with their content as Base64. */
  files: Record<string, string>
  openedFile?: string
}

export interface PhoneMessage {
  title: string
  text: string
  /** What the app is to open. */
  orvanti: string
}

export type Phone = ReturnType<typeof createPhone>

type Plugins = { [Name in keyof NativePlugins]: Omit<NativePlugins[Name], 'addListener'> }

interface Listener {
  id: string
  plugin: string
  eventName: string
  callback(event: unknown): void
}

const messageTapped = 'notificationActionPerformed'

/**
 * A phone with the app on it, as far as the client can tell: its native side speaks like Capacitor's. What it remembers
 * lies in `memory`.
 */
export function createPhone(memory: Pick<Storage, 'getItem' | 'setItem'>, onChange?: (state: PhoneState) => void) {
  const state: PhoneState = { isConnected: true, isAppOpen: true, topics: [], messages: [], files: {} }
  let launchUrl: string | undefined
  /** Tapped while nobody listened, as when it starts the app. */
  let waitingMessage: object | undefined
  let listeners: Listener[] = []
  let lastListener = 0

  const show = (changes: Partial<PhoneState>) => {
    Object.assign(state, changes)
    onChange?.(state)
  }
  const emit = (plugin: keyof NativePlugins, eventName: string, event?: unknown) =>
    listeners
      .filter((one) => one.plugin === plugin && one.eventName === eventName)
      .forEach(({ callback }) => callback(event))

  const plugins: Plugins = {
    App: {
      getLaunchUrl: async () => (launchUrl ? { url: launchUrl } : undefined),
      getInfo: async () => ({ version: '8.76.1' }),
      exitApp: async () => show({ isAppOpen: false, window: undefined }),
    },
    Badge: { set: async () => {} },
    Camera: {
      checkPermissions: async () => ({ camera: 'prompt' }),
      requestPermissions: async () => ({ camera: 'granted' }),
    },
    CapgoInAppBrowser: {
      open: async ({ url }) => show({ window: { url, speaksToApp: false } }),
      openWebView: async ({ url }) => show({ window: { url, speaksToApp: true } }),
      async close() {
        if (!state.window) throw new Error('There is no window.')
        show({ window: undefined })
      },
    },
    Clipboard: { write: async ({ string: clipboard }) => show({ clipboard }) },
    Device: {
      getId: async () => ({ identifier: 'pretend-phone-1' }),
      getInfo: async () => ({ platform: 'android', model: 'Pretend Phone' }),
    },
    FileOpener: { open: async ({ filePath }) => show({ openedFile: filePath }) },
    Filesystem: {
      async writeFile({ path, data, directory }) {
        const uri = `file:///${directory.toLowerCase()}/${path}`
        show({ files: { ...state.files, [uri]: data } })
        return { uri }
      },
    },
    FirebaseMessaging: {
      requestPermissions: async () => ({ receive: 'granted' }),
      subscribeToTopic: async ({ topic }) => show({ topics: [...new Set([...state.topics, topic])] }),
      unsubscribeFromTopic: async ({ topic }) => show({ topics: state.topics.filter((one) => one !== topic) }),
    },
    Keyboard: { setResizeMode: async () => {} },
    ManagedConfigurations: { getString: async () => ({ value: null }) },
    Network: { getStatus: async () => ({ connected: state.isConnected }) },
    Preferences: {
      get: async ({ key }) => ({ value: recall('preferences')[key] ?? null }),
      set: async ({ key, value }) => remember('preferences', key, value),
    },
    ScreenOrientation: { lock: async () => {}, unlock: async () => {} },
    SecureStoragePlugin: {
      keys: async () => ({ value: Object.keys(recall('key store')) }),
      get: async ({ key }) => ({ value: recall('key store')[key] ?? '' }),
      set: async ({ key, value }) => remember('key store', key, value),
    },
    StatusBar: {
      setBackgroundColor: async () => {},
      setOverlaysWebView: async () => {},
      setStyle: async () => {},
    },
  }

  const recall = (place: string): Record<string, string> => JSON.parse(memory.getItem(`phone ${place}`) ?? '{}')
  const remember = (place: string, key: string, value: string) =>
    memory.setItem(`phone ${place}`, JSON.stringify({ ...recall(place), [key]: value }))

  const bridge = {
    PluginHeaders: Object.entries(plugins).map(([name, plugin]) => ({
      name,
      methods: [
        ...Object.keys(plugin).map((method) => ({ name: method, rtype: 'promise' })),
        { name: 'addListener', rtype: 'callback' },
        { name: 'removeListener', rtype: 'promise' },
      ],
    })),
    async nativePromise(plugin: keyof Plugins, method: string, options: { callbackId?: string }) {
      if (method === 'removeListener') listeners = listeners.filter(({ id }) => id !== options.callbackId)
      else return Reflect.get(plugins[plugin], method)(options)
    },
    nativeCallback(plugin: string, _: string, { eventName }: Listener, callback: Listener['callback']) {
      const id = String(++lastListener)
      listeners.push({ id, plugin, eventName, callback })
      if (eventName === messageTapped && waitingMessage) callback(waitingMessage)
      if (eventName === messageTapped) waitingMessage = undefined
      return id
    },
  }

  return {
    state,

    /** Puts into a page of the app what its scripts look for, before they run. */
    connect(page: { fetch: typeof fetch }): void {
      listeners = []
      const { fetch } = page
      Object.assign(page, {
        androidBridge: {},
        Capacitor: { ...bridge },
        // Other addresses are those of files that come with the app.
        fetch: (url: string, options?: RequestInit) =>
          state.isConnected || !url.startsWith('http') ? fetch(url, options) : Promise.reject(new TypeError('Offline')),
      })
    },

    /** Starts the app afresh, perhaps because somebody opened a link with its scheme. */
    openApp(link?: string): void {
      launchUrl = link
      show({ isAppOpen: true, window: undefined })
    },
    /** Opens a link with the app's scheme while the app runs. */
    openLink: (url: string) => emit('App', 'appUrlOpen', { url }),
    /** While the app is open, only the app hears of a message. */
    receiveMessage(message: PhoneMessage): void {
      const { title, text: body, orvanti } = message
      const notification = { title, body, data: { orvanti } }
      if (state.isAppOpen) emit('FirebaseMessaging', 'notificationReceived', { notification })
      else show({ messages: [message, ...state.messages] })
    },
    /** Somebody taps a message, which the phone shows also while the app is closed. */
    tapMessage(orvanti: string): void {
      show({ messages: state.messages.filter((message) => message.orvanti !== orvanti) })
      const event = { notification: { data: { orvanti } } }
      if (listeners.some(({ eventName }) => eventName === messageTapped) && state.isAppOpen) {
        emit('FirebaseMessaging', messageTapped, event)
      } else waitingMessage = event
    },
    pressBack: () => emit('App', 'backButton', {}),
    setConnection(isConnected: boolean): void {
      show({ isConnected })
      emit('Network', 'networkStatusChange', { connected: isConnected })
    },

    closeWindow(): void {
      show({ window: undefined })
      emit('CapgoInAppBrowser', 'closeEvent', {})
    },
    /** A page in the window speaks to the app. */
    hear(message: string, origin: string): void {
      if (!state.window?.speaksToApp) return
      emit('CapgoInAppBrowser', 'urlChangeEvent', { url: `${origin}/` })
      emit('CapgoInAppBrowser', 'messageFromWebview', JSON.parse(message))
    },
  }
}
