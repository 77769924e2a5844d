import { observable } from 'mobx'
import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { UserPreferenceEnums } from '~/platform/enums/user-preference-enums'
import { change } from '~/platform/records'
import { askAgain } from '~/platform/session/ask-again'
import { authorizationService } from '~/platform/session/authorization-service'
import { keepLanguageCookie } from '~/platform/session/user-cookie'
import { deviceRecord } from '~/platform/storage/device-record'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { setLanguage, t } from '~/platform/texts/texts'
import { getSupportedLanguage, getSupportedLanguages, loadUserLanguages, type PreferenceChoice } from './user-languages'
import type { UserPreference } from './user-preference'
import { userPreferenceApiService } from './user-preference-api-service'

interface State {
  preference: UserPreference
  /** One record for the page: it changes in place. */
  user: User | undefined
  /** The key of the language that was asked for last. */
  language: string
}

const state = observable<State>({ preference: {}, user: undefined, language: '' }, undefined, { deep: false })

let refresh: Promise<void> | undefined

/** What the signed-in person prefers, and who they are: read by start-up, and at hand from then on. Can be watched. */
export const userPreferenceHelper = {
  /**
   * Settles when the page speaks the person's language. Never rejects: without an answer the defaults hold until there is
   * one. It reads once for the page, which loads anew for another account.
   */
  refreshPreferences(): Promise<void> {
    refresh ??= readPreferences()
    return refresh
  },

  /** Makes the login speak the person's language too: from its tokens, other pages of the server know it. */
  async syncLangPreferenceWithJWT(): Promise<void> {
    await userPreferenceApiService.patchMyUserPreference({ defaultLanguage: state.preference.defaultLanguage })
    await authorizationService.refreshJWT()
  },

  /** The first one holds for people who have chosen none. */
  getSupportedLandingViews: (): PreferenceChoice[] => [
    { value: 'Console', label: t('PREFERENCES.LANDING.CONSOLE', 'Console') },
    { value: 'EmployeeApp', label: t('PREFERENCES.LANDING.EMPLOYEE_APP', 'Employee app') },
  ],
  getLandingViewPreference: (): PreferenceChoice =>
    findChoice(userPreferenceHelper.getSupportedLandingViews(), state.preference.landingView),
  /** Holds from the next start. Answers the choice that is in force then. */
  async setLandingViewPreference(landingView: string): Promise<PreferenceChoice> {
    await changePreference({ landingView })
    return userPreferenceHelper.getLandingViewPreference()
  },

  /** The first one holds for people who have chosen none. */
  getSupportedTemperatureUnits: (): PreferenceChoice[] => [
    { value: UserPreferenceEnums.TemperatureUnit.Celsius, label: t('PREFERENCES.TEMPERATURE.CELSIUS', 'Celsius (°C)') },
    {
      value: UserPreferenceEnums.TemperatureUnit.Fahrenheit,
      label: t('PREFERENCES.TEMPERATURE.FAHRENHEIT', 'Fahrenheit (°F)'),
    },
  ],
  getTemperatureUnitPreference: (): PreferenceChoice =>
    findChoice(userPreferenceHelper.getSupportedTemperatureUnits(), state.preference.temperatureUnit),
  async setTemperatureUnitPreference(temperatureUnit: string): Promise<PreferenceChoice> {
    await changePreference({ temperatureUnit })
    return userPreferenceHelper.getTemperatureUnitPreference()
  },

  getSupportedLanguages,
  getSupportedLanguage,
  loadUserLanguages,
  /** The key of the language that the person has chosen; "auto" or nothing for English. */
  getLanguagePreference: (): string => state.preference.defaultLanguage ?? '',
  /** The key of the language in use, in which people also read posts and pages. */
  getCurrentLanguage: (): string => state.language,

  /** Settles when the page speaks it. Rejects, and leaves everything as it was, when the choice couldn't be saved. */
  async setLanguagePreference(key: string): Promise<void> {
    await changePreference({ defaultLanguage: key })
    tellSignInPages()
    await userPreferenceHelper.applyLanguagePreference(key)
  },

  /** Shows the page in a language. Settles when its texts are there, and never rejects. */
  applyLanguagePreference(key: string | undefined): Promise<void> {
    const language = !key || key === 'auto' ? 'en' : key
    change(state, { language })
    return setLanguage(languagesHelper.findSpokenLanguage(language))
  },

  /** The signed-in person's own record; nothing until it has been read. Whoever shows it sees it change. */
  getCurrentUser: (): User | undefined => state.user,
  /** For whoever has read or changed it. Answers the record that stays. */
  updateCurrentUser(user: User): User {
    const known = state.user ?? observable(user, undefined, { deep: false })
    change(known, user)
    change(state, { user: known })
    return known
  },
}

async function readPreferences(): Promise<void> {
  const [preference, user] = await Promise.allSettled([
    userPreferenceApiService.getMyUserPreference(),
    userService.getCurrentUser(),
    loadUserLanguages(),
  ])
  if (user.status === 'fulfilled') userPreferenceHelper.updateCurrentUser(user.value)
  else readLater(user.reason, userService.getCurrentUser, userPreferenceHelper.updateCurrentUser)
  if (preference.status === 'fulfilled') await takePreference(preference.value)
  else {
    console.error('The preferences could not be read')
    // The login knows at least the language.
    change(state, {
      preference: { defaultLanguage: authorizationService.getCurrentUser()?.language, ...state.preference },
    })
    readLater(preference.reason, userPreferenceApiService.getMyUserPreference, takePreference)
  }
  await userPreferenceHelper.applyLanguagePreference(userPreferenceHelper.getLanguagePreference())
}

/** Half of the app goes by these: nobody books or invites without them. After a refusal the next call asks again. */
const readLater = <Answer>(failure: unknown, ask: () => PromiseLike<Answer>, take: (answer: Answer) => unknown): void =>
  void askAgain(failure, ask).then(take, () => (refresh = undefined))

async function takePreference(preference: UserPreference | null): Promise<void> {
  change(state, { preference: preference ?? {} })
  tellSignInPages()
  await tellLogin()
}

/** The language may have been chosen on another device. */
async function tellLogin(): Promise<void> {
  const { defaultLanguage } = state.preference
  if (!defaultLanguage || defaultLanguage === authorizationService.getCurrentUser()?.language) return
  console.warn('Preference and JWT language not matching, resyncing language')
  await userPreferenceHelper.syncLangPreferenceWithJWT().catch(() => console.error('The language could not be synced'))
}

/** The next start asks for its texts before any script has come: see `start/first-script.ts`. */
const ownLanguage = deviceRecord('the language', () => 'ownLanguage')

function tellSignInPages(): void {
  const { defaultLanguage = '' } = state.preference
  const code = !defaultLanguage || defaultLanguage === 'auto' ? '' : languagesHelper.findSpokenLanguage(defaultLanguage)
  ownLanguage.write(code)
  keepLanguageCookie(authorizationService.getCurrentUser(), code)
}

async function changePreference(changes: UserPreference): Promise<void> {
  const answer = await userPreferenceApiService.patchMyUserPreference(changes)
  change(state, { preference: answer ?? { ...state.preference, ...changes } })
}

function findChoice(choices: PreferenceChoice[], value: string | undefined): PreferenceChoice {
  const choice = choices.find((one) => one.value === value) ?? choices[0]
  if (!choice) throw new Error('There is nothing to choose from.')
  return choice
}
