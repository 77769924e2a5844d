// @vitest-environment node
import { expect, test } from 'vitest'
import { criteriaHelper, type Criteria } from './criteria'

const { constructCriteriaUrl, constructCursorCriteriaUrl, createCriteria, addFilter, getFilterValue } = criteriaHelper

test.each<[Criteria | undefined, string]>([
  [undefined, ''],
  [{ limit: 0 }, 'limit=0'],
  [{ limit: -1 }, 'limit=999'],
  [{ start: 40, limit: 20 }, 'start=40&page=3&limit=20'],
  [{ currentPage: 2, maxResults: 50, limit: 10 }, 'start=50&page=2&limit=50'],
  [{ sortBy: '-name', sortReverse: true, limit: 5 }, 'sort=-name&limit=5'],
  [{ keywords: 'a & b=c', limit: 5 }, 'keyword=a%20%26%20b%3Dc&limit=5'],
])('a page of a list: %j', (criteria, query) => {
  expect(constructCriteriaUrl(criteria)).toBe(query)
})

test('a list that goes on by cursor', () => {
  const filters = [
    { key: 'a', value: null },
    { key: 'b', value: ['x', 'y'] },
  ]
  expect(constructCursorCriteriaUrl({ sortBy: 'name', sortReverse: true, filters, keywords: 'a b' })).toBe(
    'sort=-name&b=x%2Cy&keyword=a%20b&limit=999',
  )
  expect(constructCursorCriteriaUrl({ nextPage: '' }, { noMaxResult: true })).toBe('nextPage=0')
  expect(constructCriteriaUrl({ page: 0, start: 40, limit: 20 }, { isCursorApi: true })).toBe(
    'start=40&page=0&limit=20',
  )
})

test('filters are set on a copy, and the newest stands last', () => {
  const original = { filters: { type: 'room', floor: 2 } }
  const criteria = createCriteria(original)
  addFilter(criteria, 'type', 'desk')
  addFilter(criteria, 'floor', null)
  expect(criteria.filters).toEqual([
    { key: 'floor', value: 2 },
    { key: 'type', value: 'desk' },
  ])
  expect(original.filters).toEqual({ type: 'room', floor: 2 })
  expect(getFilterValue(criteria, 'missing', 'any')).toBe('any')
})
