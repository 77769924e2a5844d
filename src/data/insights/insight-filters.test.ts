// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { readInsightFilters, writeInsightFilters } from './insight-filters'

test('filters come back from an address as they went in, whatever their values have', () => {
  const filters = [
    { fieldName: 'IsFollowing', operator: 'Equal', value: 'true' },
    { fieldName: 'UserAudience', operator: 'In', value: ['a:b', 'c,d;e', '100 %'] },
  ] as const
  expect(readInsightFilters(writeInsightFilters(filters))).toEqual(filters)
  // As older clients wrote them.
  const older = encodeURIComponent('IsFollowing[Equal]:true;UserAudience[In]:a,b')
  expect(readInsightFilters(older)[1]).toEqual({ fieldName: 'UserAudience', operator: 'In', value: ['a', 'b'] })
})

test('what isn’t a filter is left out, and the others stay', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  expect(readInsightFilters('IsFollowing;IsPromoted[Equal]:false;%E0%A4%A')).toEqual([
    { fieldName: 'IsPromoted', operator: 'Equal', value: 'false' },
  ])
  expect(warn).toHaveBeenCalledWith('Invalid filter format: IsFollowing')
})
