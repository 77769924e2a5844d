/*
 * Shows a row of steps with buttons to go back and forth; the row only displays the current step,
 * and the buttons move it.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Steps } from '~/kit/navigation/steps'
import { row, wideStack } from '~/kit/styles/arranging.css'
import type { KitExample } from '../kit-example'
import { State } from '../state'

export const example: KitExample = { group: 'Navigation', title: 'Steps', Example: StepsExample }

const steps = ['Account', 'Places', 'Rooms', 'Bookings']

function StepsExample() {
  // Counts from 0, so 1 opens on Places. Back is off at 0 and Next at 3, the last of four, which
  // keeps the index inside the list.
  const [current, setCurrent] = useState(1)
  return (
    <State name="How far somebody has come; a phone names only the step that is open" wide>
      <div className={wideStack}>
        <Steps steps={steps} current={current} />
        <span className={row}>
          <Button category="blind" disabled={current === 0} onClick={() => setCurrent(current - 1)}>
            Back
          </Button>
          <Button disabled={current === steps.length - 1} onClick={() => setCurrent(current + 1)}>
            Next
          </Button>
        </span>
      </div>
    </State>
  )
}
