import { reaction } from 'mobx'
import { guessLanding } from '~/areas/frame/landing'
import { applyLanguage, speaksOwnLanguage } from '~/areas/frame/language'
import { extensionService } from '~/data/extensions/extension-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { waitForNextTry } from '~/platform/browser/coming-back'
import { consoleState, whenCalm } from '~/platform/console-state'
import { __env } from '~/platform/environment'
import { featureService } from '~/platform/features/feature-service'
import { rememberContainer } from '~/platform/hosts/container'
import { laterTables } from '~/platform/later-tables'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { waitBriefly } from '~/platform/promises'
import { change } from '~/platform/records'
import { readQuery } from '~/platform/router/page-address'
import { prepareScreen } from '~/platform/router/prepare-screen'
import { authorizationService } from '~/platform/session/authorization-service'
import { isLoggedIn } from '~/platform/session/login-details'
import { sessionService } from '~/platform/session/session-service'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { prepareLanguage } from '~/platform/texts/texts'
import { onConsoleReady } from './console-ready'
import { loadEnvironment, setPlatformVersion } from './environment-source'
import { onConsoleLoadError, signInAgain } from './failed-start'
import { checkBuiltInRedirection, isServingLaunch } from './launches'
import { checkRedirection } from './return-address'
import { takeWayIn } from './ways-in'

/** Milliseconds. */
const longestPause = 20_000

/**
 * From the first line of script to the console on show, or to the page where people sign in. Without a line it says so,
 * and begins again until there is one.
 */
export async function startUp(pause = 1000): Promise<void> {
  rememberContainer()
  const hadSession = isLoggedIn()
  try {
    await loadEnvironment()
    const version = setPlatformVersion()
    const surroundings = waitBriefly(version)
    const access = await takeWayIn()
    change(consoleState, { hasFailed: false })
    if (access === 'leaving') return
    if (access === 'nobody') return await signInAgain(false)
    // What comes from the access token is there at once. The account's features name its language files.
    await Promise.all([sessionService.refreshUserSession(), featureService.refreshFeatures()])
    if (access === 'guest') await Promise.all([surroundings, laterTables.load()])
    else {
      userPreferencesService.init()
      prepareOwnLanguage()
      await loadConsole()
      prepareScreen(guessLanding(window.location.hash))
      // The menu depends on the server's version too.
      await Promise.all([surroundings.then(extensionService.refreshExtensions), loadPreferences()])
      // The menu follows a version that comes late.
      if (!__env.platformVersion) void version.then(extensionService.refreshExtensions)
      const launch = await checkBuiltInRedirection()
      if (launch.isLoggingOut || (!launch.isRedirected && checkRedirection())) return
    }
    await onConsoleReady(access)
  } catch (failure) {
    await onConsoleLoadError(failure, hadSession)
    if (!consoleState.hasFailed) return
    void waitForNextTry(pause).then(() => {
      if (consoleState.hasFailed) void startUp(Math.min(pause * 2, longestPause))
    })
  }
}

/** Most employees never open the console. Those who do so before it is there wait at its address. */
async function loadConsole(): Promise<void> {
  const isOnlyInEmployeeApp = permissionHelper.isBasicUser() && !isServingLaunch() && !readQuery().returnurl
  if (!isOnlyInEmployeeApp) return laterTables.load()
  void whenCalm()
    .then(laterTables.load)
    .catch(() => {})
}

/** The login knows it before the preferences are there. */
function prepareOwnLanguage(): void {
  const { language = 'en' } = authorizationService.getCurrentUser() ?? {}
  if (speaksOwnLanguage(guessLanding(window.location.hash)))
    prepareLanguage(languagesHelper.findSpokenLanguage(language))
}

/** Nobody waits long for their language. When it comes late, the screen on show follows. */
async function loadPreferences(): Promise<void> {
  const speak = () => void applyLanguage(extensionService.getCurrentState())
  const preferences = userPreferenceHelper.refreshPreferences()
  // Now the account's own texts are known too.
  prepareOwnLanguage()
  const isThere = await waitBriefly(preferences)
  if (!isThere) void preferences.then(speak)
  // Its answer may have been lost, and come minutes later.
  reaction(userPreferenceHelper.getLanguagePreference, speak)
}
