import type { ComponentType } from 'react'
import type { ScreenName, Screens } from './screen-registry'

type Loader<Name extends ScreenName = ScreenName> = () => Promise<{ default: ComponentType<Screens[Name]> }>
const loaders = new Map<string, Loader>()

/**
 * Makes screens available by their mount names. Each is fetched when a page first shows it:
 *
 *     registerScreens({ digestWidget: () => import('./digest-widget') })
 */
export function registerScreens(table: { [Name in ScreenName]?: Loader<Name> }): void {
  for (const [name, load] of Object.entries(table)) loaders.set(name, load as Loader)
}

/** Whether somebody owns a screen of this name. What would show one that nobody has isn't offered. */
export const isScreenRegistered = (name: string): boolean => loaders.has(name)

/**
 * Mounts a screen into an element, or hands new properties to the one that is there. With `isPreload` it only fetches
 * the code. Answers whether that worked; it never rejects.
 */
export async function loadScreenBundle<Name extends ScreenName>(
  name: Name,
  element: Element | null,
  props?: Screens[Name],
  isPreload = false,
): Promise<boolean> {
  try {
    const consoleContext = await fetchOnce(name)
    // Whoever asked may have left the page meanwhile.
    if (isPreload || !element?.isConnected) return true
    const mount = window.ovScreenMounts?.[name] as ((record: object) => void) | undefined
    mount?.({ element, ...consoleContext, ...props })
    return true
  } catch (error) {
    console.error(`The screen "${name}" didn't load`, error)
    return false
  }
}

const fetches = new Map<ScreenName, ReturnType<typeof fetchScreen>>()

/** However many places show a screen, it is fetched once. After a failure the next call tries again. */
function fetchOnce(name: ScreenName) {
  const earlier = fetches.get(name)
  if (earlier) return earlier
  const fetching = fetchScreen(name)
  fetches.set(name, fetching)
  fetching.catch(() => fetches.delete(name))
  return fetching
}

async function fetchScreen(name: ScreenName) {
  const load = loaders.get(name)
  if (!load) throw new Error('Nobody has registered it.')
  const [{ default: Component }, { registerScreen }, { consoleContext }] = await Promise.all([
    load(),
    import('./screen-registry'),
    import('./console-context'),
  ])
  registerScreen({ name, Component })
  return consoleContext
}
