import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { router } from './router'

/**
 * Asks before somebody leaves the screen on show while it has changes: by a link, by the browser's back, or by closing
 * the page. Answers how to stop.
 *
 *     useEffect(() => guardChanges(() => form.changes > 0), [form])
 */
export function guardChanges(hasChanges: () => boolean): () => void {
  const place = placeInHistory()
  const stopAsking = router.transitionService.onStart({ exiting: router.globals.current.name }, async (transition) => {
    if (!hasChanges() || (await askToLeave())) return true
    if (transition.isActive()) await returnTo(place)
    return false
  })
  const askBrowser = (event: BeforeUnloadEvent) => {
    if (hasChanges()) event.preventDefault()
  }
  window.addEventListener('beforeunload', askBrowser)
  return () => {
    stopAsking()
    window.removeEventListener('beforeunload', askBrowser)
  }
}

const askToLeave = (): Promise<boolean> =>
  modalService
    .openConfirmation({
      title: t('COMMON.LABELS.UNSAVED_CHANGES_HEADER', 'You have unsaved changes'),
      content: t('COMMON.LABELS.UNSAVED_CHANGES_TEXT', 'They will be lost if you leave now.'),
      confirmLabel: t('COMMON.ACTIONS.LEAVE', 'Leave'),
      cancelLabel: t('COMMON.ACTIONS.CONTINUE_EDITING', 'Continue editing'),
      isDestructive: true,
    })
    .catch(() => false)

/** Older browsers don't tell. There, the router puts the address back, and one step of the history is lost. */
const placeInHistory = (): number | undefined => window.navigation?.currentEntry?.index

/** Links and the browser's back have moved the address before anybody could ask. */
async function returnTo(place: number | undefined): Promise<void> {
  const steps = (place ?? 0) - (placeInHistory() ?? 0)
  if (steps === 0) return
  const hasReturned = new Promise((resolve) => window.addEventListener('popstate', resolve, { once: true }))
  window.history.go(steps)
  await hasReturned
}
