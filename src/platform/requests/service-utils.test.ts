import { expect, test, vi } from 'vitest'
import { person } from '~instance/people/person'
import { startInstance } from '~/testing/instance'
import { locations, top } from '~/testing/people'
import { address, withQuery } from './address'
import { criteriaHelper, type Criteria } from './criteria'
import type { ListPage } from './list-page'
import { sendHttpRequest } from './request-service'
import { configurationService } from './configuration-service'
import { serviceUtils } from './service-utils'

const { constructCriteriaUrl, constructCursorCriteriaUrl } = criteriaHelper
const { getAllItemsPaged, getAllItemsPagedParallel, getAllItemsCursor, getAllItemsCursorOrPaged } = serviceUtils

const people = Array.from({ length: 250 }, (_, index) =>
  person({ firstName: 'Ana', lastName: String(index), rights: ['#'], homeNetworkId: top.id }),
)

const getUsers = (criteria: Criteria) =>
  sendHttpRequest<ListPage<object>>({
    url: withQuery(address`${configurationService.getUserBaseUrl()}`, constructCriteriaUrl(criteria)),
  })
const getUsersByCursor = (criteria: Criteria) =>
  sendHttpRequest<{ items: object[]; isEndOfPage: boolean }>({
    url: withQuery(address`${configurationService.getUserBaseUrl()}/cursor`, constructCursorCriteriaUrl(criteria)),
  })

test.each([
  ['one after the other', (criteria: Criteria) => getAllItemsPaged(getUsers, criteria)],
  ['at once', (criteria: Criteria) => getAllItemsPagedParallel(getUsers, criteria)],
  ['by cursor', (criteria: Criteria) => getAllItemsCursor(getUsersByCursor, criteria)],
  ['either way', (criteria: Criteria) => getAllItemsCursorOrPaged(getUsers, criteria)],
])('250 people come whole in three calls, %s', async (_, getAll) => {
  await startInstance({ people, locations, as: people[0]! })
  const send = vi.spyOn(globalThis, 'fetch')
  const criteria = { maxResults: 100 }
  const { items } = await getAll(criteria)
  expect(items).toMatchObject(people.map(({ id }) => ({ id })))
  expect(send).toHaveBeenCalledTimes(3)
  expect(criteria).toEqual({ maxResults: 100 })
})

test('a list that goes on by change time comes whole', async () => {
  const changes = ['5', '4', '3', '2', '1'].map((updatedAt) => ({ updatedAt }))
  const listNewest = async ({
    limit,
    lastUpdated = '9',
  }: {
    maxResults: number
    limit?: number
    lastUpdated?: string
  }) => {
    const older = changes.filter(({ updatedAt }) => updatedAt < lastUpdated)
    const items = older.slice(0, limit)
    return { items, size: 5, isCursorPagedResult: true, hasMoreResults: older.length > items.length }
  }
  expect((await getAllItemsCursorOrPaged(listNewest, { maxResults: 2 })).items).toEqual(changes)
})

test('a list that has become shorter ends, and one that is given up asks no more', async () => {
  const asked: (number | undefined)[] = []
  const list = async ({ start = 0, limit }: Criteria) => {
    asked.push(start)
    return { items: [1, 2, 3].slice(start, start + (limit ?? 0)), size: 9 }
  }
  expect((await getAllItemsPaged(list, { limit: 2 })).items).toEqual([1, 2, 3])
  expect(asked).toEqual([0, 2, 3])

  const heard = vi.fn<() => void>()
  const givenUp = getAllItemsPaged(list, { limit: 2 })
  givenUp.then(heard, heard)
  givenUp.cancel()
  await new Promise((resolve) => setTimeout(resolve))
  expect(asked).toEqual([0, 2, 3, 0])
  expect(heard).not.toHaveBeenCalled()
})

test('without criteria nothing is asked', async () => {
  const list = vi.fn<(criteria: object) => Promise<ListPage<object>>>()
  vi.spyOn(console, 'error').mockReturnValue()
  await expect(getAllItemsCursorOrPaged(list, { limit: 10 })).rejects.toBeUndefined()
  expect(list).not.toHaveBeenCalled()
})
