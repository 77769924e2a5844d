/*
 * Shows the fields for text, numbers and search, each in a typical state such as empty, wrong,
 * disabled or counting characters. The editable fields are controlled: a value goes down from this
 * component's state and comes back through onChange. Input and TextArea deliver the change event,
 * so the text is taken from its target, whereas the search, number and range fields deliver the
 * value itself and take the setter directly.
 */
import { Mail, Search, X } from 'lucide-react'
import { useState } from 'react'
import { Input, InputActionButton, InputIcon } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { RangeField } from '~/kit/fields/range-field'
import { SearchField } from '~/kit/fields/search-field'
import { TextArea } from '~/kit/fields/text-area'
import { link } from '~/kit/styles/text.css'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Fields', title: 'Text, numbers and search', Example: TextFields }

function TextFields() {
  const [name, setName] = useState('')
  // 20 characters long, so 20 of the field's 40 are left at the start.
  const [headline, setHeadline] = useState('Good to see you here')
  // 51 characters long, which leaves 149 of the 200.
  const [message, setMessage] = useState('Reception is on your right. Coffee is on your left.')
  // Lacks an ending on purpose, so the error shows at once. The test looks just for a dot with
  // word characters at the end of the text: typing .com after it clears the error, and nothing
  // checks for an @.
  const [email, setEmail] = useState('elif@pellandry')
  // Starts filled because the button for clearing is rendered just while there is text. Once the
  // field is emptied, the condition yields an empty string, which React draws as nothing.
  const [keywords, setKeywords] = useState('harbour')
  // Belongs to the first search field. The disabled one has a fixed value and doesn't show what is
  // typed in the other.
  const [search, setSearch] = useState('')
  // The type admits null beside a number, so code that starts to calculate with the seats or the
  // minutes has to handle null first. The field is limited to 1 through 24.
  const [seats, setSeats] = useState<number | null>(6)
  // A plain number without null. No bounds are passed with it, so the range field's own defaults
  // apply.
  const [brightness, setBrightness] = useState(50)
  // Fits the step of 15 counted from the minimum of 15: 15, 30, 45. There is a lower bound but no
  // upper one.
  const [minutes, setMinutes] = useState<number | null>(45)

  return (
    <div className={fields}>
      <State wide name="Empty">
        <Input
          label="Visitor"
          labelRequired
          hint="As it stands on the badge"
          placeholder="Name of the visitor"
          value={name}
          onChange={(event) => setName(event.target.value)}
        />
      </State>
      <State wide name="Counts what is left">
        <Input label="Headline" charCount={40} value={headline} onChange={(event) => setHeadline(event.target.value)} />
      </State>
      <State wide name="Error">
        <Input
          label="Email"
          type="email"
          error={/\.\w+$/.test(email) ? undefined : 'The address lacks an ending, such as .com'}
          value={email}
          onChange={(event) => setEmail(event.target.value)}
        >
          <InputIcon orientation="left" icon={Mail} isFilled={false} />
        </Input>
      </State>
      <State wide name="Off, and to read only">
        <Input label="Building" disabled value="Harbour House" />
        <Input aria-label="Reservation number" readOnly value="HH-2041" />
      </State>
      <State wide name="Several lines, with a link">
        <TextArea
          label="Message"
          helper={
            <a className={link} href="#!/samplelayouts/kit">
              Examples
            </a>
          }
          charCount={200}
          value={message}
          onChange={(event) => setMessage(event.target.value)}
        />
      </State>
      <State wide name="With icon and button">
        <Input
          aria-label="Room"
          placeholder="Name of the room"
          value={keywords}
          onChange={(event) => setKeywords(event.target.value)}
        >
          <InputIcon orientation="left" icon={Search} isFilled={false} />
          {keywords && <InputActionButton icon={X} aria-label="Clear" onClick={() => setKeywords('')} />}
        </Input>
      </State>
      <State wide name="Search">
        <SearchField placeholder="Name, place or channel" value={search} onChange={setSearch} />
        <SearchField placeholder="Nothing to search yet" value="" onChange={setSearch} disabled />
      </State>
      <State wide name="Numbers">
        <NumberField label="Seats" min={1} max={24} value={seats} onChange={setSeats} />
        <NumberField
          label="Free the desk after"
          format={{ style: 'unit', unit: 'minute', unitDisplay: 'long' }}
          step={15}
          min={15}
          value={minutes}
          onChange={setMinutes}
        />
        <RangeField label="Brightness" value={brightness} onChange={setBrightness} />
      </State>
    </div>
  )
}
