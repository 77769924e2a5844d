import { Rejection, type StateDeclaration } from '@uirouter/core'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { router } from './router'

/** Whether the signed-in person may enter a state, by its table's `isAllowed` or that of a state around it. */
export const validateRoutePermission = ({ data }: StateDeclaration): boolean => data?.isAllowed?.() ?? true

/**
 * For a route's `waitsFor`: without the permission people stay where they are. Whoever opened the address itself has no
 * screen to stay on, and sees the error page.
 */
export async function requirePermission(isGiven: boolean): Promise<void> {
  if (isGiven) return
  const errorPage = router.stateService.target('error', { code: RAZEnums.ErrorType.Unauthorized })
  await (
    router.globals.current.name ? Rejection.aborted('Insufficient permissions') : Rejection.redirected(errorPage)
  ).toPromise()
}
