// @vitest-environment node
import { expect, it } from 'vitest'
import { hashToRange, randomString } from './random'

it('gives a text the same number as every other client does', () => {
  expect([hashToRange('', 5), hashToRange('a', 5)]).toEqual([1, 4])
  const picks = Array.from({ length: 500 }, (_, index) =>
    hashToRange(`a long text so that the hash overflows ${index}`, 5),
  )
  expect([...new Set(picks)].toSorted()).toEqual([1, 2, 3, 4, 5])
})

it('draws as many characters as asked', () => {
  expect(randomString('x')).toBe('xxxxxxxx')
  expect(randomString('abc', 3)).toMatch(/^[abc]{3}$/)
})
