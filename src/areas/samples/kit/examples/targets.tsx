/*
 * Shows the controls that choose displays and people: rule editors, tag inputs, and buttons that
 * open picker dialogs. The rule editors and tag inputs are controlled through React state in
 * Targets. The dialogs work differently: Pickers hands them MobX observables, and an Observer
 * renders the names those objects hold.
 */
import { observable } from 'mobx'
import { Observer } from 'mobx-react-lite'
import { useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { TargetTag } from '~/data/targets/target'
import type { RulesCriteria } from '~/data/targets/target-rules'
import { Button } from '~/kit/buttons/button'
import { wrappingRow } from '~/kit/styles/arranging.css'
import type { PickedDevice, PickedUser } from '~/parts/targets/dialogs'
import { DeviceCustomRules } from '~/parts/targets/device-custom-rules'
import { DeviceTagsInput } from '~/parts/targets/device-tags-input'
import { UserCustomRules } from '~/parts/targets/user-custom-rules'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { arrayToLabel } from '~/platform/texts/phrases'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Pickers', title: 'Displays and people', Example: Targets }

function Targets() {
  // Starts with one rule on a device tag, so the editor can be seen with a rule it doesn't offer
  // to make. The constant is declared below, but is read at rendering, when it has its value.
  const [displayRules, setDisplayRules] = useState<RulesCriteria>(outdoors)
  const [peopleRules, setPeopleRules] = useState<RulesCriteria>([])
  const [displays, setDisplays] = useState<TargetTag[]>([])
  const [people, setPeople] = useState<TargetTag[]>([])
  return (
    <StateGrid>
      <State name="Rules that choose people" wide>
        <UserCustomRules
          model={peopleRules}
          options={{ rulePlaceholder: 'Nobody hears of it yet.' }}
          onChange={setPeopleRules}
        />
      </State>
      <State name="Rules that choose displays; one was made elsewhere" wide>
        <DeviceCustomRules model={displayRules} onChange={setDisplayRules} />
      </State>
      <State name="Tags" wide>
        <UserTagsInput
          label="People"
          options={{ searchType: 'user,usergroup,audience,network' }}
          model={people}
          onChange={setPeople}
        />
        <DeviceTagsInput label="Displays" model={displays} onChange={setDisplays} />
      </State>
      <State name="In dialogs" wide>
        <Pickers />
      </State>
    </StateGrid>
  )
}

/** Nothing here makes rules for tags, but some have them. */
const outdoors: RulesCriteria = [
  { filters: [{ operator: 'Or', criterias: [{ targetType: 'DeviceTag', operator: 'Equals', value: 'outdoors' }] }] },
]

/**
 * The dialogs get the observables themselves, and no result is copied back here, so the text below
 * shows whatever these objects contain. Replacing them by copies would cut that link.
 */
function Pickers() {
  // The initialiser runs once per mount. An observable made directly in the body would be a new,
  // empty one at the next render, and the choice would be gone.
  const [people] = useState(() => observable<PickedUser>([]))
  const [displays] = useState(() => observable<PickedDevice>([]))
  const [group] = useState(() => observable({ id: '', name: '' }))
  // Goes to the device picker alone; the other two pickers are opened without options.
  const options = { includeSubnetworks: true }
  // MobX tracks what is read while the function inside Observer runs. The spreading of both lists
  // and the reading of each name therefore have to stay inside it, or the paragraph wouldn't
  // follow changes. Returning an empty array to flatMap drops an entry without a name, so no blank
  // item reaches arrayToLabel.
  return (
    <Observer>
      {() => (
        <>
          <div className={wrappingRow}>
            <PickerButton text="People" open={() => modalHelper.openUserPicker({ selectedItems: people })} />
            <PickerButton
              text="Displays"
              open={() => modalHelper.openDevicePicker({ selectedItems: displays, options })}
            />
            <PickerButton text="Device group" open={() => modalHelper.openDeviceGroupPicker({ selectedItem: group })} />
          </div>
          <p>{arrayToLabel([...people, ...displays, group].flatMap(({ name }) => name || []))}</p>
        </>
      )}
    </Observer>
  )
}

/**
 * The dialog opens on the click, not at rendering, because open is passed as a function. A
 * rejected promise is swallowed whatever its cause, so the user gets no message from here; without
 * the catch it would surface as an unhandled rejection.
 */
const PickerButton = ({ text, open }: { text: string; open: () => Promise<void> }) => (
  <Button category="secondary" onClick={() => void open().catch(() => {})}>
    {text}
  </Button>
)
