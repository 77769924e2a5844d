import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { streamOf } from '~instance/core/message-stream'
import { newRecord } from '~instance/core/table'
import { audience } from '~instance/people/audience'
import { universalSearchService } from '~/data/search/universal-search-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, millYard } from '~/testing/people'
import { useFoundDocuments } from './documents-search'

const provider = { id: 'p', name: 'SharePoint', passportApplicationName: 'microsoft-sharepoint', key: 'any' }
const paper = (siteId: string, title: string) => ({
  ...newRecord(),
  siteId,
  title,
  list: 'Drawings',
  fileName: 'section.pdf',
  summary: 'Shelves',
  author: 'Kofi',
  size: 9,
})

test('people connect an account of their own, and see documents as each site finds them', async () => {
  const group = { ...newRecord(), name: 'Drawings', providerId: 'p', passportPreference: 'RequireUserPassport' }
  const { data } = await startInstance({
    connectionGroups: [{ ...group, connections: [] }],
    searchSources: {
      providers: [provider],
      sites: [
        { id: 'quick', displayName: 'Quick', lists: ['Drawings'], searchTime: 50 },
        { id: 'slow', displayName: 'Slow', lists: ['Drawings'], searchTime: 400 },
      ],
      documents: [paper('slow', 'Clay studio'), paper('quick', 'Clay store')],
    },
    people: [maya],
    as: jonas,
  })
  streamOf(data).listeners.add(({ message }) => act(() => messageStreamingService.dispatchMessage(message)))
  const { result, rerender } = renderHook((keywords: string) => useFoundDocuments({ keywords }), {
    initialProps: 'shelves',
  })
  const titles = () => result.current.hits.map(({ name }) => name)
  await vi.waitFor(() => expect(result.current.isFetching).toBe(false))
  expect(titles()).toEqual([])

  const others = data.passports.add({
    ...newRecord(),
    name: 'House',
    applicationName: 'microsoft-sharepoint',
    ownerId: maya.id,
  })
  const own = data.passports.add({
    ...newRecord(),
    name: 'Mine',
    applicationName: 'microsoft-sharepoint',
    ownerId: jonas.id,
  })
  await expect(universalSearchService.createFederatedConnection(group.id, others.id)).rejects.toBeDefined()
  await universalSearchService.createFederatedConnection(group.id, own.id)
  expect(await universalSearchService.getFederatedConnections()).toMatchObject({ items: [{ userStatus: 'Connected' }] })

  rerender('clay')
  await vi.waitFor(() => expect(titles()).toEqual(['Clay store']))
  expect(result.current.isFetching).toBe(true)
  await vi.waitFor(() => expect(result.current.isFetching).toBe(false))
  expect(titles()).toEqual(['Clay store', 'Clay studio'])
})

test('what is connected for an audience, its people find with the account of the organisation, and others don’t', async () => {
  const millers = audience({ name: 'Millers', networkId: millYard.id })
  const { data, signInAs } = await startInstance({
    connectionGroups: [
      {
        ...newRecord(),
        name: 'Drawings',
        providerId: 'p',
        passportPreference: 'UseAdminPassport',
        sourceGroup: { id: 'quick' },
        sources: [{ id: 'quick/Drawings' }],
        audiences: [millers.id],
        connections: [],
      },
    ],
    searchSources: {
      providers: [provider],
      sites: [{ id: 'quick', displayName: 'Quick', lists: ['Drawings', 'Letters'], searchTime: 50 }],
      documents: [paper('quick', 'Clay store'), { ...paper('quick', 'Store bill'), list: 'Letters' }],
    },
    locations,
    audiences: [millers],
    people: [jonas],
    as: hannah,
  })
  streamOf(data).listeners.add(({ message }) => act(() => messageStreamingService.dispatchMessage(message)))
  const find = async (keywords: string) => {
    const { result } = renderHook(() => useFoundDocuments({ keywords }))
    await vi.waitFor(() => expect(result.current.isFetching).toBe(false))
    return result.current.hits.map(({ name }) => name)
  }
  expect(await find('store')).toEqual(['Clay store'])
  await signInAs(jonas)
  expect(await find('clay store')).toEqual([])
})
