import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { appLink, appLinkCategory } from '~instance/app-links/app-link'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { registerRoutes, router } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, millYard } from '~/testing/people'
import { appLinksApiService } from './app-links-api-service'
import { appLinksUIService } from './app-links-ui-service'

const everyDay = appLinkCategory({ name: 'Every day' })
const { HomeWidget, PrimaryNavigation } = AppLinksEnums.PromotionType
const promotedTo = [PrimaryNavigation, HomeWidget]
const lunchMenu = appLink({
  name: 'Lunch menu',
  iconClass: 'icon-poi-kitchen',
  openLinkIn: AppLinksEnums.LaunchType.Inline,
  categoryId: everyDay.id,
  promotedTo,
})
const payslips = appLink({ name: 'Payslips', queryParameters: [{ key: 'email', name: 'email' }], promotedTo })
const timeOff = appLink({ name: 'Time off', promotedTo: [HomeWidget] })
const keys = appLink({
  name: 'Mill Yard keys',
  rules: [{ criterias: [{ targetType: 'NetworkId', operator: 'Equals', value: millYard.id }] }],
  promotedTo,
})
const appLinks = [lunchMenu, payslips, timeOff, keys]

const opened: string[] = []
beforeEach(() => {
  opened.length = 0
  vi.spyOn(window, 'open').mockImplementation((address) => {
    if (address) opened.push(String(address))
    const location = { replace: (later: string) => opened.push(later) }
    return { location, close: () => opened.push('closed') } as unknown as Window
  })
})
afterEach(() => vi.restoreAllMocks())

const find = async (name: string) => {
  const link = (await appLinksUIService.getPromotedAppLinks()).find((one) => one.name === name)
  if (!link) throw new Error(`There is no link ${name}.`)
  return link
}

test('people find the links that are for them, with their categories', async () => {
  const appLinkCategories = [everyDay]
  const { signInAs } = await startInstance({ people: [hannah], locations, appLinks, appLinkCategories, as: jonas })
  const names = (links: { name: string }[]) => links.map(({ name }) => name)
  const his = await appLinksUIService.getPromotedAppLinks()
  expect(his[0]).toMatchObject({ name: 'Lunch menu', category: { name: 'Every day' }, iconClassFilled: /filled$/ })
  expect(names(his)).not.toContain('Mill Yard keys')
  expect(names(await appLinksUIService.getPrimaryNavigationAppLinks())).toHaveLength(2)
  await signInAs(hannah)
  expect(names(await appLinksUIService.getPromotedAppLinks())).toContain('Mill Yard keys')
})

test('a link opens as it says, and the server tells an app who has come', async () => {
  await startInstance({ appLinks, as: jonas })
  const lunch = await find('Lunch menu')
  const screen = async () => ({ default: () => null })
  registerRoutes([
    { name: 'browse', url: '/browse', component: screen },
    { name: 'browse.applinks', url: '/applinks', component: screen },
    { name: 'browse.applinks.inline', url: '/inline?id', component: screen },
  ])
  await appLinksUIService.openAppLink(lunch)
  expect(router.globals.params).toMatchObject({ id: lunch.id })

  const calendar = await find('Time off')
  await appLinksUIService.openAppLink(calendar)
  await vi.waitFor(() => expect(opened).toEqual([calendar.url]))
  const money = await find('Payslips')
  await appLinksUIService.openAppLink(money)
  expect(opened[1]).toBe(`${money.url}?email=${encodeURIComponent(jonas.email)}`)

  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await appLinksUIService.openAppLink(money)
  expect(opened[2]).toBe('closed')
  expect(toasts.at(-1)?.message).toBe('Payslips didn’t open. Please try again.')
})

test('administrators add, change and remove links and categories', async () => {
  await startInstance({ appLinkCategories: [everyDay], as: maya })
  const made = await appLinksApiService.createAppLink({ name: 'Lost property', url: 'https://lost.example' })
  expect(made).toMatchObject({ openLinkIn: AppLinksEnums.LaunchType.NewTab, promotedTo: [], isEnabled: true })
  expect(await appLinksApiService.patchAppLink({ id: made.id, isEnabled: false })).toMatchObject({ isEnabled: false })
  await appLinksApiService.deleteAppLink(made.id)
  expect(await appLinksApiService.getAppLinks({ limit: 0 })).toMatchObject({ size: 0, items: [] })

  await appLinksApiService.cleanupUnusedCategories()
  expect(await appLinksApiService.getCategories()).toMatchObject({ size: 0 })
  expect(await appLinksApiService.createCategory({ name: 'Travel' })).toMatchObject({ name: 'Travel', variations: [] })
})

test('an answer that says nothing is an empty list, or no link', async () => {
  await startInstance({ people: [jonas], as: jonas })
  globalThis.fetch = async () => new Response('')
  expect(await appLinksApiService.getMyAppLinks()).toEqual({ items: [], size: 0 })
  expect(await appLinksApiService.getAppLink('1')).toBeNull()
})
