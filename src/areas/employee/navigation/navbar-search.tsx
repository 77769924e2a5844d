import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { useRegisteredComponent } from '~/kit/overlays/use-registered-component'
import { consoleState } from '~/platform/console-state'
import { t } from '~/platform/texts/texts'
import * as styles from './navbar-search.css'

export interface BarSearchProps {
  isOpen: boolean
  /** There, the field stays. */
  isOnSearchPage: boolean
  /** On a phone, a page that people go back from has no room for more. */
  isAlone: boolean
  onChange(isOpen: boolean): void
  /** What somebody has typed before the field was there. It is told once. */
  takeFirstWords(): string
}

/** The search, and the way to create something. Until they are there, an icon keeps their place. */
export const BrowseNavbarSearch = observer(function BrowseNavbarSearch(
  properties: Omit<BarSearchProps, 'takeFirstWords'>,
) {
  const { isOpen, isOnSearchPage, onChange } = properties
  // They arrive after the page but before a tap: phones open their keyboard at no other moment.
  const isDue = consoleState.isCalm || isOpen || isOnSearchPage
  const { Component: Tools, hasFailed, tryAgain } = useRegisteredComponent(loadTools, isDue)
  const firstWords = useRef('')
  const takeFirstWords = () => {
    const words = firstWords.current
    firstWords.current = ''
    return words
  }
  if (Tools) return <Tools {...properties} takeFirstWords={takeFirstWords} />
  if (isOpen || isOnSearchPage) {
    return (
      <div className={styles.place}>
        {hasFailed && <TextButton onClick={tryAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>}
        {isOpen && !hasFailed && (
          <input
            type="search"
            autoFocus
            aria-label={t('COMMON.ACTIONS.SEARCH', 'Search')}
            className={styles.firstField}
            onChange={({ target }) => (firstWords.current = target.value)}
          />
        )}
      </div>
    )
  }
  return (
    <IconButton
      category="iconNeutral"
      size="small"
      icon={Search}
      iconA11yMessage={t('COMMON.ACTIONS.SEARCH', 'Search')}
      onClick={() => onChange(true)}
    />
  )
})

const loadTools = async () => ({ default: await (await import('./bar-tools')).loadBarTools() })
