/*
 * Shows two fields for choosing a passport, each with its choice in state of its own and null
 * while nothing is chosen. The second field offers one category only and has a callback that can
 * refuse a passport.
 */
import { useState } from 'react'
import type { Passport } from '~/data/passports/passport'
import { PassportTypeahead } from '~/parts/passports/passport-typeahead'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Pickers', title: 'Passports', Example: Passports }

function Passports() {
  const [any, setAny] = useState<Passport | null>(null)
  const [chat, setChat] = useState<Passport | null>(null)
  return (
    <div className={fields}>
      <State wide name="All of them">
        <PassportTypeahead label="Account" model={any} onChange={({ value }) => setAny(value)} />
      </State>
      <State wide name="Each is checked first; House chat fails">
        <PassportTypeahead
          label="Chat"
          options={{
            categories: ['social'],
            // A returned text is the reason for refusing, and null lets the passport through. The
            // name is compared exactly, so 'House Chat' with a capital C would pass.
            validationCallback: async ({ name }) => (name === 'House chat' ? 'House chat takes nobody else.' : null),
          }}
          model={chat}
          onChange={({ value }) => setChat(value)}
        />
      </State>
    </div>
  )
}
