/*
 * Puts two grids under one selection, so that ticks and a band drawn with the mouse reach across
 * both. One grid lists houses and the other the pictures shown in them, both derived from the same
 * displays. The batch bar reads the same selection and hands the chosen displays to its action,
 * which here only shows a message with their count.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { ListItem } from '~/kit/lists/items/list-item'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection } from '~/kit/lists/selection/list-selection'
import { RubberBand } from '~/kit/lists/selection/rubber-band'
import { Thumbnail } from '~/kit/media/thumbnail'
import { notificationHelper } from '~/platform/toasts'
import type { KitExample } from '../kit-example'
import { type Display, displaysMenu, makeDisplays, serveDisplays } from '../sample-displays'
import { State, StateGrid } from '../state'
import * as styles from './shared-selection.css'

export const example: KitExample = {
  group: 'Lists',
  title: 'One selection for several lists',
  Example: SharedSelection,
}

const SharedLists = observer(function SharedLists() {
  // A picture counts as covered when the house at its place is ticked. A house has its place as
  // its id, so the first test keeps it from covering itself. The selection is made once and has to
  // be the same object for both grids, the band and the bar.
  const [selection] = useState(() =>
    createSelection<Display>({ isCovered: ({ id, place }, isTicked) => id !== place && isTicked(place) }),
  )
  // Pictures are laid out in rows by their shape, which repeats every five: number 7 gives 7 % 5 =
  // 2 and so a ratio of 1.78.
  return (
    <RubberBand selection={selection} className={styles.lists}>
      <ItemGrid
        aria-label="Houses"
        itemTemplate={House}
        itemWidth={200}
        fold={{ rowCount: 1, buttonText: (count) => `All ${count} houses` }}
        retrieveItemsAsync={houses}
        selection={selection}
        checkBox="onhover"
      />
      <ItemGrid
        aria-label="What they show"
        direction="rows"
        aspectOf={aspectOf}
        itemTemplate={Picture}
        paging={{ itemsPerPage: 60 }}
        retrieveItemsAsync={pictures}
        selection={selection}
        checkBox="onhover"
      />
      <BatchBar
        selection={selection}
        entries={displaysMenu}
        onAction={(displays, action) => notificationHelper.showInfo(`${action}: ${displays.length}`)}
      />
    </RubberBand>
  )
})

function SharedSelection() {
  return (
    <StateGrid>
      <State name="Tick houses and pictures, or draw a band around them; a house brings its pictures along" wide>
        <div className={styles.window}>
          <SharedLists />
        </div>
      </State>
    </StateGrid>
  )
}

const House = ({ item }: { item: Display }) => (
  <ListItem title={item.name}>
    <Thumbnail imageSrc={item.picture} kind="building" size={48} />
  </ListItem>
)

/**
 * The alt text is empty because the caption already names the picture. Dragging is off, as the
 * browser would otherwise start to drag the image where a band should begin.
 */
const Picture = ({ item }: { item: Display }) => (
  <figure className={styles.figure}>
    <img className={styles.picture} src={item.picture} alt="" decoding="async" draggable={false} />
    <figcaption className={styles.caption}>{item.name}</figcaption>
  </figure>
)

/** Wide and upright ones. */
const aspectOf = ({ number }: Display) => [1.5, 0.8, 1.78, 1, 2.1][number % 5] ?? 1

/**
 * Has to stand before the two sources below, which read it while the module loads.
 */
const displays = makeDisplays(1000)
const pictures = serveDisplays(displays)
/**
 * The Set leaves each place once, in the order it first appears.
 */
const houses = serveDisplays(
  [...new Set(displays.map(({ place }) => place))].flatMap((place) => {
    // The first display at a place lends the house its picture and other fields.
    const display = displays.find((one) => one.place === place)
    // Id and name become the place, which is what the cover rule of the selection relies on. The
    // empty list satisfies the type of find and would drop a place without a display.
    return display ? [{ ...display, id: place, name: place }] : []
  }),
)
