import { observable, reaction } from 'mobx'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { change } from '~/platform/records'
import type { Task } from '~/platform/requests/task'
import { keepAsking } from '~/platform/session/ask-again'
import { calendarPluginHelper } from '../places/calendar-plugin-helper'
import { findPlaces, type FoundPlace } from '../places/find-places'
import { readKindsForMeetings } from '../shell/pane-views'
import { getRecentPlaces, type FoundKind, placeTypes } from './recent-places'

/** How many places of each kind a search brings, and each "Show more". */
const searchMaxDisplayResources = 10

/** What was found of one kind. */
export interface FoundPlaces {
  items: readonly FoundPlace[]
  /** Where it goes on. */
  nextPage?: string | number
  isEndOfPage: boolean
  isSearchLoading: boolean
  hasFailed: boolean
}

type Places = Record<FoundKind, FoundPlaces>

/** What was looked for, and all that was found so far. Answers to it reach no other search. */
interface Search {
  keyword: string
  filters: WorkspaceFilters | undefined
  places: Places
}

/** Places for a meeting: those where the person has booked lately, or all that have the keyword in their name. */
export function createResourceSearch() {
  const state = observable({ keyword: '', places: startPlaces(), isLoading: true, hasFailed: false }, undefined, {
    deep: false,
  })
  let shown: Search = { keyword: '', filters: undefined, places: state.places }
  let newest = shown
  let reading: Task<Awaited<ReturnType<typeof getRecentPlaces>>> | undefined

  function begin(keyword: string, { filters }: Pick<Search, 'filters'> = newest): Search {
    reading?.cancel()
    newest = { keyword, filters, places: startPlaces() }
    change(state, { keyword, isLoading: true, hasFailed: false })
    return newest
  }

  /** What was there before stays until then, so that nothing moves away under a finger. */
  function end(search: Search): void {
    if (search !== newest) return
    shown = search
    const hasFailed = bookableKinds().every((kind) => search.places[kind].hasFailed)
    change(state, { places: search.places, isLoading: false, hasFailed })
  }

  async function find(search: Search): Promise<void> {
    if (!search.keyword.trim()) return findRecent(search)
    await Promise.all(bookableKinds().map((kind) => readOn(search, kind)))
    end(search)
  }

  function findRecent(search: Search): void {
    const { filters, places } = search
    if (!filters || !readKindsForMeetings()?.workspaces) return end(search)
    reading = keepAsking(
      () => getRecentPlaces(filters),
      () => change(state, { places: startPlaces(), isLoading: false, hasFailed: true }),
    )
    reading.then(
      (recent) => {
        change(places.rooms, { items: recent.rooms, isEndOfPage: true })
        change(places.spaces, { items: recent.spaces, isEndOfPage: true })
        change(places.buildings, { items: recent.buildings, isEndOfPage: true })
        end(search)
      },
      () => {},
    )
  }

  return {
    state,
    doSearch: (keyword: string): Promise<void> => find(begin(keyword)),
    showMore: (kind: FoundKind): Promise<void> => readOn(shown, kind),

    /** Searches again for each new time. The answer stops it. */
    follow(getCurrentFilters: () => WorkspaceFilters | undefined): () => void {
      const updateFilters = (filters: WorkspaceFilters | undefined) => {
        // People have been elsewhere meanwhile, and find all as it was.
        if (filters === newest.filters && !state.isLoading) return
        // How places stood at another time would be misleading.
        if (filters !== newest.filters) change(state, { places: startPlaces() })
        void find(begin(state.keyword, { filters }))
      }
      const stop = reaction(getCurrentFilters, updateFilters, { fireImmediately: true })
      return () => {
        stop()
        reading?.cancel()
      }
    },
  }
}

/** One more page of a kind, or its first. */
async function readOn({ keyword, filters, places }: Search, kind: FoundKind): Promise<void> {
  const found = places[kind]
  if (found.isSearchLoading || found.isEndOfPage || !filters) return
  change(found, { isSearchLoading: true, hasFailed: false })
  try {
    const { items, nextPage, isEndOfPage } = await findPlaces(placeTypes[kind], filters, {
      keyword: keyword.trim(),
      limit: searchMaxDisplayResources,
      page: found.nextPage,
    })
    // Somebody may have booked one meanwhile, which moves the others.
    const known = new Set(found.items.map(({ id }) => id))
    const added = items.filter(({ id }) => !known.has(id)).toSorted(byWhatCanBeAdded)
    change(found, { items: [...found.items, ...added], nextPage, isEndOfPage })
  } catch {
    change(found, { hasFailed: true })
  }
  change(found, { isSearchLoading: false })
}

/** Of a page, those that people can put into their meeting come first. */
const byWhatCanBeAdded = (one: FoundPlace, other: FoundPlace): number =>
  Number(calendarPluginHelper.checkHasSupportedProvider(other)) -
  Number(calendarPluginHelper.checkHasSupportedProvider(one))

const startPlaces = (): Places => ({ buildings: startList(), rooms: startList(), spaces: startList() })

const startList = (): FoundPlaces =>
  observable(
    { items: [], nextPage: undefined, isEndOfPage: false, isSearchLoading: false, hasFailed: false },
    undefined,
    {
      deep: false,
    },
  )

/** Where only buildings can be booked, nobody looks for rooms. */
const bookableKinds = (): FoundKind[] =>
  readKindsForMeetings()?.workspaces ? ['rooms', 'spaces', 'buildings'] : ['buildings']
