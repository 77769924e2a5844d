import {
  $injector,
  $q,
  Rejection,
  services,
  type RawParams,
  type Transition,
  type TransitionOptions,
  type UIRouterPlugin,
} from '@uirouter/core'
import { UIRouterReact, UIView, type ReactStateDeclaration } from '@uirouter/react'
import { type ComponentType, createElement, useLayoutEffect } from 'react'
import { consoleState } from '~/platform/console-state'
import { laterTables } from '~/platform/later-tables'
import { change, deepCopy, isRecord } from '~/platform/records'
import { createBackHistory, type OpenedScreen, type Visit } from './back-history'
import { createLocation, locationConfig } from './location'
import { announceStepBack, settle } from './places'
import type { Route } from './route-table'
import type { ParameterArguments, ParameterName, StateName, StateReference } from './states'
import { codeInTime, loadScreenCode } from './screen-code'

export const router = new UIRouterReact()
// What `servicesPlugin` does, which would bring along every kind of address that the library knows.
Object.assign(services, { $injector, $q })
router.plugin(hashBangAddresses)
// What no table has may be in one that comes later.
router.urlService.rules.otherwise(() => (laterTables.areHere() ? '/' : { state: 'unknown' }))
router.stateRegistry.register({
  name: 'unknown',
  async redirectTo(transition) {
    await loadScreenCode(laterTables.load, window.location.href)
    if (transition.isActive()) router.urlService.sync()
  },
})

router.urlService.onChange(stayWhenBack)
router.urlService.onChange(followQuery)

/** Takes all tables at once, since their rows may lead to each other. */
export function registerRoutes(routes: readonly Route[]): void {
  const existing = routes.filter((route) => leadsSomewhere(route, routes))
  if (existing.length < routes.length) return registerRoutes(existing)
  // Each state that comes before the one it lies in is tried again with every other.
  const depthOf = ({ name }: Route) => name.split('.').length
  const inOrder = routes.toSorted((one, other) => depthOf(one) - depthOf(other))
  inOrder.forEach((route) => router.stateRegistry.register(toState(route)))
}

/**
 * Links and moves lead to the same place from every screen: a parameter that isn't given is null, also one that the
 * screen on show has. So a link between two tabs says whose they are, and a link to an app's page doesn't take along what
 * somebody searched for. Only `changeParameters` keeps the others.
 */
export const routerService = {
  /** The address of a state, to be put on a link. Null while its screen isn't there. */
  getHref: <Name extends StateName>(state: Name, ...[parameters]: ParameterArguments<Name>): string | null =>
    findHref(state, parameters),
  navigate: <Name extends StateName>(state: Name, ...[parameters]: ParameterArguments<Name>) => go(state, parameters),

  /** The same for a link that is kept as data. */
  getHrefOf: ({ state, params }: StateReference): string | null => findHref(state, params),
  goTo: ({ state, params }: StateReference, options?: GoOptions) => go(state, params, options),

  /** Stays on the screen on show. With "replace" the way back leads past how it was before. */
  changeParameters: (
    changes: { [Name in ParameterName]?: string | number | null },
    location: true | 'replace' = true,
  ) => router.stateService.go('.', changes, { location }),

  /** Makes these values the whole query of the address, also those that the state on show doesn't declare. */
  replaceQuery(values: Record<string, string>): void {
    const [path] = router.urlService.path().split('?')
    const query = new URLSearchParams(values).toString()
    router.urlService.url(query ? `${path}?${query}` : path, true)
  },

  reload: () => router.stateService.reload(),
  /** Whether people are on their way to another screen: whatever closes meanwhile mustn't call them back. */
  isLeaving(): boolean {
    const { transition } = router.globals
    return Boolean(transition && transition.success === undefined && !transition.dynamic())
  },
  /**
   * Opens what the screen on show only stands for. With a place of its own in the browser's history, "back" would lead in a
   * circle. Whoever has gone elsewhere while something was read isn't called back.
   */
  makeWayFor(target: StateReference, options?: GoOptions): void {
    if (!routerService.isLeaving()) void routerService.goTo(target, { ...options, location: 'replace' })
  },
  /** A parameter of the state on show, as text. Empty without one. */
  getParameter(name: ParameterName): string {
    const value = routerService.stateParams[name]
    return typeof value === 'string' ? value : ''
  },
  /** All of them. The same record all the time: it changes with the state. */
  stateParams: router.globals.params as Readonly<Partial<Record<ParameterName, unknown>>>,

  /** Remembers from now on how people came to the screen on show. Called once, by start-up. */
  trackUrlChange(): void {
    router.transitionService.onSuccess({}, (transition) => {
      const screen = readScreen()
      if (transition.dynamic()) backHistory.refresh(screen)
      else backHistory.addToHistory(screen)
    })
  },
  /**
   * The address of the screen before, for a "back" of our own. Whoever leads people there says so with `shouldPop`, so
   * that it isn't taken for a step forward.
   */
  getLastUrl(shouldPop = false): string | undefined {
    if (shouldPop) announceStepBack()
    return backHistory.getPrevious(shouldPop)?.address
  },
}

export type GoOptions = Pick<TransitionOptions, 'reload'> & {
  /** With "replace", "back" leads past the screen on show. */
  location?: TransitionOptions['location']
  /** The address only says what is open in a dialog: it stays, where people who go elsewhere leave it. */
  followsDialog?: boolean
}

export const isFollowingDialog = (transition: Transition): boolean =>
  transition.dynamic() || transition.options().custom?.followsDialog === true

const findHref = (state: string, parameters?: RawParams): string | null =>
  isRegistered(state) ? router.stateService.href(state, parameters, { inherit: false }) : null
const go = (state: string, parameters?: RawParams, { followsDialog = false, ...options }: GoOptions = {}) =>
  router.stateService.go(state, parameters, { ...options, custom: { followsDialog }, inherit: false })

/** How people came to the screen on show. */
export const backHistory = createBackHistory()

function readScreen(): OpenedScreen {
  const { current, params } = router.globals
  const { step, key } = settle()
  return {
    state: current.name ?? '',
    // The router changes its own record at each step.
    params: deepCopy({ ...params }),
    address: window.location.href,
    step,
    key,
  }
}

/** Where a step back has led. */
interface BackStep {
  /** There was nowhere to go back to: the phone may close the app. */
  canCloseApp: boolean
  /** The screen gone back to shows a way back too. */
  hasBack: boolean
  viewTitle: string | null
}

/** One screen back, for every "back" that is ours: the bar's, the phone's and those of single screens. */
export function goBack(): BackStep {
  const isAtHome = backHistory.getCurrent()?.isHome ?? false
  announceStepBack()
  const previous = backHistory.getPrevious(true)
  if (previous) returnTo(previous)
  else if (!isAtHome) void go('browse')
  return {
    canCloseApp: !previous && isAtHome,
    hasBack: previous?.hasBack ?? false,
    viewTitle: previous?.title ?? null,
  }
}

/**
 * Opens a screen again that people go back to. Where the browser can return to a certain place of its history it does:
 * people then find how far they had scrolled, and its own "back" leads on from there.
 */
function returnTo({ state, params, key }: Visit): void {
  const place = window.navigation?.entries().find((entry) => entry.key === key)
  if (!place) void go(state, params)
  // Somebody who meanwhile goes elsewhere has their way.
  else window.navigation?.traverseTo(place.key).committed?.catch(() => {})
}

const isRegistered = (state: string): state is StateName => router.stateRegistry.get(state) !== null

/** Takes state names that come from outside: of a menu's entry, a stored link or a message. Nothing without a screen. */
export const findState = (state: string, params: object = {}): StateReference | undefined =>
  isRegistered(state) ? ({ state, params } as StateReference) : undefined

/** The state that an address opens, from "#!" on. */
export function findStateAt(route: string): StateReference | undefined {
  const [path = ''] = route.slice('#!'.length).split('?')
  const { rule, match } = router.urlService.match({ path, search: {}, hash: '' }) ?? {}
  if (!rule || !('state' in rule) || !isRecord(rule.state)) return undefined
  return findState(String(rule.state.name), isRecord(match) ? match : {})
}

export const hasScreenAt = (route: string): boolean => findStateAt(route) !== undefined

function hashBangAddresses(target: { locationService: unknown; locationConfig: unknown }): UIRouterPlugin {
  const service = createLocation()
  Object.assign(target, { locationService: service, locationConfig })
  return { name: 'hash-bang-addresses', dispose: () => service.dispose() }
}

/**
 * Whoever goes back while the next screen is still on its way stays. To the router the address of the screen on show is
 * nothing new, so it would open the other one all the same. It writes that address itself when a quick second move
 * overtakes the first: only the browser tells of people who go back.
 */
function stayWhenBack(event: Event): void {
  if (!(event instanceof PopStateEvent)) return
  const { transition, current, params } = router.globals
  const isBack = router.stateService.href(current, params) === `#!${router.urlService.url()}`
  if (isBack && transition?.success === undefined) Object.assign(router.globals, { transition: null })
}

/**
 * "/posts?search=film" fits the list of posts and, for the router, also the state around it. That one has the address of
 * the screen on show, so the router sees nothing new in another query.
 */
function followQuery(event: Event): void {
  if (!(event instanceof PopStateEvent)) return
  const { current, params } = router.globals
  const [path = '', query = ''] = router.urlService.url().split('?')
  const [shownPath, shownQuery = ''] = router.stateService.href(current, params)?.split('?') ?? []
  if (shownPath !== `#!${path}` || shownQuery === query) return
  const around = findStateAt(shownPath)
  if (!around || around.state === current.name) return
  const said = Object.fromEntries(new URLSearchParams(query))
  void go(current.name ?? '', { ...around.params, ...said }, { location: false })
}

/** Whether a row has a screen or leads to one, inside states that exist too. */
function leadsSomewhere({ name, component, redirectTo }: Route, routes: readonly Route[]): boolean {
  const exists = (state: string) => isRegistered(state) || routes.some((route) => route.name === state)
  const parent = name.split('.').slice(0, -1).join('.')
  if (parent && !exists(parent)) return false
  const hasChildren = routes.some((route) => route.name.startsWith(`${name}.`))
  return Boolean(component) || hasChildren || typeof redirectTo !== 'string' || exists(redirectTo)
}

function toState(route: Route): ReactStateDeclaration {
  const { name, url, component, redirectTo, isAllowed } = route
  return {
    name,
    url,
    params: declareParameters(route),
    resolve: listWhatIsAwaited(route),
    component: component ? drawScreen(name) : UIView,
    // Children inherit these from the state around them, unless they have their own.
    data: isAllowed && { isAllowed },
    redirectTo:
      typeof redirectTo === 'string'
        ? (transition) => leadOn(transition, isRegistered(redirectTo) ? redirectTo : 'console')
        : redirectTo &&
          ((transition) =>
            codeInTime(redirectTo(transition.params()), name).then((found) =>
              typeof found === 'string'
                ? leadOn(transition, found)
                : found && leadOn(transition, found.state, found.params),
            )),
  }
}

/**
 * The router's own way would take along what the screen on show has, such as its search. What an address says goes along
 * to a state that has the same one: "/posts?search=film" fits the list of posts and, for the router, also the state around it.
 */
function leadOn(transition: Transition, state: string, parameters: RawParams = transition.params()) {
  const isFromAddress = transition.originalTransition().options().source === 'url'
  const [path, query] = isFromAddress ? router.urlService.url().split('?') : []
  const isSame = router.stateService.href(state, parameters, { inherit: false })?.split('?')[0] === `#!${path}`
  const said = isSame && Object.fromEntries(new URLSearchParams(query))
  return router.stateService.target(state, { ...said, ...parameters }, { ...transition.options(), inherit: false })
}

/**
 * Draws what a state has loaded. The innermost screen says that it is there. When it doesn't come, one around it has
 * something else to show in its place: that it still loads, say, or that a record is gone.
 */
function drawScreen(state: string) {
  statesWithScreens.add(state)
  return function Screen({ screen }: { screen: { default: ComponentType } }) {
    useLayoutEffect(() => {
      const show = () => change(consoleState, { isScreenDrawn: true })
      if (findInnermostScreen(router.globals.current.name) === state) return show()
      const timer = setTimeout(show, patience)
      return () => clearTimeout(timer)
    }, [])
    return createElement(screen.default)
  }
}

/** Milliseconds. Most records are there sooner, and then nobody sees their place being kept. */
const patience = 500

const statesWithScreens = new Set<string>()

/** States inside a screen may only say what it shows, and draw nothing of their own. */
const findInnermostScreen = (state = ''): string =>
  state === '' || statesWithScreens.has(state)
    ? state
    : findInnermostScreen(state.slice(0, Math.max(0, state.lastIndexOf('.'))))

function declareParameters({ url = '', params, hasQuietQuery }: Route) {
  const query = url.split('?')[1]?.split('&') ?? []
  const all: Route['params'] = {
    ...Object.fromEntries(query.map((name) => [name, { quiet: hasQuietQuery }])),
    ...params,
  }
  const declared = Object.entries(all).map(([name, { value = null, quiet = false }]) => [
    name,
    { value, dynamic: quiet, squash: true },
  ])
  return Object.fromEntries(declared)
}

function listWhatIsAwaited({ name, component, waitsFor }: Route) {
  return [
    // The screen's code is resolved like data, so the page before stays until it has arrived.
    component && {
      token: 'screen',
      resolveFn: (transition: Transition) => loadScreenCode(component, findAddress(transition)),
      deps: ['$transition$'],
    },
    waitsFor && { token: 'ground', resolveFn: () => codeInTime(waitsFor(), name).catch(refuse), deps: [] },
  ].filter((one) => one !== undefined)
}

const findAddress = (transition: Transition): string =>
  router.stateService.href(transition.to(), transition.params()) ?? window.location.href

/** To the router anything but a `Rejection` is a fault that people should hear of. So is a missing answer. */
function refuse(reason: unknown): Promise<unknown> {
  if (reason instanceof Rejection) return reason.toPromise()
  return (reason instanceof Error ? Rejection.errored(reason) : Rejection.aborted(reason)).toPromise()
}
