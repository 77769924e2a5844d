import { observable, runInAction } from 'mobx'
import { sectionMenuClient } from '~/data/navigation/section-menu-client'
import { createDomainEvents } from '~/platform/domain-events'
import { isEmpty } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { deepCopy } from '~/platform/records'
import { address, encodeValue, withQuery } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { addressOfPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { type HttpRequest, askAhead, isNotFound, sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import { authorizationService } from '~/platform/session/authorization-service'
import { sessionService } from '~/platform/session/session-service'
import { validateEmail } from '~/platform/texts/typed-texts'
import type { EmployeeAppTheme, Homepage } from './homepage'
import type { AccountProperty, AccountTheme, AccountThemeUpdate, PortalSection } from './theme'
import { type ServerAccountTheme, type ServerHomepage, themeMapper } from './theme-mapper'

/** How the organisation has set up its app: home pages, brand, menu, and what is switched on. */
export const themeService = {
  /** Filter by "locationId", and by "includeSublocations" for what lies below it too. */
  getHomepages: (criteria?: Criteria): Task<ListPage<Homepage>> =>
    readPage(address`${base()}/homepages`, criteria, (sent: ServerHomepage) => themeMapper.mapHomepage(sent)),

  getHomepage: (id: string): Task<Homepage> =>
    sendHttpRequest<ServerHomepage>({ url: address`${base()}/homepages/${id}` }).map((homepage) =>
      themeMapper.mapHomepage(homepage),
    ),

  /** What the people of a location see. */
  getHomepagePreview: (locationId: string): Task<Homepage | null> =>
    sendHttpRequest<ServerHomepage | Record<string, never>>({
      url: address`${base()}/homepages/${locationId}/preview`,
    }).map((homepage) => themeMapper.mapHomepage(homepage)),

  /** Null for people who have none. An older server refuses with 404: it knows no home pages. */
  getHomepageMe: (): Task<Homepage | null> =>
    previewedLocationId
      ? themeService.getHomepagePreview(previewedLocationId)
      : sendHttpRequest<ServerHomepage | Record<string, never>>({ url: address`${base()}/homepages/me` }).map(
          (homepage) => themeMapper.mapHomepage(homepage),
        ),

  /** Asks for what every screen of the employee app needs, while its code is on the way. */
  askForEmployeeApp(): void {
    void askAhead(address`${base()}/homepages/me`)
    void askAhead(addressOfPage(address`${base()}/users/me/section/menus`))
    themeService.getAccountTheme().catch(() => {})
  },

  /** From now on, until the page is left, the employee app looks as it does for the people of this location. */
  previewHomeLocation(locationId: string): void {
    if (locationId === previewedLocationId) return
    previewedLocationId = locationId
    themeService.renewEmployeeAppTheme()
  },

  createHomepage: (homepage: Partial<Homepage>): Task<unknown> =>
    changeHomepages({ url: address`${base()}/homepages`, method: 'POST', data: homepage }),

  /** Gives another location the same home page. */
  copyHomepage: (sourceId: string, locationId: string): Task<unknown> =>
    changeHomepages({ url: address`${base()}/homepages/${sourceId}/copy`, method: 'POST', data: { locationId } }),

  /** Changes only the fields that are given. */
  patchHomepage: (id: string, changes: Partial<Homepage>): Task<Homepage> =>
    changeHomepages<{ result: ServerHomepage }>({
      url: address`${base()}/homepages/${id}`,
      method: 'PATCH',
      data: changes,
    }).map(({ result }) => themeMapper.mapHomepage(result)),

  deleteHomepage: (id: string): Task<unknown> =>
    changeHomepages({ url: address`${base()}/homepages/${id}`, method: 'DELETE' }),

  /** It is asked for once, until somebody changes a home page or the account's theme. Each caller gets a copy. */
  getEmployeeAppTheme: async (): Promise<EmployeeAppTheme> =>
    employeeAppTheme ? deepCopy(employeeAppTheme) : themeService.refreshEmployeeAppTheme(),

  /** What the person's home page leaves open comes from the account, and then from us. */
  async refreshEmployeeAppTheme(): Promise<EmployeeAppTheme> {
    const changesBefore = employeeAppThemeChanges
    const [homepage, { portal }] = await Promise.all([
      themeService.getHomepageMe().catch(noneOnOlderServers),
      themeService.getAccountTheme(),
    ])
    // What has just arrived may be the old one, or that of another location.
    if (employeeAppThemeChanges !== changesBefore) return themeService.getEmployeeAppTheme()
    const brand = homepage?.brand ?? {}
    const logo = firstFilled(brand.logoContentId, brand.logo?.contentId, portal.companyLogo?.contentId)
    employeeAppTheme = {
      brand: {
        primaryColor: brand.primaryColor || portal.accentColor || defaultColors.brand1,
        secondaryColor: brand.secondaryColor || portal.secondaryAccentColor || defaultColors.brand2,
        logoContentId: logo,
        logoMobileContentId: firstFilled(brand.logoMobileContentId, brand.logoMobile?.contentId, logo),
        logoSizeWeb: brand.logoSizeWeb || 100,
        logoSizeMobile: brand.logoSizeMobile || 100,
      },
      menu: homepage?.menu,
    }
    return deepCopy(employeeAppTheme)
  },

  /** Makes everybody who wears it fetch it again. */
  renewEmployeeAppTheme(): void {
    forgetEmployeeAppTheme()
    themeUpdates.fireEvent()
  },

  /** The callback hears that there is another theme to fetch. Answers how to stop. */
  subscribeToEmployeeAppThemeUpdate: (callback: () => void): (() => void) => themeUpdates.subscribe(callback),

  /** The theme of the account that somebody works in. It is asked for once; each caller gets a copy. */
  getAccountTheme: async (
    accountId: Id | undefined = sessionService.getUserSession().currentAccountId,
  ): Promise<AccountTheme> => {
    const theme = accountTheme.get()
    return theme ? copyForUser(theme) : themeService.refreshAccountTheme(accountId)
  },

  refreshAccountTheme: async (accountId: Id | undefined): Promise<AccountTheme> =>
    copyForUser(await loadAccountTheme(accountId)),

  /** Answers the theme as the server has stored it. */
  async updateAccountTheme(accountId: Id, update: AccountThemeUpdate): Promise<ServerAccountTheme> {
    const data = hasEmail() ? update : await withStoredSwitches(accountId, update)
    forgetThemes()
    const { result } = await sendHttpRequest<{ result: ServerAccountTheme }>({
      url: address`${base()}/accounts/${accountId}`,
      method: 'PUT',
      data,
    })
    // Somebody may have read the old one meanwhile.
    forgetThemes()
    themeUpdates.fireEvent()
    return result
  },

  /** Whether the account has a section of the employee app. It counts as there until the account's theme has arrived. */
  hasSection(section: PortalSection): boolean {
    const isOn = accountTheme.get()?.portal.sections[section].isEnabled ?? true
    return isOn && (hasEmail() || !sectionsByEmail.includes(section))
  },

  /** The account's own settings. `items` holds them by key. */
  getAccountProperties: (
    accountId: Id,
    criteria?: Criteria,
  ): Task<Omit<ListPage<never>, 'items'> & { items: Record<string, unknown> }> =>
    readPage<AccountProperty>(address`${base()}/${accountId}/properties`, criteria).map((page) => ({
      ...page,
      items: themeMapper.mapProperties(page.items),
    })),

  updateAccountProperties: (accountId: Id, properties: AccountProperty[]): Task<unknown> =>
    sendHttpRequest<{ result: unknown }>({
      url: address`${base()}/${accountId}/properties`,
      method: 'PUT',
      data: { properties },
    }).map(({ result }) => result),

  /** False when the server has not deleted it. */
  deleteAccountProperty: (accountId: Id, key: string): Task<boolean> =>
    sendHttpRequest<unknown>({
      url: withQuery(address`${base()}/${accountId}/properties`, `key=${encodeValue(key)}`),
      method: 'DELETE',
    }).map((answer) => answer === true || answer === 'true'),

  ...sectionMenuClient,
}

type Id = string | number

const base = configurationService.getThemeUrl

/** What an account without colours of its own is painted in. */
export const defaultColors = { brand1: '#0A5BEB', brand2: '#002169' }

/** Of one account, since the page loads anew when somebody goes to another. */
const accountTheme = observable.box<AccountTheme | undefined>(undefined, { deep: false })
let employeeAppTheme: EmployeeAppTheme | undefined
let employeeAppThemeChanges = 0
const themeUpdates = createDomainEvents<void>()
let previewedLocationId = ''

async function loadAccountTheme(accountId: Id | undefined): Promise<AccountTheme> {
  if (!accountId) throw new Error('Account Id not exists')
  const sent = await sendHttpRequest<ServerAccountTheme>({ url: address`${base()}/accounts/${accountId}` })
  const theme = themeMapper.mapTheme(sent)
  runInAction(() => accountTheme.set(theme))
  return theme
}

function forgetThemes(): void {
  runInAction(() => accountTheme.set(undefined))
  forgetEmployeeAppTheme()
}

function forgetEmployeeAppTheme(): void {
  employeeAppTheme = undefined
  employeeAppThemeChanges++
}

const changeHomepages = <Answer>(request: HttpRequest): Task<Answer> =>
  sendHttpRequest<Answer>(request).map((answer) => {
    themeService.renewEmployeeAppTheme()
    return answer
  })

function noneOnOlderServers(failure: unknown): null {
  if (isNotFound(failure)) return null
  throw failure
}

const firstFilled = (...ids: (string | undefined)[]) => ids.find((id) => !isEmpty(id))

/** Invitations and confirmations go out by e-mail. */
const sectionsByEmail: PortalSection[] = ['reservations', 'visitors']
const hasEmail = () =>
  permissionHelper.isAccountOwner() || validateEmail(authorizationService.getCurrentUser()?.email ?? '')

function copyForUser(theme: AccountTheme): AccountTheme {
  const copy = deepCopy(theme)
  if (!hasEmail()) sectionsByEmail.forEach((section) => (copy.portal.sections[section].isEnabled = false))
  return copy
}

/** What is switched off for one person alone must not go back to the server for all. */
async function withStoredSwitches(accountId: Id, update: AccountThemeUpdate): Promise<AccountThemeUpdate> {
  const { reservations, visitors } = (accountTheme.get() ?? (await loadAccountTheme(accountId))).portal.sections
  const { portal } = update
  return { ...update, portal: { ...portal, sections: { ...portal.sections, reservations, visitors } } }
}
