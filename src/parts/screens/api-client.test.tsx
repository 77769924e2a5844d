import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { ServerUser } from '~/data/users/user'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { type ApiCriteria, buildApiUrl, buildQueryString, path, useApiClient } from './api-client'
import { consoleContext } from './console-context'
import { OrvantiContextProvider } from './host-context'

const renderClient = () =>
  renderHook(useApiClient, {
    wrapper: ({ children }) => <OrvantiContextProvider {...consoleContext}>{children}</OrvantiContextProvider>,
  }).result.current.apiclient

test.each<[string, ApiCriteria, string]>([
  ['by position', { start: 40, limit: 20 }, 'start=40&limit=20&page=3&pagecount=20'],
  [
    'by number',
    { currentPage: 2, maxResults: 50, limit: 10 },
    'currentPage=2&maxResults=50&limit=50&page=2&start=50&pagecount=50',
  ],
  ['without a size', {}, 'limit=999&pagecount=999'],
  ['of any size', { start: null, itemsPerPage: -1 }, 'itemsPerPage=-1&limit=999&pagecount=999'],
  ['by cursor', { start: 40, limit: 20, isCursorApi: true }, 'start=40&limit=20&isCursorApi=true&pagecount=20'],
])('a page %s', (_, criteria, query) => {
  const before = { ...criteria }
  expect(buildQueryString(criteria, true)).toBe(query)
  expect(criteria).toEqual(before)
})

test('addresses keep the values put into them whole', () => {
  expect(
    buildApiUrl(path`poll/questions/${'a/../b?c'}/bestAnswer`, { keywords: 'a&b=c', ids: [1, 2] }, { apiUrl: '' }),
  ).toBe('http://127.0.0.1/api/v3/poll/questions/a%2F..%2Fb%3Fc/bestAnswer?keywords=a%26b%3Dc&ids=1%2C2')
  expect(buildApiUrl(path`pages`, undefined, { apiUrl: 'https://api.example' })).toBe(
    'https://api.example/api/v3/pages',
  )
})

test('requests carry the login, and a query that is cancelled gives up its own', async () => {
  await startInstance({ people: [maya, jonas], as: maya })
  const apiclient = renderClient()
  const url = path`users/${jonas.id}`
  await apiclient.patch({ url, data: { jobTitle: 'Gardener' } })
  expect(await apiclient.get<ServerUser>({ url })).toMatchObject({ jobTitle: 'Gardener' })

  const query = new AbortController()
  const answers: unknown[] = []
  void apiclient.get({ url, signal: query.signal }).then((answer) => answers.push(answer))
  query.abort()
  await apiclient.get({ url })
  expect(answers).toEqual([])
})
