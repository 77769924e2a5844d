import { connectMobileApp } from './mobile-app-helper'

declare global {
  interface Window {
    /** The app around the page puts its bridge here before any script runs: on Android, and on iOS. */
    androidBridge?: unknown
    webkit?: { messageHandlers?: { bridge?: unknown } }
  }
}

/**
 * Opens the door to the phone app, when there is one around this page; answers false in a browser. This has to be done
 * before anything reads the stored login. Rejects when the phone doesn't give out what it has stored.
 */
export async function initializeOrvantiMobileApp(): Promise<boolean> {
  if (!window.androidBridge && !window.webkit?.messageHandlers?.bridge) return false
  const { openMobileApp } = await import('./orvanti-mobile-app')
  connectMobileApp(await openMobileApp())
  return true
}
