import { observable, runInAction } from 'mobx'
import { featureService } from '~/platform/features/feature-service'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { extensionService } from './extension-service'

const state = observable({ isLoading: false, isReloading: false })
const change = (next: Partial<typeof state>): void => runInAction(() => void Object.assign(state, next))

/** What screens can ask of the frame around them. */
export const consoleFrame = {
  isLoading: (): boolean => state.isLoading,
  isReloading: (): boolean => state.isReloading,

  /** Covers the page until `hideLoading` or a reload, for what nobody should click into. */
  showLoading: (): void => change({ isLoading: true }),
  hideLoading: (): void => change({ isLoading: false }),

  /** Makes the menu and the screen anew, after the signed-in person's own details or rights changed. Never rejects. */
  async reload(): Promise<void> {
    change({ isReloading: true })
    try {
      if (!isUnauthenticatedAccessEnabled()) {
        await Promise.all([extensionService.refreshExtensions(), featureService.refreshFeatures()])
      }
    } catch {
      // The menu stays as it was.
    } finally {
      change({ isLoading: false, isReloading: false })
    }
  },
}
