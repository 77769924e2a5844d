// @vitest-environment node
import { expect, test } from 'vitest'
import { sharesOf } from './shares'

test.each([
  [
    [3, 3, 2],
    [38, 37, 25],
  ],
  [
    [1, 0, 5],
    [17, 0, 83],
  ],
  [
    [0, 0],
    [0, 0],
  ],
])('of %j, the shares are %j', (values, shares) => expect(sharesOf(values)).toEqual(shares))
