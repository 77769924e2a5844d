import { observable, when } from 'mobx'

/** What the page shows as a whole: the splash, or the console. */
export const consoleState = observable({
  isConsoleReady: false,
  /** The organisation's older pages are being told who is signed in; the splash covers the console meanwhile. */
  isPerformingSessionHandshake: false,
  /** Takes the spinner's place on the splash. */
  consoleLoadingMessage: '',
  /** The organisation's server didn't answer; people can try again. */
  hasFailed: false,
  /** The first screen stands, and takes the splash's place. */
  isScreenDrawn: false,
  /** The first screen has arrived, with everything that it asked for. */
  isCalm: false,
})

/** For what nobody waits for: on a slow phone it would hold up what people want to see. */
export const whenCalm = (): Promise<void> => when(() => consoleState.isCalm)
