/*
 * Builds the list of settings from which the sidebar, its rows and the tabbed dialog are drawn.
 * Each entry joins a type with its title, a line of text for its present state and the panel that
 * belongs to it. Entries are made anew at each call, so callers get present values by calling it
 * while they draw.
 */
import type { ComponentType } from 'react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import type { User } from '~/data/users/user'
import type { ProfileSidebar } from '~/data/users/user-profile-sidebar-helper'
import { hasFederatedSearch } from '~/data/search/federated-search-feature'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { t } from '~/platform/texts/texts'
import { ConnectionsPanel } from './connections-panel'
import { HomeLocationPanel } from './home-location-panel'
import {
  getChosenLanguage,
  UserProfileSettingsLandingView,
  UserProfileSettingsLanguage,
  UserProfileSettingsTemperatureUnit,
} from './preference-panels'

/** One thing that people set up for themselves: a row of the settings, a drawer, and a tab. */
export interface Setting {
  /**
   * Identifies the setting: sidebarType and initialTab are compared with it, and it is the key of
   * rows and tabs.
   */
  type: ProfileSidebar['sidebarType']
  title: string
  /** What is chosen now. */
  value: string | undefined
  Panel: ComponentType<{ user: User; title: string }>
}

/** Those that make a difference to the signed-in person. */
export function getSettings(user: User, mayMove: boolean): Setting[] {
  const location: Setting = {
    type: 'location',
    title: t('PROFILE.SETTINGS.LOCATION', 'Home location'),
    value: user.homeNetworkName,
    Panel: HomeLocationPanel,
  }
  // Falls back to "Unknown" when no chosen language is found, so the row isn't left without a
  // value.
  const language: Setting = {
    type: 'language',
    title: t('PROFILE.SETTINGS.LANGUAGE', 'Language'),
    value: getChosenLanguage()?.label ?? t('PROFILE.SETTINGS.UNKNOWN', 'Unknown'),
    Panel: UserProfileSettingsLanguage,
  }
  const landingView: Setting = {
    type: 'landingView',
    title: t('PROFILE.SETTINGS.LANDING_VIEW', 'Opens with'),
    value: userPreferenceHelper.getLandingViewPreference().label,
    Panel: UserProfileSettingsLandingView,
  }
  const temperatureUnit: Setting = {
    type: 'temperatureUnit',
    title: t('PROFILE.SETTINGS.TEMPERATURE_UNIT', 'Temperature'),
    value: userPreferenceHelper.getTemperatureUnitPreference().label,
    Panel: UserProfileSettingsTemperatureUnit,
  }
  // Has no single choice to show, so its value is a fixed hint.
  const connections: Setting = {
    type: 'connections',
    title: t('PROFILE.SETTINGS.CONNECTIONS', 'Connections'),
    value: t('PROFILE.SETTINGS.CONNECTIONS_HINT', 'Where else your search looks'),
    Panel: ConnectionsPanel,
  }
  // The phone app, and people without rights in the console, always open with the employee app.
  const hasTwoViews = !mobileAppHelper.isApp() && !permissionHelper.isBasicUser()
  // The order here is that of the rows and tabs. Language and temperature are always in it;
  // somebody who may not move, uses the phone app and has no federated search gets just these two.
  return [
    ...(mayMove ? [location] : []),
    language,
    ...(hasTwoViews ? [landingView] : []),
    temperatureUnit,
    ...(hasFederatedSearch() ? [connections] : []),
  ]
}
