import { observable, runInAction } from 'mobx'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { camelCase } from '~/platform/records'
import type { ListPage } from '~/platform/requests/list-page'
import { loadPage } from '~/platform/router/page-address'
import { findState, router, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { authorizationService } from '~/platform/session/authorization-service'
import { getLoginDetails } from '~/platform/session/login-details'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { builtInExtensions, legacyExtensions } from './built-in-extensions'
import type { Extension } from './extension'
import { encodeUrlNameParam, isNamedInUrl } from './labels'
import { extensionServiceHelper } from './extension-service-helper'

const ids = RAZEnums.Extension

/** In menu order; nothing before the first refresh. */
const extensions = observable.box<Extension[] | undefined>(undefined, { deep: false })

/** Replaced at every step of a transition, also of one that only changes the address. */
const currentState = observable.box({ name: '' }, { deep: false })
const noteState = (name = '') => runInAction(() => currentState.set({ name }))
router.transitionService.onStart({}, (transition) => noteState(transition.to().name))
router.transitionService.onSuccess({}, (transition) => noteState(transition.to().name))
// Whoever doesn't get there is still where they were, unless they are on their way elsewhere by now.
router.transitionService.onError({}, (transition) => {
  const { transition: newest, current } = router.globals
  if (!newest || newest === transition) noteState(current.name)
})

/** What the signed-in person can open in the console. What it answers can be watched. */
export const extensionService = {
  /** Makes the list anew, after somebody signed in or their rights, features, account or location changed. */
  async refreshExtensions(): Promise<void> {
    const own = readOwn()
    const isNamed = ({ id }: Extension) => own.some((one) => one.id === id)
    const all = [
      ...Object.values(builtInExtensions).map((make) => make()),
      ...Object.values(legacyExtensions)
        .map((make) => make())
        .filter(isNamed),
      ...own,
    ]
    const items = all
      .filter(({ id }, index) => all.findIndex((one) => one.id === id) === index)
      .map((one) => (isOpenable(one) ? one : { ...one, show: false }))
    runInAction(() => extensions.set(extensionServiceHelper.processExtensions(items)))
  },

  async getExtensions(): Promise<ListPage<Extension>> {
    const items = extensionService.getLoadedExtensions()
    return { items, size: items.length }
  },

  /** The same list, for whoever draws it. */
  getLoadedExtensions: (): Extension[] => extensions.get() ?? [],

  getExtension: (id: string | number): Extension | null =>
    extensions.get()?.find((extension) => extension.id === String(id)) ?? null,

  /** Entries have changed their names, so old links know some by the state that they lead to. */
  getExtensionByName(name: string | null | undefined): Extension | null {
    const wanted = name?.toLowerCase()
    const all = extensions.get() ?? []
    return (
      all.find((extension) => extension.name.toLowerCase() === wanted) ??
      all.find(({ state }) => Boolean(state) && state?.toLowerCase() === wanted) ??
      null
    )
  },

  /** The one that people have chosen last: its page is there, or on its way. */
  getCurrentExtension: (): Extension | null => findExtensionOf(currentState.get().name),

  /** The one whose page is there. On the way to another, it stays until that has arrived. */
  getShownExtension(): Extension | null {
    const { name } = currentState.get()
    return findExtensionOf(router.globals.current.name || name)
  },

  /**
   * Where the console opens: the employee app for people who have nothing to do in the console, else the entry with the
   * lowest position that shows.
   */
  getDefaultExtension(): Extension | null {
    const pages = (extensions.get() ?? []).filter(extensionService.getStateReference)
    const find = (id: string) => pages.find((extension) => extension.id === id)
    if (permissionHelper.isBasicUser()) return find(ids.Browse) ?? find(ids.Dashboard) ?? null
    const shown = pages.filter(({ show }) => show !== false)
    return shown.toSorted((one, other) => positionOf(one) - positionOf(other))[0] ?? null
  },

  /** The state that shows an extension, with its parameters; nothing when it is an address. */
  getStateReference({ id, name, type, state }: Extension): StateReference | undefined {
    if (!state) return undefined
    if (type === 'ext-new') return findState(state)
    return type === 'ext-legacy' ? findState(state, { id, name: encodeUrlNameParam(name) }) : undefined
  },

  /** Whether this is the instance that the client shows already. Its address names the login that it opens with. */
  isInstanceOnShow({ type, extensionURL = '', target }: Extension): boolean {
    const { session_instanceaccessguid: login } = getLoginDetails()
    const isHere =
      login !== undefined && extensionURL.toLowerCase().includes(`instanceaccessguid=${login.toLowerCase()}`)
    return type === 'instance' && target !== '_blank' && isHere
  },

  /** Does nothing when it is open already, unless forced. */
  gotoExtension(target: Extension | string | null | undefined, isForced = false): void {
    const extension = typeof target === 'string' ? findForOpening(target) : target
    if (!extension || (!isForced && extensionService.getCurrentExtension()?.id === extension.id)) return
    open(extension)
  },

  gotoDefaultExtension: (): void => extensionService.gotoExtension(extensionService.getDefaultExtension()),

  /** The name of the state that is open, or on its way. */
  getCurrentState: (): string => currentState.get().name,
}

function findExtensionOf(state: string): Extension | null {
  const name = nameInAddress(window.location.hash)
  // Plain beginnings on purpose: "browsePageEdit" belongs to "browse".
  const isCurrent = (extension: Extension) =>
    isKnownByName(extension)
      ? isNamedInUrl(extension.name, name)
      : Boolean(extension.state) && state.startsWith(extension.state ?? '')
  const [first = null, ...others] = extensions.get()?.filter(isCurrent) ?? []
  // An area that lies in another one is closer: "devices.settings" isn't "devices".
  return others.find((one) => first?.state && one.state?.startsWith(`${first.state}.`)) ?? first
}

/** The person's own: older pages of the server, links, other instances. */
const readOwn = (): Extension[] =>
  (authorizationService.getCurrentUser()?.extensions ?? [])
    .map(camelCase)
    .filter(isExtension)
    .map((one) => ({ ...one, id: String(one.id), state: one.state || (one.type === 'ext-legacy' ? 'ext' : '') }))

function isExtension(sent: unknown): sent is Extension {
  return (
    typeof sent === 'object' && sent !== null && 'id' in sent && 'type' in sent && 'name' in sent && Boolean(sent.name)
  )
}

/** Whether its screen is there, or its address leads somewhere safe. */
const isOpenable = (extension: Extension) =>
  extension.type === 'link' || extension.type === 'instance'
    ? isAllowedAddress(extension.extensionURL, 'link')
    : extensionService.getStateReference(extension) !== undefined

const positionOf = ({ position = Number.POSITIVE_INFINITY }: Extension) => position

const isKnownByName = ({ type }: Extension) => type === 'ext-legacy' || type === 'module' || type === 'link'

/** Older pages stand in the address by their names. */
function nameInAddress(hash: string): string {
  if (hash.startsWith('#!/devices')) return 'devices'
  const [, name, ...more] = hash.split('/ext/')
  if (name !== undefined && more.length === 0) return decodeName(name.split('?')[0] ?? '')
  return hash.startsWith('#!/search') ? 'search' : ''
}

function decodeName(name: string): string {
  try {
    return decodeURIComponent(name)
  } catch {
    return name
  }
}

/** Some still ask for the devices by the id of the page before. */
const findForOpening = (id: string) =>
  extensionService.getExtension(id) ?? (id === ids.Devices ? extensionService.getExtension(ids.NewDevices) : null)

function open(extension: Extension): void {
  const { extensionURL = '', target } = extension
  if (!isOpenable(extension) || extensionService.isInstanceOnShow(extension)) return
  const page = extensionService.getStateReference(extension)
  if (page) void routerService.goTo(page)
  else if (target === '_blank') window.open(extensionURL, target, 'noopener')
  else loadPage(extensionURL)
}
