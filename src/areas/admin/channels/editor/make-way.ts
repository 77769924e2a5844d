import { router, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'

/**
 * Opens what the address on show stands for. With a place of its own in the browser's history, "back" would lead in a
 * circle. Whoever has gone elsewhere while something was read isn't called back.
 */
export function makeWayFor(target: StateReference): void {
  const { transition } = router.globals
  const isLeaving = Boolean(transition) && transition.success === undefined
  if (!isLeaving) void routerService.goTo(target, { location: 'replace' })
}
