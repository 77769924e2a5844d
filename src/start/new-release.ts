import { whenCalm } from '~/platform/console-state'
import { isPreparing } from '~/platform/router/prepare-screen'
import { isFollowingDialog, router } from '~/platform/router/router'
import { openNewBuild } from '~/platform/router/screen-code'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { isAtWork } from './at-work'

/**
 * After a release, an open page can't load what it hasn't needed before, such as a dialog. The page then loads anew: at
 * once, or when people who are in the middle of something go elsewhere. Screens look after themselves.
 */
export function followReleases(): void {
  void whenCalm().then(prepareQuestion)
  let isWaiting = false
  /** Several pieces may be missing at the same time. */
  let isLooking = false
  window.addEventListener('vite:preloadError', async () => {
    if (isWaiting || isLooking || isPreparing() || router.globals.transition) return
    isLooking = true
    isWaiting = (await openNewBuild(window.location.href, () => !isAtWork())) && isAtWork()
    isLooking = false
    if (!isWaiting) return
    notificationHelper.showWarning(
      t('COMMON.START.NEW_RELEASE', 'There is a new version. It opens with the next page that you go to.'),
      0,
    )
    router.transitionService.onSuccess({}, (transition) => {
      if (!isFollowingDialog(transition)) void openNewBuild(window.location.href)
    })
  })
}

/** Before people leave unsaved changes they are asked. Without that dialog they could never leave. */
const prepareQuestion = () =>
  Promise.all([import('~/kit/overlays/dialog-host'), import('~/kit/overlays/unsaved-changes')]).catch(() => {})
