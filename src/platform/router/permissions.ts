import { Rejection, type StateDeclaration, type Transition } from '@uirouter/core'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ErrorCode } from './route-table'
import { router } from './router'

/** Whether the signed-in person may enter a state, by its table's `isAllowed` or that of a state around it. */
export const validateRoutePermission = (state: StateDeclaration): boolean => findRouteRefusal(state) === undefined

/** What the error page says to whoever may not. */
export function findRouteRefusal({ data }: StateDeclaration): ErrorCode | undefined {
  const answer: boolean | ErrorCode = data?.isAllowed?.() ?? true
  if (answer === true) return undefined
  return answer || RAZEnums.ErrorType.Unauthorized
}

/** Whether the address lacks the piece that says which record the screen is about: "#!/browse/userprofile/". */
export const isAboutNothing = (transition: Transition): boolean =>
  transition
    .to()
    .$$state?.()
    .parameters()
    .some(({ id, isOptional }) => !isOptional && transition.params()[id] === '') ?? false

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
