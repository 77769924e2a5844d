import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { consoleFrame } from '~/data/extensions/console-frame'
import type { PreferenceChoice } from '~/data/preferences/user-languages'
import { userPreferenceHelper as preferences } from '~/data/preferences/user-preference-helper'
import { OptionList } from '~/kit/fields/option-list'
import { RadioGroup } from '~/kit/fields/radio-group'
import { changeAtOnce } from '~/platform/optimistic'
import { loadPage } from '~/platform/router/page-address'
import { t } from '~/platform/texts/texts'
import * as styles from './preference-panels.css'

interface PanelProps {
  title: string
}

/** The language that the employee app speaks to the person. */
export const getChosenLanguage = (): PreferenceChoice | null =>
  preferences.getSupportedLanguage(preferences.getLanguagePreference()) ?? preferences.getSupportedLanguage('en')

export const UserProfileSettingsLanguage = ({ title }: PanelProps) => (
  <ChoicePanel
    title={title}
    options={preferences.getSupportedLanguages()}
    chosen={getChosenLanguage()}
    save={async (language) => {
      await preferences.setLanguagePreference(language)
      // The screen behind reads its posts again, which are there in several languages too.
      void consoleFrame.reload()
    }}
    failure={t('PROFILE.ERRORS.LANGUAGE', 'Your language wasn’t saved. Please try again.')}
  />
)

export const UserProfileSettingsLandingView = ({ title }: PanelProps) => (
  <ChoicePanel
    title={title}
    options={preferences.getSupportedLandingViews()}
    chosen={preferences.getLandingViewPreference()}
    save={preferences.setLandingViewPreference}
    failure={t('PROFILE.ERRORS.LANDING_VIEW', 'Failed to save your landing view preference. Please try again.')}
  />
)

export const UserProfileSettingsTemperatureUnit = ({ title }: PanelProps) => (
  <ChoicePanel
    title={title}
    options={preferences.getSupportedTemperatureUnits()}
    chosen={preferences.getTemperatureUnitPreference()}
    save={async (unit) => {
      await preferences.setTemperatureUnitPreference(unit)
      // So that every screen shows it.
      loadPage(window.location.href)
    }}
    failure={t('PROFILE.ERRORS.TEMPERATURE_UNIT', 'Failed to save your temperature unit preference. Please try again.')}
  />
)

interface ChoiceProps extends PanelProps {
  options: PreferenceChoice[]
  chosen: PreferenceChoice | null
  save(value: string): Promise<unknown>
  /** Said when it couldn't be saved. The choice is then the one before. */
  failure: string
}

const ChoicePanel = observer(function ChoicePanel({ title, options, chosen, save, failure }: ChoiceProps) {
  const [choice] = useState(() => observable({ value: chosen?.value ?? null }))
  const choose = (value: string) => changeAtOnce(choice, { value }, () => save(value), { failure })
  if (options.length <= 5) {
    return <RadioGroup aria-label={title} options={options} value={choice.value} onChange={choose} />
  }
  // Here the arrow keys only move. Among radio buttons they choose, and nobody wants to pass through every language.
  return (
    <div className={styles.longList}>
      <OptionList
        aria-label={title}
        options={options}
        selectionMode="single"
        disallowEmptySelection
        selectedKeys={choice.value === null ? [] : [choice.value]}
        onSelectionChange={(keys) => {
          const [key] = keys
          if (typeof key === 'string') void choose(key)
        }}
        autoFocus
      />
    </div>
  )
})
