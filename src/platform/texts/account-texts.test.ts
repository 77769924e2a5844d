import { afterAll, expect, test } from 'vitest'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { readEnglishTexts } from '../../../build/texts/english-texts'
import { makeLanguageFile } from '../../../build/texts/tables'
import { baseLanguages, languageCodes } from './language-codes'
import { setCustomTexts, setLanguage, t } from './texts'

const texts = readEnglishTexts()

afterAll(() => setLanguage('en'))

test.each(languageCodes)('an account’s own texts go before ours in %s', async (language) => {
  const base = baseLanguages[language] ?? language
  const accountTexts = {
    [base]: { COMMON: { ACTIONS: { TRY_AGAIN: 'Once more' }, LABELS: { LOADING: 'One moment' } } },
    ...(base !== language && { [language]: { COMMON: { ACTIONS: { TRY_AGAIN: 'Go again' } } } }),
  }
  await startInstance({ as: jonas, accountTexts })
  const askInstance = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const [, file] = /\/console\/lang\/(.+)\.json/.exec(new Request(input, init).url) ?? []
    return file ? new Response(makeLanguageFile(file, texts)) : askInstance(input, init)
  }
  const addresses = Object.keys(accountTexts).map((code) => [code, `/api/v3/account/texts/${code}`])
  await setCustomTexts(Object.fromEntries(addresses))
  await setLanguage(language)
  expect([t('COMMON.ACTIONS.TRY_AGAIN', 'Try again'), t('COMMON.LABELS.LOADING', 'Loading')]).toEqual([
    base === language ? 'Once more' : 'Go again',
    'One moment',
  ])
})
