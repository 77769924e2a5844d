/*
 * Shows the ways to choose a location: an input, the filter above a list and the bare tree. Every
 * example keeps its choice in state of its own and passes it back in, taking the network out of
 * the object that onLoad or onChange delivers. The last example also collects the ids that were
 * taken and gives them to its tree as networks to exclude.
 */
import { observable, runInAction } from 'mobx'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { LocationFilter } from '~/kit/lists/bar/location-filter'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { NetworkTree } from '~/parts/locations/network-tree'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Pickers', title: 'Locations', Example: Locations }

function Locations() {
  // Null means that nothing is chosen. This input is also filled by onLoad, whereas the next two
  // listen to onChange only and stay empty until someone chooses.
  const [place, setPlace] = useState<ChosenNetwork | null>(null)
  const [building, setBuilding] = useState<ChosenNetwork | null>(null)
  const [spot, setSpot] = useState<ChosenNetwork | null>(null)
  // Undefined until something is picked, and then the filter shows 'All Locations' and is off.
  // Picking the entry whose id is allLocationsId leaves it off too.
  const [shown, setShown] = useState<ChosenNetwork>()
  // On load it is set only while still empty: before ?? network keeps an earlier choice, and the
  // updater form reads the newest state instead of the one from the last render.
  const [chosen, setChosen] = useState<ChosenNetwork>()
  // The initialiser makes the observable array once, and it stays the same object from then on, so
  // the ids survive each render. It is changed in place, which is why no setter is taken. This
  // component does not observe it, so a push alone does not render it again.
  const [taken] = useState(() => observable<string>([]))
  // The change runs as a MobX action, and void drops the new length that push returns.
  const take = () => runInAction(() => void taken.push(chosen?.id ?? ''))
  // Drawn by the filter, which supplies close. A choice is stored first and then closes the
  // picker.
  const pickShown = (close: () => void) => (
    <NetworkTree
      options={{ includeAllLocations: true }}
      network={shown}
      onChange={({ network }) => {
        setShown(network)
        close()
      }}
    />
  )
  return (
    <div className={fields}>
      <State wide name="Begins with the current location">
        <NetworkPickerInput
          label="Location"
          network={place}
          onLoad={({ network }) => setPlace(network)}
          onChange={({ network }) => setPlace(network)}
        />
      </State>
      <State wide name="May stay empty; only buildings can be chosen">
        <NetworkPickerInput
          label="Building"
          allowEmptyValue
          options={{
            excludeTypes: ['Default', 'Geo', 'Campus'],
            disabledTooltip: 'Desks stand in buildings only. Open this location to find them.',
          }}
          network={building}
          onChange={({ network }) => setBuilding(network)}
        />
      </State>
      <State wide name="Floors and zones too, which are read when a building opens">
        <NetworkPickerInput
          label="Home"
          allowEmptyValue
          options={{ includeZones: true }}
          network={spot}
          onChange={({ network }) => setSpot(network)}
        />
      </State>
      <State wide name="Above a list">
        <LocationFilter
          name={shown?.name ?? 'All Locations'}
          isOn={shown !== undefined && shown.id !== allLocationsId}
          picker={pickShown}
        />
      </State>
      <State wide name="The tree, where each location can be taken once">
        <NetworkTree
          options={{ excludeNetworks: taken, disabledTooltip: 'This one is taken.' }}
          network={chosen}
          onLoad={({ network }) => setChosen((before) => before ?? network)}
          onChange={({ network }) => setChosen(network)}
        />
        <Button category="secondary" size="small" onClick={take}>
          Take it
        </Button>
      </State>
    </div>
  )
}
