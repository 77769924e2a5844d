/*
 * Shows the kit's buttons: first a table of categories in three states, then sizes and uses, then
 * buttons on coloured ground, and last the icon and text buttons. The table is built from the
 * `categories` list, one `CategoryRow` for each entry. Apart from `SlowButton`, which keeps its
 * own saving state, nothing here reacts to a click beyond following a link.
 */
import { Check, Ellipsis, ImagePlus, Minus, Plus, Search, Sparkles, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { Button, type ButtonCategory } from '~/kit/buttons/button'
import { OverlayActionButton } from '~/kit/buttons/overlay-action-button'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { TextLink } from '~/kit/buttons/text-link'
import { widerStack } from '~/kit/styles/arranging.css'
import { deep } from '~/kit/styles/surfaces.css'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'
import * as styles from './buttons.css'

export const example: KitExample = { group: 'Actions', title: 'Buttons', Example: Buttons }

/**
 * Icon buttons have no visible words, so `aria-label` gives them their name for screen readers.
 * Their `icon` is either a component or, as for the notifications, a string. The links start with
 * `#`, so following them changes the fragment of the address and doesn't load the page anew.
 */
function Buttons() {
  return (
    <div className={widerStack}>
      <div className={styles.table}>
        {categories.map(([category, label]) => (
          <CategoryRow key={category} category={category} label={label} />
        ))}
      </div>
      <StateGrid>
        <State name="Jumbo, one a screen">
          <Button size="jumbo" icon={Check}>
            Book desk 2.14
          </Button>
        </State>
        <State name="Large">
          <Button icon={Plus}>Invite someone</Button>
        </State>
        <State name="Small">
          <Button size="small">Join</Button>
        </State>
        <State name="Opens something">
          <Button category="blind" dropdown>
            This week
          </Button>
        </State>
        <State name="By the assistant">
          <Button category="ai" icon={Sparkles}>
            Shorten the text
          </Button>
        </State>
        <State name="In a menu, negative">
          <Button category="iconNeutral" icon={Trash2} isNegative>
            Remove
          </Button>
        </State>
        <State name="Saves for two seconds">
          <SlowButton />
        </State>
        <State name="As a link">
          <Button category="blind" href="#!/samplelayouts/kit">
            Open the plan
          </Button>
        </State>
      </StateGrid>
      <div className={`${deep} ${styles.block}`} style={{ '--tint': '#2f7f86' }}>
        <span>On a picture’s colour</span>
        <Button category="onDeep">I’m coming</Button>
      </div>
      <div className={styles.picture}>
        <OverlayActionButton icon={ImagePlus} text="Change" />
      </div>
      <StateGrid>
        <State name="Icon buttons">
          <div className={styles.icons}>
            <IconButton category="iconNeutral" icon={Search} aria-label="Search" />
            <IconButton category="raised" icon={Minus} aria-label="Zoom out" />
            <IconButton category="primary" icon={Plus} aria-label="Add" />
            <IconButton icon={Ellipsis} aria-label="More" />
            <IconButton category="blind" icon={Trash2} aria-label="Remove" size="small" />
            <IconButton category="overlay" icon={Search} aria-label="Enlarge" size="small" />
          </div>
        </State>
        <State name="Three waiting, busy, disabled">
          <div className={styles.icons}>
            <IconButton category="iconNeutral" icon="icon-notifications" aria-label="Notifications" counter={3} />
            <IconButton icon={Plus} aria-label="Add" loading loaderA11yMessage="Adding" />
            <IconButton icon={Plus} aria-label="Add" disabled />
          </div>
        </State>
        <State name="Text button">
          <TextButton>See all</TextButton>
        </State>
        <State name="Text link">
          <TextLink text="Harbour House, second floor" href="#!/samplelayouts/kit" />
        </State>
      </StateGrid>
    </div>
  )
}

/**
 * The order here is the order of the rows. The tuple type lets the compiler check the first word
 * as a `ButtonCategory`; without it both would widen to plain strings. The category is also the
 * React key, so it may appear only once. A `const` may stand below `Buttons`, since it is read
 * when that renders and not while the module loads.
 */
const categories: [ButtonCategory, label: string][] = [
  ['primary', 'Book'],
  ['secondary', 'Edit'],
  ['blind', 'Later'],
  ['destructive', 'Delete'],
  ['icon', 'Invite'],
  ['link', 'See all'],
]

/**
 * Returns a fragment, so the three buttons become direct children of the grid and fill one row of
 * its three columns. A wrapping element would take up a single cell, and a fourth button would
 * push all later rows out of line. With six categories there are 18 cells in six rows.
 */
const CategoryRow = ({ category, label }: { category: ButtonCategory; label: string }) => (
  <>
    <Button category={category}>{label}</Button>
    <Button category={category} loading>
      {label}
    </Button>
    <Button category={category} disabled>
      {label}
    </Button>
  </>
)

/**
 * Holds its state here, so that only this button is drawn again when saving starts and ends.
 */
function SlowButton() {
  const [isSaving, setIsSaving] = useState(false)
  // Nothing is really saved: the timer stands in for a request and takes the loading state away
  // after 2000 milliseconds.
  const save = () => {
    setIsSaving(true)
    setTimeout(() => setIsSaving(false), 2000)
  }
  return (
    <Button loading={isSaving} onClick={save}>
      Save
    </Button>
  )
}
