import { afterAll, expect, test, vi } from 'vitest'
import { featureService } from '~/platform/features/feature-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { setLanguage, t } from '~/platform/texts/texts'
import { startInstance } from '~/testing/instance'
import { jonas, ownAccount } from '~/testing/people'
import { userPreferenceApiService } from './user-preference-api-service'
import { userPreferenceHelper as preferences } from './user-preference-helper'

afterAll(() => setLanguage('en'))

const accountTexts = { de: { COMMON: { ACTIONS: { TRY_AGAIN: 'Nochmal versuchen' } } } }
const accounts = [{ ...ownAccount, features: { 'feature.employeeapp.language.de': '/api/v3/account/texts/de' } }]

/** Somebody comes in who has chosen these preferences on another device since signing in here. What the page reads goes through `answer` first. */
async function start(chosen: object, answer: (path: string) => Response | undefined = () => undefined) {
  const { data } = await startInstance({ as: jonas, accounts, accountTexts })
  await featureService.refreshFeatures()
  data.people.change(jonas.id, { preferences: chosen })
  const { fetch } = globalThis
  const requests: string[] = []
  globalThis.fetch = async (input, init) => {
    const { method, url } = new Request(input, init)
    const path = new URL(url).pathname
    requests.push(`${method} ${path}`)
    if (path.startsWith('/console/lang/')) return Response.json({ COMMON: { ACTIONS: { TRY_AGAIN: 'Try again' } } })
    return answer(path) ?? fetch(input, init)
  }
  return { requests, getStored: () => data.people.get(jonas.id).preferences }
}

// The page reads them once, so one test goes on where the other has ended.
test('without an answer the defaults hold, and nothing is written over what people have chosen', async () => {
  const isDown = (path: string) => (path.endsWith('/users/me') ? new Response('', { status: 500 }) : undefined)
  const { requests, getStored } = await start({ defaultLanguage: 'de', temperatureUnit: 'F' }, isDown)
  await preferences.refreshPreferences()
  expect(requests.filter((request) => !request.startsWith('GET'))).toEqual([])
  expect(getStored()).toEqual({ defaultLanguage: 'de', temperatureUnit: 'F' })
  expect(preferences.getLandingViewPreference().value).toBe('Console')
  expect(preferences.getTemperatureUnitPreference().value).toBe('C')
  expect(preferences.getCurrentLanguage()).toBe('en')
  expect(preferences.getCurrentUser()).toBeUndefined()
})

test('once the line is back, a language that was chosen elsewhere reaches the page and the login', async () => {
  const { requests } = await start({ defaultLanguage: 'de', temperatureUnit: 'F' })
  expect(authorizationService.getCurrentUser()?.language).toBe('en')
  window.dispatchEvent(new Event('online'))
  await preferences.refreshPreferences()
  await vi.waitFor(() => expect(authorizationService.getCurrentUser()?.language).toBe('de'))
  await vi.waitFor(() => expect(preferences.getCurrentUser()?.name).toBe('Jonas Lindqvist'))
  expect(requests.filter((request) => /^GET .*userpreference/.test(request))).toHaveLength(1)
  expect(preferences.getTemperatureUnitPreference().value).toBe('F')

  await preferences.applyLanguagePreference(preferences.getLanguagePreference())
  expect(t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')).toBe('Nochmal versuchen')
  expect(document.cookie).toContain(encodeURIComponent('{"code":"de"}'))
})

test('a choice holds once it is saved, and what isn’t saved changes nothing', async () => {
  let isDown = false
  const { getStored } = await start(
    { additionalProperties: { searchIntegrations: { one: { dismissed: true } } } },
    () => (isDown ? new Response('', { status: 500 }) : undefined),
  )
  await preferences.setLanguagePreference('ar')
  expect([document.documentElement.dir, preferences.getLanguagePreference()]).toEqual(['rtl', 'ar'])
  expect((await preferences.setLandingViewPreference('EmployeeApp')).label).toBe('Employee app')
  await userPreferenceApiService.patchMyUserPreference({
    additionalProperties: { searchIntegrations: { two: { dismissed: true } } },
  })
  expect(getStored()).toEqual({
    defaultLanguage: 'ar',
    landingView: 'EmployeeApp',
    additionalProperties: { searchIntegrations: { one: { dismissed: true }, two: { dismissed: true } } },
  })

  isDown = true
  await expect(preferences.setLanguagePreference('de')).rejects.toMatchObject({ error: { status: 500 } })
  await expect(preferences.setLandingViewPreference('Console')).rejects.toBeDefined()
  expect([document.documentElement.lang, preferences.getCurrentLanguage()]).toEqual(['ar', 'ar'])
  expect(preferences.getLandingViewPreference().value).toBe('EmployeeApp')
})

test.each([
  [undefined, 'en'],
  ['auto', 'en'],
  ['EN-gb', 'en-GB'],
  ['zh-hans', 'zh-Hans'],
  ['fr', 'fr'],
  ['nl-BE', 'nl-BE'],
  ['fr-CH', 'fr'],
  ['pt-PT', 'pt'],
  ['zh-Hans-CN', 'zh-Hans'],
  ['zh-TW', 'en'],
  ['no', 'nb'],
  ['nb-NO', 'nb'],
  ['tlh', 'en'],
])('the key %s shows the page in %s', async (key, code) => {
  await start({})
  await preferences.applyLanguagePreference(key)
  expect(document.documentElement.lang).toBe(code)
})

test('languages are called what their speakers call them', () => {
  expect(['DE', 'ar', 'en-au', 'debug', 'tlh'].map((key) => preferences.getSupportedLanguage(key)?.label)).toEqual([
    'Deutsch',
    'العربية',
    'English (Australia)',
    'Debug',
    undefined,
  ])
})
