import { afterEach, expect, test } from 'vitest'
import { fillIn } from './forms'
import { compareTexts, putRelevantFirst, sortByRelevance } from './order'
import { callingName, joinName, putInNameOrder } from './names'
import { hasForm, hasWord, isNamedLike } from './plain-words'
import { arrayToLabel } from './phrases'
import { setLanguage } from './texts'
import { translatedText } from './variations'
import { writeShortWeekday } from '../time/day-names'

afterEach(() => setLanguage('en'))

test.each([
  ['en', ['Desk 10', 'desk 9', 'Élan', 'Zone'], ['desk 9', 'Desk 10', 'Élan', 'Zone']],
  ['sv', ['Åre', 'Zon', 'Arken'], ['Arken', 'Zon', 'Åre']],
  ['cs', ['Chata', 'Hala', 'Cihla', 'Izba'], ['Cihla', 'Hala', 'Chata', 'Izba']],
])('lists are in the order of the language: %s', async (language, names, inOrder) => {
  await setLanguage(language)
  expect(names.toSorted(compareTexts)).toEqual(inOrder)
})

test('what begins with the keyword comes before what holds it', () => {
  const list = ['Best lunch', 'lunch', 'A lunch', 'Desk'].map((name) => ({ name }))
  sortByRelevance(list, 'name', 'Lun')
  expect(list.map(({ name }) => name)).toEqual(['Desk', 'lunch', 'A lunch', 'Best lunch'])
  const found = putRelevantFirst(list, 'name', 'Lun')
  expect(found.map(({ name }) => name)).toEqual(['lunch', 'A lunch', 'Best lunch', 'Desk'])
})

test.each([
  [isNamedLike, 'İstanbul Odası', 'istanbul', true],
  [isNamedLike, 'Işık', 'ışık', true],
  [isNamedLike, 'Łódź', 'lodz', true],
  [isNamedLike, 'Cœur de Loire', 'coeur', true],
  [isNamedLike, 'ห้องประชุมใหญ่', 'ประชุม', true],
  [isNamedLike, 'ดำ', 'ดี', false],
  [hasWord, 'Meeting room', 'room', true],
  [hasWord, 'Meeting room', 'oom', false],
  [hasWord, '大会議室', '会議', true],
  [hasForm, 'convidar', 'convida', true],
  [hasForm, 'convidar', 'con', false],
  [hasForm, 'Réserver', 'reserver', true],
  [hasForm, '予約', 'デスクを予約', true],
])('%o finds “%s” by “%s”: %s', (finds, text, typed, isFound) => {
  expect(finds(text, typed)).toBe(isFound)
})

test.each([
  ['ja', { firstName: '太郎', lastName: '山田' }, '山田 太郎', '山田'],
  ['zh-Hans', { firstName: '美玲', lastName: '陈', name: '陈美玲' }, '陈美玲', '陈美玲'],
  ['ko', { firstName: '민지', lastName: '김' }, '김민지', '김민지'],
  ['ja', { firstName: 'Hannah', lastName: 'Vogt' }, 'Hannah Vogt', 'Hannah'],
  ['en', { firstName: '太郎', lastName: '山田' }, '山田 太郎', '太郎'],
])('in %s, %o is %s, and called %s', async (language, person, whole, called) => {
  await setLanguage(language)
  expect([joinName(person), callingName(person)]).toEqual([whole, called])
})

test('Japanese forms ask for the family’s name first', async () => {
  const questions = ['email', 'firstName', 'lastName', 'photo'].map((id) => ({ id }))
  const write = () => putInNameOrder(questions).map(({ id }) => id)
  expect(write()).toEqual(['email', 'firstName', 'lastName', 'photo'])
  await setLanguage('ja')
  expect(write()).toEqual(['email', 'lastName', 'firstName', 'photo'])
})

test.each([
  ['ro', 'joi', 'Ana, Bo sau Maria Pop'],
  // The word between the last two is one of our texts there.
  ['th', 'พฤ', 'Ana, Bo or Maria Pop'],
])('in %s, Thursday is “%s” for short, and one of three people “%s”', async (language, thursday, people) => {
  await setLanguage(language)
  expect([writeShortWeekday('thursday'), arrayToLabel(['Ana', 'Bo', 'Maria Pop'], 'or')]).toEqual([thursday, people])
})

test.each([
  ['nl-BE', 'Welkom'],
  ['nl', 'Welkom'],
  ['de', 'Welcome'],
])('whoever reads %s is greeted by “%s” where people have written it in Dutch', async (language, title) => {
  await setLanguage(language)
  expect(translatedText({ title: 'Welcome', variations: [{ languageKey: 'nl', title: 'Welkom' }] }, 'title')).toBe(
    title,
  )
})

test.each([
  ['Hannah', '给 Hannah 发邮件'],
  ['李雷', '给李雷发邮件'],
])('a Chinese text has blanks around %s only if its letters are others', (name, written) =>
  expect(fillIn('给 {{name}} 发邮件', { name }, 'zh-Hans')).toBe(written),
)
