import { observable } from 'mobx'
import type { SearchFilters } from '~/data/search/search-filters'
import { modalService } from '~/platform/dialogs'
import { GlobalSearchType, SearchDateRange } from '~/platform/enums/global-search-enums'
import { change } from '~/platform/records'
import { backHistory, router, routerService } from '~/platform/router/router'

const state = observable(
  {
    keyword: '',
    filters: {} as SearchFilters,
    /** On a phone, the filters come when people ask for them. */
    hasFiltersOpen: false,
  },
  undefined,
  { deep: false },
)

/** Milliseconds. Browsers refuse an address that changes with each letter. */
const pause = 250
let writing: ReturnType<typeof setTimeout> | undefined
/** Letters that the address doesn't have yet. */
let isAhead = false
let isOpeningPage = false

/**
 * What people look for now. The field, the panel below it and the page of results share it, and that page keeps it in its
 * address. Can be watched.
 */
export const searchQuestion = {
  get keyword() {
    return state.keyword
  },
  get filters() {
    return state.filters
  },
  get hasFiltersOpen() {
    return state.hasFiltersOpen
  },

  /** With every letter. */
  type(keyword: string): void {
    change(state, { keyword })
    if (isOpeningPage || isOnPage()) writeSoon()
  },
  narrow(filters: SearchFilters): void {
    change(state, { filters: { ...state.filters, ...filters } })
    writeAddress()
  },
  toggleFilters: (): void => change(state, { hasFiltersOpen: !state.hasFiltersOpen }),
  clear: (): void => change(state, { keyword: '', filters: {}, hasFiltersOpen: false }),

  /** The page with all results. */
  openPage(): void {
    isOpeningPage = true
    const end = () => {
      isOpeningPage = false
      isAhead &&= isOnPage()
    }
    routerService.navigate(page, toParameters()).then(end, end)
  },
}

const page = 'browse.search'

const isOnPage = () => router.globals.current.name === page

function writeSoon(): void {
  isAhead = true
  clearTimeout(writing)
  writing = setTimeout(writeAddress, pause)
}

function writeAddress(): void {
  clearTimeout(writing)
  if (isOpeningPage && !isOnPage()) return
  isAhead = false
  // Somebody who is on their way to a hit must not be held up.
  if (isOnPage() && !routerService.isLeaving()) {
    void routerService.changeParameters(toParameters(), 'replace')
  }
}

const findAddress = () => routerService.getHref(page, toParameters())

function toParameters() {
  const { types = [], tags = [], author = [], dateRange = null } = state.filters
  return {
    keyword: state.keyword.trim() || null,
    types: types.join(',') || null,
    tag: tags[0] ?? null,
    author: author.join(',') || null,
    date: dateRange,
  }
}

/** Our own steps say nothing new. They also leave the blank alone that somebody has just typed. */
const isAsked = (parameters: Record<string, unknown>): boolean =>
  Object.entries(toParameters()).every(([name, value]) => value === (parameters[name] ?? null))

function readAddress(parameters: Record<string, unknown>): void {
  const { keyword, types, tag, author, date } = parameters
  change(state, {
    keyword: typeof keyword === 'string' ? keyword : '',
    filters: {
      types: Object.values(GlobalSearchType).filter((type) => readList(types).includes(type)),
      tags: typeof tag === 'string' && tag ? [tag] : [],
      author: readList(author),
      dateRange: Object.values(SearchDateRange).find((range) => range === date),
    },
  })
}

const readList = (text: unknown): string[] => (typeof text === 'string' ? text.split(',').filter(Boolean) : [])

// Before the page is drawn, so that it begins with this.
router.transitionService.onSuccess(
  { to: page },
  (transition) => {
    if (isAhead) return writeSoon()
    if (isAsked(transition.params())) return
    readAddress(transition.params())
    // The tag of a post, which lies above the results: to the router that is still the same screen.
    if (transition.dynamic()) void modalService.dismissAll('state change')
  },
  { priority: 1 },
)
if (isOnPage()) readAddress(router.globals.params)

// A quick tap on what was found is faster than the address. The way back leads to the whole search all the same.
router.transitionService.onStart({ from: page, to: (state) => state?.name !== page }, (transition) => {
  const [visit, here, address] = [backHistory.getCurrent(), routerService.getHref(page), findAddress()]
  // With the browser's own back, the address is that of the page before by now.
  const isHere = here !== null && window.location.hash.split('?')[0] === here.split('?')[0]
  if (!isHere || !address || !visit || isAsked(transition.params('from'))) return
  clearTimeout(writing)
  isAhead = false
  window.history.replaceState(window.history.state, '', address)
  backHistory.refresh({ ...visit, params: { ...visit.params, ...toParameters() }, address: window.location.href })
})
