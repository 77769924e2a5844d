import { expect, test, vi } from 'vitest'
import { homepages } from '~instance/theme/pellandry'
import { harbourHouse, locations, millYard, oldTown, pellandry } from '~instance/locations/pellandry'
import { hannah, jonas, maya, ottilie } from '~instance/people/pellandry'
import { person } from '~instance/people/person'
import { HomepageEnums } from '~/platform/enums/homepage-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isNotFound } from '~/platform/requests/request-service'
import { sessionService } from '~/platform/session/session-service'
import { startInstance } from '~/testing/instance'
import { homepageHelper } from './homepage-helper'
import { themeService } from './theme-service'
import { ownAccount } from '~instance/accounts/pellandry'

const lea = person({ firstName: 'Léa', lastName: 'Fontaine', homeNetworkId: oldTown })

async function start(as = jonas) {
  const instance = await startInstance({ homepages, locations, people: [maya, jonas, hannah, lea], as })
  const { currentAccountId } = await sessionService.refreshUserSession()
  // What is known of the account outlives a test.
  await themeService.refreshAccountTheme(currentAccountId)
  return instance
}

test('people see the home page of their location, and those without one are told so', async () => {
  const { signInAs } = await start()
  const homepage = await themeService.getHomepageMe()
  expect(homepage).toMatchObject({ locationId: harbourHouse, metadata: { columnCount: 3, widgetCount: 19 } })
  const kinds = homepage?.layout.widgets.map(({ type }) => type)
  expect(new Set(kinds)).toEqual(new Set(Object.values(HomepageEnums.WidgetType)))

  await signInAs(hannah)
  expect(await themeService.getHomepageMe()).toMatchObject({ locationId: millYard })
  await signInAs(lea)
  expect(await themeService.getHomepageMe()).toBeNull()
  await start(ottilie)
  await expect(themeService.getHomepageMe()).rejects.toSatisfy(isNotFound)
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
  const [homepage] = (await themeService.getHomepages({ filters: [{ key: 'locationId', value: harbourHouse }] })).items
  if (!homepage) throw new Error('Harbour House has no home page.')
  await themeService.refreshEmployeeAppTheme()
  const hear = vi.fn<() => void>()
  const stop = themeService.subscribeToEmployeeAppThemeUpdate(hear)

  const changed = await themeService.patchHomepage(homepage.id, { brand: { primaryColor: '#123456' } })
  expect(changed.layout.widgets).toHaveLength(19)
  expect(hear).toHaveBeenCalledTimes(1)
  expect((await themeService.getEmployeeAppTheme()).brand.primaryColor).toBe('#123456')

  await themeService.copyHomepage(harbourHouse, oldTown)
  await expect(themeService.copyHomepage(homepage.id, oldTown)).rejects.toMatchObject({ error: { status: 400 } })
  expect(new Set(await homepageHelper.getExistingHomepageLocationIds())).toEqual(
    new Set([harbourHouse, millYard, oldTown]),
  )
  await themeService.deleteHomepage(oldTown)
  expect(hear).toHaveBeenCalledTimes(3)
  stop()
})

test('without an e-mail address nobody books or invites, and saving the theme takes that from nobody else', async () => {
  const site = { homeNetworkId: harbourHouse, rights: [`networks.${pellandry}.#`] }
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
  themeService.previewHomeLocation(millYard)
  expect((await onItsWay).brand.primaryColor).toBe('#a8432c')
  expect(await themeService.getHomepageMe()).toMatchObject({ locationId: millYard })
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
