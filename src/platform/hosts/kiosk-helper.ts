import { readQuery } from '~/platform/router/page-address'
import { findState, routerService } from '~/platform/router/router'
import { getUrlInfo, type UrlInfo } from '~/platform/router/url-info'
import type { LoginDetails, TokenSet } from '~/platform/session/login-record'
import { findKiosk, kioskHost, type GuestInfo, type KioskHost, type KioskPlayer, type Listener } from './kiosk-host'

/** Settings that the kiosk may change at any time. */
const backgroundColor = followModel((host) => host.subscribeToBackgroundColor?.bind(host))
const printBadge = followModel((host) => host.subscribeToPrintBadge?.bind(host))
const printBadgePhoto = followModel((host) => host.subscribeToPrintBadgePhoto?.bind(host))
const checkinTitle = followModel((host) => host.subscribeToCheckinTitle?.bind(host))
const checkinDescription = followModel((host) => host.subscribeToCheckinDescription?.bind(host))
const notifyTitle = followModel((host) => host.subscribeToNotifyTitle?.bind(host))
const notifyDescription = followModel((host) => host.subscribeToNotifyDescription?.bind(host))
const welcomeTitle = followModel((host) => host.subscribeToWelcomeTitle?.bind(host))
const welcomeDescription = followModel((host) => host.subscribeToWelcomeDescription?.bind(host))

/** The client's one door to the program that shows it at a reception. */
export const kioskHelper = {
  ...kioskHost,

  getApi: (): KioskPlayer | undefined => findKiosk()?.getApi?.(),

  /** Whether the page is only drawn to be photographed. */
  isScreenshot(): boolean {
    const player = kioskHelper.getApi()
    if (!player) return false
    const { SCREENSHOT, THEME, THEMESCREENSHOT } = player.PLAYBACKCONTEXT
    return [SCREENSHOT, THEME, THEMESCREENSHOT].includes(player.getPlaybackContext())
  },

  getGuestInfo(): (GuestInfo & { originalUrlInfo: UrlInfo }) | undefined {
    const info = findKiosk()?.getGuestInfo?.()
    return info && { ...info, originalUrlInfo: getUrlInfo(window.location.href) }
  },

  /** Shows what the kiosk wants to be shown. A badge that is printed in a frame stays where it is. */
  load(): void {
    const info = kioskHelper.getGuestInfo()
    if (!info || readQuery().skipload) return
    setTimeout(() => {
      if (kioskHelper.isScreenshot()) void open('guests.visitors.kiosk.welcome')
      else void open(info.state).then(() => findKiosk()?.notifyOnLoad?.())
    })
  },

  getBrenvaleTokens: async (): Promise<TokenSet> => {
    const client = findKiosk()?.getAuthenticationClient?.()
    if (!client) throw new Error('No kiosk has tokens for the client.')
    return client.getTokens()
  },
  getLoginDetails(): Pick<LoginDetails, 'session_token' | 'brenvale_tokens'> {
    const tokens = findKiosk()?.getBrenvaleTokens?.()
    return { session_token: tokens?.accessToken, brenvale_tokens: tokens }
  },
  /** What a page of ours needs that prints a badge in a frame. */
  getIframeAdditionalParameters(): Pick<TokenSet, 'accessToken' | 'idToken' | 'refreshToken'> | undefined {
    const tokens = findKiosk()?.getBrenvaleTokens?.()
    return tokens && { accessToken: tokens.accessToken, idToken: tokens.idToken, refreshToken: tokens.refreshToken }
  },
  /** "base64://", followed by a PNG picture. */
  printBadge: (content: string): void => findKiosk()?.printBadge?.(content),

  subscribeToBackgroundColor: backgroundColor.subscribe,
  unsubscribeBackgroundColor: backgroundColor.unsubscribe,
  subscribeToPrintBadge: printBadge.subscribe,
  unsubscribePrintBadge: printBadge.unsubscribe,
  subscribeToPrintBadgePhoto: printBadgePhoto.subscribe,
  unsubscribePrintBadgePhoto: printBadgePhoto.unsubscribe,
  subscribeToCheckinTitle: checkinTitle.subscribe,
  unsubscribeCheckinTitle: checkinTitle.unsubscribe,
  subscribeToCheckinDescription: checkinDescription.subscribe,
  unsubscribeCheckinDescription: checkinDescription.unsubscribe,
  subscribeToNotifyTitle: notifyTitle.subscribe,
  unsubscribeNotifyTitle: notifyTitle.unsubscribe,
  subscribeToNotifyDescription: notifyDescription.subscribe,
  unsubscribeNotifyDescription: notifyDescription.unsubscribe,
  subscribeToWelcomeTitle: welcomeTitle.subscribe,
  unsubscribeWelcomeTitle: welcomeTitle.unsubscribe,
  subscribeToWelcomeDescription: welcomeDescription.subscribe,
  unsubscribeWelcomeDescription: welcomeDescription.unsubscribe,
}

/** The host hears of the first listener only; later ones get what it said last. */
function followModel<Value>(find: (host: KioskHost) => ((listener: Listener<Value>) => void) | undefined) {
  const listeners = new Set<Listener<Value>>()
  let last: { value: Value } | undefined
  let isFollowed = false
  return {
    subscribe(listener: Listener<Value>): void {
      const host = findKiosk()
      const subscribeAtHost = host && find(host)
      if (!subscribeAtHost) return
      // First, since the host may answer while it is being asked.
      listeners.add(listener)
      if (last) listener(last.value)
      if (isFollowed) return
      isFollowed = true
      subscribeAtHost((value) => {
        last = { value }
        listeners.forEach((each) => each(value))
      })
    },
    unsubscribe: (listener: Listener<Value>): void => void listeners.delete(listener),
  }
}

/** Until the screen is there. The name comes from outside, so it may be that of none. */
async function open(name = ''): Promise<void> {
  const state = findState(name)
  // The page itself says what went wrong.
  if (state) await routerService.goTo(state).catch(() => undefined)
}
