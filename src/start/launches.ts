import { modalService } from '~/platform/dialogs'
import { builtInIntegrationHelper, type RedirectResponse } from '~/platform/hosts/built-in-integration-helper'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { clearFromAddress, readQuery } from '~/platform/router/page-address'
import { authorizationService } from '~/platform/session/authorization-service'
import { isUnanswered } from '~/platform/session/direct-requests'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { redirectToGuestPage } from '~/platform/session/guest-pages'
import { storeLoginDetails } from '~/platform/session/login-details'
import type { LoginDetails } from '~/platform/session/login-record'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { isHosted, refusesLogin } from './unexpected-login'

// Outside products open the client with a code. Few people come that way, so its services load on use. A launch that
// fails is already on its way to its own error page.

const loadService = async () =>
  (await import('~/data/built-in-integrations/built-in-integration-service')).builtInIntegrationService

let isLaunch = false

/** Whether the page serves an outside product; a failure then never ends at the sign-in page. */
export const isServingLaunch = (): boolean => isLaunch

/** Signs in with the code in the address, unless somebody is and stays signed in. False when a page for guests takes over. */
export async function processAuthorizationCodeLogin(): Promise<boolean> {
  isLaunch = true
  // Once it is under way, each launch looks as if a program were around the client.
  const mayBeUnexpected = window.parent === window.self && !isHosted()
  const { authorizationcode: code = '', integrationtype: type = '', integrationuserid: userId } = readQuery()
  const { instanceAccessId, coreToken, cloudToken, brenvaleTokens } = await takeFromAddress(
    ['authorizationCode', 'integrationType', 'integrationUserId', 'type'],
    async () => (await loadService()).authorize(code, type, userId),
  )
  const login: LoginDetails = {
    session_token: cloudToken ?? coreToken ?? brenvaleTokens?.accessToken,
    session_coretoken: coreToken,
    session_cloudtoken: cloudToken,
    session_instanceaccessguid: instanceAccessId,
    brenvale_tokens: brenvaleTokens,
  }
  const isPerson = Boolean(cloudToken ?? coreToken)
  if (mayBeUnexpected && isPerson && (await refusesLogin(login))) {
    integrationDetails.clear()
    isLaunch = false
    return true
  }
  await storeLoginDetails(login)
  return !(guestAccessHelper.getDetails() && redirectToGuestPage())
}

/** Goes where the launch wanted to. */
export async function checkBuiltInRedirection(): Promise<RedirectResponse> {
  await processRedirectAuthorizationCode()
  if (!isLaunch) return builtInIntegrationHelper.createRedirectResponse()
  return (await loadService()).redirectByIntegrationDetails()
}

/** Connects the account or the person with the outside product, when they signed in for that. */
async function processRedirectAuthorizationCode(): Promise<void> {
  const returnAddress = readQuery().returnurl ?? ''
  if (!returnAddress.toLowerCase().includes('/authorization?authorizationcode')) return
  const { authorizationcode: code = '', type, integrationtype = '' } = readQuery(returnAddress)
  await takeFromAddress(['returnurl'], async () => {
    if (type !== 'linking' && type !== 'userlinking') return
    if (!(await wantsToConnect(type, builtInIntegrationHelper.getName(integrationtype)))) return
    isLaunch = true
    const link = type === 'linking' ? 'linkCurrentAccount' : 'linkCurrentUser'
    await (await loadService())[link](code, integrationtype)
  })
}

/**
 * Anybody can write such a link, with a code of their own. Whoever followed it unasked would let that person in as
 * themselves.
 */
const wantsToConnect = (type: 'linking' | 'userlinking', product: string): Promise<boolean> =>
  modalService.confirm({
    title: t('PROFILE.CONNECTIONS.CONNECT_ONE', 'Connect {{name}}', { name: product }),
    content:
      type === 'linking'
        ? t(
            'SESSION.CONNECT.ORGANISATION',
            'Your whole organization will work with the {{product}} account that has opened this page. Connect it only if you know that account.',
            { product: escapeHtml(product) },
          )
        : t(
            'SESSION.CONNECT.PERSON',
            'Whoever uses the {{product}} account that has opened this page can then work here as {{name}}. Connect it only if it is yours.',
            { product: escapeHtml(product), name: escapeHtml(authorizationService.getCurrentUser()?.name ?? '') },
          ),
    confirmLabel: t('PROFILE.CONNECTIONS.CONNECT', 'Connect'),
    isDestructive: true,
  })

/** Codes are good for one time, so they leave the address. Without a line they come back: the start tries again. */
async function takeFromAddress<Answer>(names: string[], launch: () => Promise<Answer>): Promise<Answer> {
  const { href } = window.location
  clearFromAddress(names)
  try {
    return await launch()
  } catch (failure) {
    if (isUnanswered(failure)) window.history.replaceState(window.history.state, '', href)
    throw failure
  }
}
