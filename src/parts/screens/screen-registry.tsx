import { observable, runInAction } from 'mobx'
import type { ComponentType } from 'react'
import { type Root, createRoot } from 'react-dom/client'
import type { ScreenContext } from '~/platform/screen-context'
import { ScreenRoot } from './screen-root'

/**
 * The screens that the console can mount into an element of its pages, each with its properties. Whoever owns one
 * adds it:
 * declare module '~/parts/screens/screen-registry' { interface Screens { communities: CommunitiesProps } }
 */
// oxlint-disable-next-line typescript/no-empty-interface -- owners add to it
export interface Screens {}
export type ScreenName = keyof Screens

/** A place on the page, what the console offers, and the screen's own properties. */
export type MountRecord<Name extends ScreenName> = { element?: Element } & ScreenContext & Screens[Name]

declare global {
  /** They live as long as the page. */
  interface Window {
    ovScreenMounts?: { [Name in ScreenName]?: (record: MountRecord<Name>) => void }
    ovScreenUnmounts?: { [Name in ScreenName]?: (element: Element) => void }
    /** One for each mounted screen; its listener replaces all of the screen's properties. */
    ovScreenListeners?: { element: Element | undefined; listener: (properties: object) => void }[]
  }
}

const mounts = (window.ovScreenMounts ??= {})
const unmounts = (window.ovScreenUnmounts ??= {})
const mountedScreens = (window.ovScreenListeners ??= [])

/**
 * Makes a screen available by name, for callers that React doesn't draw:
 *
 *     window.ovScreenMounts?.microProfile?.({ element, ...consoleContext, userId, show: true })
 *     window.ovScreenUnmounts?.microProfile?.(element)
 *
 * Mounting again on the same element hands the screen there new properties in place of all that it had; what the
 * console offers stays as it was first given.
 */
export function registerScreen<Name extends ScreenName>({ name, Component }: Registration<Name>): void {
  Object.assign(mounts, { [name]: (record: MountRecord<Name>) => mount(Component, record) })
  Object.assign(unmounts, { [name]: unmount })
}

interface Registration<Name extends ScreenName> {
  name: Name
  Component: ComponentType<Screens[Name]>
}

let mountCount = 0

function mount<Name extends ScreenName>(Component: ComponentType<Screens[Name]>, record: MountRecord<Name>): void {
  const { element, translate, router, helpers, services, env, ...properties } = record
  const screen = mountedScreens.find((one) => one.element === element)
  if (screen) {
    screen.listener(properties)
    return
  }

  const root = rootIn(element)
  const current = observable.box<object>(properties, { deep: false })
  // Before anything is drawn, so that a second mount right after this one finds the screen.
  mountedScreens.push({ element, listener: (next) => runInAction(() => current.set(next)) })
  root.render(
    <ScreenRoot
      key={++mountCount}
      Screen={Component as ComponentType<object>}
      properties={current}
      context={{ translate, router, helpers, services, env }}
    />,
  )
}

/** Takes away whatever screen is there. */
function unmount(element: Element): void {
  if (forget(element)) rootIn(element).render(null)
}

/** Answers whether a screen was there. */
function forget(element: Element | undefined): boolean {
  const position = mountedScreens.findIndex((one) => one.element === element)
  if (position >= 0) mountedScreens.splice(position, 1)
  return position >= 0
}

/** Roots stay with their element: React can't end one while it draws the page that the element belongs to. */
const roots = new WeakMap<Element, Root>()

/** Callers that name no element mean the one with the id "root", which is why the console's own has another. */
function rootIn(element: Element | undefined): Root {
  const place = element ?? document.getElementById('root')
  if (!place) throw new Error('A screen was mounted without an element, and the page has none with the id "root"')

  const existing = roots.get(place)
  if (existing) return existing
  const root = createRoot(place)
  roots.set(place, root)
  return root
}
