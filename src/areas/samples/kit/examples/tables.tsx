/*
 * Renders the item table in seven states, from a searchable list to one whose loading fails. The
 * sample records are made once, when the module loads, and are shared: the searchable and the
 * failing table read through someDisplays, while the two tables with a fixed list take the first
 * five records as playlist. In the searchable state the query lives in React state, where the list
 * bar and the table both read and write it, and a finished load reports its counts back to the
 * bar. Actions and renames work on the records in memory, so their effects outlive the component.
 */
import { useRef, useState } from 'react'
import { Badge } from '~/kit/feedback/badge'
import { EditableCell } from '~/kit/lists/table/editable-cell'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { ListQuery } from '~/kit/lists/store/list-record'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { TintLabel } from '~/kit/media/badges'
import { ScreenThumbnail } from '~/kit/media/thumbnail'
import { change } from '~/platform/records'
import { notificationHelper } from '~/platform/toasts'
import { escapeHtml } from '~/platform/texts/markup'
import type { KitExample } from '../kit-example'
import {
  type Display,
  displayMenu,
  displaysMenu,
  failsAtFirst,
  makeDisplays,
  neverAnswers,
  serveDisplays,
} from '../sample-displays'
import { State, StateGrid } from '../state'
import * as styles from './tables.css'

/**
 * Tables is hoisted, so it can be named here already. The constants it uses, such as columns and
 * playlist, are initialised further down, which works because they are read at rendering, after
 * the module has loaded.
 */
export const example: KitExample = { group: 'Lists', title: 'Tables', Example: Tables }

function Tables() {
  return (
    <StateGrid>
      <State name="Displays: search, sort, tick, open a row’s menu" wide>
        <Displays />
      </State>
      <State name="10,000 rows, read as you scroll" wide>
        <div className={styles.window}>
          <ItemTable
            aria-label="Many displays"
            columns={columns}
            checkBox="onhover"
            paging={{ type: 'virtual', itemsPerPage: 200 }}
            retrieveItemsAsync={manyDisplays}
          />
        </div>
      </State>
      <State name="In an order of your own: drag a row or type its place" wide>
        <ItemTable
          aria-label="What the lobby shows"
          columns={columns.slice(0, 2)}
          dragSort
          orderInput
          items={playlist}
          sortOrderChanged={(display, place) =>
            void notificationHelper.showSuccess(`${escapeHtml(display.name)} is number ${place} now.`)
          }
        />
      </State>
      <State name="Typed over in place; the server refuses a name that is taken" wide>
        <ItemTable aria-label="Names" columns={editableColumns} showHeader items={playlist} />
      </State>
      <State name="Loading" wide>
        <ItemTable columns={columns} retrieveItemsAsync={neverAnswers} />
      </State>
      <State name="Empty" wide>
        <ItemTable
          columns={columns}
          items={[]}
          emptyState={
            <EmptyState
              imageSrc="images/smcta/no-devices.svg"
              title="No displays yet"
              text="Plug one in, and it asks for a code. Then it appears here."
              buttonText="Add display"
              onButtonClick={() => notificationHelper.showInfo('Here you would type the code.')}
            />
          }
        />
      </State>
      <State name="Failed the first time" wide>
        <FailingTable />
      </State>
    </StateGrid>
  )
}

const columns: TableColumn<Display>[] = [
  {
    name: 'name',
    label: 'Display',
    isResizable: true,
    // Asleep counts as off just like Offline; a display that is Playing or has an update waiting
    // is drawn as on.
    template: ({ item }) => (
      <span className={styles.display}>
        <ScreenThumbnail imageSrc={item.picture} isOff={item.status === 'Offline' || item.status === 'Asleep'} />
        <span className={styles.words}>
          <span className={styles.name}>{item.name}</span>
          <span className={styles.place}>{item.place}</span>
        </span>
      </span>
    ),
  },
  { name: 'channel', label: 'Channel', template: ({ item }) => <TintLabel tint={item.tint}>{item.channel}</TintLabel> },
  { name: 'status', label: 'Status', template: ({ item }) => <Badge tone={tones[item.status]}>{item.status}</Badge> },
  { name: 'lastSeen', label: 'Last seen', cellClass: 'hide-column-sm', sortable: false },
]
/**
 * The status column looks its tone up here without a fallback, so a new status needs an entry too.
 * The const assertion keeps the tones as literal types instead of widening them to string.
 */
const tones = { Playing: 'good', Offline: 'bad', Asleep: 'neutral', 'Update waiting': 'warn' } as const

/**
 * This array is changed in place when a display is removed, and its length is the total shown in
 * the list bar.
 */
const displays = makeDisplays(64)
const someDisplays = serveDisplays(displays)
const manyDisplays = serveDisplays(makeDisplays(10_000), 100)
/**
 * A new array with the same five objects: removing a display from displays leaves this list at
 * five, but a change to one of these records is a change to the shared object.
 */
const playlist = displays.slice(0, 5)

function Displays() {
  const table = useRef<TableApi<Display>>(null)
  // One query serves the bar and the table. Sorting by a column header spreads the old query, so
  // search and filters stay; clearing the search keeps sortBy and drops the rest.
  const [query, setQuery] = useState<ListQuery>({})
  // Shown until the first load reports real numbers; 64 matches the number passed to makeDisplays.
  const [counts, setCounts] = useState({ total: 64, found: 64 })

  // Handles both a click on a row, which arrives as 'open', and the choices of the row's menu.
  // Just 'remove' and 'restart' touch data; whatever the action, a message follows.
  const act = (display: Display, action: string) => {
    if (action === 'remove') {
      // Splices the shared array instead of assigning a filtered copy, because someDisplays was
      // made from this very array and onDataLoad reads its length.
      displays.splice(
        displays.findIndex(({ id }) => id === display.id),
        1,
      )
      // The table is told separately, by id, because changing a plain array doesn't make React
      // render. The ref is null while no table is mounted, hence the optional call.
      table.current?.removeItem(display.id)
    }
    if (action === 'restart') change(display, { lastSeen: 'Just restarted' })
    // The message is markup, as its bold tag shows, so a name with a character such as < has to be
    // escaped before it goes in.
    notificationHelper.showInfo(`<b>${escapeHtml(display.name)}</b>: ${action}`)
  }
  return (
    <>
      <ListBar
        value={query}
        onChange={setQuery}
        searchPlaceholder="Name, place or channel"
        filters={[
          { name: 'status', isSpread: true, items: statuses },
          { name: 'place', label: 'Place', items: placesToChoose },
        ]}
        sortItems={[
          { label: 'Newest', value: 'number' },
          { label: 'Name, A to Z', value: 'name' },
          { label: 'Name, Z to A', value: '-name' },
          { label: 'Channel', value: 'channel' },
        ]}
        totalItems={counts.total}
        totalFilteredItems={counts.found}
      />
      <ItemTable
        ref={table}
        aria-label="Displays"
        columns={columns}
        showHeader
        sortable
        checkBox="always"
        selectAll="all"
        paging={{ itemsPerPage: 8 }}
        query={query}
        onClearSearch={() => setQuery({ sortBy: query.sortBy })}
        noSearchResultsImage="images/smcta/no-devices.svg"
        retrieveItemsAsync={someDisplays}
        onDataLoad={(_, found) => setCounts({ total: displays.length, found })}
        onSortChange={(sortBy) => setQuery({ ...query, sortBy })}
        onItemClick={(display) => act(display, 'open')}
        actionMenus={displayMenu}
        onActionMenuItemClick={act}
        groupActionMenus={displaysMenu}
        onGroupActionMenuItemClick={(chosen, action) =>
          notificationHelper.showInfo(`${chosen.length} displays: ${action}`)
        }
      />
    </>
  )
}

/**
 * These counts are literals and don't follow the data. If the number of sample displays changes,
 * adjust the 64 here and in the initial counts along with it.
 */
const statuses = [
  { label: 'All', value: 'all', count: 64 },
  { label: 'Offline', value: 'Offline', count: 7, isUrgent: true },
]
/**
 * The label doubles as the filter's value, so 'Porto' becomes { label: 'Porto', value: 'Porto' }.
 * The spelling has to match the places in the sample data.
 */
const placesToChoose = [
  { label: 'All places', value: 'all' },
  ...['Harbour House', 'Mill Yard', 'Old Town', 'Porto'].map((place) => ({ label: place, value: place })),
]

const editableColumns: TableColumn<Display>[] = [
  {
    name: 'name',
    label: 'Name',
    template: ({ item }) => (
      <EditableCell
        value={item.name}
        label="Name"
        placeholder="Enter a name"
        onSave={async (name) => {
          // Waits 600 ms in place of a server's answer, so that the cell can be seen while it
          // saves.
          await new Promise((resolve) => setTimeout(resolve, 600))
          // The comparison is exact, including upper and lower case, and covers just the five
          // displays of playlist. Throwing rejects the save before change runs, so the record
          // keeps its old name; the thrown value is a plain string, not an Error.
          if (playlist.some((other) => other.name === name)) throw 'Another display has this name.'
          change(item, { name })
        }}
      />
    ),
  },
  { name: 'place', label: 'Place' },
]

function FailingTable() {
  // The arrow is needed because the value is itself a function: useState would call a bare
  // function as its initialiser. It also makes the retriever once per mount, so later renders hand
  // the table the same one.
  const [retrieve] = useState(() => failsAtFirst(someDisplays))
  return <ItemTable columns={columns} paging={{ itemsPerPage: 3 }} retrieveItemsAsync={retrieve} />
}
