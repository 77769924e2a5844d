import { ListFilter, Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type KeyboardEvent, type RefObject, useEffect, useEffectEvent, useId, useLayoutEffect, useRef } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { ClearButton } from '~/kit/fields/clear-button'
import { bareInput, boxButton, mark } from '~/kit/fields/field.css'
import { FieldBox } from '~/kit/fields/field-box'
import { round } from '~/kit/fields/search-field.css'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import type { Screens } from '~/parts/screens/screen-registry'
import { addLayer } from '~/platform/layers'
import { isInMobileIntegration } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { focusFindings } from './arrow-keys'
import { SearchPanel } from './search-panel'
import { searchQuestion } from './search-question'
import { isSearching, useNoteSearch } from './use-findings'

type Props = Screens['globalSearchField']

/** An icon that turns into the field. On a phone it leads to the page of results, elsewhere they open below it. */
export default function GlobalSearchField({ isOpen, isOnSearchPage, onChange, takeFirstWords }: Props) {
  const button = useRef<HTMLElement>(null)
  const close = (isByKey = false) => {
    onChange(false)
    if (isByKey) requestAnimationFrame(() => button.current?.focus())
  }
  if (isOpen || isOnSearchPage) return <OpenField {...{ isOpen, isOnSearchPage, takeFirstWords }} onClose={close} />
  return (
    <IconButton
      ref={button}
      category="iconNeutral"
      size="small"
      icon={Search}
      iconA11yMessage={t('COMMON.ACTIONS.SEARCH', 'Search')}
      onClick={() => onChange(true)}
    />
  )
}

interface FieldProps extends Omit<Props, 'onChange'> {
  onClose(isByKey?: boolean): void
}

function OpenField({ isOpen, isOnSearchPage, takeFirstWords, onClose }: FieldProps) {
  const isWide = useMediaQuery(mediaQueries.tabletPortrait)
  const hasPanel = isOpen && isWide && !isOnSearchPage
  const input = useRef<HTMLInputElement>(null)
  const place = useRef<HTMLDivElement>(null)
  const begin = useEffectEvent(() => {
    // A phone's web view may only show the search.
    if (isOpen || isInMobileIntegration()) input.current?.focus()
    if (!isOpen) return
    searchQuestion.clear()
    const firstWords = takeFirstWords?.()
    if (firstWords) searchQuestion.type(firstWords)
    if (!isWide) searchQuestion.openPage()
  })
  // At once: a phone opens its keyboard only while it handles the tap.
  useLayoutEffect(() => begin(), [])
  useWayOut(place, hasPanel, onClose)

  const closeOnEscape = (event: KeyboardEvent<HTMLElement>) => {
    const isOurs = event.target instanceof Node && event.currentTarget.contains(event.target)
    if (event.key !== 'Escape' || !hasPanel || !isOurs || event.nativeEvent.isComposing) return
    event.preventDefault()
    onClose(true)
  }
  return (
    <div ref={place} onKeyDown={closeOnEscape}>
      <SearchInput ref={input} isOnSearchPage={isOnSearchPage} />
      {hasPanel && <SearchPanel onClose={() => onClose(true)} />}
    </div>
  )
}

interface InputProps {
  isOnSearchPage: boolean
  ref: RefObject<HTMLInputElement | null>
}

const SearchInput = observer(function SearchInput({ isOnSearchPage, ref }: InputProps) {
  const isWide = useMediaQuery(mediaQueries.tabletPortrait)
  const noteSearch = useNoteSearch()
  const { keyword, hasFiltersOpen } = searchQuestion
  const submit = () => {
    if (!isSearching()) return
    noteSearch()
    if (!isOnSearchPage) searchQuestion.openPage()
    // The keyboard of a phone makes room for what was found.
    if (!isWide) ref.current?.blur()
  }
  const handleKey = (event: KeyboardEvent) => {
    // Enter may only end a Japanese word. Safari says so by the old number alone.
    if (event.nativeEvent.isComposing || event.keyCode === 229) return
    if (event.key === 'Enter') submit()
    if (event.key !== 'ArrowDown') return
    event.preventDefault()
    focusFindings()
  }
  const label = t('COMMON.ACTIONS.SEARCH', 'Search')
  return (
    <FieldBox role="search" className={round}>
      <Icon path={Search} className={mark} />
      <input
        ref={ref}
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        data-search="field"
        aria-label={label}
        placeholder={label}
        className={bareInput}
        value={keyword}
        onChange={(event) => searchQuestion.type(event.target.value)}
        onKeyDown={handleKey}
      />
      {keyword && <ClearButton onClear={() => searchQuestion.type('')} focusAfter={ref} />}
      {!isWide && (
        <button
          type="button"
          className={boxButton}
          aria-label={t('COMMON.LABELS.FILTERS', 'Filters')}
          aria-pressed={hasFiltersOpen}
          onClick={searchQuestion.toggleFilters}
        >
          <Icon path={ListFilter} />
        </button>
      )}
    </FieldBox>
  )
})

/** Whoever turns to something else on the page has left. What lies above it, such as a post, leads back here. */
function useWayOut(place: RefObject<HTMLElement | null>, isOn: boolean, onLeave: () => void): void {
  const layerId = useId()
  const leave = useEffectEvent(() => onLeave())
  useEffect(() => {
    if (!isOn) return undefined
    const listening = new AbortController()
    const leaveOutside = ({ target }: Event) => {
      if (target instanceof Node && !place.current?.contains(target)) leave()
    }
    const page = place.current?.closest('#console')
    page?.addEventListener('pointerdown', leaveOutside, { signal: listening.signal })
    page?.addEventListener('focusin', leaveOutside, { signal: listening.signal })
    const removeLayer = addLayer(layerId, () => leave(), true)
    return () => {
      listening.abort()
      removeLayer()
    }
  }, [place, isOn, layerId])
}
