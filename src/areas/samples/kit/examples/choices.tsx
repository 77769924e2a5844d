/*
 * Sets the choosing fields side by side, with named states that hold check boxes, radio buttons,
 * switches and button groups. The fields are controlled: a value comes from React state in Choices
 * and a change goes back through its setter, which renders the page again. The list of chosen
 * extras is shared by the “All of it” box and the group of check boxes, so a click in one shows in
 * the other. The switch marked “Off” and the two ticked or disabled boxes show fixed values
 * instead.
 */
import { LayoutGrid, List } from 'lucide-react'
import { useState } from 'react'
import { Checkbox, CheckboxGroup } from '~/kit/fields/checkbox'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Switch } from '~/kit/fields/switch'
import { Icon } from '~/kit/icons/icon'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Fields', title: 'Choices and switches', Example: Choices }

/**
 * The disabled ferry is left out of the list that “All of it” ticks, so that box can be full
 * without it.
 */
const extras = [
  { value: 'lunch', label: 'Lunch for my guest', hint: 'Canteen, from twelve' },
  { value: 'parking', label: 'A parking space' },
  { value: 'boat', label: 'The ferry', hint: 'Not before April', disabled: true },
]
const arrivals = [
  { value: 'desk', label: 'Pick up at reception' },
  { value: 'alone', label: 'Finds the way alone', hint: 'Gets a plan by email' },
]

function Choices() {
  const [isHere, setIsHere] = useState(true)
  // Shared by two states: one extra is chosen at first, so “All of it” starts out partly ticked.
  const [chosen, setChosen] = useState(['lunch'])
  const [arrival, setArrival] = useState<string | null>('desk')
  // Null means no answer yet and makes the error show; the first choice replaces it with a string,
  // the error becomes false and the message goes.
  const [reason, setReason] = useState<string | null>(null)
  const [frees, setFrees] = useState(true)
  const [shows, setShows] = useState(false)
  const [view, setView] = useState('list')
  // Undefined at first, so neither length is chosen until someone presses one, unlike the view
  // above.
  const [size, setSize] = useState<string>()
  // The values that can be ticked, compared with the chosen ones by count. With ['lunch'] the
  // count is 1 of 2, so the box is partly ticked and a click chooses both; at 2 of 2 it is ticked
  // and a click empties the list. A newly enabled extra has to be added here too, or the counts no
  // longer match.
  const rooms = ['lunch', 'parking']

  return (
    <div className={fields}>
      <State wide name="Check boxes">
        <Checkbox label="Tell me on arrival" checked={isHere} onChange={() => setIsHere(!isHere)} />
        <Checkbox
          label="All of it"
          checked={chosen.length === rooms.length}
          isPartly={chosen.length > 0 && chosen.length < rooms.length}
          onChange={() => setChosen(chosen.length === rooms.length ? [] : rooms)}
        />
        <Checkbox label="Off and ticked" checked disabled />
      </State>
      <State wide name="Several of a few">
        <CheckboxGroup label="Extras" options={extras} value={chosen} onChange={setChosen} />
      </State>
      <State wide name="One of a few">
        <RadioGroup label="Arrival" options={arrivals} value={arrival} onChange={setArrival} />
      </State>
      <State wide name="Missing">
        <RadioGroup
          label="Badge"
          labelRequired
          error={reason === null && 'Choose how the badge is made'}
          options={[
            { value: 'paper', label: 'Printed' },
            { value: 'phone', label: 'On the phone' },
          ]}
          value={reason}
          onChange={setReason}
        />
      </State>
      <State wide name="Switches">
        <Switch
          label="Free a desk when nobody comes"
          hint="Whoever booked it is asked first."
          checked={frees}
          onChange={setFrees}
        />
        <Switch label="Tell my team" checked={shows} onChange={setShows} />
        <Switch label="Off" checked disabled onChange={setShows} />
      </State>
      <State wide name="Buttons of which one is chosen">
        <ChoiceGroup aria-label="View" orientation="horizontal" value={view} onValueChange={setView}>
          <Choice id="list">
            <Icon path={List} /> List
          </Choice>
          <Choice id="tiles">
            <Icon path={LayoutGrid} /> Tiles
          </Choice>
          <Choice id="plan" disabled>
            Plan
          </Choice>
        </ChoiceGroup>
        <ChoiceGroup aria-label="Length" size="small" value={size} onValueChange={setSize}>
          <Choice id="short">Short: a line on every display</Choice>
          <Choice id="long">Long: a page of its own</Choice>
        </ChoiceGroup>
      </State>
    </div>
  )
}
