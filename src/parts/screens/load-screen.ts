import type { ComponentType } from 'react'
import { type LoadedOnce, loadOnce } from '~/platform/load-once'
import type { PlacedScreen } from './placed-screen'
import type { ScreenName, Screens } from './screen-registry'

type Loaders = { [Name in ScreenName]?: () => Promise<{ default: ComponentType<Screens[Name]> }> }
const loaders: Loaders = {}

/**
 * Makes screens available by their mount names. Each is fetched when a page first shows it:
 *
 *     registerScreens({ digestWidget: () => import('./digest-widget') })
 */
export const registerScreens = (table: Loaders): void => void Object.assign(loaders, table)

/** A screen, and what draws it inside all that it needs. */
interface FetchedScreen<Name extends ScreenName> {
  Screen: ComponentType<Screens[Name]>
  PlacedScreen: typeof PlacedScreen
}
const screens: { [Name in ScreenName]?: LoadedOnce<FetchedScreen<Name>> } = {}

/** A screen by its mount name, to be loaded once for all places that show it. */
export function findScreen<Name extends ScreenName>(name: Name): LoadedOnce<FetchedScreen<Name>> {
  const known = screens[name]
  if (known) return known
  const screen = loadOnce(() => fetchScreen(name))
  Object.assign(screens, { [name]: screen })
  return screen
}

async function fetchScreen<Name extends ScreenName>(name: Name): Promise<FetchedScreen<Name>> {
  try {
    const load = loaders[name]
    if (!load) throw new Error('Nobody has registered it.')
    const [{ default: Screen }, { registerScreen }, { PlacedScreen }] = await Promise.all([
      load(),
      import('./screen-registry'),
      import('./placed-screen'),
    ])
    registerScreen({ name, Component: Screen })
    return { Screen, PlacedScreen }
  } catch (error) {
    console.error(`The screen "${name}" didn't load`, error)
    throw error
  }
}

/**
 * Mounts a screen into an element that isn't drawn by React, or hands new properties to the one that is there; elsewhere
 * a `ScreenBundleHost` does it. With `isPreload` it only fetches the code. Answers whether that worked; it never rejects.
 */
export async function loadScreenBundle<Name extends ScreenName>(
  name: Name,
  element: Element | null,
  props?: Screens[Name],
  isPreload = false,
): Promise<boolean> {
  try {
    await findScreen(name).load()
  } catch {
    return false
  }
  // Whoever asked may have left the page meanwhile.
  if (isPreload || !element?.isConnected) return true
  try {
    const { consoleContext } = await import('./console-context')
    const mount = window.ovScreenMounts?.[name] as ((record: object) => void) | undefined
    mount?.({ element, ...consoleContext, ...props })
    return true
  } catch (error) {
    console.error(`The screen "${name}" wasn’t mounted`, error)
    return false
  }
}
