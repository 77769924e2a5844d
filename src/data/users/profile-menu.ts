import { accountService } from '~/data/accounts/account-service'
import { builtInIntegrationService } from '~/data/built-in-integrations/built-in-integration-service'
import { consoleFrame } from '~/data/extensions/console-frame'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { routerService } from '~/platform/router/router'
import { authorizationService } from '~/platform/session/authorization-service'
import { sessionService, type UserSession } from '~/platform/session/session-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { ownProfile } from './own-profile'
import { moveTo } from './place-of-work'
import { userUIService } from './user-ui-service'

interface ChosenAccount {
  id: UserSession['currentAccountId']
  name: UserSession['currentAccountName']
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Writes the chosen account into the record that it is given. */
    changeAccountModal: { resolve: { account: ChosenAccount }; result: unknown }
  }
}

/** What the profile menus of the console and of the employee app know and do. */
export const profileMenu = {
  /** With words that say what the number is; empty for people without one. */
  getAccountNumber(): string {
    const number = authorizationService.getCurrentUser()?.accountNumber.replace('KTN', '')
    return number ? t('PROFILE.ACCOUNT_NUMBER', 'Account Number (KTN): {{number}}', { number }) : ''
  },

  /** How many accounts the person can work in. Nothing, with a toast, when nobody can tell. */
  async getAccountCount(): Promise<number | undefined> {
    try {
      return (await accountService.getAccounts({ maxResults: 0 })).size
    } catch {
      notificationHelper.showError(t('PROFILE.ERRORS.ACCOUNT_COUNT', 'Error getting number of accounts.'))
      return undefined
    }
  },

  /** The person's own page, with their bookmarks where there are any. Null until there is such a page. */
  getProfileHref(): string | null {
    const id = permissionHelper.getCurrentUserId()
    const hasBookmarks = featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppBookmarks)
    return id ? routerService.getHref('browse.userprofile', { id, ...(hasBookmarks && { path: 'bookmarks' }) }) : null
  },

  /** The outside product from which the person may part. In the phone app only the console's menu offers that. */
  getIntegrationName({ consoleView = false } = {}): string | undefined {
    if (!consoleView && mobileAppHelper.isApp()) return undefined
    const { canUnlinkCurrentUser, integrationName } = builtInIntegrationService.getCurrentIntegrationInfo()
    return canUnlinkCurrentUser ? integrationName : undefined
  },

  /** Lets people change their own details, and goes along when they have moved to another location. */
  async editProfile(id: string): Promise<void> {
    const { homeNetworkId: before } = userPreferenceHelper.getCurrentUser() ?? permissionHelper.getCurrentUser()
    const changed = await userUIService.openUserEditModal({ id, fromUserProfile: true }).catch(stayAsItIs)
    if (!changed) return
    const home = 'homeNetworkId' in changed ? changed.homeNetworkId : undefined
    const hasMoved = home && home !== before && home !== sessionService.getUserSession().currentNetworkId
    if (hasMoved) await moveTo({ currentNetworkId: home })
    else await Promise.all([ownProfile.refresh().catch(stayAsItIs), consoleFrame.reload()])
  },

  async switchAccountClick(): Promise<void> {
    const { currentAccountId: id, currentAccountName: name } = sessionService.getUserSession()
    const account: ChosenAccount = { id, name }
    const isChosen = await modalService
      .openCustom({ component: 'changeAccountModal', size: 'sm', resolve: { account } })
      .then(() => String(account.id) !== String(id), stayAsItIs)
    if (isChosen) await moveTo({ currentAccountId: account.id })
  },

  /** Asks first. */
  async unlinkIntegrationUser(name: string): Promise<void> {
    const isConfirmed = await modalService.confirm({
      title: t('PROFILE.DISCONNECT.TITLE', 'Disconnect Confirmation'),
      content: t(
        'PROFILE.DISCONNECT.QUESTION',
        'You are about to disconnect this account from {{name}}. Do you wish to proceed?',
        { name: escapeHtml(name) },
      ),
      confirmLabel: t('PROFILE.DISCONNECT.ACTION', 'Disconnect'),
    })
    if (!isConfirmed) return
    const texts = { name: escapeHtml(name) }
    try {
      await builtInIntegrationService.unlinkCurrentUser()
      notificationHelper.showSuccess(
        t('PROFILE.DISCONNECT.DONE', 'Your account has successfully been disconnected from {{name}}.', texts),
      )
    } catch {
      notificationHelper.showError(
        t('PROFILE.DISCONNECT.FAILED', 'There was an error when disconnecting from {{name}}. Please try again.', texts),
      )
    }
  },
}

/** For dialogs that people leave without an answer. */
const stayAsItIs = () => undefined
