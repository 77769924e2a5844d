import { observable } from 'mobx'

/** What the page shows as a whole: the splash, or the console. */
export const consoleState = observable({
  isConsoleReady: false,
  /** The organisation's older pages are being told who is signed in; the splash covers the console meanwhile. */
  isPerformingSessionHandshake: false,
  /** Takes the spinner's place on the splash. */
  consoleLoadingMessage: '',
  /** The organisation's server didn't answer; people can try again. */
  hasFailed: false,
})
