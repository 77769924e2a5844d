import { afterEach, expect, test } from 'vitest'
import { compareTexts } from './order'
import { hasWord, isNamedLike } from './plain-words'
import { setLanguage } from './texts'

afterEach(() => setLanguage('en'))

test.each([
  ['en', ['Desk 10', 'desk 9', 'Élan', 'Zone'], ['desk 9', 'Desk 10', 'Élan', 'Zone']],
  ['sv', ['Åre', 'Zon', 'Arken'], ['Arken', 'Zon', 'Åre']],
  ['cs', ['Chata', 'Hala', 'Cihla', 'Izba'], ['Cihla', 'Hala', 'Chata', 'Izba']],
])('lists are in the order of the language: %s', async (language, names, inOrder) => {
  await setLanguage(language)
  expect(names.toSorted(compareTexts)).toEqual(inOrder)
})

test.each([
  ['İstanbul Odası', 'istanbul', true],
  ['Işık', 'ışık', true],
  ['Łódź', 'lodz', true],
  ['ห้องประชุมใหญ่', 'ประชุม', true],
  ['ดำ', 'ดี', false],
])('“%s” is found by “%s”: %s', (name, typed, isFound) => {
  expect(isNamedLike(name, typed)).toBe(isFound)
})

test.each([
  ['Meeting room', 'room', true],
  ['Meeting room', 'oom', false],
  ['大会議室', '会議', true],
])('“%s” has a word that begins with “%s”: %s', (text, start, isThere) => {
  expect(hasWord(text, start)).toBe(isThere)
})
