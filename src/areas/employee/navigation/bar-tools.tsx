import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { findScreen } from '~/parts/screens/load-screen'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { backHistory } from '~/platform/router/router'
import { isGlobalSearchSupported } from '~/platform/session/platform-version'
import type { BarSearchProps } from './navbar-search'

/** What stands in the bar beside the person. It comes whole, so that a tap finds the field at once. */
export async function loadBarTools(): Promise<ComponentType<BarSearchProps>> {
  if (!isGlobalSearchSupported()) return (await import('./earlier-search')).EarlierSearch
  await findScreen('globalSearchField').load()
  return BarTools
}

const BarTools = observer(function BarTools({ isAlone, isOpen, onChange }: BarSearchProps) {
  const isOnSearchPage = backHistory.getCurrent()?.state === 'browse.search'
  return (
    <>
      {!isAlone && <ScreenBundleHost name="createButton" props={{}} />}
      <ScreenBundleHost name="globalSearchField" props={{ isOpen, isOnSearchPage, onChange }} />
    </>
  )
})
