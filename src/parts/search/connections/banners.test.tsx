import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { ovQueryClient } from '~/parts/screens/query-client'
import { modalService } from '~/platform/dialogs'
import { FederatedProviderKey } from '~/platform/enums/federated-search-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { useFederatedSearchBanners } from './banners'
import { useFederatedConnections } from './connections'

const group = (name: string) => ({
  ...newRecord(),
  name,
  providerId: 'p',
  passportPreference: 'RequireUserPassport',
  connections: [],
})
const provider = { id: 'p', name: 'SharePoint', passportApplicationName: 'microsoft-sharepoint' }

beforeEach(() => {
  ovQueryClient.clear()
  vi.spyOn(featureService, 'isFeatureSupported').mockImplementation(
    (feature) => feature === PlatformEnums.Features.FederatedSearch,
  )
})

async function invite(...groups: ReturnType<typeof group>[]) {
  const { data } = await startInstance({
    connectionGroups: groups,
    searchSources: { providers: [{ ...provider, key: FederatedProviderKey.SharePoint }], sites: [] },
    as: jonas,
  })
  const { result } = renderHook(useFederatedSearchBanners)
  await vi.waitFor(() => expect(result.current).toHaveLength(1))
  return { data, result }
}

test('a dismissed invitation is gone at once, and stays so', async () => {
  const { result } = await invite(group('Drawings'))
  act(() => result.current[0]?.onDismiss())
  expect(result.current).toEqual([])
  await vi.waitFor(() =>
    expect(ovQueryClient.getQueryData(['integrationsPreferences'])).toEqual({
      [FederatedProviderKey.SharePoint]: { dismissed: true },
    }),
  )
  const again = renderHook(useFederatedSearchBanners)
  expect(again.result.current).toEqual([])
})

test('nobody is invited where the organisation’s own account searches', async () => {
  const ofEverybody = { ...group('Drawings'), passportPreference: 'UseAdminPassport' }
  await startInstance({
    connectionGroups: [ofEverybody],
    searchSources: { providers: [{ ...provider, key: FederatedProviderKey.SharePoint }], sites: [] },
    as: jonas,
  })
  const { result } = renderHook(() => ({ banners: useFederatedSearchBanners(), ...useFederatedConnections() }))
  await vi.waitFor(() => expect(result.current.data?.items).toHaveLength(1))
  await vi.waitFor(() => expect(ovQueryClient.getQueryData(['integrationsPreferences'])).toEqual({}))
  expect(result.current.banners).toEqual([])
})

test('one connection is made right there, of several people choose in their settings', async () => {
  const ask = vi.spyOn(modalService, 'ask').mockResolvedValue(undefined)
  const { result } = await invite(group('Drawings'))
  act(() => result.current[0]?.onClick())
  await vi.waitFor(() => expect(ask.mock.lastCall?.[0].component).toBe('passportCreateModal'))

  ovQueryClient.clear()
  const { result: several } = await invite(group('Drawings'), group('Plans'))
  act(() => several.current[0]?.onClick())
  await vi.waitFor(() => expect(ask.mock.lastCall?.[0].component).toBe('browseUserSettingsModal'))
})
