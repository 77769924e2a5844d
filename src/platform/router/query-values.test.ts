// @vitest-environment node
import { expect, it } from 'vitest'
import { appendQueryParam, detectQueryStrings, getQueryParamValue, joinPaths } from './query-values'

it.each([
  ['/console/#!/devices', '/console/#!/devices?Type=tv'],
  ['/console/?embed=true#!/devices', '/console/?embed=true#!/devices?Type=tv'],
  ['/a?x=1&type=pc&y=2', '/a?x=1&Type=tv&y=2'],
  ['/a?x=1', '/a?x=1&Type=tv'],
  ['/a?', '/a?Type=tv'],
  ['/a?back=/b?c=1', '/a?back=/b?c=1&Type=tv'],
  ['', ''],
])('sets a value in %j', (address, expected) => expect(appendQueryParam(address, 'Type', 'tv')).toBe(expected))

it('sets no value that is nothing', () => expect(appendQueryParam('/a', 'limit', 0)).toBe('/a'))

it.each([
  ['/app/login.aspx#!/?ReturnUrl=%2Fconsole%2F%23!%2Fa%3Fb%3D1', '/console/#!/a?b=1'],
  ['/app/login.aspx?x=1&returnUrl=/console/#!/a', '/console/#!/a'],
  ['/?returnurl=1&RETURNURL=100%', '100%'],
  ['/?x=1', ''],
])('finds the value in %j', (address, value) => expect(getQueryParamValue(address, 'returnurl')).toBe(value))

it('finds an address with any query', () => {
  const pattern = detectQueryStrings('/a.b(c)')
  expect(['/a.b(c)', '/a.b(c)?d=1', '/a.b(c)/d', '/aXb(c)'].map((text) => pattern.test(text))).toEqual([
    true,
    true,
    false,
    false,
  ])
})

it.each([
  [['https://a.example/', '/b/', 'c/'], 'https://a.example/b/c'],
  [['a', '', 'b'], 'a//b'],
  [[], ''],
])('joins %j', (parts, path) => expect(joinPaths(...parts)).toBe(path))
