import { modalService, openDialogs } from '~/platform/dialogs'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { getDestination } from './page-address'
import { returnToScreen } from './places'
import { router } from './router'

/** Those who are on show, by what tells whether they have changes. */
const guards = new Set<() => boolean>()

/** Whether something would be lost if the page went now: on a screen, or in a dialog that asks before it goes. */
export const hasUnsavedChanges = (): boolean =>
  [...guards].some((hasChanges) => hasChanges()) || openDialogs.some((dialog) => dialog.isGuarded())

/**
 * Asks before somebody leaves the screen on show while it has changes: by a link, by the browser's back, or by closing
 * the page. A dialog has a guard of its own. Answers how to stop.
 *
 *     useEffect(() => guardChanges(() => form.changes > 0), [form])
 */
export function guardChanges(hasChanges: () => boolean): () => void {
  // At a reception's tablet somebody may have walked away, and nobody answers.
  if (kioskHost.isEnabled()) return () => {}
  let areGivenUp = false
  const isGuarding = () => !areGivenUp && hasChanges()
  guards.add(isGuarding)

  const stopAsking = router.transitionService.onStart(
    { exiting: router.globals.current.name },
    async (transition) => {
      if (!isGuarding()) return true
      areGivenUp = await askToLeave()
      // They stay all the same when the next screen doesn't come.
      if (areGivenUp) transition.promise.catch(() => (areGivenUp = getDestination() !== undefined))
      else if (transition.isActive()) await returnToScreen()
      return areGivenUp
    },
    // Whoever has been signed out is asked before the sign-in page comes.
    { priority: 1 },
  )
  return () => {
    guards.delete(isGuarding)
    stopAsking()
  }
}

/** Asks only before the page closes: for what goes on while people look at other screens, such as their uploads. */
export const guardPage = (isBusy: () => boolean): void => void guards.add(isBusy)

// The browser asks in its own words.
window.addEventListener('beforeunload', (event) => {
  if (hasUnsavedChanges()) event.preventDefault()
})

/** Whether somebody gives up what they typed. For the guard of a dialog, too. */
export const askToLeave = (): Promise<boolean> =>
  modalService.openCustom({ component: 'unsavedChangesModal', size: 'sm', resolve: {} }).catch(() => false)
