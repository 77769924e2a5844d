// @vitest-environment node
import { expect, test } from 'vitest'
import { address, withQuery, type BaseAddress } from './address'

const base = 'https://pellandry.example/api/v3/devices' as BaseAddress

test.each([
  ['a/b?c=d&e#f', '/devices/a%2Fb%3Fc%3Dd%26e%23f'],
  ['Zoë', '/devices/Zo%C3%AB'],
  // A name of dots must not climb to another path, however often the address is parsed.
  ['..', '/devices/%252E%252E'],
])('a value stays one piece of the path: %s', (value, path) => {
  const parsed = new URL(address`${base}/${value}`)
  expect(parsed.pathname).toBe(`/api/v3${path}`)
  expect(parsed.search).toBe('')
})

test('in a query, dots climb nowhere and stay what they are', () => {
  expect(new URL(address`${base}/all?name=${'.'}&type=${['a', 'b']}`).searchParams.toString()).toBe('name=.&type=a%2Cb')
})

test('the query follows what is there already', () => {
  expect(withQuery(address`${base}`, 'a=1')).toBe(`${base}?a=1`)
  expect(withQuery(address`${base}?b=2`, 'a=1')).toBe(`${base}?b=2&a=1`)
  expect(withQuery(address`${base}`, '')).toBe(base)
})
