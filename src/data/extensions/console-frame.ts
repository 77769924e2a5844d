import { observable } from 'mobx'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { extensionService } from './extension-service'

const state = observable({ isLoading: false, isReloading: false })

/** What screens can ask of the frame around them. */
export const consoleFrame = {
  isLoading: (): boolean => state.isLoading,
  isReloading: (): boolean => state.isReloading,

  /** Covers the page until `hideLoading` or a reload, for what nobody should click into. */
  showLoading: (): void => change(state, { isLoading: true }),
  hideLoading: (): void => change(state, { isLoading: false }),

  /** Makes the menu and the screen anew, after the signed-in person's own details or rights changed. Never rejects. */
  async reload(): Promise<void> {
    change(state, { isReloading: true })
    try {
      if (!isUnauthenticatedAccessEnabled()) {
        await Promise.all([extensionService.refreshExtensions(), featureService.refreshFeatures()])
      }
    } catch {
      // The menu stays as it was.
    } finally {
      change(state, { isLoading: false, isReloading: false })
    }
  },
}
