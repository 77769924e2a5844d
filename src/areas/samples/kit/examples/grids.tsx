/*
 * Shows one grid component in its many forms: under headings, endless, sideways, as masonry, page
 * by page, loading and failing. A grid gets a template for its items and a function that retrieves
 * them, and reads the items by itself, so most examples hold no state. The one under headings is
 * the exception: it keeps a handle on its grid to add, remove and unselect items from outside. The
 * templates and sources further down are constants, which works because they are read when the
 * component renders, after the module has run.
 */
import { Plus } from 'lucide-react'
import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { ListItem } from '~/kit/lists/items/list-item'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { Thumbnail } from '~/kit/media/thumbnail'
import { RecordCard } from '~/parts/records/record-card'
import { escapeHtml } from '~/platform/texts/markup'
import { notificationHelper } from '~/platform/toasts'
import type { KitExample } from '../kit-example'
import { type Display, displayMenu, failsAtFirst, neverAnswers, makeDisplays, serveDisplays } from '../sample-displays'
import { State, StateGrid } from '../state'
import * as styles from './grids.css'

export const example: KitExample = { group: 'Lists', title: 'Grids', Example: Grids }

function Grids() {
  return (
    <StateGrid>
      <State name="Cards under headings; tick them, open their menus, add and remove some" wide>
        <Displays />
      </State>
      <State name="10,000 cards, read as you scroll" wide>
        <div className={styles.window}>
          <ItemGrid
            aria-label="Many displays"
            itemTemplate={DisplayCard}
            itemWidth={130}
            checkBox="onhover"
            paging={{ itemsPerPage: 200 }}
            retrieveItemsAsync={manyDisplays}
          />
        </div>
      </State>
      <State name="Sideways" wide>
        <ItemGrid
          aria-label="Displays nearby"
          itemTemplate={DisplayCard}
          direction="horizontal"
          itemWidth={220}
          onItemClick={tell}
          retrieveItemsAsync={someDisplays}
        />
      </State>
      <State name="Masonry, more on demand" wide>
        <ItemGrid
          aria-label="News"
          itemTemplate={Post}
          direction="masonry"
          paging={{ type: 'ondemand', itemsPerPage: 8 }}
          retrieveItemsAsync={someDisplays}
        />
      </State>
      <State name="One below the other, page by page" wide>
        <ItemGrid
          aria-label="Displays in a list"
          itemTemplate={DisplayRow}
          itemWidth="full"
          onItemClick={tell}
          paging={{ type: 'paged', itemsPerPage: 4 }}
          retrieveItemsAsync={someDisplays}
        />
      </State>
      <State name="Loading" wide>
        <ItemGrid itemTemplate={DisplayCard} retrieveItemsAsync={neverAnswers} />
      </State>
      <State name="Failed the first time" wide>
        <FailingGrid />
      </State>
    </StateGrid>
  )
}

const DisplayCard = ({ item }: { item: Display }) => (
  <RecordCard kind="display" imageSrc={item.picture} name={item.name} note={item.channel} />
)

const DisplayRow = ({ item }: { item: Display }) => (
  <ListItem title={item.name} subtitle={item.place}>
    <Thumbnail imageSrc={item.picture} kind="display" size={48} />
  </ListItem>
)

/**
 * A card whose picture has a height of its own, so that the masonry has something to fit together.
 * The height follows from the display's number and is the same on each render: number 4 gives 188
 * % 160 = 28, so 148 px. Whole numbers from 0 up stay between 120 and 279.
 */
const Post = ({ item }: { item: Display }) => (
  <article className={styles.post}>
    <img
      className={styles.picture}
      style={{ height: 120 + ((item.number * 47) % 160) }}
      src={item.picture}
      alt=""

      draggable={false}
    />
    <p className={styles.postText}>{newsOf(item)}</p>
  </article>
)

/**
 * Takes the three texts in turn by number, for example the third for number 5, so that neighbours
 * differ in length.
 */
const newsOf = ({ number, place }: Display) =>
  [
    `${place} is open on Saturday.`,
    'Noodle week starts Monday. The kitchen takes wishes until Friday, and everybody gets a bowl.',
    'After two winters the brick is clean.',
  ][number % 3]

const someDisplays = serveDisplays(makeDisplays(64))
const manyDisplays = serveDisplays(makeDisplays(10_000), 100)
/**
 * Toast messages can carry markup, so the name is escaped first.
 */
const tell = (display: Display) => notificationHelper.showInfo(escapeHtml(display.name))

type Entry = Display & { isHeader?: boolean; isSelectable?: boolean; tooltip?: string; customClass?: string }

/** The displays of two houses, each house under its name. */
async function retrieveByHouse({ start }: ListCriteria) {
  // The first answer holds everything, so a request for a later part gets an empty list and not
  // the same items again.
  if (start) return { items: [] }
  const displays: Entry[] = makeDisplays(24)
  const [blocked] = displays
  // Changes the display before the houses are sorted out below, so that its card carries the marks
  // there. The displays were made for this call, so no other list is touched.
  if (blocked) {
    Object.assign(blocked, { isSelectable: false, customClass: 'item-disabled', tooltip: 'It is being repaired' })
  }
  // Puts a heading before the displays of each house. The heading is a copy of the first display,
  // because an entry needs all of its fields, with the house as its id and name. A house without
  // displays gets no heading.
  const items = ['Harbour House', 'Mill Yard'].flatMap((house) => {
    const here = displays.filter(({ place }) => place === house)
    return here[0] ? [{ ...here[0], id: house, name: house, isHeader: true }, ...here] : []
  })
  // The two headings don't count as displays. This holds as long as both houses occur among the
  // 24.
  return { items, totalItems: items.length - 2 }
}

/**
 * The grid owns its items, so adding and removing go through the ref and not through a state here.
 * The selection comes back through a callback and just feeds the button that shows the count and
 * clears it. Of the menu's keys, "remove" takes the card out by id; the others are shown in a
 * toast.
 */
function Displays() {
  const grid = useRef<GridApi<Entry>>(null)
  const [selected, setSelected] = useState<Entry[]>([])
  const [added, setAdded] = useState(0)

  const add = () => {
    const [display] = makeDisplays(1)
    // The counter gives each added card an id of its own: new-0, then new-1. Without it, all of
    // them would share one id, and removing by id couldn't tell them apart.
    if (display) grid.current?.putItem({ ...display, id: `new-${added}`, name: 'New display' }, 1)
    setAdded(added + 1)
  }
  return (
    <>
      <div>
        <Button category="blind" size="small" icon={Plus} onClick={add}>
          Add display
        </Button>
        <Button
          category="icon"
          size="small"
          disabled={selected.length === 0}
          onClick={() => grid.current?.unselectAll()}
        >
          {selected.length} selected
        </Button>
      </div>
      <ItemGrid
        ref={grid}
        aria-label="Displays by house"
        itemTemplate={DisplayCard}
        checkBox="always"
        retrieveItemsAsync={retrieveByHouse}
        onSelectionChange={setSelected}
        onItemClick={tell}
        contextMenu={displayMenu}
        onContextMenuClick={(key, display) =>
          key === 'remove' ? grid.current?.removeItem(display.id) : notificationHelper.showInfo(key)
        }
      />
    </>
  )
}

/**
 * Shows a grid whose first request fails, so that people can see the failure and try again.
 */
function FailingGrid() {
  // The initialiser wraps the source once for each mounted grid. Wrapping during each render would
  // hand over a new function every time, and what the wrapper remembers of earlier calls would be
  // gone.
  const [retrieve] = useState(() => failsAtFirst(someDisplays))
  return (
    <ItemGrid itemTemplate={DisplayCard} paging={{ type: 'ondemand', itemsPerPage: 4 }} retrieveItemsAsync={retrieve} />
  )
}
