import { themeService } from '~/data/theme/theme-service'
import { openTab, openTabFor } from '~/platform/browser/windows'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { linksHelper } from '~/platform/router/links-helper'
import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { AppLink, PromotionType } from './app-link'
import { appLinksApiService } from './app-links-api-service'

const { PromotionType: places, LaunchType } = AppLinksEnums
const inlineScreen = 'browse.applinks.inline'

/** Links to other apps, as employees meet them. */
export const appLinksUIService = {
  getAppLinksEnabled: async (): Promise<boolean> =>
    (await themeService.getAccountTheme()).portal.sections.appLinks.isEnabled,

  /** Those on the home page. */
  getPromotedAppLinks: () => getMine(places.HomeWidget),
  getPrimaryNavigationAppLinks: () => getMine(places.PrimaryNavigation),

  /** Whether a link leads to a page of this app or is shown inside it. Others open beside it. */
  opensInside: ({ openLinkIn }: AppLink): boolean => openLinkIn === LaunchType.Inline,

  /** Never rejects: a toast says what didn't open. */
  async openAppLink(link: AppLink): Promise<void> {
    // Only counts. People get to their app without it too.
    appLinksApiService.addAppLinkUsage(link.id).catch(() => {})
    if (!appLinksUIService.opensInside(link)) await openBeside(link)
    else if (linksHelper.isEmployeeAppUrl(link.url))
      window.location.assign(linksHelper.getLocalEmployeeAppPath(link.url))
    else await routerService.navigate(inlineScreen, { id: link.id })
  },
}

const getMine = async (promotedTo: PromotionType): Promise<AppLink[]> => {
  const { items } = await appLinksApiService.getMyAppLinks({ filters: [{ key: 'promotedTo', value: promotedTo }] })
  return items
}

async function openBeside({ id, name, url, queryParameters }: AppLink): Promise<void> {
  if (queryParameters.length === 0) return openTab(url)
  try {
    // Only the server may say who somebody is.
    await openTabFor(appLinksApiService.resolveAppLinkUrl(id).map((answer) => answer.url))
  } catch {
    notificationHelper.showError(
      t('EMPLOYEEAPP.APPS.ERRORS.OPEN', '{{name}} didn’t open. Please try again.', { name: escapeHtml(name) }),
    )
  }
}
