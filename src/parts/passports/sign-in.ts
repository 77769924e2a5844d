import { observable } from 'mobx'
import type { Passport } from '~/data/passports/passport'
import { passportService } from '~/data/passports/passport-service'
import { waitForNextTry } from '~/platform/browser/coming-back'
import { openWaitingWindow, type WaitingWindow } from '~/platform/browser/windows'
import { change } from '~/platform/records'
import { isNotFound } from '~/platform/requests/request-service'
import { askTwice, isLineBad } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/**
 * A sign-in that this page has only followed is "over", and its passport says how it went. One that nobody has heard of for
 * long is "unfinished": it isn't ours to end.
 */
export type SignInEnd = 'successful' | 'failed' | 'cancelled' | 'over' | 'unfinished'

/** People sign in to an application in a window of its own, while this page asks the server how far they are. */
export interface SignIn {
  readonly isUnderWay: boolean
  /** The browser has opened no window, so people have to press a button for it. */
  readonly isBlocked: boolean
  /** This page began it. */
  readonly isOurs: boolean
  readonly isCanceling: boolean
  /**
   * Call it in the click itself, with the passport or one that is still being made: rejects when that fails. `settings` are
   * what the application is asked for.
   */
  begin(passportId: string | PromiseLike<string>, settings?: object): Promise<SignInEnd>
  /** Goes on with one that was begun elsewhere, or before this page was loaded again. */
  follow(passportId: string): Promise<SignInEnd>
  /** For people who have closed the window. Call it in the click itself. */
  openAgain(): void
  /** Ends it on the server too. */
  cancel(): Promise<void>
  /** Stops following somebody else's. */
  leave(): void
}

/** Milliseconds. */
const pause = 2000
const longest = 10 * 60 * 1000
/** When a device wakes up, its line takes a moment longer than its pages. */
const mostTriesAfterwards = 15

interface Attempt {
  passportId?: string
  settings?: object
  window?: WaitingWindow
  /** The newest request for the application's page. What cancels the sign-in has to come after it. */
  leading?: Promise<void>
  endsAt: number
  end(how: SignInEnd): void
}

/** Those that this page has begun, by their passports. They go on when people look at something else meanwhile. */
const ownSignIns = new Map<string, SignIn>()
export const findOwnSignIn = (passportId: string): SignIn | undefined => ownSignIns.get(passportId)

export function createSignIn(): SignIn {
  const idle = { isUnderWay: false, isBlocked: false, isOurs: false, isCanceling: false }
  const state = observable({ ...idle })
  /** What an earlier one hears is no news. */
  let attempt: Attempt | undefined

  function start(one: Attempt): void {
    attempt = one
    change(state, { ...idle, isUnderWay: true, isOurs: one.window !== undefined, isBlocked: isBlocked(one) })
  }
  function end(one: Attempt, how: SignInEnd): void {
    if (attempt !== one) return
    attempt = undefined
    forget(one)
    one.window?.close()
    change(state, idle)
    one.end(how)
  }

  async function leadToApplication(one: Attempt, passportId: string): Promise<void> {
    const { window, settings } = one
    ownSignIns.set(passportId, signIn)
    try {
      // Without it, a passport that was made for this would stay behind, and people make another.
      const { authenticationUrl } = await askTwice(() =>
        passportService.generateAuthenticationInfo(passportId, settings),
      )
      if (!window?.show(authenticationUrl)) throw new Error('There is no page for signing in.')
    } catch (failure) {
      window?.close()
      throw failure
    }
  }

  async function ask(one: Attempt, passportId: string): Promise<void> {
    let triesAfterwards = 0
    while (attempt === one) {
      // Timers stand still while a device sleeps, so people may be done long before we hear that time is up.
      const isLate = Date.now() > one.endsAt
      const status = await readStatus(passportId)
      if (attempt !== one) return
      if (status === 'successful' || status === 'failed') return end(one, state.isOurs ? status : 'over')
      if (isLate && (status !== 'unknown' || ++triesAfterwards > mostTriesAfterwards)) return giveUp(one, passportId)
      await waitForNextTry(pause)
    }
  }
  function giveUp(one: Attempt, passportId: string): void {
    if (!state.isOurs) return end(one, 'unfinished')
    passportService.cancelAuthentication(passportId).catch(() => {})
    return end(one, 'failed')
  }

  const signIn: SignIn = {
    get isUnderWay() {
      return state.isUnderWay
    },
    get isBlocked() {
      return state.isBlocked
    },
    get isOurs() {
      return state.isOurs
    },
    get isCanceling() {
      return state.isCanceling
    },

    begin: (passport, settings) =>
      new Promise((resolve, reject) => {
        const one: Attempt = { settings, window: openWindow(), endsAt: Date.now() + longest, end: resolve }
        start(one)
        one.leading = Promise.resolve(passport).then(
          (passportId) => {
            one.passportId = passportId
            if (attempt === one) return leadToApplication(one, passportId)
          },
          (failure: unknown) => {
            reject(failure)
            end(one, 'failed')
            throw failure
          },
        )
        one.leading.then(
          () => void (one.passportId && ask(one, one.passportId)),
          () => end(one, 'failed'),
        )
      }),

    follow: (passportId) =>
      new Promise((resolve) => {
        const one: Attempt = { passportId, endsAt: Date.now() + longest, end: resolve }
        start(one)
        void ask(one, passportId)
      }),

    openAgain() {
      const one = attempt
      if (!one) return
      one.window?.close()
      one.window = openWindow()
      one.endsAt = Date.now() + longest
      change(state, { isOurs: true, isBlocked: isBlocked(one) })
      // The address that is on its way comes to this window.
      if (!one.passportId) return
      one.leading = leadToApplication(one, one.passportId)
      one.leading.catch(() => notificationHelper.showError(sayNotAuthenticated()))
    },

    async cancel() {
      const one = attempt
      if (!one) return
      attempt = undefined
      one.window?.close()
      change(state, { isCanceling: true })
      await one.leading?.catch(() => {})
      try {
        if (one.passportId) await passportService.cancelAuthentication(one.passportId)
      } catch (failure) {
        // There is nothing left to cancel.
        if (!isNotFound(failure)) notificationHelper.showError(sayNotCancelled())
      }
      forget(one)
      if (!attempt) change(state, idle)
      one.end('cancelled')
    },

    leave() {
      if (state.isOurs) return
      attempt = undefined
      change(state, idle)
    },
  }
  return signIn
}

const forget = ({ passportId = '' }: Attempt) => void ownSignIns.delete(passportId)

const openWindow = () => openWaitingWindow(t('COMMON.LABELS.ONE_MOMENT', 'One moment…'))

const isBlocked = ({ window }: Attempt) => window?.isBlocked ?? false

/** Whatever else the server says, people aren't done. "unknown" means that it said nothing. */
const readStatus = (passportId: string) =>
  passportService.updateAuthenticationStatus(passportId).then(
    ({ status }) => status?.toLowerCase() ?? '',
    (failure: unknown) => (isNotFound(failure) ? 'failed' : isLineBad(failure) ? 'unknown' : ''),
  )

/** Only now it has its account. The sign-in has worked all the same when that can't be read. */
export const readConnected = (passport: Passport): Promise<Passport> =>
  askTwice(() => passportService.getPassport(passport.id)).catch(() => passport)

export const sayConnected = () => t('PASSPORTS.SIGN_IN.DONE', 'You have successfully connected your account.')

export const sayNotAuthenticated = () =>
  t('PASSPORTS.ERRORS.NOT_AUTHENTICATED', 'An error has occurred while authenticating the account. Please try again.')

const sayNotCancelled = () =>
  t('PASSPORTS.ERRORS.NOT_CANCELLED', 'An error has occurred while canceling the authentication. Please try again.')
