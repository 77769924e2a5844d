/*
 * Shows the fields for phone, address, people, choices and a span of time, each in its own state
 * and controlled from here. Two headings repeat the current value, so a change can be read without
 * opening the field.
 */
import { useState } from 'react'
import { AddressField, type PostalAddress } from '~/kit/fields/address-field'
import { ChoiceListEditor, type EditedChoice } from '~/kit/fields/choice-list-editor'
import { PhoneField } from '~/kit/fields/phone-field'
import { OvPresetDateRange, type PresetDateRangeValue } from '~/kit/pickers/preset-date-range'
import { type PickedPerson } from '~/parts/users/person-rows'
import { UserField, UsersField } from '~/parts/users/user-field'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Fields', title: 'Phone, address, people, choices', Example: SpecialFields }

function SpecialFields() {
  // Held as one string with the country code and no spaces. The field that is off reads the same
  // state and follows what is typed in the other.
  const [phone, setPhone] = useState('+351912345678')
  // Left incomplete to go with the error, which is a fixed text and stays even when the address is
  // filled in.
  const [address, setAddress] = useState<PostalAddress>({ addressLine1: 'Quay 4', city: 'Pellandry' })
  const [choices, setChoices] = useState<EditedChoice[]>([{ value: 'Terrace' }, { value: 'Workshop' }])
  // Kept apart from the choices, so letting people add their own answer does not put an entry in
  // the list.
  const [takesOther, setTakesOther] = useState(true)
  // One person is null when nobody is chosen, while several people start as an empty list.
  const [host, setHost] = useState<PickedPerson | null>(null)
  const [people, setPeople] = useState<PickedPerson[]>([])
  // Begins with a pattern that is not among the three custom values offered below. When a value
  // carries no pattern, the heading says "two days" instead.
  const [range, setRange] = useState<PresetDateRangeValue>({ pattern: 'last7day:currentday' })

  return (
    <div className={fields}>
      <State wide name={`Phone: ${phone || 'none'}`}>
        <PhoneField label="Phone" value={phone} onChange={setPhone} />
      </State>
      <State wide name="Phone, off">
        <PhoneField label="Phone" value={phone} onChange={setPhone} disabled />
      </State>
      <State wide name="Address, with an error">
        <AddressField label="Deliveries" error="Fill in the whole address." value={address} onChange={setAddress} />
      </State>
      <State wide name="Choices of a question">
        <ChoiceListEditor
          type="radio"
          label="Rooms"
          choices={choices}
          onChange={setChoices}
          allowCustomValue={takesOther}
          onAllowCustomValueChange={setTakesOther}
        />
      </State>
      <State wide name="One person">
        <UserField label="Host" value={host} onChange={setHost} allowEmptyValue />
      </State>
      <State wide name="Several people">
        <UsersField label="Guests" value={people} onChange={setPeople} maxTags={4} />
      </State>
      <State wide name={`A span of time: ${range.pattern ?? 'two days'}`}>
        <OvPresetDateRange
          label="Period"
          options={{ customSourceValues: [{ value: 'today' }, { value: 'lastweek' }, { value: 'lastmonth' }] }}
          value={range}
          onChange={setRange}
        />
      </State>
    </div>
  )
}
