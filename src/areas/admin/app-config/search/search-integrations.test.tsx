import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { audience } from '~instance/people/audience'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../../dashboard/routes'
import '../dialogs'
import '../routes'
import '../screens'

registerRoutes(definedRoutes)
beforeEach(() => {
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(900)
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(900)
})

const potters = audience({ name: 'Potters' })
const passport = { ...newRecord(), name: 'Documents', applicationName: 'microsoft-sharepoint' }
const site = { id: 'house', displayName: 'House', lists: ['Contracts', 'Floor plans'] }

async function open() {
  const instance = await startInstance({
    as: maya,
    locations,
    audiences: [potters],
    passports: [passport],
    accounts: [{ ...ownAccount, features: { [PlatformEnums.Features.FederatedSearch.name]: true } }],
    searchSources: {
      providers: [{ id: 'sharepoint', name: 'SharePoint', passportApplicationName: 'microsoft-sharepoint' }],
      sites: [site],
    },
  })
  await featureService.refreshFeatures()
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('appconfig.search'))
  drawScreens()
  return instance
}
const press = async (name: string) => userEvent.click((await screen.findAllByRole('button', { name }))[0]!)
const choose = async (field: string | RegExp, option: RegExp) => {
  await userEvent.click(await screen.findByRole('combobox', { name: field }))
  await userEvent.click(await screen.findByRole('option', { name: option }))
}

test('a list of a site is connected for one audience, once, and then opened to all', async () => {
  const { data, network } = await open()
  await screen.findByText('People search only here')
  await press('Add connection')
  await userEvent.type(await screen.findByRole('textbox', { name: /^Name/ }), ' Plans ')
  await choose(/^Account/, /Documents/)
  await choose('Site', /House/)
  await choose('Lists', /Floor plans/)
  await userEvent.type(screen.getByRole('combobox', { name: 'Who finds it' }), 'Pott')
  await userEvent.click(await screen.findByRole('option', { name: /Potters/ }))
  network.troubles = [
    {
      request: 'POST /api/v3/universalsearch/federatedsearch/connectiongroups',
      effect: 'is done, but its answer is lost',
    },
  ]
  await press('Add')
  const row = await screen.findByRole('row', { name: /Plans/ })
  within(row).getByText('Potters')
  expect(data.connectionGroups.all()).toMatchObject([
    {
      name: 'Plans',
      providerId: 'sharepoint',
      passportId: passport.id,
      passportPreference: 'RequireUserPassport',
      sourceGroup: { id: 'house', name: 'House' },
      sources: [{ id: 'house/Floor plans', name: 'Floor plans' }],
      audiences: [potters.id],
    },
  ])

  network.troubles = []
  await userEvent.click(within(row).getByText('Plans'))
  await userEvent.click(await screen.findByRole('button', { name: /Remove Potters/ }))
  await userEvent.click(screen.getByRole('radio', { name: /All with the account above/ }))
  // Somebody else has given it another name meanwhile.
  data.connectionGroups.change(data.connectionGroups.all()[0]!.id, { name: 'House plans' })
  await press('Save')
  await screen.findByRole('row', { name: /House plans/ })
  await waitFor(() =>
    expect(data.connectionGroups.all()).toMatchObject([
      { audiences: [], passportPreference: 'UseAdminPassport', sources: [{ id: 'house/Floor plans' }] },
    ]),
  )
})
