import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type FocusEvent, type KeyboardEvent, useEffect, useEffectEvent, useId, useRef } from 'react'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { BrowseSearchAutocomplete } from '~/parts/search/search-autocomplete'
import { addLayer } from '~/platform/layers'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import type { BarSearchProps as Props } from './navbar-search'
import * as styles from './navbar-search.css'
import { findSearchOptions } from './search-options'

/** The search of servers that can't search everything at once: an icon that turns into a field, where there is something to find. */
export const EarlierSearch = observer(function EarlierSearch(properties: Props) {
  const { isOpen, isOnSearchPage, onChange } = properties
  const options = findSearchOptions(sectionMenuHelper.translateStateToSectionMenu()?.key)
  const button = useRef<HTMLElement>(null)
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
  if (!options) return null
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
      <BrowseSearchAutocomplete
        options={options}
        isFocused={isOpen}
        onClear={isOnSearchPage ? showAllAgain : undefined}
      />
    </div>
  )
})

const isEmptyField = (element: EventTarget) => element instanceof HTMLInputElement && element.value === ''

/** Enter in the emptied field takes back the search on show. */
const showAllAgain = () =>
  void routerService.navigate(
    router.globals.current.name === 'browse.places.search' ? 'browse.places' : 'browse.search',
  )
