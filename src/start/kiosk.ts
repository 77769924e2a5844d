import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { readQuery } from '~/platform/router/page-address'
import { findState, router } from '~/platform/router/router'
import { authenticationService } from '~/platform/session/authentication-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { isUnanswered } from '~/platform/session/direct-requests'
import { storeLoginDetails } from '~/platform/session/login-details'

// How the client starts on a reception's tablet, where nobody can sign in: the program around it has the login.

/** Badges are printed in a frame, which shares the login of the page around it. */
const isPrinting = () => Boolean(readQuery().skipload)

/** Rejects until the program has a login that the server accepts. */
export async function takeKioskLogin(): Promise<'guest'> {
  // Nothing is asked for a picture.
  if (kioskHelper.isScreenshot()) return 'guest'
  if (!isPrinting()) {
    const { brenvale_tokens: known } = kioskHelper.getLoginDetails()
    const tokens = known ?? (await kioskHelper.getBrenvaleTokens().catch(kioskHelper.requestBrenvaleTokens))
    await storeLoginDetails({ session_token: tokens.accessToken, brenvale_tokens: tokens })
  }
  if (authenticationService.isJWTStillValid()) return 'guest'
  await authenticationService.createCoreJWT().catch(async (failure: unknown) => {
    if (isUnanswered(failure)) throw failure
    await takeNewTokens()
    await authenticationService.createCoreJWT()
  })
  return 'guest'
}

let renewal: Promise<Record<string, string> | undefined> | undefined

/** The server has ended the login. Answers the header of the next one, or nothing while the program has none. */
export function renewKioskLogin(): Promise<Record<string, string> | undefined> {
  renewal ??= takeNewTokens()
    .then(authenticationService.getHeaderToken)
    .catch(() => undefined)
    .finally(() => (renewal = undefined))
  // Rights belong to the login.
  void renewal.then((header) => header && authorizationService.refreshJWT())
  return renewal
}

const takeNewTokens = async () => authenticationService.setBrenvaleTokens(await kioskHelper.requestBrenvaleTokens())

/** Shows what the program wants to be shown, and nothing else. */
export function openKiosk(): void {
  stayInArea()
  // Notices may have links, and nobody could come back from there.
  document.addEventListener('click', dropLink, true)
  kioskHelper.load()
}

/** The login could do more than those who stand before the tablet. */
function stayInArea(): void {
  const start = kioskHelper.isScreenshot() ? 'guests.visitors.kiosk.welcome' : kioskHelper.getGuestInfo()?.state
  const [area] = /^guests\.visitors\.kiosk|^[^.]+/.exec(start ?? '') ?? ['guests']
  const only = isPrinting() ? 'print' : area
  router.transitionService.onBefore({}, (transition) => {
    if (`${transition.to().name}.`.startsWith(`${only}.`)) return undefined
    const isFirst = !router.globals.current.name
    return isFirst && start && findState(start) ? router.stateService.target(start) : false
  })
}

function dropLink(event: MouseEvent): void {
  const link = event.target instanceof Element ? event.target.closest('a[href]') : null
  if (link && !link.getAttribute('href')?.startsWith('#!')) event.preventDefault()
}
