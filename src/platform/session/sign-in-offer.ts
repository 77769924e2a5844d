import { modalService, openDialogs } from '~/platform/dialogs'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { pluginHelper } from '~/platform/hosts/plugin-helper'
import { hasUnsavedChanges } from '~/platform/router/unsaved-changes'

let hasAsked = false

/**
 * The session has ended: whoever has unsaved changes stays, and may sign in beside them. The old login is kept, though
 * it is worth nothing, since screens go on asking who they are for. False when nothing would be lost.
 */
export function offerSignIn(isSaving = false): boolean {
  // These programs sign people in themselves.
  const hasOwnLogin = !pluginHelper.isEnabled() && !integrationHelper.isEnabled() && !kioskHost.isEnabled()
  if (!hasOwnLogin || !hasUnsavedChanges()) return false

  // Whoever has put it off is asked again when they save, and not for what the client does by itself.
  const isWaitedFor = isSaving && window.navigator.userActivation?.isActive !== false
  const isAsking = openDialogs.some(({ request }) => request.component === 'signInModal')
  if (isAsking || (hasAsked && !isWaitedFor)) return true
  hasAsked = true
  modalService.ask({ component: 'signInModal', size: 'sm', resolve: {} }).then(
    (isSignedIn) => (hasAsked = !isSignedIn),
    () => {},
  )
  return true
}
