import { autorun } from 'mobx'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { readEnglishTexts } from '../../../build/texts/english-texts'
import { makeLanguageFile } from '../../../build/texts/tables'
import type { TextParameters } from './forms'
import { debugPrefixLanguageTranslations, mergeTranslations, type TranslationTable } from './language-files'
import { getLanguage, setCustomTexts, setLanguage, t, translate } from './texts'

/** Files that lie beside the page, as a build puts them there. */
let files: Record<string, TranslationTable>

beforeEach(() => {
  files = { en: JSON.parse(makeLanguageFile('en', readEnglishTexts())) }
})
afterEach(async () => {
  await setCustomTexts({})
  await setLanguage('en')
})

/** An account with these texts of its own. */
async function startWith(accountTexts: Record<string, TranslationTable>) {
  await startInstance({ as: jonas, accountTexts })
  const askInstance = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const [, language] = /\/console\/lang\/(.+)\.json/.exec(new Request(input, init).url) ?? []
    if (!language) return askInstance(input, init)
    return language in files ? Response.json(files[language]) : new Response('', { status: 404 })
  }
}
const ownTexts = (language: string) => ({ [language]: `/api/v3/account/texts/${language}` })
const tryAgain = () => t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')

test('an account’s own text replaces ours, also where it is on show', async () => {
  await startWith({ en: { COMMON: { ACTIONS: { TRY_AGAIN: 'Once more', NOT_OURS: 'Hello' }, LABELS: 'no table' } } })
  const shown: string[] = []
  const stop = autorun(() => shown.push(tryAgain()))
  await setCustomTexts(ownTexts('en'))
  stop()
  expect(shown).toEqual(['Try again', 'Once more'])
  expect(translate('COMMON.ACTIONS.NOT_OURS')).toBe('COMMON.ACTIONS.NOT_OURS')
  expect(t('COMMON.LABELS.LOADING', 'Loading')).toBe('Loading')
})

test('an account’s texts for keys that we no longer have stand where we look today', async () => {
  const LABELS = { ONE_POST: 'Eine Nachricht', POSTS: '{{ number }} Nachrichten', ONE_FOLLOWER: 'Eine Person' }
  await startWith({ da: { EMPLOYEEAPP: { CHANNELS: { LABELS } } } })
  files.da = { EMPLOYEEAPP: { CHANNELS: { LABELS: { POSTS: '', FOLLOWERS: '' } } } }
  await setCustomTexts(ownTexts('da'))
  await setLanguage('da')
  const write = (key: string, number: number) =>
    t(`EMPLOYEEAPP.CHANNELS.LABELS.${key}`, '{{number | one: # post | other: # posts}}', { number })
  expect([write('POSTS', 1), write('POSTS', 2), write('FOLLOWERS', 1)]).toEqual([
    'Eine Nachricht',
    '2 Nachrichten',
    '1 person follows it',
  ])
})

test('another language shows English where it has no text, and the account’s English before ours', async () => {
  files.de = { COMMON: { ACTIONS: { TRY_AGAIN: 'Nochmal', AGAIN: '@:COMMON.ACTIONS.TRY_AGAIN' } } }
  await startWith({ en: { COMMON: { LABELS: { LOADING: 'One moment' } } } })
  await setLanguage('de')
  await setCustomTexts(ownTexts('en'))
  expect([tryAgain(), translate('COMMON.ACTIONS.AGAIN')]).toEqual(['Nochmal', 'Nochmal'])
  expect(t('COMMON.LABELS.LOADING', 'Loading')).toBe('One moment')
  expect(window.orvanti?.translationInfo?.getCurrentLanguageData()).toEqual(files.de)
})

test('a number brings the form that goes with it, also where the text is still English', async () => {
  const seats = (count: TextParameters[string]) =>
    t('COMMON.LABELS.SEATS', '{{count | one: # seat | other: # seats}} in {{place}}', { count, place: 'A#1' })
  const numbers = [0, 1, 2, 3, 11, 100, 1200]
  await startWith({})
  expect([1, 1200, { number: 1200, text: '1.2K' }, '–'].map(seats)).toEqual([
    '1 seat in A#1',
    '1200 seats in A#1',
    '1.2K seats in A#1',
    '– seats in A#1',
  ])
  files.fr = {}
  await setLanguage('fr')
  expect(seats(0)).toBe('0 seats in A#1')

  const words: Record<string, string> = {
    ar: '{{count | zero: لا مقاعد | one: مقعد واحد | two: مقعدان | few: # مقاعد | many: # مقعدًا | other: # مقعد}}',
    pl: '{{count | one: # miejsce | few: # miejsca | many: # miejsc | other: # miejsca}}',
    nl: '{{count | one: # plaats | other: # plaatsen}}',
  }
  for (const [language, text] of Object.entries(words))
    files[language] = { COMMON: { LABELS: { SEATS: text, IN: '{{name}} 3' } } }
  await setLanguage('ar')
  expect(numbers.map(seats).join()).toBe('لا مقاعد,مقعد واحد,مقعدان,3 مقاعد,11 مقعدًا,100 مقعد,1,200 مقعد')
  expect(t('COMMON.LABELS.IN', 'in', { name: 'A1' })).toBe('\u200F\u2068A1\u2069 3')
  await setLanguage('pl')
  expect(numbers.map(seats).join()).toBe('0 miejsc,1 miejsce,2 miejsca,3 miejsca,11 miejsc,100 miejsc,1200 miejsc')
  await setLanguage('nl')
  expect(numbers.slice(0, 3).map(seats).join()).toBe('0 plaatsen,1 plaats,2 plaatsen')
  expect(seats(1200)).toBe('1.200 plaatsen')
})

test('the language that was chosen last is shown, also when a file is missing', async () => {
  files.sv = { COMMON: { ACTIONS: { TRY_AGAIN: 'Försök igen' } } }
  await startWith({})
  await Promise.all([setLanguage('fr'), setLanguage('sv')])
  expect([getLanguage(), tryAgain()]).toEqual(['sv', 'Försök igen'])
  await setLanguage('fr')
  expect([getLanguage(), tryAgain()]).toEqual(['fr', 'Try again'])
  await setLanguage('debug')
  expect(tryAgain()).toBe('[TRY AGAIN]')
})

test('merges only texts that are there, and marks them for debugging', () => {
  const main = { A: { B: 'x', C: 'y {{name}}', D: '@:A.B', E: 'e' }, F: 'f' }
  mergeTranslations(main, { A: { B: 'z', C: '', E: { deep: 'no' }, G: 'w' }, F: '', H: 'v' })
  expect(main).toEqual({ A: { B: 'z', C: 'y {{name}}', D: '@:A.B', E: 'e' }, F: 'f' })
  debugPrefixLanguageTranslations(main)
  expect(main).toEqual({ A: { B: '[Z]', C: '[y {{name}}]', D: '@:A.B', E: '[E]' }, F: '[F]' })
})

test('a question about a record without a name still says what it is about', () => {
  const ask = (name: string) => t('TEST.DELETE', 'Delete “{{name}}”?', { name })
  expect([ask('Kiln'), ask('')]).toEqual(['Delete “Kiln”?', 'Delete “Without a name”?'])
})
