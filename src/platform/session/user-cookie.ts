import { SystemEnums } from '~/platform/enums/system-enums'
import { environmentHelper } from '~/platform/environment'
import { isEmpty, isGuid } from '~/platform/guids'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { pluginHelper } from '~/platform/hosts/plugin-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { cookieHelper } from '~/platform/storage/cookie-helper'
import type { CurrentUser } from './authorization-service'

const { Cookie } = SystemEnums

type Visitor = Pick<CurrentUser, 'id' | 'name' | 'email' | 'cloudUserId'>

/** Lets the organisation's sign-in pages greet somebody who comes back. Only for browsers that belong to a person. */
export function initializeUserCookie(user: Visitor | undefined): void {
  if (!user || !mayKeepCookies(user)) return
  cookieHelper.setObject(Cookie.User, { ...getLastLoginCookie(user), displayName: user.name })
}

/** Lets them speak the person's language too; an empty code leaves that to the browser. */
export function keepLanguageCookie(user: Visitor | undefined, code: string): void {
  if (!user || !mayKeepCookies(user)) return
  if (code) cookieHelper.setObject(Cookie.Language, { code })
  else cookieHelper.removeItem(Cookie.Language)
}

function mayKeepCookies(user: Visitor): boolean {
  const isHosted = [mobileAppHelper.isApp, pluginHelper.isEnabled, integrationHelper.isEnabled, kioskHost.isEnabled]
  if (!isRealId(user.id) || isHosted.some((isTrue) => isTrue())) return false

  // In the public cloud, several hosts share the sign-in pages.
  const isShared = !environmentHelper.isDevEnviroment() && isRealId(user.cloudUserId)
  cookieHelper.initialize(isShared ? window.location.hostname : undefined, true)
  return true
}

/** How somebody signed in last; by e-mail unless the sign-in pages have noted something else. */
export function getLastLoginCookie({ email }: Pick<Visitor, 'email'>): { username: string; loginMethod: string } {
  const { username, loginMethod } = cookieHelper.getObject(Cookie.LastLogin) ?? {}
  return {
    username: typeof username === 'string' && username ? username : email,
    loginMethod: typeof loginMethod === 'string' && loginMethod ? loginMethod : 'Email',
  }
}

const isRealId = (id: string | undefined) => isGuid(id) && !isEmpty(id)
