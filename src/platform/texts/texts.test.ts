import { autorun } from 'mobx'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { gatherTexts } from '../../../build/language-files'
import { debugPrefixLanguageTranslations, mergeTranslations, type TranslationTable } from './language-files'
import { getLanguage, setCustomTexts, setLanguage, t, translate } from './texts'

/** Files that lie beside the page, as a build puts them there. */
let files: Record<string, TranslationTable>

beforeEach(() => {
  files = { en: JSON.parse(gatherTexts()) }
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

test('another language shows English where it has no text, and the account’s English before ours', async () => {
  files.de = { COMMON: { ACTIONS: { TRY_AGAIN: 'Nochmal', AGAIN: '@:COMMON.ACTIONS.TRY_AGAIN' } } }
  await startWith({ en: { COMMON: { LABELS: { LOADING: 'One moment' } } } })
  await setLanguage('de')
  await setCustomTexts(ownTexts('en'))
  expect([tryAgain(), translate('COMMON.ACTIONS.AGAIN')]).toEqual(['Nochmal', 'Nochmal'])
  expect(t('COMMON.LABELS.LOADING', 'Loading')).toBe('One moment')
  expect(window.orvanti?.translationInfo?.getCurrentLanguageData()).toEqual(files.de)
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
