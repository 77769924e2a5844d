import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type FocusEvent, type KeyboardEvent, useEffect, useEffectEvent, useId, useRef } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { useRegisteredComponent } from '~/kit/overlays/use-registered-component'
import type { SearchOptions } from '~/parts/search/search-autocomplete'
import { consoleState } from '~/platform/console-state'
import { addLayer } from '~/platform/layers'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './navbar-search.css'

interface Props {
  options: SearchOptions
  isOpen: boolean
  /** There, the field stays. */
  isOnSearchPage: boolean
  onChange(isOpen: boolean): void
}

/** An icon that turns into the search field. */
export const BrowseNavbarSearch = observer(function BrowseNavbarSearch(properties: Props) {
  const { options, isOpen, isOnSearchPage, onChange } = properties
  const button = useRef<HTMLElement>(null)
  // It arrives after the page but before a tap: phones open their keyboard at no other moment.
  const isDue = consoleState.isCalm || isOpen || isOnSearchPage
  const { Component: Field, hasFailed, tryAgain } = useRegisteredComponent(loadField, isDue)
  const layerId = useId()
  const close = useEffectEvent(() => onChange(false))
  // The phone's back button closes the field before it leaves the page.
  useEffect(() => (isOpen ? addLayer(layerId, () => close(), true) : undefined), [isOpen, layerId])

  const closeOnEscape = ({ key, target }: KeyboardEvent) => {
    if (key !== 'Escape' || !isEmptyField(target) || !isOpen) return
    onChange(false)
    requestAnimationFrame(() => button.current?.focus())
  }
  const closeOnLeaving = ({ target }: FocusEvent) => {
    // Whoever only looks at another window comes back to it. Browsers know that a moment later.
    if (isEmptyField(target)) setTimeout(() => document.hasFocus() && onChange(false))
  }
  if (!isOpen && !isOnSearchPage) {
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
  return (
    <div className={styles.place} onKeyDown={closeOnEscape} onBlur={closeOnLeaving}>
      {Field && <Field options={options} isFocused={isOpen} onClear={isOnSearchPage ? showAllAgain : undefined} />}
      {hasFailed && <TextButton onClick={tryAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>}
    </div>
  )
})

const loadField = async () => ({
  default: (await import('~/parts/search/search-autocomplete')).BrowseSearchAutocomplete,
})

const isEmptyField = (element: EventTarget) => element instanceof HTMLInputElement && element.value === ''

/** Enter in the emptied field takes back the search on show. */
const showAllAgain = () =>
  void routerService.navigate(
    router.globals.current.name === 'browse.places.search' ? 'browse.places' : 'browse.search',
  )
