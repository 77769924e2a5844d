import { expect, it } from 'vitest'
import { arrayToLabel, formatBytes, formatCompactCount, formatFileSize, ovuiQuantity } from './phrases'

const megabyte = 1_048_576

it.each([
  [500, '500 B', '500 B'],
  [1024, '1 KB', '1024 B'],
  [1536, '2 KB', '1.50 KB'],
  [-2048, '-2 KB', '-2048 B'],
  [megabyte - 1, '1024 KB', '1024.00 KB'],
  [megabyte, '1 MB', '1024.00 KB'],
  [1.5 * megabyte, '1.5 MB', '1.50 MB'],
  [2048 * megabyte, '2 GB', '2048.00 MB'],
])('writes %d bytes at a glance and to compare', (bytes, glance, exact) => {
  expect(formatFileSize(bytes)).toBe(glance)
  expect(formatBytes(bytes)).toBe(exact)
})

it.each([
  [999, '999'],
  [1000, '1K'],
  [1550, '1.5K'],
  [12_345, '12.3K'],
  [999_999, '999.9K'],
  [1_000_000, '1000K'],
])('never promises more than %d', (count, text) => expect(formatCompactCount(count)).toBe(text))

it.each([
  [[], ''],
  [['a'], 'a'],
  [['a', 'b'], 'a or b'],
  [['a', 'b', 'c'], 'a, b or c'],
])('joins %j', (texts, label) => expect(arrayToLabel(texts, 'or')).toBe(label))

it('writes figures in full that can be read at a glance', () => {
  expect([0, 9_999, 12_345, 2_340_000].map(ovuiQuantity)).toEqual(['0', '9,999', '12.3K', '2.3M'])
})
