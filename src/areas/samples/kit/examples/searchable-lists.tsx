/*
 * Shows the table and the grid that come with a search bar, fed from two sources: people from the
 * user service and displays made up in memory. Each list gets a function that takes criteria and
 * answers with items, so the list decides when to read. Beside them stand filters kept outside a
 * list, the icons of records and a number field with limits.
 */
import { useRef, useState } from 'react'
import { userService } from '~/data/users/user-service'
import { Input } from '~/kit/fields/input'
import { OvNumberValidator } from '~/kit/fields/number-validator'
import { type ActiveFilters, ConsoleActiveFilters } from '~/kit/lists/bar/active-filters'
import { ConsoleFilterBtn, type FilterButtonApi } from '~/kit/lists/bar/filter-button'
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import { SearchableGrid } from '~/kit/lists/grid/searchable-grid'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { cutOff } from '~/kit/styles/text.css'
import { RecordCard } from '~/parts/records/record-card'
import type { UserRow } from '~/parts/records/record-columns'
import { RecordIcon, type RecordKind } from '~/parts/records/record-icon'
import { tableHelper } from '~/parts/records/table-options'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { KitExample } from '../kit-example'
import { type Display, makeDisplays, serveDisplays } from '../sample-displays'
import { State, StateGrid } from '../state'
import * as styles from './grids.css'

/**
 * Example can name the component above its definition because function declarations are hoisted.
 * An arrow function in a const would fail here while the module loads.
 */
export const example: KitExample = { group: 'Lists', title: 'Lists with a search', Example: SearchableLists }

function SearchableLists() {
  // Kept as text, since that is what an input's event delivers, and so a half-typed number can
  // stand in the field.
  const [seats, setSeats] = useState('8')
  return (
    <StateGrid>
      <State name="People of this instance: search, order, pages and ticks" wide>
        <SearchableTable
          options={{
            searchPlaceholder: 'Name or job',
            typeLabel: 'user',
            sortItems: orders,
            tableOptions: {
              ...tableHelper.getUserTableOptions(['thumbnail', 'name', 'email', 'desc']),
              'aria-label': 'People',
              checkBox: 'always',
              retrieveItemsAsync: readPeople,
            },
          }}
        />
      </State>
      <State name="Cards, with filters" wide>
        <SearchableGrid
          options={{
            typeLabel: 'display',
            filters,
            sortItems: orders,
            gridOptions: {
              'aria-label': 'Displays as cards',
              itemTemplate: DisplayCard,
              checkBox: 'always',
              paging: { type: 'ondemand', itemsPerPage: 8 },
              retrieveItemsAsync: someDisplays,
            },
          }}
        />
      </State>
      <State name="Everybody as cards, read as you scroll" wide>
        <div className={styles.window}>
          <SearchableGrid
            options={{
              searchPlaceholder: 'Anybody',
              typeLabel: 'user',
              sortItems: orders,
              gridOptions: {
                'aria-label': 'Everybody',
                itemTemplate: PersonCard,
                itemWidth: 150,
                checkBox: 'onhover',
                paging: { itemsPerPage: 200 },
                retrieveItemsAsync: readPeople,
              },
            }}
          />
        </div>
      </State>
      <State name="Filters in a dialog" wide>
        <FiltersInDialog />
      </State>
      <State name="Icons of records">
        <div className={wrappingRow}>
          {kinds.map((kind) => (
            <RecordIcon key={kind} kind={kind} icon={kind === 'user' ? { name: 'Maya Okonkwo' } : null} />
          ))}
        </div>
      </State>
      <State name="A number from 5 to 10">
        <OvNumberValidator min={5} max={10}>
          <Input label="Seats" value={seats} onChange={(event) => setSeats(event.target.value)} />
        </OvNumberValidator>
      </State>
    </StateGrid>
  )
}

/**
 * A minus before the field name turns the order round. Both the people and the displays use these
 * entries, so the field has to exist in both kinds of rows.
 */
const orders = [
  { label: 'Name, A to Z', value: 'name' },
  { label: 'Name, Z to A', value: '-name' },
]
/**
 * The name says which filter was set and the value what was chosen. The places are compared as
 * plain text, so they have to match the spelling in the data.
 */
const filters: ListFilter[] = [
  {
    name: 'place',
    label: 'Place',
    items: [
      { label: 'All places', value: 'all' },
      { label: 'Mill Yard', value: 'Mill Yard' },
      { label: 'Porto', value: 'Porto' },
    ],
  },
]
/**
 * In the icon row only the user gets a name to draw from; the other seven kinds pass null.
 */
const kinds: RecordKind[] = [
  'user',
  'user-group',
  'audience',
  'network',
  'device',
  'channel',
  'channel-group',
  'content',
]

/**
 * The outer map works on a whole page of the answer and the inner one on the people in it. The
 * size is passed on unchanged, as it belongs to the answer and not to the rows that came with it.
 */
const readPeople = (criteria: ListCriteria) =>
  userService.getProfilesUsers(criteria).map(({ items, size }) => ({
    size,
    items: items.map(({ id, name, email, jobTitle, avatar }): UserRow => {
      // Name and picture go together into the icon, which PersonCard hands on to RecordIcon as it
      // is.
      const icon = { name, thumbnail: avatar }
      // The table's desc column finds the job title under descLabel, and the resource type marks
      // the row as a user.
      return { id, name, email, descLabel: jobTitle, icon, resourceType: RAZEnums.ResourceType.User }
    }),
  }))

/**
 * Made once when the module loads, so paging and filtering work on the same 64 displays. At 8 a
 * page, the unfiltered list takes 8 pages.
 */
const someDisplays = serveDisplays(makeDisplays(64))

const DisplayCard = ({ item }: { item: Display }) => (
  <RecordCard kind="display" imageSrc={item.picture} name={item.name} note={item.channel} />
)

/**
 * The bdi keeps a name written from right to left from changing the order of what stands around
 * it. A long name is cut off.
 */
const PersonCard = ({ item }: { item: UserRow }) => (
  <span className={styles.person}>
    <RecordIcon kind="user" icon={item.icon} size="md" />
    <bdi className={cutOff}>{item.name}</bdi>
  </span>
)

function FiltersInDialog() {
  // Hides the module's filters of the same name, which describe the choices. This state holds what
  // has been chosen, shared by the button that sets it and the row that shows it.
  const [filters, setFilters] = useState<ActiveFilters>({})
  // Gives the handlers below a way to call the button directly, beside the filters it gets as a
  // property.
  const button = useRef<FilterButtonApi>(null)
  return (
    <div className={wrappingRow}>
      <ConsoleFilterBtn
        ref={button}
        options={{ modalComponent: 'sampleFiltersModal' }}
        filters={filters}
        onChange={setFilters}
      />
      <ConsoleActiveFilters
        filters={filters}
        onRemoveFilter={({ type }) => {
          // Copies the others and sets this one to null, so its key stays in the object. With
          // place and kind set, removing place leaves place: null and kind as it was.
          setFilters({ ...filters, [type]: null })
          button.current?.clearFilter()
        }}
        onClearAll={() => {
          // Unlike the removal of one filter, this leaves no keys behind. The button is told as
          // well, and the call is skipped while its ref is still null.
          setFilters({})
          button.current?.clearFilters()
        }}
      />
    </div>
  )
}
