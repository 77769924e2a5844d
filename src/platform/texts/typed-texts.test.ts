// @vitest-environment node
import { beforeAll, expect, it } from 'vitest'
import {
  addPlusCharacterToPhoneNumber,
  fitsPattern,
  isNumber,
  isValidRegex,
  phoneNumbers,
  validateEmail,
  validatePhoneNumber,
  validateUsernameOrEmail,
} from './typed-texts'

beforeAll(phoneNumbers.load)

it.each([
  [validateEmail, 'Elif.Sari+desk@mail.pellandry.example', true],
  [validateEmail, `o'neill@example.com`, true],
  [validateEmail, '"any one"@example.com', false],
  [validateEmail, '"anyone\\ "@[192.168.0.255]', true],
  [validateEmail, 'ana@[192.168.0.256]', false],
  [validateEmail, 'ana@intranet', false],
  [validateEmail, 'ana..b@example.com', false],
  [validateEmail, 'Ana <ana@example.com>', false],
  [validateUsernameOrEmail, 'a.b', true],
  [validateUsernameOrEmail, 'ab', false],
  [validateUsernameOrEmail, '2john', false],
  [validateUsernameOrEmail, 'jo.h.n', false],
  [validateUsernameOrEmail, 'john.', false],
  [validateUsernameOrEmail, 'john@example.com', true],
  [validatePhoneNumber, '+31 (20) 123-4567', true],
  [validatePhoneNumber, '020 1234567', false],
  [validatePhoneNumber, '+31 20 desk', false],
  [validatePhoneNumber, '+1234567', false],
  [isNumber, '2031', true],
  [isNumber, '20%', false],
  [isNumber, "'(&", false],
  [isValidRegex, '^a+$', true],
  [isValidRegex, '(', false],
])('%o of %j: %j', (test, text, expected) => expect(test(text)).toBe(expected))

it.each([
  ['31201234567', '+31201234567'],
  [31201234567, '+31201234567'],
  ['+31201234567', '+31201234567'],
  ['', ''],
  [undefined, undefined],
])('makes %j international', (phone, expected) => expect(addPlusCharacterToPhoneNumber(phone)).toBe(expected))

it('asks for a form, but not for ever', () => {
  const name = String.raw`^(\w+ ?)+$`
  expect(['Ana Ruiz', 'Ana-Ruiz', ''].map((text) => fitsPattern(text, name))).toEqual([true, false, false])
  // This alone would take years.
  expect(fitsPattern('Wolfeschlegelsteinhausenbergerdorff-Vorderaltern', name)).toBe(true)
})
