import { appLinksUIService } from '~/data/app-links/app-links-ui-service'
import { themeService } from '~/data/theme/theme-service'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { Criteria } from '~/platform/requests/criteria'
import { isNotFound } from '~/platform/requests/request-service'
import { linksHelper } from '~/platform/router/links-helper'
import { findState, router, routerService } from '~/platform/router/router'
import { isInMobileIntegration } from '~/platform/session/surroundings'
import { translatedText } from '~/platform/texts/variations'
import { searchEntry } from './search-entry'
import type { SectionMenuEntry, Section, SectionMenuItem } from './section-menu'
import { findSection, listSections } from './sections'

/** The menu of the employee app, as the organisation has set it up for the signed-in person. */
export const sectionMenuHelper = {
  /** It is asked for once, and everybody gets the same entries. After a failure the next call tries again. */
  getMySectionMenu: (): Promise<SectionMenuEntry[]> => getMenu().loading,

  /** The menu as others see it: a person, else a group, else the people of a location. */
  async getPreviewSectionMenu(userId?: string, userGroupId?: string, locationId?: string): Promise<SectionMenuEntry[]> {
    const views = { viewasuser: userId, viewasusergroup: userGroupId, viewaslocation: locationId }
    const [key, value] = Object.entries(views).find(([, id]) => id) ?? []
    const criteria: Criteria = { start: 0, limit: 100, filters: key ? [{ key, value }] : [] }
    const { serviceUtils } = await import('~/platform/requests/service-utils')
    const { items } = await serviceUtils.getAllItemsPaged(themeService.getAdminSectionMenus, criteria)
    return toEntries(items)
  },

  /** What the organisation calls a section. Null when the menu doesn't have it, or can't be loaded. */
  getSectionName: async (key: string): Promise<string | null> => {
    const menu = await sectionMenuHelper.getMySectionMenu().catch(() => [])
    return menu.find((entry) => entry.key === key)?.label ?? null
  },

  /** Rejects when the menu can't be loaded. */
  hasAccessToSection: async (key: string): Promise<boolean> =>
    (await sectionMenuHelper.getMySectionMenu()).some((entry) => entry.key === key),

  /** Goes to the first entry that opens inside the app. Stays where people are when there is none. */
  async gotoFirstValidSection(): Promise<void> {
    const menu = await sectionMenuHelper.getMySectionMenu().catch(() => [])
    const first = menu.find(({ appLink, state }) =>
      appLink ? appLinksUIService.opensInside(appLink) : findState(state),
    )
    const page = first && findState(first.state)
    if (first?.appLink) await appLinksUIService.openAppLink(first.appLink)
    else if (page) await routerService.goTo(page)
  },

  processItem,

  /** What people are in: an entry whose link leads to this very page, else the section of this state. */
  translateStateToSectionMenu: (): Section | SectionMenuEntry | null => findLinkOnShow() ?? findSectionOnShow(),

  /** For whoever has changed the menu. */
  clearCache: (): void => void (known = undefined),

  getSectionDefaultName: (key: string): string => findSection(key).defaultLabel,
}

/** Whether there is already something to open. Entries without it aren't offered. */
export const leadsSomewhere = ({ appLink, state }: SectionMenuEntry): boolean =>
  appLink !== undefined || findState(state) !== undefined

/** The entry that people are in. A link that is shown inside the app is its own entry, or belongs to the apps. */
export function findActiveEntry(entries: readonly SectionMenuEntry[]): SectionMenuEntry | undefined {
  const key = sectionMenuHelper.translateStateToSectionMenu()?.key
  const { id } = routerService.stateParams
  const link = key === ConsoleEnums.SectionMenu.Apps ? entries.find((entry) => entry.key === id) : undefined
  return link ?? entries.find((entry) => entry.key === key)
}

/** The menu of one person. */
let known: { userId?: string; loading: Promise<SectionMenuEntry[]>; entries?: SectionMenuEntry[] } | undefined

function getMenu(): NonNullable<typeof known> {
  const userId = permissionHelper.getCurrentUserId()
  if (known && known.userId === userId) return known
  const menu: NonNullable<typeof known> = { userId, loading: loadMenu() }
  known = menu
  menu.loading.then(
    (entries) => (menu.entries = entries),
    () => {
      if (known === menu) known = undefined
    },
  )
  return menu
}

async function loadMenu(): Promise<SectionMenuEntry[]> {
  try {
    const { items } = await themeService.getMySectionMenus()
    return [...toEntries(items), ...(isInMobileIntegration() ? [searchEntry()] : [])]
  } catch (failure) {
    if (!isNotFound(failure)) throw failure
    const { loadMenubarEntries } = await import('./menubar-entries')
    const entries = await loadMenubarEntries()
    menubars.add(entries)
    return entries
  }
}

const menubars = new WeakSet<readonly SectionMenuEntry[]>()

/** Whether a menu is that of an older server, which can't set it up. */
export const isMenubar = (menu: readonly SectionMenuEntry[]): boolean => menubars.has(menu)

const toEntries = (items: SectionMenuItem[]) => items.filter(({ isDisabled }) => !isDisabled).map(processItem)

function processItem(item: SectionMenuItem): SectionMenuEntry {
  const { id, key, name, variations, type, iconClass, iconClassFilled, appLink } = item
  return {
    id,
    key,
    name,
    variations,
    type,
    get label() {
      return translatedText({ name: ownNameOf(item), variations }, 'name')
    },
    icon: iconClass,
    iconSelected: iconClassFilled,
    // It hangs on the server's version, which may come later.
    get state() {
      return type === ConsoleEnums.SectionMenuType.Module ? findSection(key).state : 'browse.applinks.inline'
    },
    ...(appLink && { appLink }),
  }
}

/** The name that an administrator gave it, or ours as long as it has the server's. */
function ownNameOf({ type, key, name }: SectionMenuItem): string {
  if (type !== ConsoleEnums.SectionMenuType.Module) return name
  const { label, defaultLabel } = findSection(key)
  const isOfServer = name === defaultLabel || (key === ConsoleEnums.SectionMenu.Channels && name === 'Channels')
  return isOfServer ? label : name
}

function findLinkOnShow(): SectionMenuEntry | undefined {
  return known?.entries?.find(
    ({ appLink }) =>
      appLink &&
      linksHelper.isEmployeeAppUrl(appLink.url) &&
      linksHelper.getLocalEmployeeAppPath(appLink.url) === window.location.href,
  )
}

/** Several sections may lead to one screen, and the menu needn't have them all. The more exact beginning wins. */
function findSectionOnShow(): Section | null {
  const { name = '' } = router.globals.current
  // The address of the app itself shows the home page too.
  const current = name === 'browse' ? 'browse.home' : name
  const isInMenu = ({ key }: Section) => Number(known?.entries?.some((entry) => entry.key === key) ?? false)
  const exactness = ({ state, otherStates }: Section) =>
    Math.max(...[state, ...otherStates].map((start) => (current.startsWith(start) ? start.length : 0)))
  const [section = null] = listSections()
    .filter(exactness)
    .toSorted((one, other) => isInMenu(other) - isInMenu(one) || exactness(other) - exactness(one))
  return section
}
