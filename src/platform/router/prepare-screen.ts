import { isRecord } from '~/platform/records'
import { definedRoutes } from './route-table'
import { router } from './router'

/**
 * Loads what the screen at an address needs before it opens: while the page still finds out what somebody may do, or
 * while a finger is on the link. What doesn't come is asked for again when the screen opens.
 */
export function prepareScreen(address: string): void {
  const [path = ''] = address.split('#!').at(1)?.split('?') ?? []
  const rule = router.urlService.match({ path, search: {}, hash: '' })?.rule
  if (rule && 'state' in rule && isRecord(rule.state)) prepare(String(rule.state.name))
}

function prepare(state: string): void {
  for (const { name, component, ask, redirectTo } of definedRoutes) {
    if (state !== name && !state.startsWith(`${name}.`)) continue
    component?.().catch(() => {})
    ask?.()
    if (state === name && typeof redirectTo === 'string') prepare(redirectTo)
  }
}
