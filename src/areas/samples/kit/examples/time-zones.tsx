/*
 * Shows the time zone dropdown with a choice, without one, disabled, and without a list. The first
 * and the disabled dropdown share one state, so a choice in the first appears in both and in the
 * heading.
 */
import { useState } from 'react'
import { TimeZoneDropdown } from '~/kit/overlays/time-zone-dropdown'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Pickers', title: 'Time zones', Example: TimeZones }

function TimeZones() {
  // Begins with the value of the current zone, the form in which the dropdown takes and returns
  // it.
  const [zone, setZone] = useState(timeZoneHelper.getCurrentTimeZone().value)
  const zones = timeZoneHelper.getStandardTimeZones()
  return (
    <StateGrid>
      <State name={`Chosen: ${zone}`} wide>
        <TimeZoneDropdown value={zone} onTimeZoneChange={setZone} timeZones={zones} aria-label="Time zone" />
      </State>
      <State name="Nothing chosen" wide>
        <TimeZoneDropdown onTimeZoneChange={() => {}} timeZones={zones} />
      </State>
      <State name="Disabled" wide>
        <TimeZoneDropdown value={zone} onTimeZoneChange={() => {}} timeZones={zones} disabled />
      </State>
      <State name="An empty list" wide>
        <TimeZoneDropdown onTimeZoneChange={() => {}} />
      </State>
    </StateGrid>
  )
}
