/*
 * Shows tabs in four states: a plain set, one with more tabs than fit, one with icons over the
 * full width, and one that asks before it switches. The first three leave the choice of tab to the
 * Tabs component. In the last, a switch sets whether something is unsaved, and canSwitchTo
 * consults that state before letting the user go.
 */
import { Calendar, List, Users } from 'lucide-react'
import { useState } from 'react'
import { Switch } from '~/kit/fields/switch'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { modalService } from '~/platform/dialogs'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Navigation', title: 'Tabs', Example: TabSets }

/**
 * Tabs and panels are both mapped from this array, which keeps their number and order in step. The
 * names serve as React keys too, so they must stay unique.
 */
const weekdays = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday']

function TabSets() {
  return (
    <StateGrid>
      <State name="Three" wide>
        <Tabs>
          <TabList aria-label="Places">
            <Tab>Plan</Tab>
            <Tab>List</Tab>
            <Tab>People</Tab>
          </TabList>
          <TabPanels>
            <TabPanel>Floor 2 of Harbour House</TabPanel>
            <TabPanel>Forty desks, six rooms</TabPanel>
            <TabPanel>Jonas, Priya and 62 others</TabPanel>
          </TabPanels>
        </Tabs>
      </State>
      <State name="Seven: those that don’t fit are in the menu" wide>
        <Tabs defaultIndex={1}>
          <TabList aria-label="Days">
            {weekdays.map((day) => (
              <Tab key={day}>{day}</Tab>
            ))}
          </TabList>
          <TabPanels>
            {weekdays.map((day) => (
              <TabPanel key={day}>Lunch on {day}</TabPanel>
            ))}
          </TabPanels>
        </Tabs>
      </State>
      <State name="Over the whole width, with icons" wide>
        <Tabs>
          <TabList fullWidth aria-label="Reservations">
            <Tab icon={List}>List</Tab>
            <Tab icon={Calendar}>Week</Tab>
            <Tab icon={Users} disabled>
              Team
            </Tab>
          </TabList>
        </Tabs>
      </State>
      <State name="Asks before it switches" wide>
        <GuardedTabs />
      </State>
    </StateGrid>
  )
}

/**
 * With nothing to save, canSwitchTo answers true at once and no dialog opens. Otherwise its answer
 * is whatever the confirmation returns. Agreeing to leave doesn't reset hasChanges, so the next
 * switch asks again until the user turns the switch off.
 */
function GuardedTabs() {
  const [hasChanges, setHasChanges] = useState(true)
  return (
    <>
      <Switch label="There is something to save" checked={hasChanges} onChange={setHasChanges} />
      <Tabs canSwitchTo={() => !hasChanges || askWhetherToLeave()}>
        <TabList aria-label="Channel">
          <Tab>Look</Tab>
          <Tab>Content</Tab>
        </TabList>
      </Tabs>
    </>
  )
}

/**
 * Passes the dialog's result on untouched, so canSwitchTo has to cope with what openConfirmation
 * returns as well as with a plain true.
 */
const askWhetherToLeave = () =>
  modalService.openConfirmation({
    title: 'Leave without saving?',
    content: 'What you wrote on this tab is lost.',
    confirmLabel: 'Leave',
  })
