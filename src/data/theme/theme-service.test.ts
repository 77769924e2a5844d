import { expect, test, vi } from 'vitest'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import { HomepageEnums } from '~/platform/enums/homepage-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isNotFound } from '~/platform/requests/request-service'
import { sessionService } from '~/platform/session/session-service'
import { startInstance } from '~/testing/instance'
import {
  hannah,
  harbourHouse,
  jonas,
  kilnside,
  locations,
  maya,
  millYard,
  newAccount,
  ottilie,
  ownAccount,
  top,
} from '~/testing/people'
import { homepageHelper } from './homepage-helper'
import { themeService } from './theme-service'

const oldTown = location({ name: 'Old Town', parentId: top.id })
const kinds = Object.values(HomepageEnums.WidgetType)
const homepages = [
  homepage({ locationId: harbourHouse.id, widgets: kinds.map((type) => widget(type, {})) }),
  homepage({
    locationId: millYard.id,
    brand: { primaryColor: '#a8432c', secondaryColor: '#4a2318' },
    menu: { maxPrimaryItems: 4 },
  }),
]
const accounts = [
  {
    ...ownAccount,
    portal: {
      accentColor: '#2f7f86',
      secondaryAccentColor: '#c75b41',
      companyLogo: { contentId: 'logo' },
      sections: { videos: { isEnabled: false } },
    },
  },
  { ...newAccount, portal: { accentColor: '#8a5a1e' } },
]
const lea = person({ firstName: 'Léa', lastName: 'Fontaine', homeNetworkId: oldTown.id })

async function start(as = jonas) {
  const instance = await startInstance({
    accounts,
    homepages,
    locations: [...locations, oldTown, kilnside],
    people: [maya, jonas, hannah, lea],
    as,
  })
  const { currentAccountId } = await sessionService.refreshUserSession()
  // What is known of the account outlives a test.
  await themeService.refreshAccountTheme(currentAccountId)
  return instance
}

test('people see the home page of their location, and those without one are told so', async () => {
  const { signInAs } = await start()
  const mine = await themeService.getHomepageMe()
  expect(mine).toMatchObject({ locationId: harbourHouse.id, metadata: { columnCount: 1, widgetCount: kinds.length } })
  expect(mine?.layout.widgets.map(({ type }) => type)).toEqual(kinds)

  await signInAs(hannah)
  expect(await themeService.getHomepageMe()).toMatchObject({ locationId: millYard.id })
  await signInAs(lea)
  expect(await themeService.getHomepageMe()).toBeNull()
  await start(ottilie)
  await expect(themeService.getHomepageMe()).rejects.toSatisfy(isNotFound)
})

test('what the employee app asks for ahead is what it reads, so that nothing is asked for twice', async () => {
  await start()
  const asked = vi.spyOn(globalThis, 'fetch')
  themeService.askForEmployeeApp()
  await vi.waitFor(() => expect(asked).toHaveBeenCalled())
  await Promise.all([themeService.getHomepageMe(), themeService.getMySectionMenus()])
  const addresses = asked.mock.calls.map(([url]) => String(url))
  expect(addresses.filter((url) => url.includes('/homepages/me'))).toHaveLength(1)
  expect(addresses.filter((url) => url.includes('/section/menus'))).toHaveLength(1)
})

test('the employee app has the colours of its home page, then of the account, then ours', async () => {
  const { signInAs } = await start(hannah)
  const millYards = { primaryColor: '#a8432c', secondaryColor: '#4a2318', logoSizeWeb: 100 }
  expect(await themeService.refreshEmployeeAppTheme()).toMatchObject({ brand: millYards, menu: { maxPrimaryItems: 4 } })

  await signInAs(lea)
  const { brand } = await themeService.refreshEmployeeAppTheme()
  expect(brand).toMatchObject({ primaryColor: '#2f7f86', secondaryColor: '#c75b41' })
  expect(brand.logoContentId).toBeTruthy()
  expect(brand.logoMobileContentId).toBe(brand.logoContentId)

  await start(ottilie)
  const { brand: older } = await themeService.refreshEmployeeAppTheme()
  expect(older).toMatchObject({ primaryColor: '#8a5a1e', secondaryColor: '#002169' })
})

test('whoever changes a home page makes everybody fetch the theme again', async () => {
  await start(maya)
  const [house] = (await themeService.getHomepages({ filters: [{ key: 'locationId', value: harbourHouse.id }] })).items
  if (!house) throw new Error('Harbour House has no home page.')
  await themeService.refreshEmployeeAppTheme()
  const hear = vi.fn<() => void>()
  const stop = themeService.subscribeToEmployeeAppThemeUpdate(hear)

  const changed = await themeService.patchHomepage(house.id, { brand: { primaryColor: '#123456' } })
  expect(changed.layout.widgets).toHaveLength(kinds.length)
  expect(hear).toHaveBeenCalledTimes(1)
  expect((await themeService.getEmployeeAppTheme()).brand.primaryColor).toBe('#123456')

  await themeService.copyHomepage(harbourHouse.id, oldTown.id)
  await expect(themeService.copyHomepage(house.id, oldTown.id)).rejects.toMatchObject({ error: { status: 400 } })
  expect(new Set(await homepageHelper.getExistingHomepageLocationIds())).toEqual(
    new Set([harbourHouse.id, millYard.id, oldTown.id]),
  )
  await themeService.deleteHomepage(oldTown.id)
  expect(hear).toHaveBeenCalledTimes(3)
  stop()
})

test('without an e-mail address nobody books or invites, and saving the theme takes that from nobody else', async () => {
  const site = { homeNetworkId: harbourHouse.id, rights: [`networks.${top.id}.#`] }
  const emre = person({ firstName: 'Emre', lastName: 'Yıldız', email: '', ...site })
  const { data } = await start(emre)
  const accountId = ownAccount.id
  const theme = await themeService.getAccountTheme()
  expect(theme.portal.sections).toMatchObject({
    reservations: { isEnabled: false },
    visitors: { isEnabled: false },
    channels: { isEnabled: true },
  })
  expect(permissionHelper.canAccessEaReservations()).toBe(false)
  expect(permissionHelper.canAccessEaCommunications()).toBe(true)

  const save = () =>
    themeService.updateAccountTheme(accountId, {
      id: accountId,
      accountId,
      portal: { ...theme.portal, accentColor: '#123456' },
    })
  await save()
  await save()
  expect(data.accounts.get(accountId).portal).toMatchObject({
    accentColor: '#123456',
    sections: { reservations: { isEnabled: true }, visitors: { isEnabled: true }, videos: { isEnabled: false } },
  })
})

test('a location can be looked at by people from elsewhere', async () => {
  await start()
  const onItsWay = themeService.refreshEmployeeAppTheme()
  themeService.previewHomeLocation(millYard.id)
  expect((await onItsWay).brand.primaryColor).toBe('#a8432c')
  expect(await themeService.getHomepageMe()).toMatchObject({ locationId: millYard.id })
  expect((await themeService.getEmployeeAppTheme()).brand.primaryColor).toBe('#a8432c')
  themeService.previewHomeLocation('')
})

test('an account’s own settings are kept by key', async () => {
  await start(maya)
  const { id } = ownAccount
  await themeService.updateAccountProperties(id, [{ key: 'workplace.services', value: ['1', '2'] }])
  expect((await themeService.getAccountProperties(id)).items).toEqual({ 'workplace.services': ['1', '2'] })
  expect(await themeService.deleteAccountProperty(id, 'workplace.services')).toBe(true)
  expect(await themeService.deleteAccountProperty(id, 'workplace.services')).toBe(false)
})

test('home pages are changed by whoever looks after their place or its channels, in whole parts; older servers have none', async () => {
  const { data, signInAs } = await start(hannah)
  const [ofHarbour, ofMill] = homepages
  await expect(themeService.patchHomepage(ofHarbour!.id, { menu: { maxPrimaryItems: 3 } })).rejects.toThrow()
  await themeService.patchHomepage(ofMill!.id, { brand: { secondaryColor: '#17324f' } })
  expect(data.homepages.get(ofMill!.id).brand?.primaryColor).toBeUndefined()

  data.people.change(jonas.id, { rights: [`network.${harbourHouse.id}.channels.#`] })
  await signInAs(jonas)
  expect((await themeService.patchHomepage(ofHarbour!.id, { menu: { maxPrimaryItems: 3 } })).menu.maxPrimaryItems).toBe(
    3,
  )

  data.people.add(ottilie)
  await signInAs(ottilie)
  await expect(themeService.getHomepages()).rejects.toSatisfy(isNotFound)
})
