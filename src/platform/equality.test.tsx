/*
 * Asks `isDeepEqual` about pairs of values in both orders, since neither answer may depend on
 * which value comes first.
 */
import { expect, it } from 'vitest'
import { isDeepEqual } from './equality'

// `{ a: undefined }` and `{ b: 1 }` have one member each, and `a` reads as undefined in both, so
// from the first side only the check for the name tells them apart.
it.each([
  ['members in another order', { a: 1, b: [2] }, { b: [2], a: 1 }, true],
  ['a missing member', { a: undefined }, { b: 1 }, false],
  ['one item more', [1, 2], [1, 2, 3], false],
  ['a list and a record', [], {}, false],
  ['nothing and an empty record', null, {}, false],
  ['the same moment', { at: new Date(5) }, { at: new Date(5) }, true],
  ['two moments', { at: new Date(5) }, { at: new Date(6) }, false],
  ['a moment and an empty record', new Date(5), {}, false],
  ['the same elements', <b key="a">one</b>, <b key="a">one</b>, true],
  [
    'elements with another text inside',
    <p key="a">
      <b>one</b>
    </p>,
    <p key="a">
      <b>two</b>
    </p>,
    false,
  ],
  ['elements with another key', <b key="a">one</b>, <b key="b">one</b>, false],
])('%s', (_, one, other, expected) => {
  expect(isDeepEqual(one, other)).toBe(expected)
  expect(isDeepEqual(other, one)).toBe(expected)
})
