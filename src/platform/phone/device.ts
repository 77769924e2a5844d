import type { MobileApp } from './mobile-app'
import { attempt, isOnIos, native } from './native'

const backSubscribers = new Set<(event: Event) => void>()
const keyboardSubscribers = new Set<(isShown: boolean) => void>()

export async function followDevice(): Promise<void> {
  await Promise.all([
    native.App.addListener('backButton', onBackEventHandler),
    native.Keyboard.addListener('keyboardDidShow', () => announceKeyboard(true)),
    native.Keyboard.addListener('keyboardDidHide', () => announceKeyboard(false)),
  ])
  device.resetStatusBar()
}

/** What the phone has around the page: its bars and keys, its clipboard and its camera. */
export const device = {
  subscribeToBack: (callback) => void backSubscribers.add(callback),
  unsubscribeToBack: (callback) => void backSubscribers.delete(callback),
  closeApp: () => attempt(native.App.exitApp()),

  subscribeKeyboardDisplayChanged: (callback) => void keyboardSubscribers.add(callback),
  unsubscribeKeyboardDisplayChanged: (callback) => void keyboardSubscribers.delete(callback),
  shrinkView: () => attempt(native.Keyboard.setResizeMode({ mode: 'native' })),

  /** Dark text on white, above the page. */
  resetStatusBar() {
    attempt(native.StatusBar.setBackgroundColor({ color: '#FFFFFF' }))
    attempt(native.StatusBar.setOverlaysWebView({ overlay: false }))
    attempt(native.StatusBar.setStyle({ style: 'LIGHT' }))
  },
  lockPortrait: () => attempt(native.ScreenOrientation.lock({ orientation: 'portrait' })),
  unlockOrientation: () => attempt(native.ScreenOrientation.unlock()),

  copyClipboard: (text) => attempt(native.Clipboard.write({ string: text })),
  async requestCameraPermission() {
    // An iPhone asks by itself when the page opens the camera.
    if (isOnIos() || (await native.Camera.checkPermissions()).camera === 'granted') return
    const { camera } = await native.Camera.requestPermissions({ permissions: ['camera'] })
    if (camera !== 'granted') throw new Error('Camera permission is not turned on')
  },
} satisfies Partial<MobileApp>

function onBackEventHandler(): void {
  const event = new Event('backbutton', { cancelable: true })
  if (backSubscribers.size === 0) device.closeApp()
  else [...backSubscribers].forEach((callback) => callback(event))
}

const announceKeyboard = (isShown: boolean) => [...keyboardSubscribers].forEach((callback) => callback(isShown))
