/*
 * Shows the bar that stands above a list in several make-ups, without a list below it. Each bar is
 * controlled: its query is kept in state here, goes in as value and comes back through onChange.
 * The first bar has a query of its own, which is also printed as JSON. The search-only bar and the
 * one with a location share a second query, so a change reported by one is handed to both.
 */
import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ListBar, type ListBarApi } from '~/kit/lists/bar/list-bar'
import { LocationFilter } from '~/kit/lists/bar/location-filter'
import { ListItem } from '~/kit/lists/items/list-item'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { wrappingRow } from '~/kit/styles/arranging.css'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Lists', title: 'Bars above lists', Example: ListBars }

function ListBars() {
  // The key and value repeat the name of the second group in filters and the value of its Mill
  // Yard item. Rename one side and the other must follow, or the query names a choice that the bar
  // does not offer.
  const [query, setQuery] = useState<ListQuery>({ filters: [{ key: 'place', value: 'mill-yard' }] })
  const [words, setWords] = useState<ListQuery>({})
  // Lets the two buttons under the bar act on it from outside. It is null until the bar has
  // mounted, hence the optional calls.
  const bar = useRef<ListBarApi>(null)
  const [place, setPlace] = useState(allPlaces)
  // Handed whole to a ListBar and spread into a LocationFilter, so both follow the same place.
  // Choosing 'Mill Yard' makes isOn true, and choosing 'All locations' makes it false again. The
  // place is kept apart from both queries.
  const locationFilter = {
    name: place,
    isOn: place !== allPlaces,
    picker: (close: () => void) =>
      [allPlaces, 'Harbour House', 'Mill Yard'].map((name) => (
        <ListItem
          key={name}
          title={name}
          onClick={() => {
            // The picker is not closed by choosing as such; the row has to call the close it was
            // given.
            setPlace(name)
            close()
          }}
        />
      )),
  }
  return (
    <StateGrid>
      <State name="Search, filters, order and counts" wide>
        <ListBar
          ref={bar}
          value={query}
          onChange={setQuery}
          searchPlaceholder="Name, tag or what’s in it"
          filters={filters}
          sortItems={orders}
          totalItems={1204}
          totalFilteredItems={52}
        />
        <div className={wrappingRow}>
          <Button category="blind" size="small" onClick={() => bar.current?.resetFilters()}>
            Reset filters
          </Button>
          <Button category="blind" size="small" onClick={() => bar.current?.clearKeywords()}>
            Clear keywords
          </Button>
        </div>
      </State>
      <State name="What the list is told" wide>
        <code>{JSON.stringify(query)}</code>
      </State>
      <State name="Only a search" wide>
        <ListBar value={words} onChange={setWords} searchPlaceholder="Name of a colleague" />
      </State>
      <State name="With the location that the page is about" wide>
        <ListBar value={words} onChange={setWords} locationFilter={locationFilter} sortItems={orders} />
      </State>
      <State name="The location alone" wide>
        <LocationFilter {...locationFilter} />
      </State>
    </StateGrid>
  )
}

/**
 * One spelling for the starting name, the first row of the picker and the comparison in isOn.
 */
const allPlaces = 'All locations'

const filters = [
  {
    name: 'type',
    isSpread: true,
    items: [
      { label: 'Everything', value: 'all' },
      { label: 'Pictures', value: 'image', count: 86 },
      { label: 'Films', value: 'video', count: 12 },
    ],
  },
  {
    name: 'place',
    label: 'Place',
    items: [
      { label: 'All places', value: 'all' },
      { label: 'Harbour House', value: 'harbour-house' },
      { label: 'Mill Yard', value: 'mill-yard' },
    ],
  },
]

const orders = [
  { label: 'Newest first', value: '-updatedAt', buttonText: 'Newest' },
  { label: 'Name, A to Z', value: 'name' },
]
