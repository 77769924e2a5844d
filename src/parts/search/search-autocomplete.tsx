import { History, Search, Trash2 } from 'lucide-react'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { browseSearchService } from '~/data/search/browse-search-service'
import { SuggestingSearchField } from '~/kit/fields/suggesting-search-field'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { Icon } from '~/kit/icons/icon'
import { Thumbnail } from '~/kit/media/thumbnail'
import { createTask } from '~/platform/requests/task'
import { router, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { isInMobileIntegration } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { searchKeyword, type SearchType } from './keyword-search'
import * as styles from './search-autocomplete.css'
import { isNews, isPlace, openSuggestion, type SuggestedItem, type Suggestion } from './suggestion'

export interface SearchOptions {
  placeholder?: string
  searchAllLabel?: string
  /** What it looks for, separated by commas: "reservation, content, channel, channelgroup". Contents unless given. */
  searchTypes?: string
  /** Gets what people choose, in place of opening it. */
  onItemClick?: (item: SuggestedItem) => void
}

interface Props {
  options?: SearchOptions
  /** Enter in the empty field. */
  onClear?: () => void
  /** People have just asked for the field, so they can type at once. */
  isFocused?: boolean
  ref?: Ref<{ resetSearch: () => void }>
}

type Row = Suggestion | (SuggestionRow & { recent: string })

/** The search of the employee app: it offers what fits while people type, and Enter leads to the whole list. */
export function BrowseSearchAutocomplete({ options = {}, onClear, isFocused = false, ref }: Props) {
  const { placeholder = t('COMMON.ACTIONS.SEARCH', 'Search'), searchTypes = 'content', onItemClick } = options
  const input = useRef<HTMLInputElement>(null)
  const [keywords, setKeywords] = useState(readKeyword)
  const [isOpen, setIsOpen] = useState(isFocused)
  const types = searchTypes.split(',').map((type) => type.trim())

  const focusWhereItIsAlone = () => {
    // A phone's web view that only shows the search.
    if (router.globals.current.name === 'browse.search' && isInMobileIntegration()) input.current?.focus()
  }
  const reset = () => {
    setKeywords('')
    setIsOpen(false)
  }
  const searchAll = (text = keywords) => {
    const keyword = text.trim()
    setIsOpen(false)
    if (!keyword) return onClear?.()
    browseSearchService.saveRecentSearch(keyword)
    setKeywords(keyword)
    input.current?.blur()
    focusWhereItIsAlone()
    const page = findPage(types, keyword)
    if (page) void routerService.goTo(page)
    return undefined
  }
  const choose = (row: Row) => {
    if ('recent' in row) return searchAll(row.recent)
    if (onItemClick) onItemClick(row.item)
    else openSuggestion(row.item)
    reset()
    return focusWhereItIsAlone()
  }

  const hasText = keywords.trim() !== ''
  const hasHistory = browseSearchService.getUserRecentSearchHistory().length > 0
  /** For the kind that has a page of its own, when some of it was found. */
  const showAll = (rows: readonly Row[]) => {
    const label = nameAll(findPage(types, keywords), rows)
    return label ? [{ label: options.searchAllLabel ?? label, icon: Search, onClick: () => searchAll() }] : []
  }
  const forget = {
    label: t('EMPLOYEEAPP.SEARCH.LABELS.CLEAR_HISTORY', 'Clear recent searches'),
    icon: Trash2,
    onClick: browseSearchService.clearUserRecentSearchHistory,
  }
  useImperativeHandle(ref, () => ({ resetSearch: reset }))
  const focusAtFirst = useEffectEvent(() => {
    if (isFocused) input.current?.focus()
    else focusWhereItIsAlone()
  })
  useEffect(() => focusAtFirst(), [])
  const follow = useEffectEvent(() => {
    setKeywords(readKeyword())
    focusWhereItIsAlone()
  })
  useEffect(() => {
    // A step that only changes what the screen shows on the side must not take away what people are typing.
    const stopFollowing = router.transitionService.onSuccess({}, (transition) => {
      if (!transition.dynamic()) follow()
    })
    return () => void stopFollowing()
  }, [])

  return (
    <SuggestingSearchField<Row>
      value={keywords}
      onChange={setKeywords}
      isOpen={isOpen}
      setIsOpen={setIsOpen}
      onChoose={choose}
      onSubmit={searchAll}
      label={placeholder}
      placeholder={placeholder}
      inputRef={input}
      retrieveItemsAsync={(text) => findRows(text.trim(), types)}
      renderItem={(row, typed) => <SearchRow row={row} typed={typed} />}
      footerItems={hasText ? showAll : hasHistory ? [forget] : []}
      emptyText={
        hasText
          ? t('EMPLOYEEAPP.SEARCH.LABELS.NOTHING_FOUND', 'Nothing found. Try another word.')
          : t('EMPLOYEEAPP.SEARCH.LABELS.FIRST_SEARCH', 'A word or two will do.')
      }
      pause={250}
    />
  )
}

/** Without a keyword, what the person has looked for before. */
function findRows(keyword: string, types: string[]) {
  if (keyword) return searchKeyword(keyword, types.filter(isSearchType)).map((rows): Row[] => rows)
  const recent = browseSearchService.getUserRecentSearchHistory().map((one) => ({ id: one, name: one, recent: one }))
  const heading = { id: 'recent', name: t('EMPLOYEEAPP.SEARCH.LABELS.RECENT', 'Recent searches'), recent: '' }
  return createTask<Row[]>((work) => work.resolve(recent.length > 0 ? [{ ...heading, _isGroup: true }, ...recent] : []))
}

function SearchRow({ row, typed }: { row: Row; typed: string }) {
  if ('recent' in row) {
    return (
      <>
        <Icon path={History} className={styles.recent} />
        <span className={styles.words}>{row.recent}</span>
      </>
    )
  }
  const { name, hint, icon, thumbnail, standIn, color } = row
  return (
    <>
      {icon ? (
        <span className={styles.icon}>
          <Icon path={icon} />
        </span>
      ) : (
        <Thumbnail imageSrc={thumbnail} kind={standIn} iconColor={color} size={40} />
      )}
      <span className={styles.words}>
        <bdi className={styles.name}>
          <MatchedText text={name} typed={typed} />
        </bdi>
        {hint && <bdi className={styles.hint}>{hint}</bdi>}
      </span>
    </>
  )
}

const pages: Record<SearchType, 'browse.search' | 'browse.places.search'> = {
  content: 'browse.search',
  channel: 'browse.search',
  channelgroup: 'browse.search',
  reservation: 'browse.places.search',
}
const isSearchType = (type: string): type is SearchType => Object.hasOwn(pages, type)

/** Of several kinds the last one decides, since "back" would pass through the pages of the others. */
function findPage(types: string[], keyword: string): StateReference | undefined {
  const state = types
    .filter(isSearchType)
    .map((type) => pages[type])
    .at(-1)
  if (state === 'browse.search') return { state, params: { keyword } }
  return state && { state, params: { keywords: keyword, type: routerService.getParameter('type') || null } }
}

/** Nothing when the page would be empty. */
function nameAll(page: StateReference | undefined, rows: readonly Row[]): string | undefined {
  const items = rows.flatMap((row) => ('recent' in row ? [] : row.item))
  if (page?.state === 'browse.search' && items.some(isNews)) {
    return t('EMPLOYEEAPP.SEARCH.ACTIONS.ALL_NEWS', 'Show all news')
  }
  return page?.state === 'browse.places.search' && items.some(isPlace)
    ? t('EMPLOYEEAPP.SEARCH.ACTIONS.ALL_PLACES', 'Show all places')
    : undefined
}

const readKeyword = () => routerService.getParameter('keyword') || routerService.getParameter('keywords')
