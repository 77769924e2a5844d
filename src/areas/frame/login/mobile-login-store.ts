import { observable } from 'mobx'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { SystemEnums } from '~/platform/enums/system-enums'
import { featureService } from '~/platform/features/feature-service'
import type { AppError, Intent, LoginInfo, StoredUser } from '~/platform/phone/mobile-app'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { change } from '~/platform/records'
import { getDestination } from '~/platform/router/page-address'
import { router, routerService } from '~/platform/router/router'
import { consoleHelper } from '~/platform/session/console-helper'
import { failedStarts } from '~/platform/session/failed-starts'
import { guestAccessHelper } from '~/platform/session/guest-access'
import type { LoginDetails } from '~/platform/session/login-record'
import { t } from '~/platform/texts/texts'
import { getLastUser, keepLogin, removeUser, renewLogin, signOutLastUser } from './stored-logins'

const { ErrorType } = RAZEnums
const { LoginType } = SystemEnums

/** Somebody who can go on with one tap: a person who has signed in on this phone, or the guest of a link. */
export interface LoginUser extends StoredUser {
  isGuest?: boolean
  displayName?: string
}

export type MobileLoginStore = ReturnType<typeof createMobileLoginStore>

/** Signs people in on the phone. When that is done the page loads anew, as the client of their organisation. */
export function createMobileLoginStore(opened: Partial<LoginInfo>) {
  const guestDetails = guestAccessHelper.getDetails()
  const isIntent = opened.type === LoginType.Intent || opened.type === LoginType.AddNewUser
  const isGuestIntent = guestDetails !== undefined && isIntent
  let hasBegun = false
  /** What goes on as soon as there is a connection. */
  let interrupted: (() => void) | undefined
  let underWay = Promise.resolve()
  /** How many wait for the one under way. Only links can overtake it, so whoever it signs in isn't wanted any more. */
  let waiting = 0

  const store = observable(
    {
      loginType: opened.type || LoginType.Default,
      returnUrl: opened.returnUrl || undefined,
      loginUser: opened.user || undefined,
      users: [] as LoginUser[],
      /** Somebody new wants to sign in, so those who are known keep out of the way. */
      areUsersHidden: false,
      deviceInfo: mobileAppHelper.getDeviceInfo(),
      publicCloudUrl: '',
      /** As somebody types it, often just the organisation's name. */
      privateCloudUrl:
        opened.serverUrl || (opened.type === LoginType.AddNewUser && guestDetails?.originalUrlInfo?.origin) || '',
      isLoading: true,
      /** What somebody has pressed: a user's key, or a way to add a login. Nothing while the screen acts by itself. */
      choice: undefined as string | undefined,
      error: undefined as AppError | undefined,

      get recentUser(): LoginUser | undefined {
        return store.users[0]
      },
      get privateCloudDisplayUrl(): string {
        const { PrivateCloudSubdomain } = SystemEnums.DefaultValues
        return mobileAppHelper.resolvePrivateCloudUrl(store.privateCloudUrl.trim() || PrivateCloudSubdomain)
      },

      /** Begins to act when it is first called, and listens to the phone until it is told to stop. */
      open(): () => void {
        if (!mobileAppHelper.isApp()) {
          consoleHelper.reload(store.returnUrl)
          return () => {}
        }
        document.body.classList.add('ex-app')
        mobileAppHelper.lockPortrait()
        mobileAppHelper.subscribeToUrlChanged(onIntentUrlChanged)
        if (!hasBegun) begin()
        mobileAppHelper.subscribeToNetworkChanged(onNetworkChanged)
        return () => {
          document.body.classList.remove('ex-app')
          mobileAppHelper.unlockOrientation()
          mobileAppHelper.unsubscribeToUrlChanged(onIntentUrlChanged)
          mobileAppHelper.unsubscribeToNetworkChanged(onNetworkChanged)
        }
      },

      loginByUser: (user: LoginUser) => press(user.key, () => loginByUser(user)),
      /** Somebody else at the organisation that was used last. */
      addPerson: () => press('person', () => signInAt(store.recentUser?.serverUrl)),
      addOrganisation: () => press('organisation', () => signInAt(store.privateCloudDisplayUrl)),
      loginToPublicCloud: () => press('publicCloud', () => signInAt(store.publicCloudUrl)),
      /** Signs somebody out and takes them off the list. */
      removeUser: (user: LoginUser) => press(user.key, () => removeUser(user).then(populateUsers)),
      retry: () => interrupted?.(),

      populateUsers,
    },
    undefined,
    { deep: false },
  )
  return store

  function begin(): void {
    hasBegun = true
    mobileAppHelper.resetStatusBar()
    mobileAppHelper.shrinkView()
    void readPublicCloud()
    populateUsers()
    if (!mobileAppHelper.getDetails()?.config) {
      if (store.loginType === LoginType.ReLogin) change(store, { loginType: LoginType.Default })
      consoleHelper.clearLoginDetails()
    }
    void attempt(act)
  }

  async function act(): Promise<void> {
    switch (store.loginType) {
      case LoginType.Logout:
        await signOutLastUser()
        return populateUsers()
      case LoginType.SessionTimeout:
        throw mobileAppHelper.createError(ErrorType.SessionExpired)
      case LoginType.ReLogin:
        return processReLogin()
      case LoginType.LoginByUser:
      case LoginType.Intent:
        return loginByUser(store.loginUser)
      case LoginType.NoConnection:
        return goBack()
      case LoginType.AddNewUser:
        return hideUsers()
    }
  }

  function populateUsers(): void {
    const serverUrl = guestDetails?.originalUrlInfo?.origin
    const guests = serverUrl ? [createGuest(serverUrl)] : []
    change(store, { users: [...guests, ...mobileAppHelper.getUsers()], areUsersHidden: false })
  }

  function hideUsers(): void {
    change(store, { users: [], areUsersHidden: store.users.length > 0 })
  }

  function press(choice: string, work: () => Promise<void>): void {
    if (!store.isLoading) void attempt(work, choice)
  }

  /**
   * Does one thing after the other, since two sign-ins at a time would mix one's tokens with the other's server. What
   * fails for want of a connection goes on when there is one.
   */
  function attempt(work: () => Promise<void>, choice?: string): Promise<void> {
    waiting += 1
    underWay = underWay.then(async () => {
      waiting -= 1
      if (getDestination()) return
      interrupted = undefined
      change(store, { isLoading: true, choice, error: undefined })
      const error = await work().then(() => undefined, toAppError)
      if (error?.code === ErrorType.NoConnection) interrupted = () => void attempt(work, choice)
      change(store, { isLoading: getDestination() !== undefined, error })
    })
    return underWay
  }

  async function processReLogin(): Promise<void> {
    const user = getLastUser()
    if (!store.returnUrl || !user) throw mobileAppHelper.createError(ErrorType.AuthorizationFailed)
    await mobileAppHelper.checkNetworkConnection()
    if (failedStarts.areRepeated()) throw mobileAppHelper.createError()
    await loginByUser(user)
  }

  async function loginByUser(user: LoginUser | undefined): Promise<void> {
    if (!user) return
    const hasTokens = Boolean(user.loginDetails?.brenvale_tokens)
    const renewed = hasTokens ? await renewLogin(user) : undefined
    if (renewed) return finalizeLogin(renewed)

    populateUsers()
    const isRefused = hasTokens || (isGuestIntent && !user.isGuest)
    if (consoleHelper.redirectToGuestPage(isRefused ? SystemEnums.ErrorType.Unauthorized : undefined)) return
    await finalizeLogin(await mobileAppHelper.loginByUser(user))
  }

  async function signInAt(serverUrl: string | undefined): Promise<void> {
    await finalizeLogin(await mobileAppHelper.cloudLogin(serverUrl))
  }

  async function finalizeLogin(loginDetails: LoginDetails): Promise<void> {
    if (waiting > 0) return
    await keepLogin(loginDetails)
    featureService.clearFeatures()
    if (waiting === 0) consoleHelper.reload(store.returnUrl)
  }

  /** The connection was lost while somebody used the client. Their page is the one before this. */
  async function goBack(): Promise<void> {
    await mobileAppHelper.checkNetworkConnection()
    const hasMoved = new Promise((resolve) => window.addEventListener('popstate', resolve, { once: true }))
    routerService.getLastUrl(true)
    window.history.back()
    await hasMoved
    await router.globals.transition?.promise
  }

  function onNetworkChanged({ hasConnection }: { hasConnection: boolean }): void {
    if (hasConnection) store.retry()
  }

  async function onIntentUrlChanged({ url }: Intent): Promise<void> {
    if (!url) return
    const loginInfo = await mobileAppHelper.processIntentUrl(url)
    consoleHelper.log('login processIntentUrl', url.split(/[?#]/)[0])
    if (!loginInfo) return
    const { type, returnUrl, user, serverUrl = store.privateCloudUrl } = loginInfo
    change(store, { loginType: type, returnUrl, loginUser: user, privateCloudUrl: serverUrl })
    populateUsers()
    await attempt(async () => {
      if (type === LoginType.Intent) await loginByUser(user)
    })
  }

  async function readPublicCloud(): Promise<void> {
    const publicCloudUrl = await mobileAppHelper.getPublicCloudUrl().catch(() => '')
    change(store, { publicCloudUrl })
  }
}

const createGuest = (serverUrl: string): LoginUser => ({
  id: '',
  key: 'guest',
  name: t('LOGIN.GUEST', 'Guest'),
  displayName: t('LOGIN.CONTINUE_AS_GUEST', 'Continue as Guest'),
  serverUrl,
  isGuest: true,
  loginTimestamp: 0,
})

/** Nothing for a sign-in window that somebody has closed. */
function toAppError(failure: unknown): AppError | undefined {
  if (failure === undefined) return undefined
  const code = failure instanceof Error && 'code' in failure ? String(failure.code) : undefined
  return mobileAppHelper.createError(code)
}
