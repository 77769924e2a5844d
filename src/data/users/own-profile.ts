import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { userAvatarUrl } from '~/platform/requests/media-addresses'
import { authorizationService } from '~/platform/session/authorization-service'
import { getLoginDetails } from '~/platform/session/login-details'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { OwnChanges, User } from './user'
import { userService } from './user-service'

/** The signed-in person's own record, as profile menus and settings show and change it. */
export const ownProfile = {
  /** The address of their picture. It changes with the picture and can be watched. */
  getPictureUrl(): string | null | undefined {
    const user = userPreferenceHelper.getCurrentUser()
    return user ? user.thumbnail : userAvatarUrl(authorizationService.getCurrentUser()?.id)
  },

  /** Start-up has read it, as a rule. Nothing, with a toast, when it can't be had. */
  async getUser(): Promise<User | undefined> {
    const known = userPreferenceHelper.getCurrentUser()
    return (
      known ??
      ownProfile.refresh().catch(() => {
        notificationHelper.showError(t('PROFILE.ERRORS.USER', 'Error getting your user info'))
        return undefined
      })
    )
  },

  refresh: async (): Promise<User> => userPreferenceHelper.updateCurrentUser(await userService.getCurrentUser()),

  /** The server wants names and home each time. Somebody may have corrected them since the page has read them. */
  async save(changes: Partial<OwnChanges>): Promise<User> {
    const { id, firstName, lastName, homeNetworkId } = await userService.getCurrentUser()
    const saved = await userService.patchMyself({ id, firstName, lastName, homeNetworkId, ...changes })
    return userPreferenceHelper.updateCurrentUser(saved)
  },

  /** Takes a picture from a workspace. An empty address removes the one that is there. */
  saveAvatar: (url: string): Promise<User> => ownProfile.save(url ? { avatar: { url } } : { isRemoveAvatar: true }),

  /** Puts them on the phone's list of people, once for each login. */
  async registerOnPhone(): Promise<void> {
    const login = getLoginDetails().session_token
    if (!mobileAppHelper.isApp() || login === registeredLogin) return
    registeredLogin = login
    const user = await ownProfile.getUser()
    // Somebody else may have signed in meanwhile, perhaps at another server.
    if (mobileAppHelper.getDetails()?.loginDetails?.session_token !== login) return
    if (user) mobileAppHelper.registerUserProfile(user, authorizationService.getCurrentUser())
    const { userDeviceService } = await import('~/platform/phone/user-device-service')
    userDeviceService.cleanUsers()
  },
}

let registeredLogin: string | undefined
