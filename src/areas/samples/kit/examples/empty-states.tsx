/*
 * Shows three ways in which a list can be empty: nothing there yet, a search without hits, and a
 * large state that fills a page. The first and last are plain elements whose buttons answer with a
 * toast in place of a real next step. The search is live: a bar and a table share one query, so
 * typing another word or clearing it brings rows back.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { colors } from '~/kit/styles/tokens'
import { notificationHelper } from '~/platform/toasts'
import type { KitExample } from '../kit-example'
import { type Display, makeDisplays, serveDisplays } from '../sample-displays'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Lists', title: 'Nothing to show', Example: EmptyStates }

function EmptyStates() {
  return (
    <StateGrid>
      <State name="Nothing yet, and the next step" wide>
        <EmptyState
          imageSrc={pictureOf('Harbour House')}
          title="No reservations this week"
          text="Desks and rooms that you book appear here."
          buttonText="Find a desk"
          onButtonClick={() => notificationHelper.showInfo('Here the plan would open.')}
        />
      </State>
      <State name="A search without hits" wide>
        <SearchWithoutHits />
      </State>
      <State name="Filling a page" wide>
        <EmptyState
          size="big"
          backgroundColor={colors.neutral200}
          imageSrc="images/smcta/no-users.svg"
          title="No members yet"
          buttonIcon={Plus}
          buttonText="Invite someone"
          onButtonClick={() => notificationHelper.showInfo('Here you would choose people.')}
        >
          Whoever joins can read along and post.
        </EmptyState>
      </State>
    </StateGrid>
  )
}

/**
 * Made once for the module, so the table is given the same function on each render of the search.
 */
const displays = serveDisplays(makeDisplays(6))
const columns: TableColumn<Display>[] = [{ name: 'name' }, { name: 'place' }]

/**
 * Starts with a word meant to match none of the six displays, so the table opens in its state
 * without results. The bar and the table read the same query: typing replaces it through setQuery,
 * and the table's own button for clearing sets it to an empty object, which also empties the bar
 * because its value comes from here.
 */
function SearchWithoutHits() {
  const [query, setQuery] = useState<ListQuery>({ keywords: 'Submarine' })
  return (
    <>
      <ListBar value={query} onChange={setQuery} searchPlaceholder="Name or place" />
      <ItemTable
        aria-label="Displays"
        columns={columns}
        query={query}
        retrieveItemsAsync={displays}
        onClearSearch={() => setQuery({})}
        noSearchResultsImage="images/smcta/no-search-results.svg"
      />
    </>
  )
}
