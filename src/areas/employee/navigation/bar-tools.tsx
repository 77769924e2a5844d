import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { findScreen } from '~/parts/screens/load-screen'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { backHistory } from '~/platform/router/router'
import { isGlobalSearchSupported } from '~/platform/session/platform-version'
import type { BarSearchProps } from './navbar-search'
import * as styles from './navbar-search.css'

/** What stands in the bar beside the person. It comes whole, so that a tap finds the field at once. */
export async function loadBarTools(): Promise<ComponentType<BarSearchProps>> {
  if (!isGlobalSearchSupported()) return (await import('./earlier-search')).EarlierSearch
  await Promise.all([findScreen('createButton').load(), findScreen('globalSearchField').load()])
  return BarTools
}

const BarTools = observer(function BarTools({ isAlone, isOpen, onChange, takeFirstWords }: BarSearchProps) {
  const isOnSearchPage = backHistory.getCurrent()?.state === 'browse.search'
  const hasField = isOpen || isOnSearchPage
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape) || !(isAlone || hasField)
  return (
    <>
      {hasRoom && <ScreenBundleHost name="createButton" props={{}} />}
      <div className={hasField ? styles.place : undefined}>
        <ScreenBundleHost name="globalSearchField" props={{ isOpen, isOnSearchPage, onChange, takeFirstWords }} />
      </div>
    </>
  )
})
