import { loadCode } from '~/platform/code-loader'
import { definedRoutes } from './route-table'
import { findStateAt, router } from './router'

/**
 * Loads what the screen at an address needs before it opens: while the page still finds out what somebody may do, or
 * while a finger is on the link.
 */
export function prepareScreen(address: string): void {
  const found = findStateAt(address.slice(address.indexOf('#!')))
  if (found) prepare(found.state, { ...found.params })
}

let underWay = 0

/** Code that doesn't come then is no loss yet: whoever opens the screen asks for it again. */
export const isPreparing = (): boolean => underWay > 0

async function load(component: () => Promise<unknown>): Promise<void> {
  underWay++
  await loadCode(component).catch(() => {})
  underWay--
}

function prepare(state: string, parameters: Record<string, unknown>): void {
  for (const { name, component, ask, redirectTo } of definedRoutes) {
    const isNeeded = state === name || state.startsWith(`${name}.`)
    if (!isNeeded || router.stateService.includes(name)) continue
    if (component) void load(component)
    ask?.(parameters)
    if (state === name && typeof redirectTo === 'string') prepare(redirectTo, parameters)
  }
}
