import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import type { ParametersOf } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const profile = 'browse.userprofile'

/** People's pages in the employee app. Everybody may see their own; those of others belong to a section of the menu. */
export const userProfileHelper = {
  /** False, with a toast, when nobody can tell. */
  async isUserProfileEnabled(): Promise<boolean> {
    try {
      return await sectionMenuHelper.hasAccessToSection(ConsoleEnums.SectionMenu.People)
    } catch {
      notificationHelper.showError(t('USERS.ERRORS.PROFILE_ACCESS', 'Error getting user profile access permissions.'))
      return false
    }
  },

  /** Does nothing for people who may not see it. */
  async goToUserProfile(id: string): Promise<void> {
    if (await mayOpen(id)) await routerService.navigate(profile, { id })
  },

  /** For a link; null for people who may not follow it. */
  async getUserProfileHref(parameters: ParametersOf<typeof profile>): Promise<string | null> {
    const href = routerService.getHref(profile, parameters)
    return href && (await mayOpen(String(parameters.id))) ? href : null
  },

  isCurrentUserProfile: (id: string): boolean => id === permissionHelper.getCurrentUserId(),
}

const mayOpen = async (id: string) =>
  userProfileHelper.isCurrentUserProfile(id) || (await userProfileHelper.isUserProfileEnabled())
