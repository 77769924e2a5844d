import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { appLink } from '~instance/app-links/app-link'
import { sections } from '~instance/navigation/section-menu'
import { themeService } from '~/data/theme/theme-service'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { __env } from '~/platform/environment'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import type { StateName } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'
import { setLanguage } from '~/platform/texts/texts'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya, ottilie } from '~/testing/people'
import type { SectionMenuItem } from './section-menu'
import { sectionMenuHelper } from './section-menu-helper'

const { SectionMenu, SectionMenuType } = ConsoleEnums
const screen = async () => ({ default: () => null })

const { PrimaryNavigation } = AppLinksEnums.PromotionType
const lunchMenu = appLink({
  name: 'Lunch menu',
  variations: [{ languageKey: 'de', name: 'Speiseplan', description: '' }],
  promotedTo: [PrimaryNavigation],
})
const party = appLink({ name: 'Summer party', promotedTo: [PrimaryNavigation] })

const labelsOf = (entries: { label: string }[]) => entries.map(({ label }) => label)

beforeAll(() => {
  const names =
    'home homecustomized channels channelpage group mychannels explore topic community userprofile eventdirectory events content'.split(
      ' ',
    )
  registerRoutes([
    { name: 'browse', url: '/browse', component: screen },
    ...names.map((name) => ({ name: `browse.${name}`, url: `/${name}?pid`, component: screen })),
  ])
  router.urlService.listen()
})
beforeEach(() => {
  __env.platformVersion = '8.2.0'
  sectionMenuHelper.clearCache()
})
afterEach(() => setLanguage('en'))

test('people see what is switched on, under the names that their organisation gave it', async () => {
  const links = [{ key: lunchMenu.id }, { key: party.id, isDisabled: true }]
  const sectionMenu = { settings: [...sections.slice(0, 4), ...links, ...sections.slice(4)] }
  await startInstance({ sectionMenu, appLinks: [lunchMenu, party], as: jonas })
  const menu = await sectionMenuHelper.getMySectionMenu()
  expect(labelsOf(menu).slice(0, 5)).toEqual(['Today', 'Explore', 'Communities', 'Reservations', 'Lunch menu'])
  expect(labelsOf(menu)).not.toContain('Videos')
  expect(labelsOf(menu)).not.toContain('Summer party')
  expect(await sectionMenuHelper.hasAccessToSection(SectionMenu.Videos)).toBe(false)

  // The menu is kept, and follows the language all the same.
  await setLanguage('de')
  expect(labelsOf(menu).slice(0, 5)).toEqual(['Heute', 'Explore', 'Communities', 'Reservations', 'Speiseplan'])
  expect(await sectionMenuHelper.getSectionName(SectionMenu.Home)).toBe('Heute')
})

test('a menu that didn’t load is asked for again, and names no sections meanwhile', async () => {
  await startInstance({ people: [jonas], as: jonas })
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await expect(sectionMenuHelper.hasAccessToSection(SectionMenu.Home)).rejects.toThrow()
  expect(await sectionMenuHelper.getSectionName(SectionMenu.Home)).toBeNull()
  globalThis.fetch = fetch
  expect(await sectionMenuHelper.getSectionName(SectionMenu.Home)).toBe('Today')
})

test('administrators see the menu as others do, and what they change counts at once', async () => {
  await startInstance({ people: [maya, hannah, jonas], as: maya })
  const { items } = await themeService.getAdminSectionMenus()
  const people = items.find(({ key }) => key === SectionMenu.People)
  expect(people).toMatchObject({ order: 7, isDisabled: false, rules: [], iconClass: 'icon-menu-users-line' })
  const rules = [{ criteria: [{ targetType: 'UserId', operator: 'Equals', value: hannah.id } as const] }]
  await themeService.patchSectionMenu(people?.id ?? '', { rules, order: 1 })

  const hers = await sectionMenuHelper.getPreviewSectionMenu(hannah.id, undefined, 'ignored')
  expect(labelsOf(hers).slice(0, 2)).toEqual(['People', 'Today'])
  expect(labelsOf(await sectionMenuHelper.getPreviewSectionMenu(jonas.id))).not.toContain('People')
})

test('a server that can’t set up a menu has what the account has switched on', async () => {
  await startInstance({ people: [ottilie], as: ottilie })
  await sessionService.refreshUserSession()
  const menu = await sectionMenuHelper.getMySectionMenu()
  expect(menu.map(({ name }) => name).join(' ')).toBe('home places reservations visitors channels events videos apps')
  expect(menu.find(({ key }) => key === SectionMenu.Channels)).toMatchObject({
    label: 'Channels',
    state: 'browse.channels',
  })
})

test.each<[StateName, string | undefined]>([
  ['browse', SectionMenu.Home],
  ['browse.homecustomized', SectionMenu.Home],
  // Two sections lead there; this one is in the menu.
  ['browse.explore', SectionMenu.Channels],
  ['browse.channels', SectionMenu.Channels],
  ['browse.channelpage', SectionMenu.Channels],
  ['browse.group', SectionMenu.Channels],
  ['browse.mychannels', SectionMenu.Channels],
  ['browse.topic', SectionMenu.TopicDirectory],
  ['browse.community', SectionMenu.CommunityDirectory],
  ['browse.userprofile', SectionMenu.People],
  ['browse.eventdirectory', SectionMenu.Events],
  ['browse.events', SectionMenu.Events],
  ['browse.content', undefined],
])('%s belongs to %s', async (state, key) => {
  await startInstance({ people: [jonas], as: jonas })
  await sectionMenuHelper.getMySectionMenu()
  await routerService.navigate(state)
  expect(sectionMenuHelper.translateStateToSectionMenu()?.key).toBe(key)
})

test('a topic belongs to “Explore” where the menu has no topics, and a channel to “Channels” where it has that', async () => {
  const keys = [SectionMenu.Explore, SectionMenu.ChannelsDirectory]
  await startInstance({ sectionMenu: { settings: keys.map((key) => ({ key, name: key })) }, as: jonas })
  await sectionMenuHelper.getMySectionMenu()
  const sectionOf = async (state: StateName) => {
    await routerService.navigate(state)
    return sectionMenuHelper.translateStateToSectionMenu()?.key
  }
  expect(await sectionOf('browse.topic')).toBe(SectionMenu.Explore)
  expect(await sectionOf('browse.channelpage')).toBe(SectionMenu.ChannelsDirectory)
})

test('a link to a page of the app is the entry of that page, and may be the first one', async () => {
  const url = `${window.location.href.split('#')[0]}#!/browse/content?pid=7`
  const inside = { ...lunchMenu, url }
  await startInstance({ appLinks: [inside], as: jonas })
  await sectionMenuHelper.getMySectionMenu()
  await routerService.navigate('browse.content', { pid: '7' })
  expect(sectionMenuHelper.translateStateToSectionMenu()).toMatchObject({ appLink: { id: inside.id } })
  await routerService.navigate('browse.content', { pid: '8' })
  expect(sectionMenuHelper.translateStateToSectionMenu()).toBeNull()

  await sectionMenuHelper.gotoFirstValidSection()
  expect(router.globals.current.name).toBe('browse.home')
})

test.each<[name: string, label: string, variations?: SectionMenuItem['variations']]>([
  ['Channels', 'Explore'],
  ['Explore', 'Explore'],
  ['Newsroom', 'Newsroom'],
  ['Newsroom', 'Our news', [{ languageKey: 'en', name: 'Our news' }]],
])('a section that the server calls %s reads %s', (name, label, variations = []) => {
  const item = { id: '1', key: SectionMenu.Channels, name, type: SectionMenuType.Module, variations }
  const rest = { order: 1, rules: [], isDisabled: false, iconClass: '', iconClassFilled: '' }
  expect(sectionMenuHelper.processItem({ ...item, ...rest }).label).toBe(label)
})
