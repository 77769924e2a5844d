import { consoleFrame } from '~/data/extensions/console-frame'
import { networkService } from '~/data/locations/network-service'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { ownProfile } from './own-profile'
import { moveTo } from './place-of-work'
import { userService } from './user-service'

/** Whether the signed-in person may choose where they work, among several places. */
export async function mayChangeHomeLocation(): Promise<boolean> {
  const [configuration, count] = await Promise.all([
    userService.getGeneralConfiguration().catch(() => undefined),
    countLocations(),
  ])
  return configuration?.homeLocationConfig?.canChangeHomeLocation === true && count > 1
}

/**
 * Who moves home works there from then on, and the page loads anew. The settings close first, so that nobody chooses
 * again meanwhile. A toast says when the home couldn't be saved.
 */
export async function saveHomeLocation(homeNetworkId: string): Promise<void> {
  await modalService.dismissAll()
  consoleFrame.showLoading()
  try {
    await ownProfile.save({ homeNetworkId })
  } catch {
    consoleFrame.hideLoading()
    notificationHelper.showError(t('PROFILE.ERRORS.LOCATION', 'Your home location wasn’t saved. Please try again.'))
    return
  }
  await moveTo({ currentNetworkId: homeNetworkId })
}

/** Administrators reach only what they look after, and may work elsewhere all the same. */
async function countLocations(): Promise<number> {
  try {
    return (await networkService.getHomeLocationsMe({ maxResults: 0 })).size
  } catch {
    notificationHelper.showError(t('PROFILE.ERRORS.LOCATION_COUNT', 'Error getting number of networks.'))
    return 0
  }
}
