/*
 * Shows the select fields with one choice, none, several, an error, an inherited setting and
 * switched off. Each field is controlled: its value comes from state here, and the chosen value is
 * handed back to the setter. Options are plain lists outside the component, so they stay the same
 * objects between renders.
 */
import { Building2, Monitor, Users } from 'lucide-react'
import { useState } from 'react'
import type { SettingEntry } from '~/data/feeds/feed-configuration'
import { MultiSelect, Select } from '~/kit/fields/select'
import { SocialFeatureSettingDropdown } from '~/parts/feeds/social-feature-setting-dropdown'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Fields', title: 'Select', Example: Selects }

const languages = [
  { value: 'en', label: 'English' },
  { value: 'de', label: 'Deutsch' },
  { value: 'tr', label: 'Türkçe' },
  { value: 'pt', label: 'Português' },
]
/**
 * Serves two fields, the empty one and the one that is off, so the value 'building' used there
 * must stay in this list. The last entry can be seen but not chosen.
 */
const readers = [
  { value: 'all', label: 'Everyone', hint: '64 people', icon: Users },
  { value: 'building', label: 'Harbour House', hint: '41 people', icon: Building2 },
  { value: 'displays', label: 'Displays only', hint: 'Needs an administrator', icon: Monitor, disabled: true },
]
/**
 * The day's name is both value and label, so the state below holds the same words.
 */
const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday'].map((day) => ({ value: day, label: day }))
/**
 * Values are strings because the select's state is one: 45 becomes '45' with the label "45
 * minutes".
 */
const minutes = [15, 30, 45, 60].map((number) => ({ value: String(number), label: `${number} minutes` }))

function Selects() {
  const [language, setLanguage] = useState<string | null>('en')
  const [who, setWho] = useState<string | null>(null)
  // Four of the five days; Wednesday is left open.
  const [workdays, setWorkdays] = useState(['Monday', 'Tuesday', 'Thursday', 'Friday'])
  // Any value but '15' brings up the error, so starting at '45' shows it at once. Choosing 15
  // minutes takes it away, and null would bring it back.
  const [wait, setWait] = useState<string | null>('45')
  // The string 'Undefined' is a value of the setting itself, not a missing one. The default 'On'
  // is passed beside it for the dropdown to show what is inherited.
  const [comments, setComments] = useState<SettingEntry['value']>('Undefined')

  return (
    <div className={fields}>
      <State wide name="One choice">
        <Select label="Language" options={languages} value={language} onChange={setLanguage} />
      </State>
      <State wide name="Nothing chosen, one entry off">
        <Select
          label="Who reads it"
          labelRequired
          placeholder="Choose people"
          hint="You can change it later"
          options={readers}
          value={who}
          onChange={setWho}
        />
      </State>
      <State wide name="Several choices">
        <MultiSelect label="In the office" options={days} value={workdays} onChange={setWorkdays} />
      </State>
      <State wide name="Error">
        <Select
          label="Free the desk after"
          error={wait === '15' ? undefined : 'In Mill Yard at most 15 minutes'}
          options={minutes}
          value={wait}
          onChange={setWait}
        />
      </State>
      <State wide name="A setting that can be inherited">
        <SocialFeatureSettingDropdown
          label="Comments"
          value={{ value: comments, defaultValue: 'On' }}
          onChange={setComments}
        />
      </State>
      <State wide name="Off">
        <Select label="Building" disabled options={readers} value="building" onChange={setWho} />
      </State>
    </div>
  )
}
