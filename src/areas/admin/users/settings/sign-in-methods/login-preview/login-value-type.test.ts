// @vitest-environment node
import { expect, test } from 'vitest'
import { getValueType, isInputValid, type LoginValueType } from './login-value-type'

// The first row shows that a sole allowed type wins unseen: even "12345" is an email then. The
// last two show the fallbacks: a guess that isn't allowed gives way to the first allowed type, and
// an empty list gives a user name.
test.each<[string, LoginValueType[], LoginValueType]>([
  ['12345', ['email'], 'email'],
  ['12345', ['email', 'phone'], 'phone'],
  ['+4915', ['email', 'phone'], 'phone'],
  ['123@4', ['email', 'phone'], 'email'],
  ['john', ['email', 'phone'], 'email'],
  ['a@b', ['phone', 'username'], 'phone'],
  ['a@b', [], 'username'],
])('%s, where %s can sign in, is %s', (value, allowedTypes, type) => {
  expect(getValueType(value, allowedTypes)).toBe(type)
})

test('names have 3 to 30 letters and digits, and one full stop between them', () => {
  const isName = (name: string) => isInputValid(name, 'username')
  expect(['a.b', 'john2', 'j'.repeat(30)].filter(isName)).toHaveLength(3)
  // Both ends of the range are tried: 30 letters pass above, 2 and 31 fail here.
  expect(['ab', '2john', 'john.', 'jo..hn', 'jo.h.n', 'jo_hn', 'j'.repeat(31)].filter(isName)).toEqual([])
})
