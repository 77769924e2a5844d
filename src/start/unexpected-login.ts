import { modalService } from '~/platform/dialogs'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { pluginHelper } from '~/platform/hosts/plugin-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import { isLoggedIn } from '~/platform/session/login-details'
import type { LoginDetails } from '~/platform/session/login-record'
import { findOwner } from '~/platform/session/sign-in-beside'
import { t } from '~/platform/texts/texts'
import { escapeHtml } from '~/platform/texts/markup'

/**
 * Whether somebody who is signed in stays who they are, though the address brings a login. Whoever follows a stranger's
 * link would otherwise work as that stranger, and not notice. The sign-in page is only for people who are signed out.
 */
export async function refusesLogin(login: LoginDetails): Promise<boolean> {
  const user = authorizationService.getCurrentUser()
  if (!isLoggedIn() || !user) return false
  // One that says nothing is worth nothing.
  const { user: owner } = await findOwner(login).catch(() => ({ user: undefined }))
  return !owner || (owner.id !== user.id && !(await wantsToBe(owner.name, user.name)))
}

/** These programs sign people in themselves, and the phone app's window is there for nothing else. */
export const isHosted = (): boolean =>
  [
    mobileAppHelper.isApp,
    mobileAuthenticationHelper.isLoggingIn,
    pluginHelper.isEnabled,
    integrationHelper.isEnabled,
    kioskHost.isEnabled,
  ].some((isTrue) => isTrue())

const wantsToBe = (other: string, name: string): Promise<boolean> =>
  modalService.confirm({
    title: t('SESSION.OTHER_PERSON.TITLE', 'Go on as {{other}}?', { other }),
    content: t(
      'SESSION.OTHER_PERSON.TEXT',
      'You are signed in as {{name}}, but this link is {{other}}’s. Stay if you didn’t expect that.',
      { name: escapeHtml(name), other: escapeHtml(other) },
    ),
    confirmLabel: t('SESSION.OTHER_PERSON.CHANGE', 'Go on as {{other}}', { other }),
    cancelLabel: t('SESSION.OTHER_PERSON.STAY', 'Stay'),
    isDestructive: true,
  })
